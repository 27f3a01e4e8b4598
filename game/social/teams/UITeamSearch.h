#pragma once
#include "engine/ui/InputField.h"
#include "engine/ui/ListView.h"
#include "game/eventbus/TeamEvents.h"
#include "game/ui/UIPopup.h"

namespace Social {
// Finds teams by a part of their names.
class UITeamSearch : public UIPopup {
public:
	Ref<Object> searchDesc, searchNoResults; // one of these, or the list
	Ref<ListView> scrollSearchResults;
	Ref<Button> btnSearch, btnSearchDis; // the second says what is wrong with the text
	Ref<InputField> inputField;
	FIELDS_OF(UIPopup, searchDesc, searchNoResults, scrollSearchResults, btnSearch, btnSearchDis, inputField)

	static UITeamSearch* Open();
	void Created() override;
	void SetupButtonsEvent() override;

private:
	void CheckInput();
	void OnClickBtnSearch();
	void OnSearchTeam(OnSearchTeamEvent event);
	void OnJoinTeam(OnJoinTeamEvent event);
	void OnLeaveTeam(OnLeaveTeamEvent event);
	void ShowOnly(const Object& block);
};
}
