#include "game/level/GamePlayDataManager.h"
#include "engine/Log.h"
#include "game/core/HotelDataManager.h"
#include "game/data/TableManager.h"
#include "game/level/HotelFiles.h"

using Levels = std::map<int, LevelData>;
static std::map<int, Levels> levelsOf; // by hotel

void GamePlayDataManager::GetGeneralData() {
	GeneralData read;
	if (HotelFiles::Read("hotels/general.json", read)) generalData = read;
}
void GamePlayDataManager::ClearCache() { levelsOf.clear(); }

static const LevelData* Find(int hotel, int level) {
	auto [known, fresh] = levelsOf.try_emplace(hotel);
	if (fresh && !HotelFiles::Read(HotelFiles::PathOf(hotel, "levels.json"), known->second)) {
		levelsOf.erase(known);
		return nullptr;
	}
	auto found = known->second.find(level);
	if (found != known->second.end() && found->second.num_cus > 0 && found->second.time_limit > 0) return &found->second;
	Log::Error("hotel " + std::to_string(hotel) + " has no playable level " + std::to_string(level));
	return nullptr;
}

std::optional<LevelData> GamePlayDataManager::GetLevelData(int hotel, int level) {
	if (level > HotelDataManager::GetTotalLevelGamePlay(hotel)) return CreatLevelReplay(hotel, level);
	const LevelData* data = Find(hotel, level);
	return data ? std::optional(*data) : std::nullopt;
}

// Which rule is added where one holds already.
static void AddRule(LevelData& level) {
	if (level.no_banished)
		level.no_trash = 1;
	else if (level.no_expire)
		level.no_banished = 1;
	else
		level.no_expire = 1;
}
static void Hurry(TimeConfig& time, int sooner, int lessPatience) {
	time.timeInitCusMin = std::max(time.timeInitCusMin - sooner, 0);
	time.timeInitCusMax = std::max(time.timeInitCusMax - sooner, time.timeInitCusMin);
	for (TimeOrder* order : {&time.timeOrderRoom, &time.timeOrderFood})
		order->timeHappy = std::max(order->timeHappy - static_cast<float>(lessPatience), 1.f);
}

std::optional<LevelData> GamePlayDataManager::CreatLevelReplay(int hotel, int level) {
	auto& rows = TableManager::Get().tableReplay->datas;
	if (rows.empty()) return std::nullopt;
	auto& row = rows[hotel == 1 ? 0 : rows.size() - 1];
	int last = HotelDataManager::GetTotalLevelGamePlay(hotel), first = std::clamp(row.startLevelData, 1, std::max(last, 1));
	const LevelData* source = Find(hotel, first + (level - last - 1) % (last - first + 1));
	if (!source) return std::nullopt;

	LevelData replay = *source;
	auto step = std::find_if(row.stageData.begin(), row.stageData.end(),
		[level](auto& stage) { return stage.levelFrom <= level && level <= stage.levelTo; });
	if (step == row.stageData.end()) return replay;
	int rules = replay.no_expire + replay.no_banished + replay.no_trash;
	if (step->stage >= 2) replay.no_expire = replay.no_banished = replay.no_trash = 1;
	if (step->stage == 3) Hurry(replay.time_data, step->minusTimeInitCus, step->minusTimeHappy);
	if (step->stage != 1) return replay;
	if (rules == 0) replay.no_trash = 1;
	if (rules == 1) AddRule(replay);
	if (rules == 2) Hurry(replay.time_data, step->minusTimeInitCus, 0);
	return replay;
}
