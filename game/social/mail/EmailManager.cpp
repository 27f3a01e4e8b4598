/*
 * Fetches the player's letters, carries out the hidden ones and hands over what the server grants.
 * A successful fetch replaces listEmailData, and LookThrough then sorts it: force sets that have
 * arrived are reported, hidden commands obeyed, and letters meant to be seen raise the two flags.
 * Claims go the other way: the server agrees first, Take then opens the rewards, and another fetch
 * brings the list up to date. Requests go through round, so an answer that comes after Forget no
 * longer counts.
 */
#include "game/social/mail/EmailManager.h"
#include "engine/Contains.h"
#include "engine/Log.h"
#include "game/base/ReadOrNew.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/eventbus/EventManager.h"
#include "game/eventbus/TeamEvents.h"
#include "game/map/AskOnMap.h"
#include "game/net/APIServerManager.h"
#include "game/player/BundleGamePlayManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "game/player/UIGameReward.h"
#include "game/social/mail/EmailRequests.h"
#include "game/social/mail/ForceSet.h"
#include "game/ui/AudioManager.h"
#include "game/ui/LoadingController.h"

void EmailManager::Forget() {
	// Requests still under way belong to the round that ends here, so a late answer can't fill the
	// cleared list with another player's letters.
	round.Begin();
	listEmailData.clear();
	hasNewMail = hasUnReadMail = false;
	EventManager::Fire(EmailUpdateEvent{});
}

static bool IsOnMap() { return GameUtils::InSceneMap() && !LoadingController::Instance(); }
// In a level coins and levels would change under the player's hands; and another save may be about to come.
static bool CanSet() { return IsOnMap() && !APIServerManager::IsUndecided(); }

// ---- what has come

static std::vector<EmailData> Read(const JsonText& list) {
	std::vector<EmailData> letters;
	for (auto& row : ReadOrNew<std::vector<JsonText>>(list.text, "letters"))
		Guarded(nullptr, "letter", [&] { // one that can't be read doesn't take the others with it
			EmailData letter;
			FromJson(row.text, letter, "letter");
			letter.Parse();
			letters.push_back(letter);
		});
	return letters;
}

void EmailManager::FetchNewEmailData(std::function<void(bool good)> then, int triesBefore) {
	APIGetListEmail request;
	for (auto& hotel : HotelDataManager::GetListMapData())
		request.levels[hotel.hotel_id] = DataManager::Get().currency.GetLevelMap(hotel.hotel_id);
	APIHandler::SendPost(request, round.Only([=](const APIResultBase* result) {
		// Null means that no answer came, which is not a refusal. A fetch nobody waits for is then
		// tried again, with the number of tries handed on. With a callback there is no retry, and
		// the caller hears false.
		if (!result && !then) return AskLater(triesBefore, [](int tries) { FetchNewEmailData({}, tries); });
		bool good = IsSuccess(result);
		if (good) {
			listEmailData = Read(result->data);
			LookThrough();
		}
		// Goes out after a refusal too, with the old list still in place.
		EventManager::Fire(EmailUpdateEvent{});
		if (then) then(good);
	}));
}

void EmailManager::LookThrough() {
	hasUnReadMail = false;
	if (listEmailData.empty()) hasNewMail = false;
	// The answer to Report erases from listEmailData, so the loop walks a copy and can't lose its
	// place.
	for (auto& letter : std::vector(listEmailData)) {
		// Reported again as long as fetches still list it: the server takes it off once it has
		// heard that the values are set.
		if (letter.IsForceSet() && letter.HasArrived())
			Report(letter);
		else if (letter.email_type == EMAIL_TYPE::FORCESET_NO_CONFIRM || letter.extension.hide == 1) {
			// A hidden force set that hasn't arrived is passed over here. SetUnasked applies the
			// kind without confirmation later.
			if (!letter.IsForceSet() && !letter.is_read) Obey(letter);
		} else if (letter.extension.hide == 0) {
			hasNewMail = true;
			if (!letter.is_read) hasUnReadMail = true;
		}
	}
}

void EmailManager::SetUnasked() {
	auto isDue = [](auto& letter) { return letter.email_type == EMAIL_TYPE::FORCESET_NO_CONFIRM && !letter.HasArrived(); };
	auto due = std::ranges::find_if(listEmailData, isDue);
	// One letter per call, since Apply loads the map again. It also marks the letter as arrived,
	// so the next call finds the one after it. The copy keeps the letter whole whatever happens to
	// the list.
	if (due != listEmailData.end() && CanSet()) ForceSet::Apply(EmailData(*due));
}

