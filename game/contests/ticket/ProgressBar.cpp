/*
 * Plays the bar from the progress last shown to the progress reached. The saved AnimLevel and
 * AnimCurrentScore hold what was shown; GoOn animates one stretch, moves them on and calls itself
 * until IsBehind finds nothing left. Show draws each step and reports the place through onMove,
 * which must be set before InitUI or Play, as calling an empty std::function throws.
 */
#include "game/contests/ticket/ProgressBar.h"
#include "game/contests/ticket/DataGoldenTicket.h"
#include "game/contests/ticket/GoldenTicketManager.h"
#include "game/contests/ticket/TableGoldenTicket.h"

using namespace GoldenTicket;

static DataGoldenTicket& Save() { return dataGoldenTicket; }
static int LastLevel() { return GoldenTicketManager::Table().maxLevel; }
static int ShownLevel() { return std::clamp<int>(Save().AnimLevel, 1, LastLevel()); }
// The level itself is the index, so level_rewards needs an entry for stop 0, too.
static int Target() { return GoldenTicketManager::Table().level_rewards[static_cast<size_t>(ShownLevel())].points; }

void ProgressBar::Show(float score) {
	imgFill->fill = std::clamp(score / static_cast<float>(Target()), 0.f, 1.f);
	txtCurrentLevel->text = std::to_string(ShownLevel());
	txtProgress->text = std::to_string(std::lround(score)) + " / " + std::to_string(Target());
	onMove(static_cast<float>(ShownLevel() - 1) + imgFill->fill);
}
void ProgressBar::InitUI() { Show(static_cast<float>(Save().AnimLevel > LastLevel() ? Target() : Save().AnimCurrentScore)); }

bool ProgressBar::IsBehind() {
	if (Save().AnimLevel > LastLevel()) return false;
	auto now = GoldenTicketManager::GetProgressBarData();
	return Save().AnimLevel < now.currentLevel || Save().AnimCurrentScore != now.currentScore ||
		now.currentScore == now.scoreTarget;
}
void ProgressBar::Play(std::function<void()> done) {
	constexpr float ForAStop = .8f, AtMost = 4; // who comes back after a long time needn't wait for all of them
	// From level 5 to 7 there are 3 stretches of .8 seconds; 10 stretches get .4 each.
	int stops = GoldenTicketManager::GetProgressBarData().currentLevel - Save().AnimLevel + 1;
	GoOn(std::min(ForAStop, AtMost / static_cast<float>(std::max(stops, 1))), std::move(done));
}
void ProgressBar::GoOn(float seconds, std::function<void()> done) {
	if (!IsBehind()) return done();
	auto now = GoldenTicketManager::GetProgressBarData();
	bool arrives = Save().AnimLevel < now.currentLevel || now.currentScore == now.scoreTarget;
	// With 40 of 100 shown and a later level reached, this fills to 100, saves 0 and the next
	// level, and leaves the rest to the next call.
	int from = Save().AnimCurrentScore, to = arrives ? Target() : now.currentScore;
	auto remember = [=, this] {
		Save().AnimCurrentScore = arrives ? 0 : to;
		if (arrives) Save().AnimLevel += 1;
		InitUI();
		GoOn(seconds, done);
	};
	Animate(this)
		.Count(static_cast<float>(from), static_cast<float>(to), from == to ? 0 : seconds, [this](float score) { Show(score); })
		.With(Ease::Linear)
		.Done(remember)
		.Real();
}
