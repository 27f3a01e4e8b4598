/*
 * Reads the level files of the hotels, keeps them in memory and hands out copies of single levels.
 * The public getters share LevelsOf, which reads a file when it is first asked for, and they
 * differ in what they do about a missing level. Levels above a hotel's last one are made from
 * earlier ones by CreatLevelReplay. References into the cache end with ClearCache, so they stay
 * inside this code.
 */
#include "game/level/GamePlayDataManager.h"
#include "engine/Log.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/level/HotelFiles.h"
#include "game/player/HotelDataManager.h"

using Levels = std::map<int, LevelData>;
static std::map<std::string, Levels> files; // by their paths

void GamePlayDataManager::GetGeneralData() {
	GeneralData read;
	// It is read into a copy, so a file that fails leaves the numbers as they were.
	if (!HotelFiles::Read("hotels/general.json", read)) return;
	for (auto coins : {&GeneralData::coinLvMissKey, &GeneralData::coinLvTrash, &GeneralData::coinLvMissOrder,
			 &GeneralData::coinLike, &GeneralData::coinSmile, &GeneralData::coinMatchKey})
		read.*coins = std::clamp(read.*coins, 0, 1000); // a win never costs anything
	generalData = read;
}
void GamePlayDataManager::ClearCache() { files.clear(); }

using Numbered = std::pair<const int, LevelData>;
static bool HasGuests(const Numbered& level) { return level.second.num_cus > 0 && !level.second.orders.empty(); }
// The hours of a night are tested with HasGuests alone, since they need no time limit.
static bool IsPlayable(const Numbered& level) { return HasGuests(level) && level.second.time_limit > 0; }
// A file without any such level is as bad as none.
static const Levels& LevelsOf(int hotel, const char* file, bool (*isGood)(const Numbered&)) {
	std::string path = HotelFiles::PathOf(hotel, file);
	// This puts in an empty entry if the path is new. A file without a good level keeps its entry
	// too, and isn't read again before ClearCache.
	auto [known, fresh] = files.try_emplace(path);
	Levels& levels = known->second;
	if (!fresh) return levels;
	do HotelFiles::Read(path, levels);
	while (std::ranges::none_of(levels, isGood) && Assets::UseOlder(path));
	return levels;
}

// A level that a hotel lacks is replaced by the one before it: nobody gets stuck there.
static const LevelData* Find(int hotel, int level) {
	const Levels& levels = LevelsOf(hotel, "levels.json", IsPlayable);
	// The search goes downwards from the level itself. With levels 1, 2 and 4, asking for 3 makes
	// upper_bound stop at 4, and the reversed iterator begins at 2.
	auto found = std::find_if(std::reverse_iterator(levels.upper_bound(level)), levels.rend(), IsPlayable);
	if (found == levels.rend() || found->first != level)
		Log::Error("hotel " + std::to_string(hotel) + " has no playable level " + std::to_string(level));
	if (found != levels.rend()) return &found->second;
	// Nothing at or below the level can be played, so the first one above it has to do.
	auto later = std::ranges::find_if(levels, IsPlayable);
	return later == levels.end() ? nullptr : &later->second;
}

std::optional<LevelData> GamePlayDataManager::GetLevelData(int hotel, int level) {
	if (level > HotelDataManager::GetTotalLevelGamePlay(hotel)) return CreatLevelReplay(hotel, level);
	const LevelData* data = Find(hotel, level);
	return data ? std::optional(*data) : std::nullopt;
}

std::optional<LevelData> GamePlayDataManager::GetLevelDataEndless(int hotel, int stage) {
	const Levels& stages = LevelsOf(hotel, "endless.json", HasGuests);
	auto found = stages.find(stage);
	if (found == stages.end() || !HasGuests(*found)) return std::nullopt;
	LevelData data = found->second;
	// All three rules hold in each hour, whatever the file says.
	data.no_expire = data.no_banished = data.no_trash = 1;
	return data;
}

std::optional<LevelData> GamePlayDataManager::GetLevelDataTulip(int hotel, int level) {
	const Levels& levels = LevelsOf(hotel, "levels.json", IsPlayable);
	auto found = levels.find(level);
	return found != levels.end() && IsPlayable(*found) ? std::optional(found->second) : std::nullopt;
}

// Which rule is added where one holds already.
static void AddRule(LevelData& level) {
	// Expects a level with one rule and leaves it with two, so each branch has to set a rule other
	// than the one it found.
	if (level.no_banished)
		level.no_trash = 1;
	else if (level.no_expire)
		level.no_banished = 1;
	else
		level.no_expire = 1;
}
static void Hurry(TimeConfig& time, int sooner, int lessPatience) {
	// Guests 3 seconds sooner turn 8 to 12 into 5 to 9. With 10 it is 0 to 2, as the minimum stops
	// at 0. Patience stops at 1.
	sooner = std::max(sooner, 0);
	time.timeInitCusMin = std::max(time.timeInitCusMin - sooner, 0);
	time.timeInitCusMax = std::max(time.timeInitCusMax - sooner, time.timeInitCusMin);
	for (TimeOrder* order : {&time.timeOrderRoom, &time.timeOrderFood})
		order->timeHappy = std::max(order->timeHappy - static_cast<float>(lessPatience), 1.f);
}

std::optional<LevelData> GamePlayDataManager::CreatLevelReplay(int hotel, int level) {
	auto& rows = TableManager::Get().tableReplay->datas;
	// The first row is for hotel 1 and the last one for all others. An empty table gives the
	// defaults.
	auto row = rows.empty() ? GamePlay::ReplayLevelData() : rows[hotel == 1 ? 0 : rows.size() - 1];
	int last = std::max(HotelDataManager::GetTotalLevelGamePlay(hotel), 1), first = std::clamp(row.startLevelData, 1, last);
	// The levels from first to last come round again. With 31 and 40, level 41 plays 31, level 50
	// plays 40 and level 51 plays 31. Since last is at least 1 and first is no higher, the divisor
	// is at least 1.
	const LevelData* source = Find(hotel, first + (level - last - 1) % (last - first + 1));
	if (!source) return std::nullopt;

	LevelData replay = *source;
	auto step = std::find_if(row.stageData.begin(), row.stageData.end(),
		[level](auto& stage) { return stage.levelFrom <= level && level <= stage.levelTo; });
	if (step == row.stageData.end()) return replay;
	// Counted before the next line may set all three, because stage 1 goes by what the file had.
	int rules = replay.no_expire + replay.no_banished + replay.no_trash;
	if (step->stage >= 2) replay.no_expire = replay.no_banished = replay.no_trash = 1;
	if (step->stage == 3) Hurry(replay.time_data, step->minusTimeInitCus, step->minusTimeHappy);
	if (step->stage != 1) return replay;
	// Stage 1 adds one difficulty: a first rule, a second one, or quicker guests where two hold.
	// With three the level stays as it is.
	if (rules == 0) replay.no_trash = 1;
	if (rules == 1) AddRule(replay);
	if (rules == 2) Hurry(replay.time_data, step->minusTimeInitCus, 0);
	return replay;
}
