/*
 * Shows the race beside the level popup and starts a round from there. Started hides the panel
 * unless a normal level is being offered, slides it out and wires the buttons. A tap on start only
 * sends the request; the answer comes back as an event to OnGetPlayerData, which draws the panel
 * anew through InitUI.
 */
#include "game/contests/race/ChefRaceDropdownController.h"
#include "game/base/GameAnalytics.h"
#include "game/contests/race/APIManager.h"
#include "game/contests/race/ChefRaceManager.h"
#include "game/contests/race/UIChefRace.h"
#include "game/contests/race/UIChefRaceIntro.h"
#include "game/eventbus/EventManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/net/APIServerManager.h"
#include "game/players/UserResourceManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/TipText.h"
#include "game/ui/UIUtils.h"

namespace EventChefRace {
static bool CanShowDropDown() { return ChefRaceManager::IsFeatureUnlocked() && ChefRaceManager::CanShowEventIcon(); }

void ChefRaceDropdownController::Created() { object->SetActive(CanShowDropDown()); }
void ChefRaceDropdownController::Started() {
	auto* goal = PopupManager::Find<LevelGoalController>();
	if (!goal || goal->GetMode() != LevelModeType::Normal) return object->SetActive(false); // it brings no points
	// With a panel 300 wide, the parent moves 150 to the right to make room, and itemRoot starts
	// 300 to the right of its place, then slides back by the same 300.
	object->Parent()->at.x += object->size.x / 2;
	itemRoot->at.x += object->size.x;
	Animate(this).Wait(.3f).MoveBy(itemRoot, {-object->size.x, 0}, .5f).With(Ease::BackOut).Real();
	InitUI();
	btnStart->OnTap([this] { OnClickBtnStart(); });
	btnStartDis->OnTap([this] { TipText::Create(*btnStartDis->object, "ZororUdozid/event_ended"); });
	btnOpen->OnTap([this] { OnClickBtnOpen(); });
	// When the time runs out with the panel open, the start button gives way to the disabled one,
	// whose tap explains why.
	countdown->Start(APIManager::GetEventTimeLeft, [this] {
		btnStart->object->SetActive(false);
		btnStartDis->object->SetActive(true);
		btnOpen->object->SetActive(false);
	});
	EventManager::Subscribe<&ChefRaceDropdownController::OnGetPlayerData>(this);
}

void ChefRaceDropdownController::InitUI() {
	bool isRunning = ChefRaceManager::IsRoundAvailable();
	rootStart->SetActive(!isRunning);
	rootRace->SetActive(isRunning);
	btnOpen->object->SetActive(!GamePlayManager::inGame); // there it leads nowhere
	// Without a round GetRacers returns an empty list, so the rows below must not be reached.
	if (!isRunning) return;
	// Brings the opponents up to the present minute before anything is read from them.
	ChefRaceManager::CheckAddScoreBotOnWin();
	// Cousins can stand in for missing opponents, and no server knows them, so their data has to
	// be entered before the rows look them up by id.
	UserResourceManager::AddToDictMemberData(APIManager::Cousins());
	txtGoal->Show("ChefRace/txt_event_short_desc_" + std::to_string(ChefRaceManager::GetCurrentGoalMode()),
		{{"GOAL", std::to_string(ChefRaceManager::GetCurrentGoal())}});
	auto racers = ChefRaceManager::GetRacers();
	std::ranges::stable_sort(racers, {}, &PlayerModel::rank);
	for (size_t i = 0; i < rows.size(); ++i) {
		// The race knows the player by myId, while the avatar needs the id of the login, which
		// MemberIdOf puts in its place.
		rows[i]->imgBgMe->SetActive(racers[i].id == ChefRaceManager::myId);
		rows[i]->playerAvatar->Show(ChefRaceManager::MemberIdOf(racers[i]));
		rows[i]->rank->Show(racers[i].rank);
		rows[i]->txtScore->text = std::to_string(racers[i].sc);
	}
}

void ChefRaceDropdownController::OnClickBtnStart() {
	if (!APIServerManager::CanReachServer()) return UIUtils::NoInternetConnection();
	GameAnalytics::TrackEvent("CHEF_RACE_CLICK_START_DROPDOWN");
	UIUtils::ShowLoadIndicator();
	APIManager::GetPlayersData();
}
void ChefRaceDropdownController::OnGetPlayerData(GetPlayerDataEvent answer) {
	UIUtils::HideLoadIndicator();
	// Done for a failure too: InitUI goes by the saved round and not by the answer, and so shows
	// either the start button or the race.
	InitUI();
	if (!answer.status) return TipText::Create(*btnStart->object, "ChefRace/no_opponents");
	GameAnalytics::TrackEvent("CHEF_RACE_START_ROUND_SUCCESS_DROPDOWN");
}
void ChefRaceDropdownController::OnClickBtnOpen() {
	if (GamePlayManager::inGame) return;
	PopupManager::Find<LevelGoalController>()->OnHideAnimation();
	if (!UIChefRace::Open()) UIChefRaceIntro::Open();
}
}
