#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Localised.h"
#include "game/base/GameRewardItem.h"
#include "game/player/Countdown.h"
#include "game/quests/Progress.h"

// What can be done about a quest. The grey ones say why not yet.
ENUM(QuestStep, Go, GoDis, Claim, ClaimDis, Wait, Completed)

// What a row says.
struct QuestView {
	std::string icon;    // a sprite
	std::string content; // a term: what to do
	TextParameters parameters;
	Progress progress;
	std::vector<GameRewardItem> rewards;
	QuestStep step{};
};

// A quest in a list: what to do, how far it is, what it brings, and one place for what can be done about it. Its list says what the buttons
// do:
//
//   auto* row = Templates::Open("prefabs/parts/QuestRow", *list->content)->Get<QuestRow>();
//   row->btnClaim->OnTap([=] { ... });
//   row->Show({...});
class QuestRow : public Component {
public:
	Ref<Icon> imgIcon, imgReward;
	Ref<Localised> txtContent;
	Ref<Image> imgProgress;
	Ref<Text> txtScore, txtReward;
	Ref<Object> now;     // behind one that can be claimed
	Ref<Button> btnGift; // tells all that it brings
	Ref<Button> btnGo, btnGoDis, btnClaim, btnClaimDis;
	std::vector<Ref<Object>> steps; // one for each QuestStep
	FIELDS_OF(Component, imgIcon, imgReward, txtContent, imgProgress, txtScore, txtReward, now, btnGift, btnGo, btnGoDis,
		btnClaim, btnClaimDis, steps)

	void Show(const QuestView& quest);
	void WaitFor(std::function<int()> secondsLeft, std::function<void()> atEnd); // counts down while it shows QuestStep::Wait

	void Started() override;

private:
	std::vector<GameRewardItem> rewards;
};
