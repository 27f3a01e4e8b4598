/*
 * Shows the ocean's missions as quest rows, from which the player goes to the task or claims its
 * reward. Created makes the rows in sorted order, while Refresh updates them in place, so a
 * claimed mission doesn't move until the list is made again. Each row keeps a copy of its
 * configuration but asks MissionManager for the current step whenever it draws or claims.
 */
#include "game/collections/pearls/MissionController.h"
#include "engine/Template.h"
#include "game/collections/pearls/OceanManager.h"
#include "game/economy/shop/ShopController.h"
#include "game/quests/GoTo.h"
#include "game/quests/QuestReward.h"
#include "game/ui/TipText.h"
#include "game/videos/UIWatchAds.h"

using namespace EventOcean;
using namespace EventOcean::MissionTab;

void MissionController::Created() {
	for (auto& mission : MissionManager::SortMissionItemsByCompletion())
		Templates::Open("prefabs/ui/eventocean/MissionItem", *scrollView->content)->Get<MissionItem>()->Init(mission);
}
void MissionController::Refresh() {
	scrollView->content->EachBelow<MissionItem>([](auto& row) { row.Refresh(); });
}

static void Go(MissionGoActionType type) {
	switch (type) {
	case MissionGoActionType::PLAY: return GoTo::Level();
	case MissionGoActionType::OPEN_SHOP: return ::ShopController::Open(SHOP_TAB::BOOST);
	case MissionGoActionType::WATCH_ADS: return UIWatchAds::OpenOnMap();
	}
}
static std::string IconOf(MissionCountType type) {
	static const std::map<MissionCountType, std::string> icons{{MissionCountType::USE_BOOST, "boost_gin"},
		{MissionCountType::MATCH_KEY, "key"}, {MissionCountType::WATCH_ADS, "film"}, {MissionCountType::COLLECT_SMILE, "smile"},
		{MissionCountType::WIN_SPECIFIC_CONDITIONS, "medal"}, {MissionCountType::SPEND_GEM, "gem"}};
	auto icon = icons.find(type);
	// Types that aren't in the map get the gift.
	return icon == icons.end() ? "gift" : icon->second;
}

void MissionItem::Init(const MissionItemConfig& mission) {
	itemConfig = mission;
	auto* row = Get<QuestRow>();
	row->btnGo->OnTap([this] {
		// The time is checked at the tap, since the event may have ended after the row was drawn.
		if (OceanManager::Divers().TimeLeft() >= 1) Go(itemConfig.goActionType);
	});
	row->btnGoDis->OnTap([row] { TipText::Create(*row->btnGoDis->object, "Ocean/event_finish"); });
	row->btnClaim->OnTap([this] { OnClickBtnClaim(); });
	Refresh();
}
void MissionItem::Refresh() {
	auto step = MissionManager::GetStep(itemConfig);
	bool isOver = OceanManager::Divers().TimeLeft() < 1;
	auto* row = Get<QuestRow>();
	// The order of the cases matters: Claim comes before the check for the end, so a goal that was
	// reached can still be claimed when the time is over.
	row->Show({.icon = IconOf(itemConfig.countType),
		.content = "Ocean/mission_id_" + std::to_string(itemConfig.id),
		.parameters = {{"GOAL", std::to_string(step.goal)}},
		.progress = {step.score, step.goal},
		.rewards = step.rewards,
		.step = step.isDone   ? QuestStep::Completed
			: step.CanClaim() ? QuestStep::Claim
			: isOver          ? QuestStep::GoDis
							  : QuestStep::Go});
	row->txtScore->text = std::to_string(step.score) + "/" + std::to_string(step.goal); // a surplus counts
	// currentStep starts at -1, so the first call fills the rewards for step 0. Later calls
	// rebuild them only when the step has changed.
	if (std::exchange(currentStep, step.number) != step.number) rewardRow->SetUIData(step.rewards, false);
}

void MissionItem::OnClickBtnClaim() {
	// Read before the claim, because Take moves the mission on. The rewards and both reports thus
	// belong to the step that is being claimed.
	auto step = MissionManager::GetStep(itemConfig);
	AnalyticsData report = OceanManager::Report("OCEAN_CLAIM_MISSION"),
				  which{{"missionId", itemConfig.id}, {"claimStep", step.number}};
	report.insert(which.begin(), which.end());
	if (QuestReward::Claim([this] { return MissionManager::Take(itemConfig); }, step.rewards, rewardRow->object, report))
		GameAnalytics::TrackEvent("OCEAN_CLAIM_MISSION", which);
}
