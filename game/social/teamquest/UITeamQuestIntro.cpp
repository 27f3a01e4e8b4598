/*
 * Invites the player to the regatta: being in a team or not decides the picture, the text and
 * which button he gets, and either button closes this popup before it opens the next screen.
 */
#include "game/social/teamquest/UITeamQuestIntro.h"
#include "game/quests/GoTo.h"
#include "game/social/teamquest/APITeamQuestManager.h"
#include "game/social/teamquest/UITeamQuest.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/ui/PopupManager.h"

namespace Social {

UITeamQuestIntro* UITeamQuestIntro::Open() {
	return PopupManager::Open<UITeamQuestIntro>("Prefabs/UI/SocialUI/UITeamQuestIntro");
}

void UITeamQuestIntro::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	bool isMember = SocialManager::IsJoinTeam();
	int league = isMember ? APITeamManager::myTeamData->team_info.league : 0;
	std::string trophy = Localisation::Term("Social/league_full_name_" + std::to_string(league));
	// League 3 gives the trophy's term Social/league_full_name_3 and the motto ending in _up;
	// league 0, which also stands for no team, gets the plain motto.
	txtMotto->Show(league ? "Social/regatta_motto_up" : "Social/regatta_motto", {{"TROPHY", trophy}});
	txtIntroContent->Show(isMember ? "Social/txt_intro_in_team_content" : "Social/txt_intro_no_team_content");
	btnPlay->object->SetActive(isMember);
	btnJoin->object->SetActive(!isMember);
	inBoat->SetActive(isMember);
	onJetty->SetActive(!isMember);
	water->ShowLeague(league);
	countdown->Start([] { return APITeamQuestManager::Regatta().TimeLeft(); });
	auto goTo = [this](void (*open)()) {
		canPlayAudioHide = false;
		OnHideAnimation();
		open();
	};
	btnPlay->OnTap([goTo] {
		// Asked at the tap, since the regatta may have ended while this was open. Then only the
		// notice comes, and the popup stays.
		if (!TeamQuestManager::HasTimeEvent()) return SocialManager::ShowErrorNotice("Social/txt_event_end");
		goTo([] { UITeamQuest::Open(); });
	});
	btnJoin->OnTap([goTo] { goTo(GoTo::Boathouse); });
}
}
