#pragma once
#include "engine/ui/Localised.h"
#include "game/level/WinReward.h"
#include "game/level/popups/AnimDoubleRewardHard.h"
#include "game/level/popups/WinLine.h"
#include "game/services/VideoButton.h"
#include "game/ui/UIPopup.h"

// A level was won: shows its coins one after the other. The player leaves for the next level or, from the third win on, for
// the map.
class UIGameWin : public UIPopup {
public:
	Ref<Localised> txtLevel;
	Ref<Object> result, panelWin, mainChar, groupBtn;
	Ref<Object> star; // the one that the map counts
	Ref<WinLine> lineGold, lineLike, lineSmile, lineMatchKey;
	Ref<WinLine> lineMissKey, lineMissOrder, lineTrash; // the rules that were kept
	Ref<Text> txtTotalCoin;
	Ref<AnimDoubleRewardHard> animDouble;
	Ref<Button> btnNext, btnGreat;
	Ref<VideoButton> btnWatchAd;           // doubles the coins
	std::vector<Ref<Object>> listMoveLine; // the coins that fly to the counter
	FIELDS_OF(UIPopup, txtLevel, result, panelWin, mainChar, groupBtn, star, lineGold, lineLike, lineSmile, lineMatchKey,
		lineMissKey, lineMissOrder, lineTrash, txtTotalCoin, animDouble, btnNext, btnGreat, btnWatchAd, listMoveLine)

	static UIGameWin* Open(const WinReward& reward);
	static inline Signal<int> coinsDoubled; // for a video: the player has got so many more
	void OnShowAnimation() override;
	void SetupButtonsEvent() override;
	void OnClickBtnClose() override { Leave("WinGreatBtnClick", true); }
	void OnClickBtnOutSide() override {}

protected:
	void SetTouchable(bool on) override;

private:
	void InitData(const WinReward& won);
	void ShowLines();
	void ShowTotal();
	Tween CountTo(int coins);
	void TrackWin() const;
	void Leave(const char* report, bool toMap);
	void FlyCoins();
	void OfferDouble();

	WinReward reward;
	int shownCoins = 0;
};
