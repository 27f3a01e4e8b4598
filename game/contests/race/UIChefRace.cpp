/*
 * Shows a round and plays the player's run along the lanes. SetData does the work, at each opening
 * and after a new start: it fetches the racers, fills the lanes, sets the buttons, and then lets
 * either the player run or the others talk. Lane 0 and model 0 are the player, and the other lanes
 * take the models of the same index. AnimScore keeps the score that was last shown, from which the
 * next run begins.
 */
#include "game/contests/race/UIChefRace.h"
#include "engine/ui/TouchBlocker.h"
#include "game/base/GameAnalytics.h"
#include "game/contests/race/APIManager.h"
#include "game/contests/race/ChefRaceManager.h"
#include "game/contests/race/DataChefRace.h"
#include "game/map/UIMap.h"
#include "game/net/APIServerManager.h"
#include "game/player/UIGameReward.h"
#include "game/players/UserResourceManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/TipText.h"
#include "game/ui/UIUtils.h"

namespace EventChefRace {
UIPopup* UIChefRace::Open() {
	return ChefRaceManager::IsRoundAvailable() ? PopupManager::Open<UIChefRace>("Prefabs/UI/EventChefRace/UIChefRace") : nullptr;
}
bool UIChefRace::StartWithCousins() {
	if (!APIServerManager::CanReachServer()) {
		UIUtils::NoInternetConnection();
		return false;
	}
	// Success is judged by whether a round is available afterwards, not by this call.
	APIManager::FakeGetPlayersData();
	return ChefRaceManager::IsRoundAvailable();
}

void UIChefRace::OnShow() {
	SetData();
	countdown->Start(APIManager::GetEventTimeLeft, [this] { CheckShowButtons(); });
	UIPopup::OnShow();
}
void UIChefRace::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnPlay->OnTap([this] { OnClickBtnPlay(); });
	btnStartNew->OnTap([this] { OnClickBtnStartNew(); });
	// The button is captured by value, because the loop's reference is gone by the time of a tap.
	for (auto& button : {btnPlayDis, btnStartNewDis})
		button->OnTap([button] { TipText::Create(*button->object, "ZororUdozid/event_ended"); });
	btnInfo->OnTap([this] { uiInfo->Show(); });
}

void UIChefRace::SetData() {
	ChefRaceManager::CheckAddScoreBotOnWin();
	UserResourceManager::AddToDictMemberData(APIManager::Cousins());
	listPlayerModels = ChefRaceManager::GetRacers();
	// Kept in a member, since the countdown calls CheckShowButtons again later.
	isRoundEnded = ChefRaceManager::IsRoundEnded();
	std::string mode = std::to_string(ChefRaceManager::GetCurrentGoalMode());
	imgTray->sprite = "tray-" + mode;
	txtRound->Show("ChefRace/round_" + mode);
	txtShortDesc->Show("ChefRace/txt_event_short_desc_" + mode, {{"GOAL", std::to_string(ChefRaceManager::GetCurrentGoal())}});
	SavedInt& shown = dataChefRace.AnimScore;
	// There must be a model for each lane. With 30 shown and 45 reached, the player is placed at
	// 30 and Run covers the other 15. This and isNew need the old value, so shown is overwritten
	// only further down.
	for (size_t i = 0; i < lanes.size(); ++i) lanes[i]->Init(listPlayerModels[i], i ? listPlayerModels[i].sc : int(shown));
	bool isThere = ChefRaceManager::IsMaxScore(), isNew = shown != listPlayerModels[0].sc;
	lost->SetActive(isRoundEnded && ChefRaceManager::GetMyRank() > ChefRaceManager::Dishes);
	CheckShowButtons();
	if (!isThere) shown = listPlayerModels[0].sc; // who is there runs again, until he has seen his dish
	// If the player has reached the table, ShowFlyingRewardBox ends the round instead, once he has
	// arrived.
	if (isRoundEnded && !isThere) ChefRaceManager::EndRound();
	isThere || isNew ? Run() : LetOthersTalk();
}
void UIChefRace::CheckShowButtons() {
	// The event and the round end independently; their four combinations leave exactly one of the
	// four buttons active.
	bool isOver = APIManager::GetEventTimeLeft() < 1;
	txtTime->SetActive(isOver);
	btnPlay->object->SetActive(!isRoundEnded && !isOver);
	btnPlayDis->object->SetActive(!isRoundEnded && isOver);
	btnStartNew->object->SetActive(isRoundEnded && !isOver);
	btnStartNewDis->object->SetActive(isRoundEnded && isOver);
}

void UIChefRace::Run() {
	PlayerInfo& me = *lanes[0];
	constexpr float Wait = .6f;
	float from = me.runner->at.x, to = me.StepsToMove(listPlayerModels[0].sc);
	// Whoever stands strictly between start and goal calls out as the player passes: 150 units
	// ahead means .6 + 150 / 150 = 1.6 seconds.
	for (size_t i = 1; i < lanes.size(); ++i)
		if (float there = lanes[i]->runner->at.x; from < there && there < to)
			lanes[i]->SayOh(Wait + (there - from) / PlayerInfo::Speed);
	// Both ways out of arrive must lift this again; ShowFlyingRewardBox does so itself.
	preventTouch->object->SetActive(true);
	auto arrive = [this] {
		if (ChefRaceManager::IsMaxScore()) return ShowFlyingRewardBox();
		preventTouch->object->SetActive(false);
		LetOthersTalk();
	};
	Animate(this).Wait(Wait).Call([&me, arrive] { me.PlayAnimPlayer(arrive); }).Real();
}
void UIChefRace::LetOthersTalk() {
	float wait = .5f;
	// Only an opponent who has a word takes up a second, so the speakers follow at .5, 1.5, 2.5
	// without gaps.
	for (size_t i = 1; i < lanes.size(); ++i)
		if (lanes[i]->SayWord(wait)) wait += 1;
}
// He has got it already, when he won the level.
void UIChefRace::ShowFlyingRewardBox() {
	// Read before EndRound closes the round that the rank belongs to.
	int rank = ChefRaceManager::GetMyRank();
	AudioManager::PlayAudio("Man_Yeah");
	ChefRaceManager::EndRound();
	preventTouch->object->SetActive(false);
	if (rank > ChefRaceManager::Dishes) return;
	Object* dish = lanes[0]->btnGift->object;
	UIGameReward::Open({.rewards = ChefRaceManager::RewardsOf(rank),
		.headerText1 = "ChefRace/place_" + std::to_string(rank),
		.addReward = false,
		.from = dish});
	dish->SetActive(false);
}

void UIChefRace::OnClickBtnPlay() {
	OnHideAnimation();
	if (auto* map = UIMap::Instance()) map->OnClickBtnPlay();
}
void UIChefRace::OnClickBtnStartNew() {
	GameAnalytics::TrackEvent("CHEF_RACE_CLICK_START_MAIN_POPUP");
	if (!StartWithCousins()) return;
	// The popup stays open, so the new round is filled in here, without OnShow.
	SetData();
	GameAnalytics::TrackEvent("CHEF_RACE_START_ROUND_SUCCESS_MAIN_POPUP");
}
}
