/*
 * Shows a bubble on the map that drifts sideways in a loop while it bobs, and opens the gift popup
 * when tapped. The popup's video is reported back through AllAdsManager::Watched, which hides the
 * bubble.
 */
#include "game/videos/BubbleAds.h"
#include "game/base/Dice.h"
#include "game/data/TableManager.h"
#include "game/data/VideoTables.h"
#include "game/player/GameUtils.h"
#include "game/services/AllAdsManager.h"
#include "game/videos/UIBubbleAds.h"

void BubbleAds::Created() {
	bool isThere = !TableManager::Get().tableBubbleAds->rewards.empty() &&
		GameUtils::IsFeatureUnlocked(AllAdsManager::GetRules().unlockBubbleAdsMap);
	object->SetActive(isThere);
}
void BubbleAds::Started() {
	btnBubble->OnTap(UIBubbleAds::Open);
	AllAdsManager::Watched.Add<&BubbleAds::OnWatched>(this);
	constexpr float size = 240; // of the bubble, with room to spare
	// Half of `size` is added on either side: with a width of 1080, x runs from -660 to 660. The
	// jump back to the start of the loop thus happens out of sight.
	auto drift = [this](float part) { btnBubble->object->at.x = (part - .5f) * (object->Size().x + size); };
	Animate(this).Count(0.f, 1.f, timeMove, drift).With(Ease::Linear).Loop();
	MoveUpDown();
}
void BubbleAds::Destroyed() { AllAdsManager::Watched.Remove<&BubbleAds::OnWatched>(this); }

void BubbleAds::MoveUpDown() {
	isMoveUp = !isMoveUp;
	// Each rise picks a new height, and each fall goes back to 0. Done calls this method again,
	// which keeps the bobbing going.
	float height = isMoveUp ? static_cast<float>(Dice::Between(50, 99)) : 0;
	Animate(this).MoveTo(bubble, {0, height}, timeUpDown).With(Ease::QuadInOut).Wait(.2f).Done([this] { MoveUpDown(); });
}
void BubbleAds::OnWatched(const std::string& place) {
	if (place == UIBubbleAds::Place) object->SetActive(false);
}
