/*
 * Takes a name from the player, asks for matching teams and lists them. Every change of the text
 * is tidied and checked, and the result decides which of two buttons stands there: the one that
 * searches, or the one that says what is missing. The answer comes as an event, while the teams
 * themselves are read from APITeamManager::listSearchTeamData. Joining or leaving a team with
 * success closes the popup.
 */
#include "game/social/teams/UITeamSearch.h"
#include "game/eventbus/EventManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/TableSocial.h"
#include "game/social/teams/TeamItem.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

namespace Social {

UITeamSearch* UITeamSearch::Open() { return PopupManager::Open<UITeamSearch>("Prefabs/UI/SocialUI/UITeamSearch"); }

void UITeamSearch::Created() {
	UIPopup::Created();
	EventManager::Subscribe<&UITeamSearch::OnSearchTeam>(this);
	EventManager::Subscribe<&UITeamSearch::OnJoinTeam>(this);
	EventManager::Subscribe<&UITeamSearch::OnLeaveTeam>(this);
}
void UITeamSearch::OnJoinTeam(OnJoinTeamEvent event) {
	if (event.isSuccess) OnHideAnimation();
}
void UITeamSearch::OnLeaveTeam(OnLeaveTeamEvent event) {
	if (event.isSuccess) OnHideAnimation();
}

void UITeamSearch::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	inputField->limit = SocialManager::TableConfigs().teamNameMaxLength;
	inputField->onChanged = [this] { CheckInput(); };
	inputField->onDone = [this] {
		// The keyboard goes by the same rule as the button: while the text fails the check,
		// btnSearch is inactive and nothing is sent.
		if (btnSearch->object->Active()) OnClickBtnSearch();
	};
	btnSearch->OnTap([this] { OnClickBtnSearch(); });
	btnSearchDis->OnTap([this] {
		SocialManager::ShowErrorNotice(inputField->text.empty() ? "Social/create_team_no_input_team_name_search"
																: "Social/create_team_min_length_team_name_search");
	});
	// Sets the two buttons for the text that stands there at the start, before any change calls
	// onChanged.
	CheckInput();
	ShowOnly(*searchDesc);
}
void UITeamSearch::CheckInput() {
	SocialManager::TidyInput(*inputField);
	bool isGood = SocialManager::IsGoodTeamName(inputField->text);
	btnSearch->object->SetActive(isGood);
	btnSearchDis->object->SetActive(!isGood);
}

void UITeamSearch::OnClickBtnSearch() {
	UIUtils::ShowLoadIndicator();
	APITeamManager::SearchTeam(inputField->text);
}
void UITeamSearch::OnSearchTeam(OnSearchTeamEvent event) {
	// Comes before every return below, or the indicator would stay up after a failed search.
	UIUtils::HideLoadIndicator();
	if (!searchDesc) return; // the popup closes in this frame
	auto& teams = APITeamManager::listSearchTeamData;
	if (!event.isSuccess) return SocialManager::ShowErrorNotice("Social/no_answer");
	if (teams.empty()) return ShowOnly(*searchNoResults);
	ShowOnly(*scrollSearchResults->object);
	TeamItem::ShowList(*scrollSearchResults, teams);
}
void UITeamSearch::ShowOnly(const Object& block) {
	// Compares addresses, so the block must be one of these three objects; any other would hide
	// them all.
	for (Object* one : {searchDesc.Get(), searchNoResults.Get(), scrollSearchResults->object}) one->SetActive(one == &block);
}

}
