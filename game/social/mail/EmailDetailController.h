#pragma once
#include <set>
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "game/player/Countdown.h"
#include "game/player/GameRewardArrow.h"
#include "game/social/mail/EmailData.h"

// The letter that is open, with whatever is in it.
class EmailDetailController : public Component {
public:
	Ref<Object> letter, imgImportant;
	Ref<Text> txtSender, txtDate, txtTitle, txtContent;
	Ref<Image> imgFace; // on the stamp
	Ref<ScrollView> scrollContent;
	Ref<Object> gift;
	Ref<GameRewardArrow> rewards;
	Ref<Button> btnClaim, btnConfirm, btnAction; // at most one of them is shown
	Ref<Text> txtAction;
	Ref<Object> claimed, expired;
	Ref<Countdown> timer;
	Ref<Object> noMail;
	Ref<Localised> txtNoMail;
	FIELDS_OF(Component, letter, imgImportant, txtSender, txtDate, txtTitle, txtContent, imgFace, scrollContent, gift, rewards,
		btnClaim, btnConfirm, btnAction, txtAction, claimed, expired, timer, noMail, txtNoMail)

	void HideAll();
	void NoEmail(bool isAnswered);
	void Init(const EmailData& email);
	void EmailGift(); // whether it can be taken, or was

	void Created() override;

private:
	void ShowValues();
	void NoteRead();
	void OnClickBtnClaim();
	void OnClickBtnConfirm();
	void OnClickButtonAction();

	EmailData emailData;
	std::set<int> listReadMail; // of which the server knows, since the rack was opened
};
