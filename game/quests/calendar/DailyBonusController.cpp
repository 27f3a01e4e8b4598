/*
 * Shows the seven days of the calendar and hands out today's reward, once or doubled for a video.
 * OnShow fills the day items, and Frame redraws them when DailyBonusManager names another day.
 * Both buttons end in ShowReward, which gets what Claim returned. Claim has already stored the
 * reward and the date by then, so the reward popup only presents it.
 */
#include "game/quests/calendar/DailyBonusController.h"
#include "game/data/TableManager.h"
#include "game/player/GameUtils.h"
#include "game/player/UIGameReward.h"
#include "game/quests/calendar/DailyBonusManager.h"
#include "game/quests/calendar/TableDailyBonus.h"
#include "game/ui/PopupManager.h"

DailyBonusController* DailyBonusController::Open() {
	return PopupManager::Open<DailyBonusController>("Prefabs/UI/Quests/UIDailyBonus");
}
bool DailyBonusController::OpenIfDue() {
	bool isOpen = GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->unlockDailyBonus);
	return isOpen && DailyBonusManager::FindToday() && Open();
}

void DailyBonusController::OnShow() {
	UIPopup::OnShow();
	ShowDays();
	// One delay for each of the seven days, in two groups that both start at 0. An eighth day item
	// would read past the end.
	constexpr float delays[]{0, .16f, .24f, 0, .16f, .24f, .32f};
	for (size_t i = 0; i < days.size(); ++i) days[i]->PlayShowAnim(delays[i]);
	btnClaimX2->object->SetActive(TableManager::Get().tableGlobal->enableDoubleDailyBonus == 1);
}
void DailyBonusController::ShowDays() {
	shown = DailyBonusManager::GetDayRewards();
	for (auto& day : days) day->object->SetActive(false);
	for (auto& data : tableDailyBonus->configs) {
		// Rows are placed by id, not by their order in the table: id 3 goes to days[2], and an id
		// without an item is passed over.
		if (data.id < 1 || data.id > static_cast<int>(days.size())) continue;
		days[data.id - 1]->object->SetActive(true);
		days[data.id - 1]->Init(data, shown);
	}
}

void DailyBonusController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnClaim->OnTap([this] { ShowReward(DailyBonusManager::Claim()); });
	btnClaimX2->ShowReward("x2", "gift");
	// The list is shared because the first callback fills it and the second reads it, long after
	// this method has returned.
	auto claimed = std::make_shared<std::vector<GameRewardItem>>();
	btnClaimX2->Offer([claimed] { *claimed = DailyBonusManager::Claim(2); }, [this, claimed] { ShowReward(*claimed); });
}
void DailyBonusController::ShowReward(const std::vector<GameRewardItem>& rewards) {
	if (rewards.empty()) return;
	isClaimed = true;
	auto today = std::ranges::find_if(days, [](auto& day) { return day->IsToday(); });
	UIGameReward::Open({.rewards = rewards,
		.onClaim =
			[popup = Ref(this)] {
				if (popup) popup->OnHideAnimation();
			},
		.addReward = false,
		.from = today == days.end() ? nullptr : (*today)->imgIconBig->object});
}

void DailyBonusController::Frame(float) {
	// After a claim GetDayRewards gives -1, which differs from shown; without isClaimed that would
	// redraw the calendar.
	if (!isClaimed && DailyBonusManager::GetDayRewards() != shown) ShowDays(); // midnight
	btnClaimX2->Get<Button>()->usable = !isClaimed && shown > 0;
	btnClaim->usable = !isClaimed && shown > 0 && !btnClaimX2->IsBusy(); // or the video would be for nothing
}
