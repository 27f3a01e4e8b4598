/*
 * Picks the icon of a chapter quest and opens the place where the player can work on it. Both fall
 * back on the CountType of what the quest counts when the quest names no dish or no go action of
 * its own. Go reads hotel, item and event from the go button's arguments first, and from the count
 * if the CountType chose the place.
 */
#include "game/quests/chapters/GoQuest.h"
#include <charconv>
#include "game/data/TableManager.h"
#include "game/economy/backpack/UIBackPack.h"
#include "game/economy/shop/ShopController.h"
#include "game/quests/GoTo.h"
#include "game/quests/achievements/AchievementController.h"
#include "game/quests/calendar/DailyBonusController.h"
#include "game/quests/chapters/CountType.h"
#include "game/quests/today/DailyQuestController.h"
#include "game/quests/today/TableDailyQuest.h"
#include "game/videos/UIBubbleAds.h"
#include "game/videos/UIWatchAds.h"

std::string GoQuest::GetIconName(const QuestItem& quest) {
	auto& dish = quest.config_count.food_name_0;
	auto* kind = CountType::Of(quest.config_count);
	return dish.empty() ? kind ? kind->icon : "" : "dish-" + dish;
}

// Bad text gives missing too: from_chars leaves number as it was when the text doesn't begin with
// a number, or when that is too big for an int. "12x" gives 12, "x12" gives missing.
static int Argument(const QuestItem& quest, const std::string& key, int missing) {
	auto found = std::ranges::find(quest.go_action_data, key, &GoActionChapterData::key);
	if (found == quest.go_action_data.end()) return missing;
	const std::string& text = found->value;
	int number = missing;
	std::from_chars(text.data(), text.data() + text.size(), number);
	return number;
}
static void OpenCalendar() {
	if (!DailyBonusController::OpenIfDue()) GoTo::Say("txt_comback_tommorrow");
}
void GoQuest::Go(const QuestItem& quest) {
	static const ConfigCount nothing;
	auto& table = *TableManager::Get().tableGlobal;
	// Null when the quest has a go action, and also when CountType::Of finds none; in that second
	// case go_action is 0 and the switch ends at default.
	auto* kind = quest.go_action == GoActionChapter{} ? CountType::Of(quest.config_count) : nullptr;
	auto& count = kind ? quest.config_count : nothing; // a row that says where also says all about it
	// A count with hotel 0 becomes -1, while an argument of 0 is passed on as it is.
	int hotel = Argument(quest, "hotel_id", count.hotel > 0 ? count.hotel : -1);
	switch (kind ? kind->go : quest.go_action) {
	case GoActionChapter::play_popup: return GoTo::Level(hotel);
	case GoActionChapter::upgrade_popup: return GoTo::Upgrade(hotel, Argument(quest, "item_id", std::max(count.item_id, 1)));
	case GoActionChapter::shop_popup: return ShopController::Open(SHOP_TAB::BOOST);
	case GoActionChapter::watch_ads_popup: return GoTo::Feature(table.watchAdsUnlock, UIWatchAds::OpenOnMap);
	case GoActionChapter::chat_popup: return GoTo::Boathouse();
	case GoActionChapter::event_popup:
		return GoTo::Event(static_cast<EventTypeIngame>(Argument(quest, "event_type", count.event_type)));
	case GoActionChapter::backpack_popup: return void(UIBackPack::Open());
	case GoActionChapter::achievement_popup: return void(AchievementController::Open());
	case GoActionChapter::dailyquest_popup: return GoTo::Feature(tableDailyQuest->unlock, DailyQuestController::Open);
	case GoActionChapter::luckybox_popup: return void(UIBubbleAds::Open());
	case GoActionChapter::minigame_popup: return GoTo::GamesRoom();
	case GoActionChapter::minigame_shop_popup: return GoTo::GamesRoom(true);
	case GoActionChapter::dailybonus_quest: return GoTo::Feature(table.unlockDailyBonus, OpenCalendar);
	default: return; // its feature isn't there
	}
}
