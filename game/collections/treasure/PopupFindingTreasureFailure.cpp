/*
 * Shows the crowd that fell in, the prize they missed, and the time until the next low tide.
 */
#include "game/collections/treasure/PopupFindingTreasureFailure.h"
#include "game/collections/treasure/AvatarGenerator.h"
#include "game/collections/treasure/FindingTreasureManager.h"
#include "game/ui/PopupManager.h"

using namespace EventFindingTreasure;

void PopupFindingTreasureFailure::Open() {
	PopupManager::Open<PopupFindingTreasureFailure>("Prefabs/UI/EventFindingTreasurePopups/PopupFindingTreasureFailure");
}
void PopupFindingTreasureFailure::OnShow() {
	AvatarGenerator::SetAvatars(*crowd);
	txtTotalPrize->text = std::to_string(FindingTreasureManager::GetConfigs().totalRewards);
	countdown->format = GameUtils::GetTimeStringFormat3;
	// When the time runs out, only the two texts change places: the popup stays open, and the next
	// hunt is begun from the map button.
	countdown->Start(FindingTreasureManager::GetWaitTimeLeft, [this] {
		txtWait->SetActive(false);
		txtFinish->SetActive(true);
	});
	UIPopup::OnShow();
}
