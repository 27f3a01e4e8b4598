/*
 * Announces finished steps on the map, one banner at a time. ShowNext marks a step as announced
 * once its banner is open. A banner left alone goes by itself and has the map ask again, while a
 * tap leads to the list and ends the announcements.
 */
#include "game/quests/achievements/UIAchievementUnlock.h"
#include "game/map/MapController.h"
#include "game/player/HotelDataManager.h"
#include "game/quests/achievements/AchievementController.h"
#include "game/quests/achievements/AchievementItem.h"
#include "game/quests/achievements/AchievementManager.h"
#include "game/quests/achievements/TableAchievement.h"
#include "game/ui/PopupManager.h"

bool UIAchievementUnlock::ShowNext() {
	auto* row = AchievementManager::FindRecoment();
	// If the banner can't open, the step isn't marked and can be announced later.
	auto* banner = row ? PopupManager::Open<UIAchievementUnlock>("Prefabs/UI/Map/UIAchievementUnlock") : nullptr;
	if (!banner) return false;
	AchievementManager::SetRecomentAchievement(*row);
	banner->imgAchiType->sprite = AchievementManager::GetIconName(*row);
	banner->txtContent->Show(AchievementManager::TermOf(*row, "title"), AchievementManager::ParametersOf(*row));
	return true;
}

void UIAchievementUnlock::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnAlert->OnTap([this] {
		AchievementController::Open();
		OnClickBtnClose();
	});
	auto leave = [this] {
		// Asking again lets the next finished step have its banner.
		MapController::AskAgain(AutoPopup::AchievementUnlocked);
		OnHideAnimation();
	};
	Later(this, 3.5f, leave).Real();
}
void UIAchievementUnlock::OnClickBtnClose() {
	// The steps still waiting are marked too, so closing by hand doesn't bring up the next banner.
	AchievementManager::SetRecomentForList();
	OnHideAnimation();
}
