#include "game/quests/chapters/GoQuest.h"
#include <charconv>
#include "game/data/TableManager.h"
#include "game/economy/backpack/UIBackPack.h"
#include "game/economy/shop/ShopController.h"
#include "game/quests/GoTo.h"
#include "game/quests/achievements/AchievementController.h"
#include "game/quests/calendar/DailyBonusController.h"
#include "game/quests/today/DailyQuestController.h"
#include "game/videos/UIBubbleAds.h"
#include "game/videos/UIWatchAds.h"

std::string GoQuest::GetIconName(const QuestItem& quest) {
	using enum CountType;
	switch (auto& count = quest.config_count; count.count_type) {
	case gp_serve_food_in_hotel: return "dish-" + count.food_name_0;
	case gp_upgrade_item: return "achi_upgrade";
	case gp_earn_coin:
	case gp_earn_coin_in_hotel: return "achi_coin";
	case gp_clean_room:
	case gp_clean_room_in_hotel: return "achi_clean";
	case gp_earn_heart:
	case gp_earn_heart_in_hotel: return "achi_heart";
	case gp_earn_like:
	case gp_earn_like_in_hotel: return "like";
	case boost_use_specific:
	case boost_use_any:
	case boost_buy_specific:
	case boost_buy_any: return "achi_boost";
	case watch_ad:
	case watch_ad_double:
	case watch_ad_luckybox: return "film";
	case chat_send_msg: return "speech";
	case chat_send_heart:
	case chat_ask_heart: return "heart";
	case backpack_convert_boost_any:
	case backpack_convert_boost_specific: return "backpack";
	case achievement_complete: return "achievements";
	case daily_quest_complete_quest: return "today";
	case daily_bonus_claim_reward:
	case daily_bonus_claim_reward_multidays: return "gift";
	case minigame_play_any:
	case minigame_play_specific:
	case minigame_reach_score:
	case minigame_reach_score_specific:
	case minigame_use_boost:
	case minigame_reach_best_score_multi: return "achi_minigame";
	case minigame_buy_item_shop: return "ruby";
	case gem_earn:
	case gem_spend: return "gem";
	default: return "achi_win";
	}
}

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
	auto& table = *TableManager::Get().tableGlobal;
	int hotel = Argument(quest, "hotel_id", -1);
	switch (quest.go_action) {
	case GoActionChapter::play_popup: return GoTo::Level(hotel);
	case GoActionChapter::upgrade_popup: return GoTo::Upgrade(hotel, Argument(quest, "item_id", 1));
	case GoActionChapter::shop_popup: return ShopController::Open(SHOP_TAB::BOOST);
	case GoActionChapter::watch_ads_popup: return GoTo::Feature(table.watchAdsUnlock, UIWatchAds::OpenOnMap);
	case GoActionChapter::chat_popup: return GoTo::Boathouse();
	case GoActionChapter::event_popup: return GoTo::Event(static_cast<EventTypeIngame>(Argument(quest, "event_type", 0)));
	case GoActionChapter::backpack_popup: return void(UIBackPack::Open());
	case GoActionChapter::achievement_popup: return void(AchievementController::Open());
	case GoActionChapter::dailyquest_popup:
		return GoTo::Feature(TableManager::Get().tableDailyQuest->unlock, DailyQuestController::Open);
	case GoActionChapter::luckybox_popup: return void(UIBubbleAds::Open());
	case GoActionChapter::minigame_popup: return GoTo::GamesRoom();
	case GoActionChapter::minigame_shop_popup: return GoTo::GamesRoom(true);
	case GoActionChapter::dailybonus_quest: return GoTo::Feature(table.unlockDailyBonus, OpenCalendar);
	default: return; // its feature isn't there
	}
}
