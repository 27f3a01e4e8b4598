/*
 * Keeps the level's clock and turns the counts held by GamePlayManager into texts, bars and icons.
 * Created subscribes to the level's events; Enabled sets everything back for the level at hand,
 * and OnStartLevel sets off a timer that ticks once a second. Pause and rocket both stop that
 * timer, so isRocketActive decides whether the end of a pause may let it go again. When the time
 * runs out, the bar marks it and has GamePlayManager check the result.
 */
#include "game/level/ui/UiTopbarGameplay.h"
#include "engine/App.h"
#include "game/base/GameAnalytics.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/EffectManager.h"
#include "game/ui/HintText.h"
#include "game/ui/UIFocusHelper.h"

constexpr int LastSeconds = 10; // they are shown in red

static const LevelData& Level() { return GamePlayManager::Instance()->currentLevelData; }

int UiTopbarGameplay::GetTimeRemain() const { return std::max(Level().time_limit - countTime, 0); }
int UiTopbarGameplay::GetCusRemain() const { return std::max(Level().num_cus - GamePlayManager::dataCount.num_cus, 0); }
int UiTopbarGameplay::GetCurrentScore() const { return APIManager::GetGameScore(Level(), GamePlayManager::dataCount); }
int UiTopbarGameplay::GetGoal() const { return GamePlayManager::IsEndless() ? 0 : APIManager::GetLevelGoal(Level()); }
std::string UiTopbarGameplay::GetScoreText() const {
	std::string score = std::to_string(GetCurrentScore());
	return GamePlayManager::IsEndless() ? score : score + " / " + std::to_string(GetGoal());
}

// ---- a level begins and ends

void UiTopbarGameplay::Created() {
	SingletonOnce::Created();
	GamePlayManager::onCusChange.Add<&UiTopbarGameplay::CountDownCus>(this);
	GamePlayManager::onScoreChange.Add<&UiTopbarGameplay::OnScoreChange>(this);
	GamePlayManager::onGamePause.Add<&UiTopbarGameplay::OnPause>(this);
	GamePlayManager::onUnPause.Add<&UiTopbarGameplay::OnUnPause>(this);
	GamePlayManager::onStartLevel.Add<&UiTopbarGameplay::OnStartLevel>(this);
	GamePlayManager::onUsingRocket.Add<&UiTopbarGameplay::OnUsingRocket>(this);
	EffectManager::SetGoal(iconGoal->object, [this] { ZoomIconTopbar(); });
	App::Focused().Add<&UiTopbarGameplay::OnFocused>(this);
	btnPause->OnTap([this] { OnClickBtnPause(); });
}
void UiTopbarGameplay::OnClickBtnPause() {
	bool isTaught = GamePlayManager::isTimeHeld; // between two steps of a tutorial one may pause
	// While the time is held, isPreventTouch isn't asked: what blocks the button then is a focus
	// that is on. Otherwise isPreventTouch decides alone.
	if (isTaught ? UIFocusHelper::IsOn() : GamePlayManager::isPreventTouch) return;
	GamePlayManager::Instance()->PauseGame(true);
	GameAnalytics::TrackEventGamePlayOld("ClickPauseBtn");
}
void UiTopbarGameplay::OnFocused(bool isFocused) {
	if (isFocused || !object->Live() || GamePlayManager::isTimeHeld) return; // in a tutorial the time stands anyway
	GamePlayManager::Instance()->PauseGame(true);
}
void UiTopbarGameplay::Enabled() {
	const LevelData& level = Level();
	countTime = 0;
	iconGoal->sprite = APIManager::GetIconGoal(level);
	bool isEndless = GamePlayManager::IsEndless();
	for (auto& panel : {bgTime, bgCus}) panel->SetActive(!isEndless);
	txtGoal->text = "/ " + std::to_string(GetGoal());
	txtGoal->object->SetActive(!isEndless);
	imgGoalDone->SetActive(false);
	imgProcessIce->SetActive(false);
	flareGoal->alpha = 0;
	APIManager::ShowRules(level, *iconMissKey, *iconMissOrder, *iconTrash);
	ShowIcons(false);
	ShowTime();
	CountDownCus();
	// Has to be set before ShowScore, which animates from the fill it finds: a level with a goal
	// starts from an empty bar, an endless one is full already.
	imgProcess->fill = isEndless ? 1 : 0;
	ShowScore();
}
void UiTopbarGameplay::Disabled() {
	KillTweens(this);
	// The rocket's timer is killed with the other tweens, so FinishRocket won't come to clear
	// this.
	GamePlayManager::isRocketActive = false;
}

void UiTopbarGameplay::ShowIcons(bool are) {
	Vec2 scale = are ? Vec2{1, 1} : Vec2();
	for (auto& icon : {Ref(iconGoal->object), iconMissKey, iconMissOrder, iconTrash}) icon->scale = scale;
}

// ---- the clock

