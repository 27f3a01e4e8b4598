#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "game/collections/treasure/FindingTreasureManager.h"
#include "game/economy/piggy/UIPiggyBankInfor.h"

namespace EventFindingTreasure {
// The chest is open: what is in it, who shares it, and what the player gets. He has it already.
class PopupClaimReward : public Component {
public:
	Ref<Localised> txtShareReward;
	Ref<Text> txtRewardAmount, txtGrandPrize;
	Ref<Object> imgGem;
	std::vector<Ref<EventHT::ItemInfor>> userAvatars; // the others
	Ref<Button> btnTapToClaim;
	FIELDS_OF(Component, txtShareReward, txtRewardAmount, txtGrandPrize, imgGem, userAvatars, btnTapToClaim)

	void Created() override;
	void Initialize(const Jump& last);

private:
	void OnClickClaim();
	int gems = 0;
};
}
