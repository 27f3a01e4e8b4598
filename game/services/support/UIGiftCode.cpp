/*
 * Lets the player type a gift code and passes it to GiftCodes::Claim. Each change filters the text
 * and decides whether the button can be used. After an answer the field is emptied, and the popup
 * closes if the code was accepted.
 */
#include "game/services/support/UIGiftCode.h"
#include "engine/Utf8.h"
#include "game/player/GameUtils.h"
#include "game/services/support/GiftCodes.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

UIGiftCode* UIGiftCode::Open() { return PopupManager::Open<UIGiftCode>("Prefabs/UI/Map/UIGiftCode"); }

void UIGiftCode::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	// Sets the button's state for the text the field starts with, before anything is typed.
	OnValidInputField();
	inputCode->Listen(); // there is nothing else to do here
	inputCode->onChanged = [this] { OnValidInputField(); };
	inputCode->onDone = [this] { OnClickBtnClaim(); };
	btnClaim->OnTap([this] {
		AudioManager::PlayButtonAudio();
		OnClickBtnClaim();
	});
}

void UIGiftCode::OnValidInputField() {
	inputCode->text = GameUtils::WithoutSpecialChars(inputCode->text);
	btnClaim->usable = !IsInvalidInputField();
}
bool UIGiftCode::IsInvalidInputField() const { return Utf8::Count(inputCode->text) < minText; }

void UIGiftCode::OnClickBtnClaim() {
	// The field's onDone comes here without passing the button, so the length is checked again: 7
	// letters stop here, 8 go on with the default minText.
	if (IsInvalidInputField()) return;
	// The popup may be gone when the answer comes, hence the Ref and the test.
	GiftCodes::Claim(inputCode->text, [popup = Ref(this)](bool accepted) {
		if (!popup) return;
		popup->inputCode->text.clear();
		popup->OnValidInputField();
		if (accepted) popup->OnHideAnimation();
	});
}