void UiTopbarGameplay::OnStartLevel() {
	// A loop left from before would tick beside the new one and use up two seconds in one.
	tweenCountTime.Kill();
	tweenCountTime = Later(this, 1, [this] { CountDownTime(); }).Real().Loop();
}
void UiTopbarGameplay::CountDownTime() {
	if (GamePlayManager::hasGameResult) return tweenCountTime.Pause();
	// The loop goes on ticking here without counting, so the clock resumes by itself once the time
	// is no longer held.
	if (GamePlayManager::isTimeHeld || GamePlayManager::IsEndless()) return;
	++countTime;
	ShowTime();
	if (GetTimeRemain() > 0) return;
	tweenCountTime.Pause();
	// Set before the check, so that it already holds when CheckGameResult runs.
	GamePlayManager::finishCountTime = true;
	GamePlayManager::Instance()->CheckGameResult();
}
void UiTopbarGameplay::ShowTime() {
	int left = GetTimeRemain();
	txtTime->text = APIManager::GetTimeFormat(left);
	// With 11 seconds left the text still has the colour of a fresh Text; with 10 it turns red.
	txtTime->colour = left > LastSeconds ? Text().colour : Colour{0xD9, 0x50, 0x3F};
	// The lower bound of 1 keeps a level without a time limit from dividing by zero.
	imgBgTime->fill = static_cast<float>(left) / static_cast<float>(std::max(Level().time_limit, 1));
}
// Lowers the seconds used up: with a limit of 60 and all 60 used, 30 more leave countTime at 30
// and 30 seconds to go. It doesn't start a clock that has stopped.
void UiTopbarGameplay::AddTime(int seconds) {
	countTime -= seconds;
	ShowTime();
}

void UiTopbarGameplay::OnPause() {
	tweenCountTime.Pause();
	tweenRocket.Pause();
}
void UiTopbarGameplay::OnUnPause() {
	tweenRocket.Play();
	// A rocket still at work keeps the clock stopped; FinishRocket starts it again.
	if (!GamePlayManager::isRocketActive) tweenCountTime.Play();
}

void UiTopbarGameplay::OnUsingRocket() {
	tweenCountTime.Pause();
	// Otherwise the wait of an earlier rocket would go on and end this one too soon.
	tweenRocket.Kill();
	imgProcessIce->SetActive(true);
	GamePlayManager::isRocketActive = true;
	float seconds = static_cast<float>(TableManager::Get().tableGlobal->pauseTimeLevelMusicShow);
	tweenRocket = Later(this, seconds, [this] { FinishRocket(); }).Real();
}
void UiTopbarGameplay::FinishRocket() {
	GamePlayManager::isRocketActive = false;
	imgProcessIce->SetActive(false);
	tweenCountTime.Play();
	GamePlayManager::onRocketTimeOver();
}

// ---- guests and score

void UiTopbarGameplay::CountDownCus() { txtNumCus->text = std::to_string(GetCusRemain()); }
void UiTopbarGameplay::OnScoreChange(int) { ShowScore(); }
void UiTopbarGameplay::ShowScore() {
	int score = GetCurrentScore(), goal = GetGoal();
	txtCurrentScore->text = std::to_string(score);
	// A score of 320 towards 500 fills 0.64 of the bar. Without a goal the bar is full, and
	// nothing is divided by zero.
	float fill = goal < 1 ? 1 : std::min(static_cast<float>(score) / static_cast<float>(goal), 1.f);
	tweenFill.Kill();
	tweenFill = Animate(this).Count(imgProcess->fill, fill, 0.6f, [this](float now) { imgProcess->fill = now; }).Real();
	// An active imgGoalDone means that this goal has been celebrated already, so further points
	// just move the bar. Enabled hides it again.
	if (score < goal || imgGoalDone->Active() || GamePlayManager::IsEndless()) return;
	txtGoal->object->SetActive(false);
	imgGoalDone->SetActive(true);
	imgGoalDone->scale = {};
	Animate(this).ScaleTo(imgGoalDone, 1.2f, 0.3f).ScaleTo(imgGoalDone, 1, 0.15f).Done([this] { ExplainTick(); }).Real();
}
// The first one ever, with rules and without: the level goes on, and that looks like a fault.
void UiTopbarGameplay::ExplainTick() {
	auto& seen = DataManager::Get().tutorial;
	std::string rules, term = "goal_done";
	for (auto [rule, text] : {std::pair(Level().no_banished, "lv_goal_miss_key"),
			 std::pair(Level().no_expire, "lv_goal_miss_order"), std::pair(Level().no_trash, "lv_goal_trash")})
		if (rule > 0) rules += "\n" + Localisation::Term(text);
	// Both terms are remembered separately, so a player can get the hint once without rules and
	// once with them.
	if (!rules.empty()) term = "goal_done_rules"; // they can still lose it
	if (seen.GetInt(term) == 1 || GamePlayManager::hasGameResult) return;
	auto* hint = HintText::Show(*imgGoalDone, term, {{"RULES", rules}}, 4);
	if (!hint) return;
	hint->staysWhenTapped = true;
	hint->object->touchable = false; // there are rooms behind it
	// Noted after the hint has come up: if Show gives none, the next goal reached tries again.
	seen.SetInt(term, 1);
}

void UiTopbarGameplay::ZoomIconTopbar() {
	tweenZoom.Kill();
	Ref<Object> icon = iconGoal->object;
	// Ends at 1 whatever size a killed zoom left behind, so quick arrivals don't add up.
	tweenZoom = Animate(this).ScaleTo(icon, 1.2f, 0.25f).ScaleTo(icon, 0.9f, 0.15f).ScaleTo(icon, 1, 0.1f).Real();
	tweenFlare.Kill();
	flareGoal->alpha = 1;
	tweenFlare = Animate(this).FadeTo(flareGoal, 0, 0.6f).Real();
}
