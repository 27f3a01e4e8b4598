#include "game/data/TableManager.h"
#include "engine/App.h"
#include "engine/Assets.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "game/core/BoostType.h"
#include "game/data/DataManager.h"
#include "game/data/FileCipher.h"

TableManager& TableManager::Get() {
	static TableManager manager;
	return manager;
}

// ---- reading one table

static std::string TextOf(const std::string& name, bool downloaded) {
	std::string path = "game_config/" + name + ".json";
	std::optional<std::string> text = downloaded ? Files::Read(App::DataFolder() + "/" + path) : Assets::Read(path);
	if (!text || text->empty())
		throw std::invalid_argument(std::string("file ") + (downloaded ? "REMOTE" : "LOCAL") + " config cannot be NULL: " + path);
	return FileCipher::Decrypt(*text);
}

// Most files hold the value of one field only; the others the whole table.
template <class T> static std::shared_ptr<T> Read(const std::string& name, bool downloaded) {
	auto table = std::make_shared<T>();
	FromJson(TextOf(name, downloaded), *table, name, Lists::Append);
	return table;
}
template <class T, class Field> static std::shared_ptr<T> Read(const std::string& name, bool downloaded, Field T::*field) {
	auto table = std::make_shared<T>();
	FromJson(TextOf(name, downloaded), (*table).*field, name, Lists::Append);
	return table;
}

// ---- the tables and their files

void TableManager::LoadAll(Source source) {
	auto load = [&]<class T>(Table<T>& table, const char* name, auto... field) {
		if (source == Source::None)
			table = std::make_shared<T>();
		else
			table = Read<T>(name, source == Source::Downloaded, field...);
	};
	load(tableBundleUi, "table_bundle_ui");
	load(tableBundleItem, "table_bundle", &TableBundleItem::configs);
	load(tableIAPItem, "table_iap_item", &TableIAPItem::configs);
	load(tableIAP, "table_iap", &TableIAP::configs);
	load(tableAudio, "table_audio");
	load(tableBooster, "table_booster", &TableBooster::datas);
	load(tableGlobal, "table_global");
	tableGlobal->MakeSound();
	load(tableMap, "table_map", &TableMap::datas);
	load(tableIAPSmall, "table_iap_small");
	load(tableSecondChance, "table_second_chance", &TableSecondChance::datas);
	load(tableReplay, "table_replay", &TableReplay::datas);
	load(tableBundleGamePlay, "table_bundle_gameplay", &TableBundleGamePlay::configs);
	load(tableDailyBonus, "table_dailybonus", &TableDailyBonus::configs);
	load(tableDailyGift, "table_daily_gift", &TableDailyGift::configs);
	load(tableAchievement, "table_achievement", &TableAchievement::configs);
	load(tableTutorialMap, "table_tutorial_map", &TableTutorialMap::configs);
	load(tableStarterPack, "table_starterpack_welcome");
	load(tableStarterPackSuper, "table_starterpack_super");
	load(tableStarterPackMega, "table_starterpack_mega");
	load(tableStarterPackConfig, "table_starterpack_config");
	load(tableEasterDay, "table_easter_day");
	load(tableLanguage, "table_language", &TableLanguage::configs);
	load(tableSpin, "table_spin_wheel");
	load(tableEventTracking, "table_event_tracking", &TableEventTracking::configs);
	load(tableWatchAds, "table_watch_ads");
	load(tableStarGift, "table_star_gift", &TableStarGift::data);
	load(tableUserAvatar, "table_user_avatar", &TableUserAvatar::data);
	load(tableDailyQuest, "table_daily_quest");
	load(tablePiggyBank, "table_piggy_bank", &TablePiggyBank::datas);
	load(tableUpdate, "table_update_version");
	load(tableBeginnerPack, "table_beginner_pack");
	load(tableVipPack, "table_vip_pack");
	load(tableFashion, "table_fashion");
	load(tableChat, "table_chat");
	load(tableBundleDeco, "table_bundle_decorate", &TableBundleDecorate::configs);
	load(tableWorldTour, "table_world_tour");
	load(tableEndless, "table_endless");
	load(tableBubbleAds, "table_bubble_ads", &TableBubbleAds::rewards);
	load(tableEventTulip, "table_event_tulip");
	load(tableTulipPack, "table_tulip_pack", &TableTulipPack::configs);
	load(tableChapter, "table_chapter", &TableChapter::configs);
	load(tableHalloween, "table_halloween", &TableHalloween::halloweenConfig);
	load(tableMiniGame, "table_mini_game", &TableMiniGame::config);
	load(tableMiniGameBooster, "table_minigame_booster", &TableMiniGameBooster::datas);
	load(tableShopMiniGame, "table_shop_mini_game");
	load(tableHappiness, "table_happiness", &TableHappiness::configs);
	load(tableGoldenTicket, "table_golden_ticket");
	load(tableFailurePack, "table_starterpack_failure");
	load(tableOcean, "table_ocean");
	load(tableFirstPurchase, "table_first_purchase");
	load(tableSocial, "table_social");
	load(tableNoAds, "table_no_ads");
	load(tableDailyHappiness, "table_daily_happiness");
	load(tableStoreTaxes, "table_store_taxes");
	load(tableChefRace, "table_chef_race");
	load(tableTopLTV, "table_top_ltv", &TableTopLTV::topLTVDatas);
	load(tableFindingTreasure, "table_finding_treasure");
	load(tableCountry, "table_country", &TableCountry::countryDatas);
	if (source != Source::None) MakeSound();
}

