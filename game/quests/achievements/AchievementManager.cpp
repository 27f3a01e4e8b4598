/*
 * Keeps score for the achievements and decides which steps may be claimed. Wins, losses, purchases
 * and other events change the saved scores, by adding to them or by counting anew what the player
 * has. Progress, order, texts and announcements are derived from a saved record and its table row.
 * A step becomes claimed in TakeStep, which also prepares the score for the next one. Most
 * functions rely on DropUnknown having removed rows without goals or with too few rewards.
 */
#include "game/quests/achievements/AchievementManager.h"
#include "engine/Contains.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/economy/IAPManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/UpgradeUtils.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HotelDataManager.h"
#include "game/quests/achievements/DataAchievement.h"
#include "game/quests/achievements/TableAchievement.h"
#include "game/quests/chapters/ChapterManager.h"
#include "game/services/AllAdsManager.h"
#include "game/upgrades/UpgradeShop.h"

// Those that a counter of their own feeds.
enum Fixed {
	// These are ids of table rows and keys of saved scores, so a new name in the middle would move
	// the ones after it. They run from 1 to 8 (CleanRooms) and from 48 to 50 (Rubies), and IsKnown
	// tests these two ranges.
	Smiles = 1,
	Coins,
	Boosters,
	Videos,
	UpgradeCoins,
	WinsInARow,
	Purchases,
	CleanRooms,
	MiniGames = 48,
	MiniGameHelp,
	Rubies
};

static const std::vector<AchievementData>& Rows() { return tableAchievement->configs; }
static DataAchievement& Save() { return dataAchievement; }

// The pointer leads into the table itself, so don't keep it while rows may be removed.
const AchievementData* AchievementManager::Find(int id) {
	auto row = std::ranges::find(Rows(), id, &AchievementData::id);
	return row == Rows().end() ? nullptr : &*row;
}
int AchievementManager::GetStep(const AchievementData& row) {
	// The save may hold more steps than the table has now: 5 claimed of 3 goals counts as 3, which
	// is completed, and not as an index out of range.
	return std::clamp(Save().GetModel(row.id).cls, 0, static_cast<int>(row.goals.size()));
}
bool AchievementManager::IsCompleted(const AchievementData& row) { return GetStep(row) == static_cast<int>(row.goals.size()); }
Progress AchievementManager::GetProgress(const AchievementData& row) {
	int score = Save().GetModel(row.id).score;
	bool isUpgrade = row.type == AchievementType::CountUpgrade, isCompleted = IsCompleted(row);
	size_t step = isCompleted ? row.goals.size() - 1 : static_cast<size_t>(GetStep(row));
	// An upgrade's goals are levels, while its score is a number of things. So its bar runs to
	// maxItemUpgrade, whatever the step.
	int goal = isUpgrade ? row.maxItemUpgrade : row.goals[step];
	// A completed row shows a full bar, whatever score was saved.
	return {isCompleted ? goal : score, goal};
}
static bool CanClaim(const AchievementData& row) {
	return !AchievementManager::IsCompleted(row) && AchievementManager::GetProgress(row).IsReached();
}
bool AchievementManager::HasCompleteItem() { return std::ranges::any_of(Rows(), CanClaim); }

std::vector<AchievementData> AchievementManager::GetList() {
	auto list = Rows();
	// Completed rows get -1, below the 0 of one not begun. Rows with 0.2, completed and 0.8 come
	// out as 0.8, 0.2, completed; equal ones keep the table's order.
	std::ranges::stable_sort(list, std::greater(), [](auto& row) { return IsCompleted(row) ? -1 : GetProgress(row).Fraction(); });
	return list;
}

std::string AchievementManager::GetIconName(const AchievementData& row) {
	// Rows of a hotel take their icon from the type, the others from their id. An id without an
	// icon gives an empty name.
	switch (row.type) {
	case AchievementType::CountFood: return "achi_food" + std::to_string(row.hotelId);
	case AchievementType::CountUpgrade: return "achi_upgrade";
	case AchievementType::CountWinLevel: return "achi_win";
	case AchievementType::Normal: break;
	}
	static const std::map<int, std::string> icons{{Smiles, "achi_heart"}, {Coins, "achi_coin"}, {Boosters, "achi_boost"},
		{Videos, "film"}, {UpgradeCoins, "achi_coin"}, {WinsInARow, "achi_win"}, {CleanRooms, "achi_clean"},
		{MiniGames, "achi_minigame"}, {MiniGameHelp, "achi_minigame"}, {Rubies, "achi_minigame"}};
	auto icon = icons.find(row.id);
	return icon == icons.end() ? "" : icon->second;
}

