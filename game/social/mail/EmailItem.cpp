/*
 * Draws one compartment of the rack and passes a tap on it to the rack, by the letter's id. It
 * remembers which letter it showed and whether that was selected, so that only a change moves the
 * letter.
 */
#include "game/social/mail/EmailItem.h"
#include "game/social/mail/EmailController.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

static const char* IconOf(EMAIL_TYPE type) {
	switch (type) {
	case EMAIL_TYPE::GIFT: return "mail-gift";
	case EMAIL_TYPE::IMPORTANT: return "mail-important";
	case EMAIL_TYPE::FORCESET: return "mail-forceset";
	default: return "mail-normal";
	}
}

void EmailItem::Created() {
	btnSelect->OnTap([this] {
		AudioManager::PlayButtonAudio();
		if (auto* rack = PopupManager::Find<EmailController>()) rack->OnSelect(emailId);
	});
}

void EmailItem::Init(const EmailData* email, bool isSelected) {
	root->SetActive(email);
	int before = std::exchange(emailId, email ? email->id : 0);
	bool wasSelected = std::exchange(selected, isSelected);
	if (!email) return;
	imgType->sprite = IconOf(email->email_type);
	txtTitle->text = email->title;
	txtSender->text = email->sent_by;
	txtTime->text = email->createdAt;
	imgTick->SetActive(email->is_read);
	bgSelected->SetActive(isSelected);
	// The rack fills its rows again after a claim, too. Without this the open letter would slide
	// out anew each time.
	if (before == emailId && wasSelected == isSelected) return;
	slide.Kill();
	// Starts from the closed position, also when the row held another letter that was pulled out.
	root->at.x = 0;
	if (isSelected) slide = Animate(this).MoveTo(root, {selectPosX, root->at.y}, .5f).Real();
}
