/*
 * Draws one day of the calendar: its label, its icon, up to two rewards and a mark for today or
 * for a day gone by. Init has to run before PlayShowAnim ends, because Breathe reads the isToday
 * that Init sets.
 */
#include "game/quests/calendar/DailyBonusItem.h"
#include "engine/ui/Text.h"
#include "game/player/GameUtils.h"

static void ShowReward(Object& label, const std::vector<GameRewardItem>& rewards, size_t index) {
	label.SetActive(index < rewards.size());
	if (index >= rewards.size()) return;
	label.Find("imgReward")->Get<Icon>()->sprite = GameUtils::GetRewardIcon(rewards[index]);
	label.Find("txtReward")->Get<Text>()->text = GameUtils::GetRewardText(rewards[index]);
}

void DailyBonusItem::Init(const DailyBonusData& data, int today) {
	isToday = data.id == today;
	txtDay->Show(isToday ? "DailyBonus/today" : "DailyBonus/day", {{"NUM", std::to_string(data.id)}});
	imgIconBig->sprite = data.icon;
	now->SetActive(isToday);
	imgCheck->SetActive(data.id < today);
	ShowReward(*reward1, data.reward, 0);
	ShowReward(*reward2, data.reward, 1);
}

void DailyBonusItem::PlayShowAnim(float delay) {
	// The item has no size while it waits, then starts at .6 and settles by way of 1.05 and .98 at
	// 1, .6 seconds after the delay.
	root->scale = {};
	Animate(this)
		.Wait(delay)
		.Call([this] {
			root->scale = {.6f, .6f};
		})
		.ScaleTo(root, 1.05f, .2f)
		.ScaleTo(root, .98f, .2f)
		.ScaleTo(root, 1, .2f)
		.Done([this] { Breathe(); })
		.Real();
}
void DailyBonusItem::Breathe() {
	if (isToday)
		Animate(this).ScaleTo(root, 1.04f, .7f).With(Ease::QuadInOut).ScaleTo(root, 1, .7f).With(Ease::QuadInOut).Loop().Real();
}
