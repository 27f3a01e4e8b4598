// What the staff can wear.
#pragma once
#include "game/base/GameRewardItem.h"

namespace Fashion {
// One outfit.
struct FashionData {
	// The lookups return id 0 when nothing matches, so a real outfit needs another id.
	int id = 0, char_type = 0;
	std::string name, description, prefab_name, gameplay_prefab, img_avatar;
	// An outfit that wasn't found has these zeros too. Check its id first: a price_gem of 0 there
	// doesn't mean that it is free.
	int unlock_hotel_id = 0, unlock_hotel_level = 0, unlock_paid_user_only = 0, price_gem = 0, number_card = 0;
	float move_speed = 0, level_coin = 0, work_time = 0, cus_checkin_patience = 0;
	std::vector<int> list_move_speed_hotel, list_level_coin_hotel, list_work_time_hotel, list_cus_checkin_patience_hotel;
	std::string product_id;
	float product_price = 0;
	std::vector<GameRewardItem> reward;
	int product_sale = 0;
	FIELDS(id, char_type, name, description, prefab_name, gameplay_prefab, img_avatar, unlock_hotel_id, unlock_hotel_level,
		unlock_paid_user_only, price_gem, number_card, move_speed, level_coin, work_time, cus_checkin_patience,
		list_move_speed_hotel, list_level_coin_hotel, list_work_time_hotel, list_cus_checkin_patience_hotel, product_id,
		product_price, reward, product_sale)
};
}

// The outfits.
struct TableFashion {
	std::vector<Fashion::FashionData> list_waiter, list_receptionist;
	FIELDS(list_waiter, list_receptionist)

	// An unknown id gives an empty outfit.
	Fashion::FashionData GetFashionDataWaiter(int id) const;
	// Searches list_receptionist alone, so an id that stands only in list_waiter comes back empty.
	Fashion::FashionData GetFashionDataReceptionist(int id) const;
	// With id 3 in both lists, the waiter's row can be reached only through GetFashionDataWaiter.
	Fashion::FashionData GetFashionData(int id) const; // hers or his
};
