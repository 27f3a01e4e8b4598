/*
 * Shows the tulip, how far her stage is and what can be done, and plays what has happened since
 * the last look. SetupUI first shows the state before it: the stage just won as still asleep, or
 * the old count before a loss. CheckShowReward or FallBack then leads to the present state and
 * uses up stageWon or levelReset, so SetupUI has to read these first. Both keep preventTouch up
 * while they play. The buttons follow the saved progress and the time left.
 */
#include "game/collections/glasshouse/UIEventTulip.h"
#include "game/collections/glasshouse/APIManager.h"
#include "game/collections/glasshouse/TulipPackManager.h"
#include "game/collections/glasshouse/UITulipPack.h"
#include "game/level/popups/BuyHeartController.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/player/RewardBubble.h"
#include "game/player/TopBarManager.h"
#include "game/player/UIGameReward.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

using namespace EventTulip;

UIEventTulip* UIEventTulip::Open() {
	return APIManager::IsOn() ? PopupManager::Open<UIEventTulip>("Prefabs/UI/EventTulip/UIEventTulip") : nullptr;
}

static std::string ColourOf(int run) { // they follow each other from run to run
	constexpr const char* colours[]{"coral", "lilac", "gold", "pink", "white", "plum"};
	// Run 7 gives index 1, lilac; a negative run counts as 0.
	return colours[static_cast<size_t>(std::max(run, 0)) % std::size(colours)];
}

void UIEventTulip::OnShow() {
	flower->drawing = "tulip-" + ColourOf(APIManager::GetRunId());
	for (auto& clock : {countdown, packTime}) {
		// What can be tapped depends on the time left, so the clocks are given ShowButtons too.
		clock->Start([] { return APIManager::Event().TimeLeft(); }, [this] { ShowButtons(); });
	}
	// Stage has already moved on after a win. stageWon 2 shows index 1, the stage that was just
	// finished, until its present is unpacked.
	SetupUI(APIManager::stageWon ? APIManager::stageWon - 1 : APIManager::GetCurrentStage());
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Gem, TopBarItem::Boost}, .showAdd = true});
	AudioManager::StopSingleAudio("Bg_Map");
	AudioManager::PlayAudio("Bg_Noel");
}
void UIEventTulip::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnPlay->OnTap([this] { OnClickBtnPlay(); });
	btnInfor->OnTap([this] { OnClickBtnInfor(); });
	btnTulipPack->OnTap(UITulipPack::Open);
	btnGift->OnTap([this] { RewardBubble::Show(*btnGift->object, APIManager::GetCurrentStageData().reward); });
	if (APIManager::stageWon)
		CheckShowReward();
	else if (APIManager::levelReset >= 0)
		FallBack();
}
void UIEventTulip::OnHideAnimation() {
	AudioManager::StopSingleAudio("Bg_Noel");
	AudioManager::PlayAudio("Bg_Map");
	UIPopup::OnHideAnimation();
}
// The screen can also go without OnHideAnimation, and its music would play on.
void UIEventTulip::Destroyed() { AudioManager::StopSingleAudio("Bg_Noel"); }

// ---- how far she is

void UIEventTulip::SetupUI(int stage) {
	size_t index = static_cast<size_t>(stage);
	// A stage behind the end of a list leaves all of that list off.
	for (size_t i = 0; i < dawns.size(); ++i) dawns[i]->SetActive(i == index);
	for (size_t i = 0; i < listSprire.size(); ++i) listSprire[i]->SetActive(i == index);
	bool isAwake = stage >= APIManager::GetMaxStage();
	// Stage 0 has the drawing 1, and so on; awake she has 6, however many stages the table holds.
	flower->Loop("idle-cay" + std::to_string(isAwake ? 6 : stage + 1));
	doNotDisturb->SetActive(!isAwake);
	says->SetActive(false);
	if (isAwake) Say("TulipEvent/awake");
	bgProgress->SetActive(!isAwake);
	txtStage->Show("TulipEvent/stage", {{"NUM", std::to_string(stage + 1)}, {"ALL", std::to_string(APIManager::GetMaxStage())}});
	txtLevel->Show("level_number", {{"NUM", std::to_string(APIManager::GetCurrentLevel() + 1)}});
	// With stages 1 to 5 and 6 to 10, the fifth win is shown as 5/5 of the first one; the current
	// stage would make it 5/10.
	const EventTulip::StageData& data =
		APIManager::stageWon ? APIManager::GetStageOf(APIManager::GetCurrentLevel()) : APIManager::GetCurrentStageData();
	bool isLost = APIManager::levelReset >= 0;
	// After a loss the old count stands there at once, because FallBack starts from it. Otherwise
	// the bar fills in half a second.
	ShowProgress(isLost ? APIManager::levelReset : APIManager::GetCurrentLevel(), data, isLost ? 0 : .5f);
	ShowButtons();
}
void UIEventTulip::ShowButtons() {
	bool hasWonAll = APIManager::GetAllStage(), isOver = APIManager::Event().TimeLeft() < 1;
	// Of these three at most one is shown. When the last stage has just been won it is none, until
	// stageWon is cleared and SetupUI runs again.
	btnPlay->object->SetActive(!hasWonAll && !isOver);
	btnPlayDis->SetActive(!hasWonAll && isOver);
	btnComplete->SetActive(hasWonAll && !APIManager::stageWon);
	btnTulipPack->object->SetActive(TulipPackManager::GetAvailablePackData());
}
// Counts within the stage: from 6 to 10, 8 won levels are 3/5 and 5 are 0.
static float PartOf(int level, const EventTulip::StageData& stage) {
	return static_cast<float>(level - stage.level_from + 1) / static_cast<float>(stage.level_to - stage.level_from + 1);
}
void UIEventTulip::ShowProgress(int level, const EventTulip::StageData& stage, float seconds) {
	// The text counts from the first level of the event, the bar from that of the stage: 8/10
	// stands beside a bar at 3/5.
	txtProcess->text = std::to_string(level) + "/" + std::to_string(stage.level_to);
	float part = std::clamp(PartOf(level, stage), 0.f, 1.f);
	imgProcess->fill = seconds > 0 ? 0 : part;
	if (seconds > 0) Animate(this).Count(0.f, part, seconds, [this](float now) { imgProcess->fill = now; }).Real();
}
void UIEventTulip::Say(const std::string& term) {
	says->SetActive(true);
	says->scale = {};
	txtSays->Show(term);
	Animate(this).ScaleTo(says, 1, .25f).With(Ease::BackOut).Real();
}

