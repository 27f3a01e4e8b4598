/*
 * Lets the player pick a name and a picture and hands both to MyProfile together. The popup is
 * filled from the saved login data; a tap on a picture only moves the choice, and nothing is
 * stored before OK. The values at filling are kept, so that an unchanged profile causes no
 * request. If an account's data arrive while the popup is open, it is filled anew, and what was
 * typed is lost.
 */
#include "game/players/UIUserProfile.h"
#include "engine/Template.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/net/APIServerManager.h"
#include "game/net/LoginRequests.h"
#include "game/net/UISignIn.h"
#include "game/player/GameUtils.h"
#include "game/players/MyProfile.h"
#include "game/players/TableUserAvatar.h"
#include "game/players/UserResourceManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

// The same -1 by which GetMemberAvatar knows that it must load the picture from its address and
// not look in the table.
constexpr int AccountPicture = -1;

void ProfileAvatarItem::InitData(int index, UIUserProfile& popup) {
	currentIndex = index;
	// The sprite may come after a download, when the cell is gone, as InitUserData rebuilds the
	// grid. So the callback keeps a Ref to the image and tests it.
	UserResourceManager::GetAvatarProfileSetting(index, [image = imgAvt](const std::string& sprite) {
		if (image) image->sprite = sprite;
	});
	Get<Button>()->OnTap([index, &popup] {
		AudioManager::PlayButtonAudio();
		popup.Choose(index);
	});
}

UIUserProfile* UIUserProfile::Open() { return PopupManager::Open<UIUserProfile>("Prefabs/UI/Map/UIUserProfile"); }
void UIUserProfile::AskForName() {
	// A popup that is open already stays as it is: it isn't opened twice, nor turned into a forced
	// one.
	if (!MyProfile::NeedChangeName() || PopupManager::Find<UIUserProfile>()) return;
	if (auto* popup = Open()) popup->ForceChangeName();
}
void UIUserProfile::ForceChangeName() {
	// The flag shuts the way by a tap outside, the hidden button the other one. OnHideAnimation
	// itself isn't blocked, so OK can still close the popup.
	isForced = true;
	btnClose->object->SetActive(false);
}
void UIUserProfile::OnClickBtnOutSide() {
	if (!isForced) OnHideAnimation();
}

void UIUserProfile::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnOke->OnTap([this] { OnClickBtnOke(); });
	// The button for an invalid name can be tapped too: OnClickBtnOke tests the name again and
	// then shows the refusal.
	btnOkeDis->OnTap([this] { OnClickBtnOke(); });
	btnLogin->OnTap([] {
		AudioManager::PlayButtonAudio();
		UISignIn::Open();
	});
	inputName->limit = TableManager::Get().tableGlobal->maxTextName;
	inputName->onChanged = [this] { OnValidInputField(); };
	InitUserData();
	EventManager::Subscribe<&UIUserProfile::OnLogin>(this);
	EventManager::Subscribe<&UIUserProfile::OnChooseData>(this);
}

void UIUserProfile::InitUserData() {
	// What OK compares with. startName holds the saved name even when the field is left empty for
	// a player who has settled none.
	startName = DataLoginUtils::SyncFullName.Get();
	startChecked = DataLoginUtils::AvatarId.Get();
	inputName->text = MyProfile::NeedChangeName() ? "" : startName;
	OnValidInputField();
	bool hasAccount = DataLoginUtils::HasAccount();
	btnLogin->object->SetActive(!hasAccount && APIServerManager::enable());

	// This runs again after a login; without clearing, each picture would be offered twice.
	avatars->DestroyChildren();
	auto offer = [&](int id) {
		Object* cell = Templates::Open("prefabs/ui/map/ProfileAvatarItem", *avatars);
		if (cell) cell->Get<ProfileAvatarItem>()->InitData(id, *this);
	};
	if (hasAccount && !DataLoginUtils::AccountAvatarUrl.Get().empty()) offer(AccountPicture);
	// Signed on purpose of the loop below: an empty table gives -1 and no round, where an unsigned
	// size would wrap around. With 10 rows the ids 0 to 8 are offered, so the ids in the table
	// must count up from 0 without a gap.
	int rows = static_cast<int>(tableUserAvatar->data.size());
	for (int id = 0; id < rows - 1; ++id) offer(id); // the last one stands for who has none
	// After the cells are made, since it sets the check mark on them.
	Choose(startChecked);
}
void UIUserProfile::Choose(int avatarId) {
	currentChecked = avatarId;
	// Each cell is set, not just the tapped one, so the former choice loses its mark.
	avatars->EachBelow<ProfileAvatarItem>(
		[&](ProfileAvatarItem& item) { item.objCheck->SetActive(item.currentIndex == avatarId); });
	UserResourceManager::GetAvatarProfileSetting(avatarId, [preview = preview, avatarId](const std::string& sprite) {
		if (preview) preview->SetFbAvatar(sprite, avatarId == AccountPicture);
	});
}

void UIUserProfile::OnValidInputField() {
	// Special characters vanish as they are typed. Then one of the two buttons is active and the
	// other isn't; blanks alone count as no name.
	inputName->text = GameUtils::WithoutSpecialChars(inputName->text);
	bool isName = !MyProfile::NameIn(inputName->text).empty();
	btnOke->object->SetActive(isName);
	btnOkeDis->object->SetActive(!isName);
}

void UIUserProfile::OnClickBtnOke() {
	AudioManager::PlayButtonAudio();
	auto refuse = [] {
		UIUtils::ShowMsgBox({.title = "title_profile_error", .message = "content_profile_error", .yesText = "btn_ok"});
	};
	std::string name = MyProfile::NameIn(inputName->text);
	if (name.empty()) return refuse();
	// Nothing differs, so the server needn't hear of it. Settle is still called, or AskForName
	// would ask him again.
	if (name == startName && currentChecked == startChecked) {
		MyProfile::Settle();
		return OnHideAnimation();
	}
	UIUtils::ShowLoadIndicator(5, {}, "Profile");
	// The popup may be closed before the answer comes, hence the Ref. Refused leaves it open for
	// another try. Later means that the change holds here already, so it closes as for Accepted,
	// only with a notice.
	MyProfile::Change(name, currentChecked, [popup = Ref(this), refuse](MyProfile::Answer answer) {
		UIUtils::HideLoadIndicator("Profile");
		if (answer == MyProfile::Answer::Refused) return refuse();
		if (answer == MyProfile::Answer::Later) UIUtils::UnExpectedErrorNotice();
		if (popup) popup->OnHideAnimation();
	});
}

// An account brings its own name, and maybe a picture.
void UIUserProfile::OnLogin(ServerLoginEvent event) {
	// If a choice between two sets of data is still to come, the fields stay as they are until
	// OnChooseData.
	if (event.result && event.withAccount && !event.result->show_choice_popup) InitUserData();
}
void UIUserProfile::OnChooseData(ServerChooseDataEvent event) {
	if (event.chooseLocal) InitUserData();
}

void ProfileButton::Created() {
	Get<Button>()->OnTap([] {
		AudioManager::PlayButtonAudio();
		UIUserProfile::Open();
	});
}
