#pragma once
#include "engine/ui/Text.h"
#include "game/base/GameRewardItem.h"
#include "game/ui/UIPopup.h"

namespace EventOcean {
// The run is over, and all was opened or swapped: what is left becomes gems. The player has them when it opens.
class UIConvertSeashell : public UIPopup {
public:
	Ref<Button> btnConvert;
	Ref<Text> txtSeashell, txtFishCard, txtGemSeashell, txtGemFishCard;
	Ref<Object> seashellRoot, fishCardRoot;
	FIELDS_OF(UIPopup, btnConvert, txtSeashell, txtFishCard, txtGemSeashell, txtGemFishCard, seashellRoot, fishCardRoot)

	static UIPopup* Open();
	void SetupButtonsEvent() override;
	void OnClickBtnClose() override { ShowGems(); }
	void OnClickBtnOutSide() override { ShowGems(); }

private:
	void Convert();
	void ShowGems();
	std::vector<GameRewardItem> listCurrentReward;
};
}
