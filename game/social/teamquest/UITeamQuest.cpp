/*
 * Shows one regatta in a popup, the boats above and the tabs below; endedEvent decides whether it
 * is the one that is on or one that is over. In the first case the countdown runs, and events
 * redraw the boats and the dot. In the second the reward is claimed, and then callbacks lead from
 * step to step: the boat's present, what becomes of its league, the member's own present. A
 * present that is empty is left out.
 */
#include "game/social/teamquest/UITeamQuest.h"
#include "game/eventbus/EventManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/UIGameReward.h"
#include "game/social/teamquest/APITeamQuestManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

namespace Social {
enum { TEAM_QUEST, TEAM_LEADERBOARD, WORLD_LEADERBOARD }; // its tabs

UITeamQuest* UITeamQuest::Open() { return PopupManager::Open<UITeamQuest>("Prefabs/UI/SocialUI/UITeamQuest"); }
UITeamQuest* UITeamQuest::OpenResult(int event) {
	auto* popup = Open();
	// SetupButtonsEvent chooses between the running regatta and the result by this, so it has to
	// be set before that runs.
	if (popup) popup->endedEvent = event;
	return popup;
}

void UITeamQuest::Created() {
	UIPopup::Created();
	EventManager::Subscribe<&UITeamQuest::OnLeagueLeaderboardChange>(this);
	EventManager::Subscribe<&UITeamQuest::OnTeamDataLoaded>(this);
	EventManager::Subscribe<&UITeamQuest::OnAddMemberScore>(this);
	EventManager::Subscribe<&UITeamQuest::OnGetMyTeam>(this);
}
void UITeamQuest::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnInfo->OnTap([this] { leagueInfoPanel->ShowLadder(); });
	OnAddMemberScore({});
	water->ShowLeague(SocialManager::IsJoinTeam() ? APITeamManager::myTeamData->team_info.league : 0);
	ShowWater();
	if (endedEvent) return ShowResult();
	auto left = [] { return APITeamQuestManager::Regatta().TimeLeft(); };
	countdown->Start(left, [this] { txtFinish->SetActive(true); });
	// The callback above is for an end that comes while the popup is open; this is for one opened
	// too late: with 0 left the text shows at once, with 1 it waits.
	txtFinish->SetActive(left() < 1);
	menuBar->onChoose = [this] { // the crew's list is fetched anew, and the boats above it are to fit
		if (menuBar->chosen == TEAM_LEADERBOARD) APITeamQuestManager::GetTeamLeagueData(APITeamQuestManager::Regatta().Id());
	};
	APITeamQuestManager::RefreshTeamQuestEventData();
}

void UITeamQuest::ShowWater() {
	if (Dead()) return; // an answer came in the frame in which it was closed
	int event = endedEvent ? endedEvent : APITeamQuestManager::Regatta().Id();
	// Without standings the water stays as it is; the events for new league or team data call this
	// again.
	if (auto* standing = APITeamQuestManager::GetDictLeagueData(event)) water->Show(*standing);
}
void UITeamQuest::OnAddMemberScore(OnAddMemberScoreEvent) {
	redNoti->SetActive(!endedEvent && TeamQuestManager::HasPendingClaimQuest());
}
void UITeamQuest::OnGetMyTeam(OnGetMyTeamEvent event) {
	if (event.isSuccess && !SocialManager::IsJoinTeam()) OnHideAnimation(); // he was removed
}

// ---- the boats are home

void UITeamQuest::ShowResult() {
	end = TeamQuestManager::GetLeagueEnd(endedEvent);
	myTeamLeaderboardModule->ShowEnded(endedEvent);
	leagueModule->ShowEnded(endedEvent);
	menuBar->tabs[TEAM_QUEST]->object->SetActive(false);
	menuBar->Choose(WORLD_LEADERBOARD);
	txtFinish->SetActive(true);
	UIUtils::ShowLoadIndicator();
	APITeamQuestManager::SetClaimEventReward(endedEvent, [popup = Ref(this)](bool isGood) {
		UIUtils::HideLoadIndicator();
		// The popup was closed while the answer was on its way: nothing can be shown any more, but
		// a good claim still has to raise the currency event.
		if (!popup) return isGood ? CurrencyManager::RaiseCurrencyEvent() : void();
		if (!isGood) return;                                       // he sees how it went, and is asked again next time
		popup->hideCallBack = CurrencyManager::RaiseCurrencyEvent; // he may close it before he has seen all
		if (popup->end.league.empty()) return popup->ShowLeagueStatus();
		constexpr float look = 1.5f; // who was first?
		Later(popup.Get(), look, [popup] {
			Object* gift = popup->leagueModule->RewardOfMyTeam();
			// The gift may be closed after this popup has gone, so the Ref is asked once more.
			auto goOn = [popup] {
				if (popup) popup->ShowLeagueStatus();
			};
			UIGameReward::Open({.rewards = popup->end.league,
				.onClaim = goOn,
				.headerText1 = "Social/txt_league_up_title",
				.addReward = false,
				.from = gift ? gift : popup->leagueModule->object});
		}).Real();
	});
}
void UITeamQuest::ShowLeagueStatus() {
	// Set before Init, so that it is in place when the panel can be closed. Without a present for
	// the member the chain ends here.
	uiLeagueStatus->onClose = [this] {
		if (!end.member.empty()) ShowRewardMe();
	};
	uiLeagueStatus->Init(end.team);
}
void UITeamQuest::ShowRewardMe() {
	menuBar->Choose(TEAM_LEADERBOARD);
	Later(this, .5f, [this] {
		Object* row = myTeamLeaderboardModule->MyRow();
		UIGameReward::Open({.rewards = end.member,
			.headerText1 = "Social/txt_member_reward_content",
			.addReward = false,
			.from = row ? row : myTeamLeaderboardModule->object});
	}).Real();
}
}
