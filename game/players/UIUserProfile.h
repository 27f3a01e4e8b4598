#pragma once
#include "engine/ui/InputField.h"
#include "game/eventbus/ServerEvents.h"
#include "game/players/UserAvatarItem.h"
#include "game/ui/UIPopup.h"

class UIUserProfile;

// One of the pictures to choose from.
class ProfileAvatarItem : public Component {
public:
	Ref<Image> imgAvt;
	Ref<Object> objCheck;
	FIELDS_OF(Component, imgAvt, objCheck)

	int currentIndex = -1; // the picture's id
	void InitData(int index, UIUserProfile& popup);
};

// Where the player says how others shall see him: a name, and one of the animals of the bay.
class UIUserProfile : public UIPopup {
public:
	Ref<InputField> inputName;
	Ref<Button> btnOke, btnOkeDis, btnLogin;
	Ref<UserAvatarItem> preview;
	Ref<Object> avatars; // the grid
	FIELDS_OF(UIPopup, inputName, btnOke, btnOkeDis, btnLogin, preview, avatars)

	static UIUserProfile* Open();
	// For features that show the player to others: call it before. Who has settled no name yet is asked for one, and can't go round it.
	static void AskForName();
	void ForceChangeName();

	void Choose(int avatarId);

	void SetupButtonsEvent() override;
	void OnClickBtnOutSide() override;

private:
	void InitUserData();
	void OnValidInputField();
	void OnClickBtnOke();
	void OnLogin(ServerLoginEvent event);
	void OnChooseData(ServerChooseDataEvent event);

	int currentChecked = 0, startChecked = 0;
	std::string startName;
	bool isForced = false;
};

// Opens it: the player's own picture in the settings.
class ProfileButton : public Component {
public:
	void Created() override;
};
