/*
 * Turns a tap into a rewarded video and hands out what the feature has offered. Watch gives
 * AllAdsManager three functions: one grants the reward, one ends the wait, and one tells the
 * player if no video can be shown. The button stays busy in between, so a second tap starts
 * nothing.
 */
#include "game/services/VideoButton.h"
#include "engine/ui/Button.h"
#include "game/base/InternetManager.h"
#include "game/services/AllAdsManager.h"
#include "game/ui/TipText.h"
#include "game/ui/UIUtils.h"

void VideoButton::ShowReward(const std::string& text, const std::string& icon) {
	txtReward->text = text;
	imgReward->sprite = icon;
}
void VideoButton::Offer(std::function<void()> newGrant, std::function<void()> newShow) {
	grant = std::move(newGrant);
	show = std::move(newShow);
}
void VideoButton::Started() {
	Get<Button>()->OnTap([this] { Watch(); });
}

void VideoButton::Watch() {
	if (isBusy || !grant) return;
	if (!InternetManager::HasInternet()) return UIUtils::NoInternetConnection();
	isBusy = true;
	// Copies both, so a new Offer during the video doesn't change what this one earns.
	auto earn = [place = place, grant = grant] {
		grant();
		AllAdsManager::Watched(place);
	};
	auto finish = [button = Ref(this)](bool watched) {
		if (!button) return;
		button->isBusy = false;
		if (watched && button->show) button->show();
	};
	auto answer = [button = Ref(this)](bool canShow) {
		// If a video can be shown, the button stays busy until `finish` comes.
		if (!button || canShow) return;
		button->isBusy = false;
		if (button->object->Live()) TipText::Create(*button->object, "no_video_available");
	};
	AllAdsManager::Instance()->ShowRewardedVideo(finish, place, answer, earn);
}
