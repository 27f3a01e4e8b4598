/*
 * The popup with the requests to join, and the row it is filled with. A row reports back through
 * the popup's Refresh and isMemberChange, which are public for that.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/ListView.h"
#include "game/eventbus/TeamEvents.h"
#include "game/players/Face.h"
#include "game/social/teams/TeamData.h"
#include "game/ui/UIPopup.h"

namespace Social {
// Somebody who wants to get in.
class MemberRequestItem : public Component {
public:
	Ref<Face> face;
	Ref<Text> txtLevel;
	Ref<Button> btnAccept, btnReject;
	FIELDS_OF(Component, face, txtLevel, btnAccept, btnReject)

	void Init(const TeamMemberData& data);
	void Created() override;

private:
	// Init's copy of the request; accepting and rejecting take the team's and the player's id from
	// it.
	TeamMemberData teamMemberData;
};

// All of them, for the leader and his deputies.
class UIMemberRequest : public UIPopup {
public:
	Ref<ListView> scrollView;
	Ref<Object> emptyPanel;
	FIELDS_OF(UIPopup, scrollView, emptyPanel)

	static UIMemberRequest* Open();
	void Created() override;
	void SetupButtonsEvent() override;
	void OnHideAnimation() override;
	void Refresh();

	// A row sets it, and OnHideAnimation clears it and announces the change once.
	bool isMemberChange = false; // somebody was let in

private:
	void OnGetListMemberRequest(OnGetListMemberRequestEvent);
	void OnRemoveMe(OnRemoveMeEvent) { OnHideAnimation(); }
};
}
