/*
 * Answers what the player can claim in the line of chapters, and marks it as taken. Scores and
 * claims of quests are kept in dataChapter, while a single number, LastClaimedChapterIndex, says
 * how far the chapters are. The Take functions check the same conditions as the Can functions and
 * then write, so asking twice for the same reward gives false the second time. DropUnknown has to
 * go over the table before quests are counted, as it also settles the names of their kinds.
 */
#include "game/quests/chapters/ChapterManager.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/level/UpgradeSteps.h"
#include "game/player/HotelDataManager.h"
#include "game/quests/chapters/CountType.h"
#include "game/quests/chapters/DataChapter.h"
#include "game/quests/chapters/TableChapter.h"

static const std::vector<ChapterData>& Chapters() { return tableChapter->configs; }
static DataChapter& Save() { return dataChapter; }

// ---- where the player is

int ChapterManager::GetCurrentChapterConfigIndex() {
	int last = static_cast<int>(Chapters().size()) - 1;
	// With ten chapters and index 9 claimed, 10 is clamped back to 9. An empty table gives 0,
	// though no chapter is there; the inner max keeps the upper bound from falling below the
	// lower.
	return std::clamp(DataManager::Get().common.LastClaimedChapterIndex + 1, 0, std::max(last, 0));
}
static const std::vector<QuestItem>& QuestsOf(int chapter) {
	static const std::vector<QuestItem> none;
	bool exists = chapter >= 0 && chapter < static_cast<int>(Chapters().size());
	return exists ? Chapters()[static_cast<size_t>(chapter)].list_quest : none;
}

Progress ChapterManager::GetProgress(const QuestItem& quest) {
	return {Save().GetQuestDataById(quest.quest_id).cs, quest.config_count.goal};
}
bool ChapterManager::IsClaimed(const QuestItem& quest) { return Save().GetQuestDataById(quest.quest_id).icl == 1; }
bool ChapterManager::CanClaim(const QuestItem& quest) { return !IsClaimed(quest) && GetProgress(quest).IsReached(); }

// Chapters are claimed strictly in order, so one number covers all that came before it.
bool ChapterManager::IsChapterClaimed(int chapter) { return chapter <= DataManager::Get().common.LastClaimedChapterIndex; }
bool ChapterManager::CanClaimChapter(int chapter) {
	// all_of is true for an empty list. A chapter left without quests can therefore be claimed and
	// doesn't block the line, but an empty table has to be ruled out first.
	return !Chapters().empty() && chapter == GetCurrentChapterConfigIndex() && !IsChapterClaimed(chapter) &&
		std::ranges::all_of(QuestsOf(chapter), IsClaimed);
}
bool ChapterManager::IsChapterUnlocked() {
	return std::ranges::any_of(QuestsOf(0), [](auto& quest) { return GetProgress(quest).IsReached(); });
}
bool ChapterManager::HasUnclaimedQuest() {
	int chapter = GetCurrentChapterConfigIndex();
	return CanClaimChapter(chapter) || (!IsChapterClaimed(chapter) && std::ranges::any_of(QuestsOf(chapter), CanClaim));
}

bool ChapterManager::TakeQuest(int questId) {
	int chapter = GetCurrentChapterConfigIndex();
	auto quest = std::ranges::find(QuestsOf(chapter), questId, &QuestItem::quest_id);
	if (quest == QuestsOf(chapter).end() || IsChapterClaimed(chapter) || !CanClaim(*quest)) return false;
	Save().FindOrAdd(questId);
	Save().SetClaimQuest(questId, 1);
	return true;
}
bool ChapterManager::TakeChapter(int chapter) {
	if (!CanClaimChapter(chapter)) return false;
	DataManager::Get().common.LastClaimedChapterIndex = chapter;
	return true;
}

static bool IsKnown(const QuestItem& quest) {
	auto& count = quest.config_count;
	if (!CountType::Of(count) || quest.reward_quest.empty()) return false;
	if (count.hotel != 0 && HotelDataManager::GetHotelOrder(count.hotel) < 0) return false;
	if (count.count_type.text != "gp_upgrade_item") return true;
	return UpgradeSteps(count.hotel, count.item_id).state != Upgrade_State::Invalid;
}
void ChapterManager::DropUnknown() {
	for (auto& chapter : tableChapter->configs)
		std::erase_if(chapter.list_quest, [](auto& quest) {
			// A table may give a kind by its number. Counting compares names only, so "2" becomes
			// "gp_upgrade_item" here, before IsKnown tests for that name.
			if (auto* kind = CountType::Of(quest.config_count)) quest.config_count.count_type = {kind->name};
			if (IsKnown(quest)) return false;
			Log::Error("table_chapter: quest " + std::to_string(quest.quest_id) + " can't be counted or brings nothing");
			return true;
		});
}