std::string AchievementManager::TermOf(const AchievementData& row, const std::string& text) {
	static const std::map<AchievementType, std::string> inHotel{{AchievementType::CountFood, "_food"},
		{AchievementType::CountUpgrade, "_upgrade"}, {AchievementType::CountWinLevel, "_level"}};
	auto kind = inHotel.find(row.type);
	// Rows of a hotel share a term for their type, such as "Achievement/title_achi_food", and the
	// hotel's name comes in as a parameter. Others have their own, such as
	// "Achievement/title_achi3".
	return "Achievement/" + text + "_achi" + (kind == inHotel.end() ? std::to_string(row.id) : kind->second);
}
TextParameters AchievementManager::ParametersOf(const AchievementData& row) {
	// Once all is claimed, the text stays at the last goal.
	size_t step = std::min(static_cast<size_t>(GetStep(row)), row.goals.size() - 1);
	std::string goal = std::to_string(row.goals[step]);
	// The last upgrade step is worded as the maximum, since CheckUpgradeByHotel then compares with
	// the top level of the thing and not with the goal.
	if (row.type == AchievementType::CountUpgrade)
		goal = step + 1 == row.goals.size() ? Localisation::Term("Achievement/max")
											: Localisation::Term("Achievement/level", {{"NUM", goal}});
	return {{"HOTEL_NAME", row.hotelId > 0 ? HotelDataManager::GetHotelNameI18n(row.hotelId) : ""}, {"GOAL", goal}};
}

// ---- announcements

static bool IsNew(const AchievementData& row) {
	// rcm is one more than the step last announced. Step 0 is new while rcm is 0; announcing it
	// makes rcm 1, which is more than 0, so it stays quiet. After the claim the step is 1, and it
	// is new again as soon as that goal is reached.
	return CanClaim(row) && Save().GetModel(row.id).rcm <= AchievementManager::GetStep(row);
}
const AchievementData* AchievementManager::FindRecoment() {
	auto row = std::ranges::find_if(Rows(), IsNew);
	return row == Rows().end() ? nullptr : &*row;
}
void AchievementManager::SetRecomentAchievement(const AchievementData& row) { Save().SetRecomentStage(row.id, GetStep(row) + 1); }
void AchievementManager::SetRecomentForList() {
	for (auto& row : Rows())
		if (IsNew(row)) SetRecomentAchievement(row);
}

// ---- what counts

static void SetScore(int id, int score) {
	// An unchanged score isn't saved again.
	if (Save().GetModel(id).score != score) Save().SetScore(id, score);
}
static void Add(int id, int amount) { SetScore(id, Sum(Save().GetModel(id).score, amount)); }
static const AchievementData* RowOf(AchievementType type, int hotel) {
	auto row = std::ranges::find_if(Rows(), [=](auto& each) { return each.type == type && each.hotelId == hotel; });
	return row == Rows().end() ? nullptr : &*row;
}

// How many things of the hotel are as good as the next step wants them.
static void CheckUpgradeByHotel(int hotel) {
	auto* row = RowOf(AchievementType::CountUpgrade, hotel);
	// After the last claim there is no next goal to compare with.
	if (!row || AchievementManager::IsCompleted(*row)) return;
	auto step = static_cast<size_t>(AchievementManager::GetStep(*row));
	bool isLast = step + 1 == row->goals.size();
	auto items = UpgradeUtils::GetItems(hotel);
	// Counted from the start rather than added to. With goal 2, things at levels 1, 2 and 3 give a
	// score of 2; at the last step only those at their own top level count.
	SetScore(row->id, static_cast<int>(std::ranges::count_if(items, [&](auto& item) {
		int level = item.InForce().level;
		return isLast ? level == item.max->level : level >= row->goals[step];
	})));
}
static void CountLevel(int hotel, int won) {
	// The number of the level replaces the score, so it isn't a sum of wins.
	if (auto* row = RowOf(AchievementType::CountWinLevel, hotel)) SetScore(row->id, won);
}

// The streak's score goes on after a claimed step, so it is what lies beyond the goals of the claimed ones. After a loss the steps that
// were reached can still be claimed.
static int ScoreAfterLoss(const std::vector<int>& goals, int claimed, int score) {
	// In 64 bits, so that adding up large goals can't overflow. With goals 3, 5 and 10, one
	// claimed and a score of 6, the whole streak is 9.
	int64_t streak = score, before = 0, kept = 0, sum = 0;
	for (int i = 0; i < claimed; ++i) before += goals[static_cast<size_t>(i)];
	streak += before;
	for (int goal : goals) {
		sum += goal;
		// It keeps the last full sum within the streak: of 3, 8 and 18 that is 8. Less the claimed
		// 3, a score of 5 remains, just enough for the second step. With a score of 4 the streak
		// is 7, 3 is kept, and 0 remains.
		if (sum <= streak) kept = sum;
	}
	return static_cast<int>(std::max<int64_t>(kept - before, 0));
}

