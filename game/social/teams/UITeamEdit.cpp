/*
 * Fills a form with the player's own team and sends what he has changed. Saving shows the loading
 * indicator, and OnEditTeam takes it away: a success closes the popup, a failure leaves it open
 * with a notice, so he can try again. Fresh news of his team closes it too if he isn't the leader.
 */
#include "game/social/teams/UITeamEdit.h"
#include "game/eventbus/EventManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

namespace Social {

UITeamEdit* UITeamEdit::Open() {
	// myTeamData is read below, so there has to be a team. Callers must expect null, here and when
	// the popup doesn't open.
	if (!SocialManager::IsJoinTeam()) return nullptr;
	auto* popup = PopupManager::Open<UITeamEdit>("Prefabs/UI/SocialUI/UITeamEdit");
	if (popup) popup->form->Show(APITeamManager::myTeamData->team_info);
	return popup;
}

void UITeamEdit::Created() {
	UIPopup::Created();
	EventManager::Subscribe<&UITeamEdit::OnEditTeam>(this);
	EventManager::Subscribe<&UITeamEdit::OnGetMyTeam>(this);
}
void UITeamEdit::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnSave->OnTap([this] {
		UIUtils::ShowLoadIndicator();
		APITeamManager::EditTeam(form->Wanted());
	});
}

void UITeamEdit::OnEditTeam(OnEditTeamEvent event) {
	UIUtils::HideLoadIndicator();
	if (event.isSuccess) return OnHideAnimation();
	SocialManager::ShowErrorNotice("Social/edit_team_failed");
}
// Somebody else may lead it by now.
void UITeamEdit::OnGetMyTeam(OnGetMyTeamEvent) {
	if (SocialManager::MyRole() != TeamMemberRole::OWNER) OnHideAnimation();
}

}
