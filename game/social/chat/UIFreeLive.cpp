/*
 * Shows the hearts that others have given the player and lets him take them one at a time. The
 * button in the shop fetches the list when it starts; a tap on it then opens the plate with that
 * list, or the invitation to join a team if there is neither a heart nor a team. A tap on a heart
 * goes from its row to the plate and on to HeartGifts, and a good answer takes the row away.
 * Answers may come after their popup has closed, so the callbacks hold a Ref and test it first.
 */
#include "game/social/chat/UIFreeLive.h"
#include "game/level/popups/BuyHeartController.h"
#include "game/net/APIServerManager.h"
#include "game/player/FlyingReward.h"
#include "game/player/GameUtils.h"
#include "game/player/TopBarManager.h"
#include "game/players/UserResourceManager.h"
#include "game/social/chat/HeartGifts.h"
#include "game/social/chat/UIChat.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/UISocial.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

using namespace Social;

constexpr auto Indicator = "Hearts";

// ---- a heart on the plate

void FreeLiveItem::Created() {
	btnClaim->OnTap([this] {
		if (auto* plate = PopupManager::Find<UIFreeLive>()) plate->ClaimGift(gift.gift_id, *btnClaim->object);
	});
}
void FreeLiveItem::SetData(const GiftData& data) {
	gift = data;
	face->Show(data.sender_id);
}

// ---- the plate

UIFreeLive* UIFreeLive::Open(std::vector<GiftData> hearts) {
	auto* popup = PopupManager::Open<UIFreeLive>("Prefabs/UI/Map/UIFreeLive");
	if (!popup) return nullptr;
	popup->listGift = std::move(hearts);
	TopBarManager::ShowTopBar(*popup, {.items = {TopBarItem::Heart}});
	return popup;
}
void UIFreeLive::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	// Asking for hearts needs a team to ask and the map, from where the chat can be reached.
	btnRequest->object->SetActive(SocialManager::IsJoinTeam() && GameUtils::InSceneMap());
	btnRequest->OnTap([this] { OnClickBtnRequest(); });
	std::vector<int> senders;
	for (auto& gift : listGift) senders.push_back(gift.sender_id);
	UserResourceManager::FetchListMemberIds(senders);
	ShowList();
}
void UIFreeLive::ShowList() {
	txtNumHeart->text = std::to_string(listGift.size());
	emptyPanel->SetActive(listGift.empty());
	scrollView->Show({.count = static_cast<int>(listGift.size()),
		.made = [](int) { return "prefabs/ui/chat/FreeLiveItem"; },
		.fill = [this](int i, Object& row) { row.Get<FreeLiveItem>()->SetData(listGift.at(static_cast<size_t>(i))); }});
}

void UIFreeLive::ClaimGift(int gift, Object& from) {
	// One claim at a time: the id stays here until the answer sets it back to 0, and taps in
	// between do nothing.
	if (claiming) return;
	if (HeartManager::IsFull()) return SocialManager::ShowErrorNotice("BuyHeart/txt_full_heart_noti");
	claiming = gift;
	HeartGifts::Claim(gift, [plate = Ref<UIFreeLive>(this), row = Ref<Object>(&from), gift](bool isGood) {
		if (!plate) return;
		plate->claiming = 0;
		// The hearts may have filled up while the claim was under way, so this is asked again to
		// choose the fitting notice.
		if (!isGood)
			return HeartManager::IsFull() ? SocialManager::ShowErrorNotice("BuyHeart/txt_full_heart_noti")
										  : SocialManager::ShowFailure();
		// The heart rises from the row, so this must come before ShowList builds the list anew
		// without it.
		if (row) FlyingReward::Rise({RewardType::HEART, 1}, *row, {}, 1, 60);
		std::erase_if(plate->listGift, [=](auto& other) { return other.gift_id == gift; });
		plate->ShowList();
		// Only a player without a team, on the map, who has just taken the last heart is led on to
		// the invitation. For others the plate stays open, even when it is empty.
		if (!plate->listGift.empty() || SocialManager::IsJoinTeam() || !GameUtils::InSceneMap()) return;
		plate->OnHideAnimation();
		UIRecommendJoinTeam::Open();
	});
}
void UIFreeLive::OnClickBtnRequest() {
	OnHideAnimation();
	// Assigned whatever the result, so a false one also clears a wish left from before.
	UIChat::asksAtOnce = UISocial::OnClickBtnSocial();
}
void UIFreeLive::OnHideAnimation() {
	UIPopup::OnHideAnimation();
	if (auto* shop = PopupManager::Find<BuyHeartController>()) shop->OnHideAnimation();
}

// ---- the way there

void FreeHeartButton::Started() {
	// A hidden button gets no tap handler and asks the server for nothing.
	object->SetActive(SocialManager::IsUnlock() && SocialManager::IsEnoughTotalLevels());
	if (!object->Active()) return;
	Get<Button>()->OnTap([this] { OnClickBtnFreeHeart(); });
	badge->SetActive(false);
	HeartGifts::ClaimAgain();
	GetHeartFree();
}
void FreeHeartButton::GetHeartFree() {
	// Forgets the old answer first. Without a connection isKnown stays false, so a later tap asks
	// again instead of using an old list.
	isKnown = isUsable = false;
	if (!APIServerManager::CanReachServer()) return;
	UIUtils::ShowLoadIndicator(5, {}, Indicator);
	HeartGifts::Get([button = Ref<FreeHeartButton>(this)](bool isGood, const std::vector<GiftData>& hearts) {
		UIUtils::HideLoadIndicator(Indicator);
		if (!button) return;
		button->isKnown = true;
		button->listGift = hearts;
		// On the map an empty list still leads somewhere, to the plate or to the invitation. In a
		// level it doesn't, so there 0 hearts give a notice and 1 heart opens the plate.
		button->isUsable = isGood && (GameUtils::InSceneMap() || !hearts.empty());
		button->badge->SetActive(!hearts.empty());
		button->txtNumFree->text = std::to_string(hearts.size());
	});
}
void FreeHeartButton::OnClickBtnFreeHeart() {
	if (!APIServerManager::CanReachServer()) return UIUtils::NoInternetConnection();
	if (!isKnown) return GetHeartFree(); // the answer takes longer than he was made to wait
	if (!isUsable) return SocialManager::ShowErrorNotice("Social/txt_not_free_live_btn");
	if (!listGift.empty() || SocialManager::IsJoinTeam())
		UIFreeLive::Open(listGift);
	else
		UIRecommendJoinTeam::Open();
}

UIRecommendJoinTeam* UIRecommendJoinTeam::Open() {
	return PopupManager::Open<UIRecommendJoinTeam>("Prefabs/UI/Map/UIRecommendJoinTeam");
}
void UIRecommendJoinTeam::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnJoinTeam->OnTap([this] {
		OnHideAnimation();
		if (!GameUtils::InSceneMap()) return;
		// The shop has to go as well, or it would still be open when the way to the teams begins.
		if (auto* shop = PopupManager::Find<BuyHeartController>()) shop->OnHideAnimation();
		UISocial::OnClickBtnSocial();
	});
}
