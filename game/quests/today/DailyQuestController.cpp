/*
 * Lists today's quests with the final chest in a popup and lets the player go to them or claim
 * them. ShowDay builds the rows afresh and starts the countdown, whose end resets the quests and
 * calls ShowDay again. Refresh only updates the rows that are there, so a claimed quest keeps its
 * place until the list is next built. Scores and claims stay with DailyQuestManager; a row knows
 * its quest by id alone.
 */
#include "game/quests/today/DailyQuestController.h"
#include "engine/Template.h"
#include "game/base/TimeUtils.h"
#include "game/data/TableManager.h"
#include "game/economy/shop/ShopController.h"
#include "game/level/BoostManager.h"
#include "game/map/MapButtons.h"
#include "game/player/TopBarManager.h"
#include "game/quests/GoTo.h"
#include "game/quests/QuestReward.h"
#include "game/quests/today/DailyQuestManager.h"
#include "game/quests/today/DataDailyQuest.h"
#include "game/ui/PopupManager.h"
#include "game/videos/UIWatchAds.h"

DailyQuestController* DailyQuestController::Open() {
	DailyQuestManager::CheckResetNewDay();
	return PopupManager::Open<DailyQuestController>("Prefabs/UI/Map/UIDailyQuest");
}

void DailyQuestController::OnShow() {
	// The chest's row belongs to the popup and outlives ShowDay, so it is wired once here, while
	// the others are wired as they are created.
	Listen(DailyQuestManager::IdFinal, *itemFinal);
	untilTomorrow->format = GameUtils::GetTimeStringFormat2;
	ShowDay();
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Coin, TopBarItem::Gem, TopBarItem::Boost}, .hotelId = -2});
}

void DailyQuestController::ShowDay() {
	for (auto& [id, row] : rows) row->object->Destroy();
	rows.clear();
	for (auto& quest : DailyQuestManager::GetList()) {
		auto* row = Templates::Open("prefabs/parts/QuestRow", *scroll->content)->Get<QuestRow>();
		Listen(quest.id, *row);
		rows.emplace_back(quest.id, row);
	}
	Refresh();

	// The end of the day is fixed once, and the countdown reads its distance from the game clock
	// on each call.
	DateTime midnight = TimeUtils::GetGameClockTime() + DailyQuestManager::GetTimeRemain();
	auto timeRemain = [midnight] { return static_cast<int>(midnight - TimeUtils::GetGameClockTime()); };
	auto nextDay = [this] {
		// The reset has to come first, or ShowDay would list the old day's scores and claims
		// again.
		DailyQuestManager::CheckResetNewDay();
		ShowDay();
	};
	untilTomorrow->Start(timeRemain, nextDay);
}

static void Show(const DailyQuestModel& quest, QuestRow& row) {
	Progress progress = DailyQuestManager::GetProgress(quest);
	bool isFinal = quest.id == DailyQuestManager::IdFinal;
	// The chest has no place to send the player to, so until it is reached it gets ClaimDis where
	// the others get Go. A claimed quest shows Completed whatever its progress.
	QuestStep step = progress.IsReached() ? QuestStep::Claim : isFinal ? QuestStep::ClaimDis : QuestStep::Go;
	row.Show({.icon = DailyQuestManager::GetIconName(quest),
		.content = "DailyQuest/content_" + std::to_string(quest.id),
		.parameters = {{"GOAL", std::to_string(quest.goal)}},
		.progress = progress,
		.rewards = quest.rewards,
		.step = DailyQuestManager::IsClaimed(quest) ? QuestStep::Completed : step});
}
void DailyQuestController::Refresh() {
	for (auto& [id, row] : rows)
		if (auto* quest = DailyQuestManager::Find(id)) Show(*quest, *row);
	// Find returns the chest for IdFinal in any case, so this one needs no check for null.
	Show(*DailyQuestManager::Find(DailyQuestManager::IdFinal), *itemFinal);
}

static void Go(int id) {
	// The ids are those of the Task enum in DailyQuestManager.cpp: 3 is Upgrades, 4 Videos, 7
	// Gems. Gems count when they are spent, which is why 7 leads to the shop, or to the upgrades
	// while no boost is unlocked.
	switch (id) {
	case 3: return GoTo::Upgrade();
	case 4: return GoTo::Feature(TableManager::Get().tableGlobal->watchAdsUnlock, UIWatchAds::OpenOnMap);
	case 7: return BoostManager::IsUnlockAnyBoost() ? ShopController::Open(SHOP_TAB::BOOST) : GoTo::Upgrade();
	default: return GoTo::Level();
	}
}
void DailyQuestController::Listen(int id, QuestRow& row) {
	row.btnGo->OnTap([id] { Go(id); });
	row.btnClaim->OnTap([this, id, &row] { Claim(id, row); });
}
void DailyQuestController::Claim(int id, QuestRow& row) {
	auto* quest = DailyQuestManager::Find(id);
	if (!quest) return ShowDay(); // it was yesterday's
	// The score is read before Take, which may begin a new day and clear it.
	AnalyticsData report{{"task_id", std::to_string(id)}, {"score", std::to_string(dataDailyQuest.GetModel(id).score)},
		{"detail", "claim daily quest"}};
	auto take = [id] { return DailyQuestManager::Take(id); };
	if (QuestReward::Claim(take, quest->rewards, row.btnGift->object, report, QuestReward::Look::Present))
		GameAnalytics::TrackEvent("DailyQuestClaim", report);
	// Also after a refused claim, since Take may have changed the day; after a granted one the
	// chest has moved on too.
	Refresh();
	MapButtons::RefreshAll();
}
