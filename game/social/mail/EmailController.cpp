/*
 * Runs the letter rack: it fetches the letters, lists those that may be seen and hands the chosen
 * one to the detail panel. The rack works on its own copy of EmailManager's list, so read marks
 * and deletions are made here as well as on the server. The list of shown ids gives the order of
 * the rows, and Find leads from an id back to the letter. Claiming and deleting go over the whole
 * copy, also over letters that aren't shown.
 */
#include "game/social/mail/EmailController.h"
#include "engine/Contains.h"
#include "game/net/APIServerManager.h"
#include "game/social/mail/EmailItem.h"
#include "game/social/mail/EmailManager.h"
#include "game/social/mail/EmailRequests.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

constexpr auto Indicator = "Email";
constexpr size_t Compartments = 5; // of the rack, at least

void EmailController::Open() {
	if (!APIServerManager::CanReachServer()) return UIUtils::NoInternetConnection();
	PopupManager::Open<EmailController>("Prefabs/UI/Map/UIEmail");
}

void EmailController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnClaimAll->OnTap([this] { OnClickBtnClaimAll(); });
	btnDeleteAll->OnTap([this] { OnClickBtnDeleteAll(); });
	Init();
}

void EmailController::Init() {
	InitScrollView();
	// InitScrollView has just found no letters and said that there is no mail. Nobody knows that
	// before the answer, so it is hidden again.
	emailDetail->HideAll();
	UIUtils::ShowLoadIndicator(5, {}, Indicator);
	EmailManager::FetchNewEmailData([rack = Ref(this)](bool good) {
		UIUtils::HideLoadIndicator(Indicator);
		if (!rack) return;
		if (good) rack->listCurrentEmailData = EmailManager::listEmailData;
		rack->InitScrollView();
		// Must come after InitScrollView, which takes an empty list for an empty mailbox. This
		// puts the missing answer in its place.
		if (!good) rack->emailDetail->NoEmail(false);
	});
}

void EmailController::InitScrollView() {
	shown.clear();
	for (auto& email : listCurrentEmailData)
		if (email.IsShown()) shown.push_back(email.id);
	for (auto& button : {btnClaimAll, btnDeleteAll}) button->object->SetActive(!shown.empty());
	selected = 0;
	// With 2 letters there are 5 rows, of which the last 3 get a null letter and stay empty; with
	// 7 letters there are 7.
	scrollEmail->Show({.count = static_cast<int>(std::max(shown.size(), Compartments)),
		.made = [](int) { return "prefabs/ui/map/EmailItem"; },
		.fill =
			[this](int i, Object& row) {
				const EmailData* email = static_cast<size_t>(i) < shown.size() ? Find(shown[static_cast<size_t>(i)]) : nullptr;
				row.Get<EmailItem>()->Init(email, email && email->id == selected);
			}});
	if (shown.empty())
		emailDetail->NoEmail(true);
	else
		OnSelect(shown[0]);
}

EmailData* EmailController::Find(int emailId) {
	auto email = std::ranges::find(listCurrentEmailData, emailId, &EmailData::id);
	return email == listCurrentEmailData.end() ? nullptr : &*email;
}

void EmailController::OnSelect(int emailId) {
	EmailData* email = Find(emailId);
	if (!email) return;
	selected = emailId;
	// Marked in the copy at once, so the tick is there at the next Refresh without waiting for the
	// server.
	email->is_read = 1;
	emailDetail->Init(*email);
	scrollEmail->Refresh();
}

void EmailController::OnClickBtnClaimAll() {
	AudioManager::PlayButtonAudio();
	auto nothing = [] { UIUtils::ShowMsgBox({.title = "notice", .message = "Email/not_email_to_claim", .yesText = "OK"}); };
	std::vector<EmailData> gifts;
	// Copies, so the claim doesn't depend on the rack staying open.
	std::ranges::copy_if(listCurrentEmailData, std::back_inserter(gifts), &EmailData::CanClaim);
	if (gifts.empty()) return nothing();
	UIUtils::ShowLoadIndicator(5, {}, Indicator);
	EmailManager::ClaimAll(gifts, [rack = Ref(this), nothing](const std::vector<int>* claimed) {
		if (!claimed) return;
		UIUtils::HideLoadIndicator(Indicator);
		// Comes before the test of the rack, so the player is told even if he has closed it
		// meanwhile.
		if (claimed->empty()) nothing();
		if (!rack) return;
		for (auto& email : rack->listCurrentEmailData)
			if (Contains(*claimed, email.id)) email.is_read = 1;
		rack->scrollEmail->Refresh();
		// The open letter may be among those claimed, so its button and marks are worked out
		// again.
		rack->emailDetail->EmailGift();
	});
}

void EmailController::OnClickBtnDeleteAll() {
	AudioManager::PlayButtonAudio();
	auto nothing = [] { UIUtils::ShowMsgBox({.title = "notice", .message = "Email/not_email_to_delete", .yesText = "OK"}); };
	APIEmailDeleteAll request;
	for (auto& email : listCurrentEmailData) // what is still to come stays
		if (!email.CanClaim() && !email.CanConfirm()) request.email_ids.push_back(email.id);
	if (request.email_ids.empty()) return nothing();
	UIUtils::ShowLoadIndicator(5, {}, Indicator);
	APIHandler::SendPost(request, EmailManager::round.Only([rack = Ref(this), nothing](const APIEmailIdsResult* result) {
		if (!result) return;
		UIUtils::HideLoadIndicator(Indicator);
		EmailManager::FetchNewEmailData();
		if (!rack) return;
		// Goes by the ids in the answer, not by those that were asked for, so a letter that the
		// server kept stays in the rack.
		size_t removed =
			std::erase_if(rack->listCurrentEmailData, [&](auto& email) { return Contains(result->email_ids, email.id); });
		if (!removed) return nothing();
		// The open letter may be gone. This builds the ids and rows anew and opens the first
		// letter that is left.
		rack->InitScrollView();
	}));
}