// A stage was won. Its present is the player's already.
void UIEventTulip::CheckShowReward() {
	preventTouch->object->SetActive(true);
	std::string stage = std::to_string(APIManager::stageWon);
	auto unpack = [this] {
		// Looked up by the last won level, as the current stage is already the next one.
		std::vector<GameRewardItem> present = APIManager::GetStageOf(APIManager::GetCurrentLevel()).reward;
		APIManager::stageWon = 0;
		APIManager::present.reset(); // the box goes on holding it back
		preventTouch->object->SetActive(false);
		// The screen may be gone by the time the present is claimed, hence the Ref and its check.
		auto goOn = [screen = Ref(this)] {
			if (screen) screen->SetupUI(APIManager::GetCurrentStage());
		};
		// WinStage has saved the present, so addReward is false, or it would be given twice.
		UIGameReward::Open({.rewards = present, .onClaim = goOn, .addReward = false, .from = btnGift->object});
	};
	auto stir = [this, stage, unpack] {
		flower->Once("cay" + stage, unpack);
		Say("TulipEvent/stirs_" + stage);
	};
	Later(this, .8f, stir).Real();
}
// A crash, and she pulls the earth over her head: the stage begins anew.
void UIEventTulip::FallBack() {
	preventTouch->object->SetActive(true);
	// The exchange lets the fall play only once. ResetLevel has already set the level back, so
	// with 8 won in a stage from 6 the count runs from 8 down to 5.
	int from = std::exchange(APIManager::levelReset, -1), to = APIManager::GetCurrentLevel();
	const EventTulip::StageData& stage = APIManager::GetCurrentStageData();
	// The stage is captured as a copy: the list may be read anew while the count is running.
	auto count = [this, stage](float level) {
		txtProcess->text = std::to_string(std::lround(level)) + "/" + std::to_string(stage.level_to);
	};
	auto hide = [this] {
		std::string usual = "idle-cay" + std::to_string(APIManager::GetCurrentStage() + 1);
		flower->Once("hide", [this, usual] { flower->Loop(usual); });
		Say("TulipEvent/five_minutes");
	};
	Animate(this).Wait(.6f).Call(hide).Count(static_cast<float>(from), static_cast<float>(to), .5f, count).Real();
	auto still = [this] { preventTouch->object->SetActive(false); };
	// The bar takes a second and the text half of one, so it is the bar that ends last and lets
	// taps through again.
	Animate(this).Wait(.6f).Count(PartOf(from, stage), 0.f, 1, [this](float now) { imgProcess->fill = now; }).Done(still).Real();
}

void UIEventTulip::OnClickBtnPlay() {
	constexpr float Rest = 10; // seconds, while the house is fetched anew
	// Asked again at the tap, since the time may have run out after the buttons were drawn.
	if (APIManager::GetAllStage() || APIManager::Event().TimeLeft() < 1) return;
	if (!APIManager::TulipHearts().CanPlay()) return void(BuyHeartController::Open(APIManager::TulipHearts()));
	int level = APIManager::GetCurrentLevel() + 1;
	if (APIManager::GetLevelDataTulip(level)) return void(LevelGoalController::Open(level, LevelModeType::Tulip));
	// ReadStages looks up only the last level of each stage, so one in between can still be
	// missing here. Then the house is fetched instead, and the button rests meanwhile.
	APIManager::DownloadHotel();
	UIUtils::HoldBack(*btnPlay, Rest);
}
