/*
 * Reads the pier's stages and gifts from two files, repairs them and answers questions about them
 * from memory. LoadData goes through the stages in order, since each begins at the score where the
 * one before ends. Within a stage the items come before the gifts, whose limits follow from the
 * items' total. What is done isn't kept here but asked of DecorateManager each time.
 */
#include "game/decorate/pier/DecorateDataManager.h"
#include <set>
#include "engine/Log.h"
#include "game/data/DataDecorate.h"
#include "game/decorate/pier/DecorateManager.h"
#include "game/level/HotelFiles.h"

using namespace Decorate;

namespace {
struct Stage {
	std::vector<ItemInfor> items;
	std::vector<ItemGiftData> gifts;
	// Totals over all stages so far: if stage 1 needs 3 + 5 and stage 2 needs 4, the pairs are 0
	// and 8, then 8 and 12.
	int scoreBefore = 0, score = 0; // when all before is done, and when it is itself
};
}
static std::vector<Stage> stages;

// ---- reading. A mistake in a downloaded file must neither lock the player in nor pay him for nothing.

static void Complain(const std::string& what) { Log::Error("decorated place: " + what); }

static void Take(Stage& stage, int number, std::vector<ItemInfor> items) {
	std::set<int> known;
	for (auto& other : stages)
		for (auto& item : other.items) known.insert(item.item_id);
	std::erase_if(items, [&](auto& item) { // it is done once, and would never bring the score of both
		// Ids are added while they are checked, so a repeat within this list is found too; the
		// first one stays.
		if (known.insert(item.item_id).second) return false;
		Complain("item " + std::to_string(item.item_id) + " is there twice");
		return true;
	});
	for (auto& item : items)
		if (item.card_require < 0 || item.price < 0) {
			Complain("item " + std::to_string(item.item_id) + " has a negative price");
			item.card_require = std::max(item.card_require, 0);
			item.price = std::max(item.price, 0);
		}
	if (items.empty()) Complain("stage " + std::to_string(number) + " has no items");
	// Summed after the repairs, so that dropped items and negative prices don't distort the score.
	for (auto& item : items) stage.score += item.card_require;
	stage.items = std::move(items);
}
static void Take(Stage& stage, int number, const std::vector<ItemGiftData>& gifts) {
	int last = stage.scoreBefore;
	for (auto& gift : gifts) {
		// In a stage from 8 to 20 with gifts at 12, 10 and 25, only the first is kept: 10 doesn't
		// rise and 25 is out of reach. Since 12 falls short of 20, that gift is then moved to 20.
		if (gift.score_require > last && gift.score_require <= stage.score) {
			stage.gifts.push_back(gift);
			last = gift.score_require;
		} else {
			Complain("stage " + std::to_string(number) + " can't give a gift at " + std::to_string(gift.score_require));
		}
	}
	if (stage.score == last || stage.items.empty()) return;
	Complain("the gifts of stage " + std::to_string(number) + " end too early");
	if (stage.gifts.empty()) stage.gifts.emplace_back();
	stage.gifts.back().score_require = stage.score; // or the place would count as finished before it is
}

void DecorateDataManager::LoadData() {
	std::map<int, std::vector<ItemInfor>> items;
	std::vector<StageRewardItem> gifts;
	if (!HotelFiles::Read("game_config/deco_items.json", items) || !HotelFiles::Read("game_config/deco_gifts.json", gifts))
		return;
	stages.clear();
	// Runs through gaps in the numbers as well: items[number] yields an empty stage there, which
	// keeps stage n at stages[n - 1].
	for (int number = 1, last = items.empty() ? 0 : items.rbegin()->first; number <= last; ++number) {
		int before = stages.empty() ? 0 : stages.back().score;
		Stage& stage = stages.emplace_back(Stage{.scoreBefore = before, .score = before});
		Take(stage, number, items[number]);
		auto row = std::ranges::find(gifts, number, &StageRewardItem::stage_id);
		Take(stage, number, row == gifts.end() ? std::vector<ItemGiftData>() : row->gift_item_data);
	}
}

// ---- asking

static const Stage& Find(int stage) {
	static const Stage none;
	return stage < 1 || stage > DecorateDataManager::GetNumStage() ? none : stages[stage - 1];
}

int DecorateDataManager::GetNumStage() { return static_cast<int>(stages.size()); }
// The pointer leads into stages, so it must not be kept across a LoadData.
const ItemInfor* DecorateDataManager::GetItemInfor(int id) {
	for (auto& stage : stages)
		if (auto item = std::ranges::find(stage.items, id, &ItemInfor::item_id); item != stage.items.end()) return &*item;
	return nullptr;
}
const std::vector<ItemInfor>& DecorateDataManager::GetItems(int stage) { return Find(stage).items; }
std::vector<ItemInfor> DecorateDataManager::GetListItemInforToDo(int stage) {
	std::vector<ItemInfor> undone = Find(stage).items;
	std::erase_if(undone, [](auto& item) { return DecorateManager::IsDone(item.item_id); });
	return undone;
}
// Beyond the last stage the list is empty too. Without the first check such a stage would count as
// done, and GoToNextStage would never stop.
bool DecorateDataManager::CheckItemIsLastInStage(int stage) {
	return stage <= GetNumStage() && GetListItemInforToDo(stage).empty();
}
const std::vector<ItemGiftData>& DecorateDataManager::GetGifts(int stage) { return Find(stage).gifts; }
int DecorateDataManager::GetScoreBefore(int stage) { return Find(stage).scoreBefore; }
