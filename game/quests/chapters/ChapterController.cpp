/*
 * Shows one chapter at a time, with a row for each quest and a chest for the whole, and lets the
 * player claim them. ShowPage builds the rows anew, while Refresh only updates those that are
 * there, after a claim or when dataChapter reports a change. ChapterManager decides what can be
 * claimed, and the take callbacks ask it at the moment of the claim, whatever the buttons showed.
 * Rows and quests of the shown chapter correspond by index, so chapter and rows have to change
 * together.
 */
#include "game/quests/chapters/ChapterController.h"
#include "engine/Template.h"
#include "game/level/UpgradeUtils.h"
#include "game/map/MapButtons.h"
#include "game/map/tutorial/TutorialGetPosition.h"
#include "game/player/HotelDataManager.h"
#include "game/player/TopBarManager.h"
#include "game/quests/QuestReward.h"
#include "game/quests/chapters/ChapterManager.h"
#include "game/quests/chapters/DataChapter.h"
#include "game/quests/chapters/GoQuest.h"
#include "game/quests/chapters/TableChapter.h"
#include "game/ui/HintText.h"
#include "game/ui/PopupManager.h"

ChapterController* ChapterController::Open() { return PopupManager::Open<ChapterController>("Prefabs/UI/Map/UIChapter"); }

static const std::vector<ChapterData>& Chapters() { return tableChapter->configs; }

void ChapterController::Created() {
	UIPopup::Created();
	dataChapter.Changed.Add<&ChapterController::Refresh>(this);
}
void ChapterController::Destroyed() {
	// Without this, dataChapter would go on calling Refresh on a popup that is destroyed.
	dataChapter.Changed.Remove<&ChapterController::Refresh>(this);
	UIPopup::Destroyed();
}
void ChapterController::OnShow() {
	ShowPage(ChapterManager::GetCurrentChapterConfigIndex());
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Coin, TopBarItem::Gem, TopBarItem::Boost}, .hotelId = -2});
}
void ChapterController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnBack->OnTap([this] {
		ShowPage(chapter - 1);
		GameAnalytics::TrackEvent("ClickBtnBackChapter");
	});
	btnNext->OnTap([this] {
		ShowPage(chapter + 1);
		GameAnalytics::TrackEvent("ClickBtnNextChapter");
	});
	btnChest->OnTap([this] { ClaimChapter(); });
}

void ChapterController::ShowPage(int newChapter) {
	// A number out of range leaves the present page as it is. The step onwards after the last
	// chapter's chest ends here, too.
	if (newChapter < 0 || newChapter >= static_cast<int>(Chapters().size())) return;
	chapter = newChapter;
	for (auto& row : rows) row->object->Destroy();
	rows.clear();
	auto& shown = Chapters()[static_cast<size_t>(chapter)];
	for (auto& quest : shown.list_quest) {
		auto* row = Templates::Open("prefabs/ui/quests/ChapterItem", *scrollView->content)->Get<QuestRow>();
		int id = quest.quest_id;
		row->btnClaim->OnTap([this, id, row] { Claim(id, *row); });
		row->btnGo->OnTap([id, number = shown.chapter_id] {
			GameAnalytics::TrackEvent("ClickBtnGoQuest", {{"chapterId", number}, {"questId", id}});
			GoQuest::Go(*tableChapter->GetQuestConfigById(id));
		});
		row->btnGoDis->OnTap([row, countsThen = quest.config_count.add_when_open == 1] {
			HintText::Show(*row->btnGoDis->object, countsThen ? "Chapter/counts_then" : "Chapter/txt_go_dis");
		});
		row->btnClaimDis->OnTap([row] { HintText::Show(*row->btnClaimDis->object, "Chapter/txt_claim_dis"); });
		rows.push_back(row);
	}
	scrollView->scrolled = {};
	chapterTitle->Show("Chapter/txt_title", {{"CHAPTER", std::to_string(chapter + 1)}});
	btnBack->object->SetActive(chapter > 0);
	btnNext->object->SetActive(chapter + 1 < static_cast<int>(Chapters().size()));
	rewardArrow->SetUIData(shown.reward_chapter, false);
	Refresh();
}

void ChapterController::Refresh() {
	if (Dead() || Chapters().empty()) return;
	bool isMarked = false; // the first one that can be claimed: a tutorial points at it
	auto& quests = Chapters()[static_cast<size_t>(chapter)].list_quest;
	for (size_t i = 0; i < rows.size(); ++i) {
		ShowQuest(quests[i], *rows[i]);
		Object& claim = *rows[i]->btnClaim->object;
		// The exchange runs only for an active button and gives false just once: with rows off,
		// on, on, only the second gets the name.
		bool isFirst = claim.Active() && !std::exchange(isMarked, isMarked || claim.Active());
		claim.Get<TutorialGetPosition>()->objectName = isFirst ? "btn_claim" : "";
	}
	ShowChest();
}

