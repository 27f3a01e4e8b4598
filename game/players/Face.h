#pragma once
#include "engine/ui/Text.h"
#include "game/eventbus/ServerEvents.h"
#include "game/eventbus/TeamEvents.h"
#include "game/players/UserAvatarItem.h"

// A player or neighbour in a list: his picture, and his name in a text of the row, if the template names one. That is all a row needs:
//
//   {"is": "Face", "name": "face", "left": 14, "nameIn": "txtName"}        face->Show(userId);
//
// Until he is known it shows "…", and looks again by itself.
class Face : public UserAvatarItem {
public:
	Ref<Text> txtName;
	int longest = 0;   // so many letters of it are shown, where room is short; 0: all
	bool isMe = false; // it is the player himself, whoever that is
	FIELDS_OF(UserAvatarItem, txtName, longest, isMe)

	void Show(int newUserId);
	void Enabled() override;
	void Disabled() override;

private:
	void OnLoaded(MemberDataLoaded) { Refresh(); }
	void OnProfileChange(ProfileChangeEvent) { Refresh(); }
	void Refresh();
	int userId = 0;
};
