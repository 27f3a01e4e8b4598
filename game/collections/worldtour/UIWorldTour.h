#pragma once
#include "engine/Skeleton.h"
#include "engine/ui/TouchBlocker.h"
#include "game/collections/worldtour/RewardItemInfor.h"
#include "game/collections/worldtour/TourSuitcase.h"
#include "game/economy/ProductPrice.h"
#include "game/economy/piggy/UIPiggyBankInfor.h"
#include "game/player/Countdown.h"
#include "game/ui/UIPopup.h"

namespace EventWT {
// The ladder: a road with a postcard at each stop, and the waiter beside his suitcase. After a win a lift takes him to the next card;
// after the last one he sits on the suitcase until it shuts.
class UIWorldTour : public UIPopup {
public:
	Ref<Object> scene;
	Ref<TouchBlocker> ground; // nothing behind it is drawn
	std::vector<Ref<RewardItemInfor>> stops;
	Ref<Skeleton> waiter, sitting; // at the roadside, and on the suitcase
	Ref<TourSuitcase> suitcase;
	Ref<Object> finished, txtEventEnd;
	Ref<Object> fly;               // what takes him along
	std::vector<Ref<Object>> bend; // where the road turns
	Ref<Localised> txtLevel;
	Ref<Button> btnPlay, btnGetMore, btnBuy, btnCloseBuy, btnInfor;
	Ref<Countdown> countdown;
	Ref<UIPiggyBankInfor> uiInfor, uiBuy;
	Ref<ProductPrice> price;
	Ref<Text> txtTotalGem, txtTotalBoost, txtTotalBoostCard;
	Ref<TouchBlocker> preventTouch;
	FIELDS_OF(UIPopup, scene, ground, stops, waiter, sitting, suitcase, finished, txtEventEnd, fly, bend, txtLevel, btnPlay,
		btnGetMore, btnBuy, btnCloseBuy, btnInfor, countdown, uiInfor, uiBuy, price, txtTotalGem, txtTotalBoost,
		txtTotalBoostCard, preventTouch)

	static UIWorldTour* Open();
	void OnShow() override;
	void SetupButtonsEvent() override;

	void OnClickBtnPlay(); // to the next stop, whatever card was tapped
	void OnClickBtnGetMore();
	void OnClickBtnInfor() { uiInfor->Show(); }

private:
	void Refresh();
	void SetGemBoostAll();
	void CheckPlayAnimLevelUp();
	void LookAhead(Vec2 way);
	void TakeALift(Object& from, Object& to);
	void ShutSuitcase();
	void OnClickBtnBuy();
	void MakeWay(bool on);
};
}