void AchievementManager::CountWin(const LevelResult& level) {
	Add(Coins, level.reward.Total());
	Add(Smiles, level.count.smiles);
	Add(WinsInARow, 1);
	CountLevel(level.hotel, level.level);
	auto* food = RowOf(AchievementType::CountFood, level.hotel);
	if (!food) return;
	int served = 0;
	// Only dishes named in the row's triggerFood count for it.
	for (auto& [dish, number] : level.count.dishes)
		if (Contains(food->triggerFood, dish)) served += number;
	ChapterManager::CountServeFoodInHotel(level.hotel, level.count.dishes);
	Add(food->id, served);
}
void AchievementManager::CountAddSmileCus(int number) { Add(Smiles, number); }
void AchievementManager::CountLoss(const LevelResult&) {
	auto* row = Find(WinsInARow);
	// Without a row there are no goals to keep, and the streak starts again from 0.
	SetScore(WinsInARow, row ? ScoreAfterLoss(row->goals, GetStep(*row), Save().GetModel(WinsInARow).score) : 0);
}

bool AchievementManager::TakeStep(int id, int step) {
	auto* row = Find(id);
	// The step must be the very next one, so claiming the same step twice fails here and changes
	// nothing.
	if (!row || GetStep(*row) != step || !CanClaim(*row)) return false;
	// The streak pays for the step: a score of 6 with goal 3 leaves 3 towards the next goal.
	// ScoreAfterLoss relies on this.
	if (id == WinsInARow) SetScore(id, std::max(Save().GetModel(id).score - row->goals[static_cast<size_t>(step)], 0));
	Save().SetClaimStep(id, step + 1);
	// The next step asks for a higher level, so the things are counted again. This has to follow
	// SetClaimStep, because the count reads the new step.
	if (row->type == AchievementType::CountUpgrade) CheckUpgradeByHotel(row->hotelId);
	ChapterManager::CountAchievementComplete(step + 1);
	return true;
}

void AchievementManager::CatchUp() {
	// Both kinds are set from what the player owns, not added, so running this again doesn't count
	// anything twice.
	for (auto& row : Rows()) {
		if (row.type == AchievementType::CountWinLevel)
			CountLevel(row.hotelId, DataManager::Get().currency.GetLevelMap(row.hotelId));
		if (row.type == AchievementType::CountUpgrade) CheckUpgradeByHotel(row.hotelId);
	}
}

// These take the arguments of their event and drop what isn't counted.
static void CountCleanRoom() { Add(CleanRooms, 1); }
static void CountBooster(BoostType, int number) { Add(Boosters, number); }
static void CountVideo(const std::string&) { Add(Videos, 1); }
static void CountPurchase() { Add(Purchases, 1); }
static void CountUpgrade(int, const UpgradeData& level) { Add(UpgradeCoins, level.costCoin); }
static void CheckUpgrade(int hotel, const UpgradeData&) { CheckUpgradeByHotel(hotel); }

void AchievementManager::ListenToOthers() {
	GamePlayManager::onRoomCleaned.Add<&CountCleanRoom>();
	CurrencyManager::BoosterUsed.Add<&CountBooster>();
	AllAdsManager::Watched.Add<&CountVideo>();
	IAPManager::Bought.Add<&CountPurchase>();
	// Buying counts the coins spent, while the things of the hotel are counted again only when the
	// upgrade is claimed.
	UpgradeShop::Bought.Add<&CountUpgrade>();
	UpgradeShop::Claimed.Add<&CheckUpgrade>();
}

void AchievementManager::CountMinigamePlay(int game) {
	Add(MiniGames, 1);
	ChapterManager::CountMinigamePlay(game);
}
void AchievementManager::CountUseBoostMinigame() {
	Add(MiniGameHelp, 1);
	ChapterManager::CountBoostUseMinigame();
}
void AchievementManager::CountSpendRuby(int number) { Add(Rubies, number); }

static bool IsKnown(const AchievementData& row) {
	// Elsewhere the last goal is found with size() - 1 and a reward by its step, so both lists
	// must be long enough: 3 goals with 2 rewards are dropped.
	if (row.goals.empty() || row.rewards.size() < row.goals.size()) return false;
	if (row.type != AchievementType::Normal) return HotelDataManager::GetHotelOrder(row.hotelId) >= 0;
	// An id between the two ranges, such as 20, has no counter and would stay at 0 for good.
	return (row.id >= Smiles && row.id <= CleanRooms) || (row.id >= MiniGames && row.id <= Rubies);
}
void AchievementManager::DropUnknown() {
	// This moves the rows, so pointers from Find are no longer valid after it.
	std::erase_if(tableAchievement->configs, [](auto& row) {
		if (IsKnown(row)) return false;
		Log::Error("table_achievement: row " + std::to_string(row.id) + " can't be counted or lacks rewards");
		return true;
	});
}
