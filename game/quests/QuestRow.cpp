/*
 * Fills a quest's row from a QuestView and shows the one button that fits its step. The rewards
 * are kept in the row, since the gift's tap reads them later.
 */
#include "game/quests/QuestRow.h"
#include "game/player/GameUtils.h"
#include "game/player/RewardBubble.h"
#include "game/ui/UIUtils.h"

void QuestRow::Started() {
	btnGift->OnTap([this] { RewardBubble::Show(*btnGift->object, rewards); });
}

void QuestRow::Show(const QuestView& quest) {
	rewards = quest.rewards;
	imgIcon->sprite = quest.icon;
	txtContent->Show(quest.content, quest.parameters);
	imgProgress->fill = quest.progress.Fraction();
	txtScore->text = quest.progress.Text();
	bool isOne = rewards.size() == 1;
	// A single reward shows its own icon and amount; several share a gift, and its bubble lists
	// them.
	imgReward->sprite = isOne ? GameUtils::GetRewardIcon(rewards[0]) : "gift";
	txtReward->text = isOne ? GameUtils::GetRewardText(rewards[0]) : "";
	btnGift->object->SetActive(!rewards.empty() && quest.step != QuestStep::Completed);
	now->SetActive(quest.step == QuestStep::Claim);
	// This must be read before the loop below switches the buttons, while the claim button still
	// tells what the row showed until now.
	bool takesItsPlace = quest.step == QuestStep::Go && btnClaim->object->Active();
	if (takesItsPlace) UIUtils::HoldBack(*btnGo, 1); // a double tap on a reward leads nowhere
	// The objects in `steps` must stand in the order of QuestStep.
	for (size_t i = 0; i < steps.size(); ++i) steps[i]->SetActive(i == static_cast<size_t>(quest.step));
}

void QuestRow::WaitFor(std::function<int()> secondsLeft, std::function<void()> atEnd) {
	auto* countdown = Get<Countdown>();
	countdown->format = GameUtils::GetTimeStringFormat3;
	countdown->Start(std::move(secondsLeft), std::move(atEnd));
}
