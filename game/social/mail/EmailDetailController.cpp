/*
 * Shows one letter with its contents and the button that fits it: claim, confirm or open an
 * address. Init copies the letter, and the buttons, the timer and EmailGift then work on that
 * copy. Claiming and confirming go through EmailManager; afterwards the state of a gift is read
 * from the save again, not taken from the answer. A letter is reported as read when it is shown
 * or, if it has an address, when that is opened.
 */
#include "game/social/mail/EmailDetailController.h"
#include "engine/Json.h"
#include "engine/Painter.h"
#include "engine/Template.h"
#include "game/net/APIServerManager.h"
#include "game/services/support/Browser.h"
#include "game/social/mail/EmailManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/UIUtils.h"

constexpr auto Indicator = "Email";

void EmailDetailController::Created() {
	btnClaim->OnTap([this] { OnClickBtnClaim(); });
	btnConfirm->OnTap([this] { OnClickBtnConfirm(); });
	btnAction->OnTap([this] { OnClickButtonAction(); });
	timer->format = [](int seconds) {
		return Localisation::Term("Email/expired_at", {{"TIME", GameUtils::GetTimeStringFormat(seconds)}});
	};
}

void EmailDetailController::HideAll() {
	letter->SetActive(false);
	noMail->SetActive(false);
}
void EmailDetailController::NoEmail(bool isAnswered) {
	HideAll();
	noMail->SetActive(true);
	txtNoMail->Show(isAnswered ? "Email/no_mail" : "Email/no_answer");
}

void EmailDetailController::Init(const EmailData& email) {
	emailData = email;
	HideAll();
	letter->SetActive(true);
	txtSender->text = email.sent_by;
	txtDate->text = email.createdAt;
	txtTitle->text = email.title;
	txtContent->text = email.content;
	scrollContent->scrolled = {};
	std::string face = "face-" + std::to_string(email.face);
	// A letter may name a face for which there is no picture; the stamp then stays without one.
	imgFace->object->SetActive(Painter::Has(face));
	imgFace->sprite = face;
	imgImportant->SetActive(email.email_type == EMAIL_TYPE::IMPORTANT);

	bool isForceSet = email.email_type == EMAIL_TYPE::FORCESET;
	// Values and rewards go before an address, so its button never stands beside claim or confirm.
	bool hasAddress = email.extension.action == EMAIL_EXTEND_ACTION::OPEN_URL && !isForceSet && email.rewards.empty();
	gift->SetActive(!email.rewards.empty());
	if (isForceSet)
		ShowValues();
	else
		rewards->SetUIData(email.rewards, false);
	btnConfirm->object->SetActive(email.CanConfirm());
	btnAction->object->SetActive(hasAddress);
	auto& label = email.extension.button_key_multi.empty() ? email.extension.button_text : email.extension.button_key_multi;
	// The label may be a term or plain text from the server; what has no translation is shown as
	// it is.
	txtAction->text = Localisation::HasTerm(label) ? Localisation::Term(label) : label;
	// Needs the copy made above, since it looks at emailData and not at the argument.
	EmailGift();
	if (!hasAddress && !listReadMail.contains(email.id)) NoteRead(); // an address is read when it is opened
}

// Also those of which nothing is left.
void EmailDetailController::ShowValues() {
	// Empties the row first, because the cells below are added one by one to what is there.
	rewards->SetUIData({});
	for (auto& reward : emailData.rewards) {
		if (reward.number < 0) continue;
		// A 0 is written out, since it is a value that the player will have: 0 coins is news, too.
		// Negative numbers were skipped above.
		std::string amount = reward.number ? GameUtils::GetRewardText(reward) : "0";
		Templates::Open("prefabs/parts/RewardCell", *rewards->object,
			Json{{"icon", GameUtils::GetRewardIcon(reward)}, {"text", amount}}.dump());
	}
}

void EmailDetailController::NoteRead() {
	// The id is kept by value, as another letter may be open when the answer comes. Until then the
	// id isn't in listReadMail, and opening the letter again reports it again.
	EmailManager::SendEmailRead(emailData.id, [detail = Ref(this), id = emailData.id] {
		if (detail) detail->listReadMail.insert(id);
		EmailManager::FetchNewEmailData();
	});
}

void EmailDetailController::EmailGift() {
	bool isGift = emailData.email_type == EMAIL_TYPE::GIFT && !emailData.rewards.empty();
	bool canClaim = emailData.CanClaim(), hasArrived = emailData.HasArrived();
	btnClaim->object->SetActive(canClaim);
	claimed->SetActive(isGift && hasArrived);
	// A gift that can't be claimed and hasn't arrived must have run out. So a gift shows exactly
	// one of three: the button, the claimed mark or the expired mark.
	expired->SetActive(isGift && !canClaim && !hasArrived);
	bool runsOut = canClaim && emailData.CanExpire();
	// The seconds are worked out from the letter at each call, not counted down here. The second
	// function runs EmailGift again, so the button gives way to the expired mark when time is up.
	timer->Start([this, runsOut] { return runsOut ? emailData.SecondsLeft() : 0; }, [this] { EmailGift(); });
}

void EmailDetailController::OnClickBtnClaim() {
	AudioManager::PlayButtonAudio();
	if (!APIServerManager::CanReachServer()) return UIUtils::NoInternetConnection();
	UIUtils::ShowLoadIndicator(5, {}, Indicator);
	EmailManager::Claim(emailData, [detail = Ref(this)](bool good) {
		UIUtils::HideLoadIndicator(Indicator);
		if (!good) UIUtils::UnExpectedErrorNotice();
		// Also after a failure. If another letter has been opened meanwhile, this only works out
		// that one's state again.
		if (detail) detail->EmailGift();
	});
}

void EmailDetailController::OnClickBtnConfirm() {
	AudioManager::PlayButtonAudio();
	// Takes its own copy, so a yes still means the letter that was asked about, whatever is open
	// by then. The connection is tested only at the yes, since the question may stand for long.
	auto confirm = [forceSet = emailData] {
		if (!APIServerManager::CanReachServer()) return UIUtils::NoInternetConnection();
		UIUtils::ShowLoadIndicator(5, {}, Indicator);
		EmailManager::Confirm(forceSet, [](bool good) {
			UIUtils::HideLoadIndicator(Indicator);
			if (!good) UIUtils::UnExpectedErrorNotice();
		});
	};
	UIUtils::ShowMsgBox({.title = "Email/forceset_title",
		.message = "Email/forceset_message",
		.yesText = "Email/btn_yes",
		.noText = "Email/btn_no",
		.chooseYes = confirm});
}

void EmailDetailController::OnClickButtonAction() {
	AudioManager::PlayButtonAudio();
	Browser::Open(emailData.extension.web_url);
	NoteRead();
}
