/*
 * Shows one achievement in a QuestRow on the same object, and handles its go and claim buttons.
 * Init sets up the buttons and stars, and Refresh fills in what changes. A claim goes through
 * QuestReward and AchievementManager::TakeStep, then refreshes the row and the map's buttons. The
 * id must be in the table, since the found row is used without a test.
 */
#include "game/quests/achievements/AchievementItem.h"
#include "engine/Template.h"
#include "game/data/TableManager.h"
#include "game/economy/shop/ShopController.h"
#include "game/map/MapButtons.h"
#include "game/quests/GoTo.h"
#include "game/quests/QuestReward.h"
#include "game/quests/achievements/AchievementManager.h"
#include "game/quests/achievements/TableAchievement.h"
#include "game/videos/UIDoubleReward.h"
#include "game/videos/UIWatchAds.h"

// With -1, GoTo plays in the present hotel, or looks for one where something is left to buy. Other
// types lead to the hotel they count in.
static int HotelOf(const AchievementData& row) { return row.type == AchievementType::Normal ? -1 : row.hotelId; }
static void Go(const AchievementData& row) {
	switch (row.go_action_type) {
	case GoButtonAction::PLAY_POPUP: return GoTo::Level(HotelOf(row));
	case GoButtonAction::UPGRADE_POPUP: return GoTo::Upgrade(HotelOf(row));
	case GoButtonAction::WATCH_ADS_POPUP:
		return GoTo::Feature(TableManager::Get().tableGlobal->watchAdsUnlock, UIWatchAds::OpenOnMap);
	case GoButtonAction::SHOP_POPUP: return ShopController::Open(SHOP_TAB::GEM);
	case GoButtonAction::MINIGAME_POPUP: return GoTo::GamesRoom();
	case GoButtonAction::MINIGAME_SHOP_POPUP: return GoTo::GamesRoom(true);
	default: return; // its feature isn't there
	}
}

void AchievementItem::Init(int achievement) {
	id = achievement;
	auto& row = *Get<QuestRow>();
	row.btnClaim->OnTap([this] { OnClickBtnClaim(); });
	row.btnGo->OnTap([achievement] { Go(*AchievementManager::Find(achievement)); });
	// There is a star for each goal. They must be there before Refresh, which only changes their
	// pictures.
	for (size_t i = 0; i < AchievementManager::Find(id)->goals.size(); ++i)
		Templates::Open("prefabs/ui/quests/StepStar", *listStar);
	Refresh();
}

void AchievementItem::Refresh() {
	const AchievementData& row = *AchievementManager::Find(id);
	currentStep = AchievementManager::GetStep(row);
	Progress progress = AchievementManager::GetProgress(row);
	txtTitle->Show(AchievementManager::TermOf(row, "title"), AchievementManager::ParametersOf(row));
	// This alone doesn't know a finished achievement, whose progress also counts as reached;
	// IsCompleted overrules it below.
	QuestStep step = progress.IsReached() ? QuestStep::Claim : QuestStep::Go;
	Get<QuestRow>()->Show({.icon = AchievementManager::GetIconName(row),
		.content = AchievementManager::TermOf(row, "content"),
		.parameters = AchievementManager::ParametersOf(row),
		.progress = progress,
		.rewards = {row.rewards[std::min(static_cast<size_t>(currentStep), row.goals.size() - 1)]},
		.step = AchievementManager::IsCompleted(row) ? QuestStep::Completed : step});
	auto& stars = listStar->Children();
	// With 2 of 3 steps claimed, the first two stars are lit.
	for (size_t i = 0; i < stars.size(); ++i)
		stars[i]->Get<Image>()->sprite = i < static_cast<size_t>(currentStep) ? "star" : "star-off";
}

void AchievementItem::OnClickBtnClaim() {
	// The reward is copied and the step kept in the function below, because the answer to the
	// double offer may come after the row has changed or gone. The index is in range only while a
	// step is left to claim.
	const GameRewardItem reward = AchievementManager::Find(id)->rewards[static_cast<size_t>(currentStep)];
	auto claim = [item = Ref(this), id = id, step = currentStep, reward](int times) {
		AnalyticsData report{
			{"change_type", times > 1 ? "ACHIEVEMENT_CLAIM_X2" : "ACHIEVEMENT_CLAIM"}, {"location", "Map"}, {"detail", id}};
		GameRewardItem given = reward;
		// A reward of 50 becomes 100 for the doubled claim.
		given.number *= times;
		Ref<Object> from = item ? Ref<Object>(item->Get<QuestRow>()->btnGift->object) : nullptr;
		// TakeStep refuses a step that was claimed meanwhile, so a second answer pays nothing.
		bool taken = QuestReward::Claim([=] { return AchievementManager::TakeStep(id, step); }, {given}, from, report);
		if (taken && item) item->Refresh();
		// Needed even if the row is gone, as the red dot depends on what can still be claimed.
		if (taken) MapButtons::RefreshAll();
	};
	if (TableManager::Get().tableGlobal->enableDoubleAchievement != 1) return claim(1);
	UIDoubleReward::Open(
		{reward}, "ClaimX2Achievement", [claim] { claim(2); }, [claim] { claim(1); });
}