void EmailManager::Obey(const EmailData& command) {
	auto& what = command.extension;
	DataCurrency& store = DataManager::Get().currency;
	if (what.action == EMAIL_EXTEND_ACTION::SET_IAP_COUNT_SPENT) {
		// -1 means that the letter leaves this total as it is. Totals are set, not added to, so
		// obeying the same letter twice gives the same result.
		if (what.set_total_buy_iap != -1) store.TotalBuyIAP = what.set_total_buy_iap;
		if (what.set_total_money_spent != -1) store.TotalMoneySpent = what.set_total_money_spent;
	} else if (what.action == EMAIL_EXTEND_ACTION::DISABLE_INTER_ADS) {
		store.DisableInterAds = 1;
	} else if (what.action == EMAIL_EXTEND_ACTION::DOWNLOAD_REST) {
		BundleGamePlayManager::StartDownloadListHotel(what.list_hotel_ids);
	}
	// Told last and without a retry. If it fails, the letter stays unread and a later fetch has it
	// obeyed again.
	SendEmailRead(command.id);
}

void EmailManager::SendEmailRead(int emailId, std::function<void()> onSuccess) {
	APIMailRead request;
	request.email_ids = {emailId};
	APIHandler::SendPost(request, round.Only([onSuccess](const APIResultBase* result) {
		if (IsSuccess(result) && onSuccess) onSuccess();
	}));
}

// ---- what is in them

void EmailManager::Take(const std::vector<EmailData>& gifts, const char* changeType) {
	std::vector<GameRewardItem> all;
	for (auto& gift : gifts) {
		if (gift.HasArrived()) continue;
		// Marked before the rewards are shown, so the same gift, twice in the list or in a later
		// answer, is skipped.
		gift.SetArrived();
		for (auto& reward : gift.rewards) {
			// Two rewards are the same if their JSON matches once the numbers are made equal. So
			// 50 and 30 of one kind become a single entry of 80, while a difference in another
			// field keeps them apart.
			auto isSame = [&](GameRewardItem other) {
				other.number = reward.number;
				return ToJson(other) == ToJson(reward);
			};
			auto same = std::ranges::find_if(all, isSame);
			if (same == all.end())
				all.push_back(reward);
			else
				same->number += reward.number;
		}
	}
	if (!all.empty()) UIGameReward::Open({.rewards = all}, {{"change_type", changeType}, {"location", "Map"}});
}

void EmailManager::Claim(const EmailData& gift, std::function<void(bool good)> then) {
	APIUserClaimGift request;
	request.email_id = gift.id;
	APIHandler::SendPost(request, round.Only([gift, then](const APIResultBase* result) {
		bool good = IsSuccess(result);
		if (good && IsOnMap()) Take({gift}, "EMAIL_GIFT");
		// Fetched after a refusal as well, since the list may be out of date. The caller is told
		// without waiting for the new list.
		FetchNewEmailData();
		then(good);
	}));
}
void EmailManager::ClaimAll(const std::vector<EmailData>& gifts, std::function<void(const std::vector<int>* claimed)> then) {
	APIEmailClaimAll request;
	for (auto& gift : gifts) request.email_ids.push_back(gift.id);
	APIHandler::SendPost(request, round.Only([gifts, then](const APIEmailIdsResult* result) {
		bool good = IsSuccess(result);
		if (good && IsOnMap()) {
			auto claimed = gifts;
			// The server may agree to some of the gifts. Asked for 4, 5 and 6 and answered with 4
			// and 6, this leaves out 5, which isn't marked as arrived.
			std::erase_if(claimed, [&](auto& gift) { return !Contains(result->email_ids, gift.id); });
			Take(claimed, "EMAIL_CLAIM_REWARD_ALL");
		}
		FetchNewEmailData();
		std::vector<int> none;
		// A refusal gives an empty list, to tell it from a lost answer, which gives null. The list
		// is gone after the call, so the caller must copy what it wants to keep.
		then(!result ? nullptr : good ? &result->email_ids : &none);
	}));
}

void EmailManager::Confirm(const EmailData& forceSet, std::function<void(bool good)> then) {
	APIClaimForceSet request;
	request.email_id = forceSet.id;
	APIHandler::SendPost(request, round.Only([forceSet, then](const APIResultBase* result) {
		bool good = IsSuccess(result);
		// The caller hears first, because Apply closes the popups and loads the map anew.
		then(good);
		// Asked again here, as the player may have gone into a level, or the letter may have been
		// applied, while the request was under way.
		if (!good || !CanSet() || forceSet.HasArrived()) return;
		AudioManager::ResetMusicMap();
		ForceSet::Apply(forceSet);
	}));
}
void EmailManager::Report(const EmailData& forceSet) {
	APIClaimForceSetSuccess request;
	request.email_id = forceSet.id;
	APIHandler::SendPost(request, round.Only([id = forceSet.id](const APIResultBase* result) {
		if (!IsSuccess(result)) return; // it will still be listed next time
		// Found by its id, as another fetch may have replaced the list since the request went out.
		std::erase_if(listEmailData, [id](auto& letter) { return letter.id == id; });
		if (listEmailData.empty()) hasNewMail = false;
		EventManager::Fire(EmailUpdateEvent{});
	}));
}
