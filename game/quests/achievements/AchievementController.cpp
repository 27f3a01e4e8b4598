/*
 * Opens the list of achievements and fills it when it is shown. The rows are made once, from a
 * sorted copy, and get only an id, so a claim refreshes its row without moving it.
 */
#include "game/quests/achievements/AchievementController.h"
#include "engine/Template.h"
#include "game/player/TopBarManager.h"
#include "game/quests/achievements/AchievementManager.h"
#include "game/quests/achievements/TableAchievement.h"
#include "game/ui/PopupManager.h"

AchievementController* AchievementController::Open() {
	return PopupManager::Open<AchievementController>("Prefabs/UI/Map/UIAchievement");
}
void AchievementController::OnShow() {
	for (auto& row : AchievementManager::GetList())
		Templates::Open("prefabs/ui/quests/AchievementItem", *scrollView->content)->Get<AchievementItem>()->Init(row.id);
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Coin, TopBarItem::Gem}});
}