// A negative price would empty the purse. A hotel that is nowhere to be had would lock the player in.
void TableManager::MakeSound() {
	for (auto& booster : tableBooster->datas) booster.cost = std::max(booster.cost, 0);
	auto& offer = tableSecondChance->datas;
	offer.priceDefault = std::max(offer.priceDefault, 0);
	offer.priceAddNextTime = std::max(offer.priceAddNextTime, 0);

	auto isMissing = [this](const MapData& hotel) {
		if (Assets::Exists("hotels/" + std::to_string(hotel.hotel_id) + "/levels.json")) return false;
		auto& bundles = tableBundleGamePlay->configs;
		return std::ranges::find(bundles, hotel.hotel_id, &ModelDownload::hotel_id) == bundles.end();
	};
	std::erase_if(tableMap->datas, isMissing);
	if (std::ranges::find(tableMap->datas, 1, &MapData::hotel_id) == tableMap->datas.end())
		throw std::invalid_argument("table_map: the first hotel is missing");
}

// ---- choosing the set

static std::multimap<int, void (*)()>& HandOffs() {
	static std::multimap<int, void (*)()> steps;
	return steps;
}
void TableManager::AddHandOff(int order, void (*step)()) { HandOffs().emplace(order, step); }
static void HandOff() {
	for (auto& [order, step] : HandOffs()) step();
}

TableManager::TableManager() { LoadAll(Source::None); }

void TableManager::Init() {
	if (DataManager::Get().download.GetInt("game_config") > DownloadDefine::DefaultVersion) {
		try {
			LoadAll(Source::Downloaded);
			HandOff();
			return;
		} catch (const std::exception& e) { Log::Error(std::string("msg : ") + e.what()); }
	}
	LoadAll(Source::BuiltIn);
	HandOff();
}

// ---- looking things up

template <class Row, class F> static const Row* FindRow(const std::vector<Row>& rows, F&& matches) {
	auto found = std::find_if(rows.begin(), rows.end(), matches);
	return found == rows.end() ? nullptr : &*found;
}
static bool SameWord(const std::string& a, const std::string& b) {
	return std::equal(
		a.begin(), a.end(), b.begin(), b.end(), [](unsigned char x, unsigned char y) { return tolower(x) == tolower(y); });
}

const BoostData* TableBooster::GetBoostData(BoostType type) const {
	return FindRow(datas, [type](auto& row) { return row.type == static_cast<int>(type); });
}
const CountryData* TableCountry::getCountry(const std::string& text) const {
	return FindRow(countryDatas, [&](auto& row) { return row.code == text || row.name == text; });
}
const TopLTVData* TableTopLTV::GetTopLTV(const std::string& countryCode) const {
	return FindRow(
		topLTVDatas, [&](auto& row) { return SameWord(row.platform, "Android") && SameWord(row.country, countryCode); });
}
const QuestItem* TableChapter::GetQuestConfigById(int questId) const {
	for (auto& chapter : configs)
		if (auto quest = FindRow(chapter.list_quest, [questId](auto& row) { return row.quest_id == questId; })) return quest;
	return nullptr;
}
static Fashion::FashionData OutfitOf(const std::vector<Fashion::FashionData>& outfits, int id) {
	auto outfit = FindRow(outfits, [id](auto& row) { return row.id == id; });
	return outfit ? *outfit : Fashion::FashionData();
}
Fashion::FashionData TableFashion::GetFashionDataWaiter(int id) const { return OutfitOf(list_waiter, id); }
Fashion::FashionData TableFashion::GetFashionDataReceptionist(int id) const { return OutfitOf(list_receptionist, id); }
const MiniGameBoostData* TableMiniGameBooster::GetMiniGameBoostData(BoostType type) const {
	return FindRow(datas, [type](auto& row) { return row.type == static_cast<int>(type); });
}