static TextParameters ParametersOf(const ConfigCount& count) {
	return {{"LEVEL", std::to_string(count.level)}, {"GOAL", std::to_string(count.goal)},
		{"HOTEL", count.hotel > 0 ? HotelDataManager::GetHotelNameI18n(count.hotel) : ""},
		{"ITEM_ID", count.item_id > 0 ? UpgradeUtils::GetItemNameI18N(count.hotel, count.item_id) : ""}};
}
void ChapterController::ShowQuest(const QuestItem& quest, QuestRow& row) const {
	bool isPresent = chapter == ChapterManager::GetCurrentChapterConfigIndex();
	Progress progress = ChapterManager::GetProgress(quest);
	auto step = isPresent ? QuestStep::Go : QuestStep::GoDis;
	// Quests of a later chapter can be finished in advance, but they show ClaimDis until that
	// chapter is the present one. A claim, of the quest or of its whole chapter, overrides both.
	if (progress.IsReached()) step = isPresent ? QuestStep::Claim : QuestStep::ClaimDis;
	if (ChapterManager::IsClaimed(quest) || ChapterManager::IsChapterClaimed(chapter)) {
		step = QuestStep::Completed;
		progress.score = progress.goal;
	}
	// Only the first reward is shown here and given in Claim. Taking begin() + 1 needs at least
	// one in the list; DropUnknown removes quests that have none.
	row.Show({.icon = GoQuest::GetIconName(quest),
		.content = "Chapter/quest_id_" + std::to_string(quest.quest_id),
		.parameters = ParametersOf(quest.config_count),
		.progress = progress,
		.rewards = {quest.reward_quest.begin(), quest.reward_quest.begin() + 1},
		.step = step});
	row.object->Find("imgStarMark")->SetActive(quest.config_count.add_when_open == 1 && step != QuestStep::Completed);
}

void ChapterController::ShowChest() {
	auto& quests = Chapters()[static_cast<size_t>(chapter)].list_quest;
	bool isClaimed = ChapterManager::IsChapterClaimed(chapter);
	Progress progress{0, static_cast<int>(quests.size())};
	// The bar counts finished quests, but CanClaimChapter asks for claimed ones. With 5 of 5
	// finished and one of them unclaimed, the bar is full and the chest of the present chapter
	// still stands at step 2.
	for (auto& quest : quests) progress.score += isClaimed || ChapterManager::GetProgress(quest).IsReached();
	imgChapterProgress->fill = progress.Fraction();
	txtQuests->text = progress.Text();
	// The number is an index into chestSteps. The later lines win, so the last chapter, which
	// stays the present one after its claim, shows 1 and not 2.
	size_t step = chapter == ChapterManager::GetCurrentChapterConfigIndex() ? 2 : 3;
	if (ChapterManager::CanClaimChapter(chapter)) step = 0;
	if (isClaimed) step = 1;
	for (size_t i = 0; i < chestSteps.size(); ++i) chestSteps[i]->SetActive(i == step);
}

void ChapterController::OnClickFirstCompletedQuest() {
	// Taps one button at most: the return leaves the loop before another row is looked at.
	for (auto& row : rows)
		if (row->btnClaim->object->Active()) return row->btnClaim->Tap();
}
void ChapterController::Claim(int quest, QuestRow& row) {
	AnalyticsData report{
		{"change_type", "QUEST_CHAPTER_CLAIM"}, {"location", "Map"}, {"chapterId", chapter + 1}, {"questId", quest}};
	auto& rewards = tableChapter->GetQuestConfigById(quest)->reward_quest;
	auto take = [quest] { return ChapterManager::TakeQuest(quest); };
	if (!QuestReward::Claim(take, {rewards.begin(), rewards.begin() + 1}, row.btnGift->object, report)) return;
	GameAnalytics::TrackEvent("ClaimQuestChapter", {{"chapterId", chapter + 1}, {"questId", quest}});
	Refresh();
	MapButtons::RefreshAll();
}
void ChapterController::ClaimChapter() {
	auto take = [this] { return ChapterManager::TakeChapter(chapter); };
	AnalyticsData report{{"change_type", "CHAPTER_CLAIM"}, {"location", "Map"}, {"chapterId", chapter + 1}};
	// The next page is fixed now, and the popup is held by a Ref, so that this does nothing if the
	// popup is gone by the time it runs.
	auto goOn = [popup = Ref(this), next = chapter + 1] {
		if (popup) popup->ShowPage(next);
	};
	auto& rewards = Chapters()[static_cast<size_t>(chapter)].reward_chapter;
	if (!QuestReward::Claim(take, rewards, imgChest->object, report, QuestReward::Look::Present, goOn)) return;
	GameAnalytics::TrackEvent("ClaimChapter", {{"chapterId", chapter + 1}});
	// TakeChapter changes LastClaimedChapterIndex, which isn't kept in dataChapter, so the page is
	// redrawn here and doesn't wait for that signal.
	Refresh();
	MapButtons::RefreshAll();
}
