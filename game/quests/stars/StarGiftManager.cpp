/*
 * Keeps a hotel's stars, stage and last claimed gift in its DataHotel and compares them with the
 * gift table. AddStar raises the total and notes what the map has yet to show; TakeGift hands out
 * one reached gift per call and moves the stage on. Both rely on a hotel's gifts being ordered by
 * stage, id and required stars.
 */
#include "game/quests/stars/StarGiftManager.h"
#include "engine/Log.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/player/GameUtils.h"
#include "game/quests/stars/TableStarGift.h"

static DataHotel& Store(int hotelId) { return *DataManager::Get().GetDataHotel(hotelId); }

bool StarGiftManager::IsUnLock() { return GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->starGiftUnlock); }

const StarGiftManager::Gifts& StarGiftManager::GetGifts(int hotelId) {
	static const Gifts none;
	auto& all = tableStarGift->data;
	auto gifts = all.find("hotel" + std::to_string(hotelId));
	// A hotel without an entry of its own shares the common list.
	if (gifts == all.end()) gifts = all.find("hotel_all");
	return gifts == all.end() ? none : gifts->second;
}
StarGiftManager::Gifts StarGiftManager::GetStage(const Gifts& gifts, int stage) {
	Gifts found;
	std::ranges::copy_if(gifts, std::back_inserter(found), [stage](auto& gift) { return gift.stage == stage; });
	return found;
}

int StarGiftManager::GetStars(int hotelId) { return Store(hotelId).StarGift; }
// One index stands for all claimed gifts: at 4, those with ids up to 4 are taken.
bool StarGiftManager::IsClaimed(int hotelId, const StarGiftData& gift) { return Store(hotelId).StarClaimIndex >= gift.gift_id; }
bool StarGiftManager::IsCompleteAllStage(int hotelId) {
	auto& gifts = GetGifts(hotelId);
	return !gifts.empty() && GetStars(hotelId) >= gifts.back().require_star;
}

void StarGiftManager::AddStar(int hotelId) {
	if (!IsUnLock()) return Log::Error("AddStar Lock");
	if (IsCompleteAllStage(hotelId)) return;
	int stars = TableManager::Get().tableGlobal->starGiftAdd;
	Store(hotelId).StarGift += stars;
	// Two wins in hotel 2 at one star each make 2 new stars; a win in hotel 3 then starts again at
	// 1.
	newStars = std::exchange(newStarIn, hotelId) == hotelId ? newStars + stars : stars;
}

const StarGiftData* StarGiftManager::TakeGift(int hotelId) {
	DataHotel& save = Store(hotelId);
	auto& gifts = GetGifts(hotelId);
	auto gift = std::ranges::find_if(gifts, [&](auto& next) {
		return next.stage == save.StarStage && save.StarGift >= next.require_star && !IsClaimed(hotelId, next);
	});
	if (gift == gifts.end()) return nullptr;
	// With stages 1, 1, 2, taking the second gift sets the stage to 2. After the very last gift
	// the stage is one without gifts, which the bar reads as finished.
	bool isLast = std::next(gift) == gifts.end() || std::next(gift)->stage != gift->stage;
	if (isLast) save.StarStage = gift->stage + 1;
	save.StarClaimIndex = gift->gift_id;
	return &*gift;
}
