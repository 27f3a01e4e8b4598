/*
 * Draws one racer's lane: waiter, name, score, gift and the run to the table. Init places
 * everything from a model and has to come first, as the other methods read the playerModel and
 * currentGoal it sets. PlayAnimPlayer then runs from the place Init chose to the one the model's
 * score asks for, and SayWord adds a remark.
 */
#include "game/contests/race/PlayerInfo.h"
#include "engine/Localisation.h"
#include "game/contests/race/APIManager.h"
#include "game/contests/race/ChefRaceManager.h"
#include "game/player/RewardBubble.h"
#include "game/services/CheatManager.h"

namespace EventChefRace {
void PlayerInfo::Started() {
	// The model is read at the tap, so the bubble fits the latest rank. The button shows only for
	// ranks 1 to 3, the range that RewardsOf accepts.
	btnGift->OnTap([this] { RewardBubble::Show(*btnGift->object, ChefRaceManager::RewardsOf(playerModel.rank)); });
}

void PlayerInfo::Init(const PlayerModel& model, int score) {
	playerModel = model;
	currentGoal = ChefRaceManager::GetCurrentGoal();
	// An opponent at the goal is put at the table at once, while the player is left on the track
	// so that his arrival can be played.
	bool isMe = model.id == ChefRaceManager::myId, isThere = !isMe && model.sc >= currentGoal;
	imgFrameMe->SetActive(isMe);
	SetUserData();
	rank->Show(model.rank);
	txtScore->text = std::to_string(model.sc) + " / " + std::to_string(currentGoal);
	txtBotId->text = "ID " + std::to_string(ChefRaceManager::MemberIdOf(model)) + " BOT " + std::to_string(model.bot);
	txtBotId->object->SetActive(CheatManager::IsEnableCheat());
	CheckShowRewardByRank();
	imgTray->sprite = served->sprite = "tray-" + std::to_string(ChefRaceManager::GetCurrentGoalMode());
	imgTray->object->SetActive(true);
	served->object->SetActive(false);
	chef->Loop("Hand_left_middle", 1);
	// The score argument says where the runner stands and may lag behind model.sc, which the text
	// already shows.
	runner->at.x = isThere ? completePoint : StepsToMove(score);
	isThere ? Serve() : chef->Loop("Idle");
}

// The cousins have the same face, and each his own jacket. Neighbours borrow these.
void PlayerInfo::SetUserData() {
	constexpr const char* jackets[]{"waiter-skier", "waiter-knight", "waiter-explorer", "waiter-astronaut"};
	int id = playerModel.id, cousin = id - APIManager::FirstCousin;
	bool isCousin = cousin >= 0 && cousin < ChefRaceManager::Opponents;
	// Opponents have the lanes 2 to 5, which give the jackets 0 to 3; the clamp covers any other
	// order.
	chef->drawing = id == ChefRaceManager::myId ? "waiter" : jackets[isCousin ? cousin : std::clamp(playerModel.order - 2, 0, 3)];
	// A cousin's name is written below, so the avatar gets no text field to fill.
	playerAvatar->txtName = isCousin ? Ref<Text>() : txtName;
	playerAvatar->Show(ChefRaceManager::MemberIdOf(playerModel));
	ownFace->object->SetActive(!isCousin && id != ChefRaceManager::myId);
	if (ownFace->object->Active()) ownFace->Show(id);
	if (isCousin) txtName->text = Localisation::Term("ChefRace/cousin_" + std::to_string(cousin + 1));
}
void PlayerInfo::CheckShowRewardByRank() {
	bool isMe = playerModel.id == ChefRaceManager::myId;
	// An opponent's gift disappears once he has reached the goal, while the player's stays.
	btnGift->object->SetActive(
		playerModel.rank >= 1 && playerModel.rank <= ChefRaceManager::Dishes && (isMe || playerModel.sc < currentGoal));
	imgGift->sprite = "dish-" + std::to_string(playerModel.rank);
}

// With a track from 100 to 500 and a goal of 20, a score of 5 stands at 200. Scores above the goal
// stop at endPos, short of completePoint. The goal must not be 0.
float PlayerInfo::StepsToMove(int score) const {
	return std::min(endPos, startPos + (endPos - startPos) * static_cast<float>(score) / static_cast<float>(currentGoal));
}
void PlayerInfo::PlayAnimPlayer(std::function<void()> done) {
	float to = StepsToMove(playerModel.sc);
	chef->Loop("Run");
	Tween run = Animate(this);
	// The time follows from the distance, so the speed is the same for a short and a long run.
	run.MoveTo(runner, {to, runner->at.y}, (to - runner->at.x) / Speed).With(Ease::Linear);
	if (playerModel.sc >= currentGoal) run.MoveTo(runner, {completePoint, runner->at.y}, .8f).Done([this] { Serve(); });
	// Comes after the stretch to the table, if there is one, so done is called in either case, and
	// the idle pose doesn't replace the winning one.
	run.Call([this, done] {
		   if (playerModel.sc < currentGoal) chef->Loop("Idle");
		   done();
	   })
		.Real();
}
void PlayerInfo::Serve() {
	imgTray->object->SetActive(false);
	served->object->SetActive(true);
	chef->Stop(1);
	chef->Loop("Win");
}

// Each has his way to run, as the table lists them: the hare tries out a bench, the chatterbox knows everybody, the late riser isn't up
// yet, and the dreamer has seen the sea.
static const char* WordOf(const PlayerModel& racer, int goal) {
	constexpr int Ways = 6;
	// From four fifths of the goal on: with a goal of 20 that is 16 points, as 16 * 5 = 80 = 20 *
	// 4.
	bool rests = racer.sc * 5 >= goal * 4;
	// The remainder picks the character, so bots 1 and 7 behave alike. At the goal -1 matches no
	// case, and nothing is said.
	switch (racer.sc < goal ? racer.bot % Ways : -1) {
	case 1: return rests ? "ChefRace/word_bench" : nullptr;
	case 3: return "ChefRace/word_chat";
	case 4: return racer.sc ? nullptr : "ChefRace/word_late";
	case 0: return rests ? "ChefRace/word_sea" : nullptr;
	default: return nullptr;
	}
}
// Tells the caller whether this racer had anything to say, so that another can be asked.
bool PlayerInfo::SayWord(float delay) {
	const char* term = WordOf(playerModel, currentGoal);
	if (!term) return false;
	txtWord->Show(term);
	Say(word, delay, 1.8f);
	return true;
}
// The bubble is switched on and shrunk to nothing only after the delay, then grows, stays for the
// given seconds, and is switched off once it has shrunk again.
void PlayerInfo::Say(Ref<Object> bubble, float delay, float seconds) {
	Animate(this)
		.Wait(delay)
		.Call([bubble] { bubble->SetActive(true), bubble->scale = {}; })
		.ScaleTo(bubble, 1, .2f)
		.With(Ease::BackOut)
		.Wait(seconds)
		.ScaleTo(bubble, 0, .15f)
		.Done([bubble] { bubble->SetActive(false); })
		.Real();
}
}
