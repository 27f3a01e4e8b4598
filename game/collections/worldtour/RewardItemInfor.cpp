#include "game/collections/worldtour/RewardItemInfor.h"
#include "game/collections/worldtour/EventManagers.h"
#include "game/collections/worldtour/UIWorldTour.h"
#include "game/map/MapButtons.h"
#include "game/quests/QuestReward.h"

using namespace EventWT;

void RewardItemInfor::InitData(int index, UIWorldTour& owner) {
	currentIndex = index;
	controller = &owner;
	int hotel = EventManagers::GetLevels()[static_cast<size_t>(index)].hotelId;
	imgHotel->sprite = "hotel-icon-" + std::to_string(hotel);
	txtHotel->Show("hotel" + std::to_string(hotel));
	auto& rewards = EventManagers::RewardsOf(index);
	btnClaimFree->SetUIData(rewards.reward_free);
	btnClaimVip->SetUIData(rewards.reward_buy);
	btnLevel->OnTap([this] { controller->OnClickBtnPlay(); });
	btnClaimFree->Get<Button>()->OnTap([this] { OnClickClaimFree(); });
	btnClaimVip->Get<Button>()->OnTap([this] { OnClickClaimVip(); });
	Refresh();
}
void RewardItemInfor::Refresh() {
	auto stops = EventManagers::GetLevels();
	if (currentIndex >= static_cast<int>(stops.size())) return; // the next tour has begun
	auto& stop = stops[static_cast<size_t>(currentIndex)];
	int next = EventManagers::GetCurrentLevel() - 1;
	levelPass->SetActive(currentIndex < next);
	levelCurrent->SetActive(currentIndex == next);
	levelLock->SetActive(currentIndex > next);
	btnClaimFree->Show(currentIndex < next, stop.claimFree, false);
	btnClaimVip->Show(currentIndex < next, stop.claimVip, !EventManagers::IsVipUser());
}

static void Claim(bool (*take)(int), int index, const std::vector<GameRewardItem>& rewards, Object& from, const char* report) {
	AnalyticsData data{{"reward_index", index}, {"change_type", report}};
	if (!QuestReward::Claim([=] { return take(index); }, rewards, &from, data)) return;
	GameAnalytics::TrackEvent(report, data);
	MapButtons::RefreshAll();
}
void RewardItemInfor::OnClickClaimFree() {
	Claim(EventManagers::SetClaimFree, currentIndex, EventManagers::RewardsOf(currentIndex).reward_free, *btnClaimFree->object,
		"ClaimWorldTourFree");
	Refresh();
}
void RewardItemInfor::OnClickClaimVip() {
	if (!EventManagers::IsVipUser()) return controller->OnClickBtnGetMore();
	Claim(EventManagers::SetClaimVip, currentIndex, EventManagers::RewardsOf(currentIndex).reward_buy, *btnClaimVip->object,
		"ClaimWorldTourVip");
	Refresh();
}
