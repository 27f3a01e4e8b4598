// The mini-games, their boosters and their shop.
#pragma once
#include "game/base/BoostType.h"
#include "game/base/GameRewardItem.h"
#include "game/data/ModelDownload.h"
#include "game/data/OwnTable.h"

// One mini-game.
struct MiniGameModel {
	int game_id = 0, is_coming_soon = 0;
	std::string game_name, local_path, download_path;
	int promote_require_version = 0;
	ModelDownload bundle_download;
	int start_lvl_promote = 0, end_lvl_promote = 0;
	FIELDS(game_id, is_coming_soon, game_name, local_path, download_path, promote_require_version, bundle_download,
		start_lvl_promote, end_lvl_promote)
};

// A booster of the mini-games.
struct MiniGameBoostData {
	int type = 0;
	std::string name, des, img;
	int cost = 0, quantity = 0, quantity_ads = 1;
	std::string content_buy;
	FIELDS(type, name, des, img, cost, quantity, quantity_ads, content_buy)
};

// A prize: so many of a kind, for rubies.
struct ShopMiniGameModel {
	RewardType type{};
	int number = 0, cost = 0;
	std::string key_name;
	FIELDS(type, number, cost, key_name)
};

// The mini-games. In these tables MakeSound leaves out what can't be used, and the log says so.
struct TableMiniGame {
	std::vector<MiniGameModel> config;
	FIELDS(config)

	void MakeSound();
};
inline OwnTable<TableMiniGame> tableMiniGame("table_mini_game", &TableMiniGame::config);

// The mini-games' boosters.
struct TableMiniGameBooster {
	std::vector<MiniGameBoostData> datas;
	FIELDS(datas)

	const MiniGameBoostData* GetMiniGameBoostData(BoostType type) const;
	void MakeSound();
};
inline OwnTable<TableMiniGameBooster> tableMiniGameBooster("table_minigame_booster", &TableMiniGameBooster::datas);

// The prize counter.
struct TableShopMiniGame {
	int convert_ratio = 10; // rubies that a gem stands for
	std::vector<ShopMiniGameModel> shop_data;
	FIELDS(convert_ratio, shop_data)

	void MakeSound();
};
inline OwnTable<TableShopMiniGame> tableShopMiniGame("table_shop_mini_game");
