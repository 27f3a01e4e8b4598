#pragma once
#include "engine/ui/ScrollView.h"
#include "engine/ui/TouchBlocker.h"
#include "game/contests/ticket/AnimUnlockTicket.h"
#include "game/contests/ticket/ProgressBar.h"
#include "game/contests/ticket/TicketItemCol.h"
#include "game/economy/piggy/UIPiggyBankInfor.h"
#include "game/eventbus/CompetitionEvents.h"
#include "game/player/Countdown.h"
#include "game/ui/UIPopup.h"

namespace GoldenTicket {
// The whole line, from the bay to the moon and back. The train goes as far as the steam has taken it since the player last looked; then the
// crossing opens for him.
class UIGoldenTicket : public UIPopup {
public:
	Ref<ScrollView> scrollView;
	Ref<Object> stops, train;
	std::vector<Ref<Object>> wheels;
	Ref<Object> boiler; // glows the more, the nearer the next stop is
	Ref<Object> carriage, carriageFirst;
	Ref<AnimUnlockTicket> lockSlide;
	Ref<ProgressBar> progressBar;
	Ref<Button> btnBuy, btnBooth; // both sell first class
	Ref<Object> btnBuyDis;        // it is bought
	Ref<Button> btnInfo, btnInfoChefStar;
	Ref<UIPiggyBankInfor> uiInfo, uiInfoChefStar; // the line, and where steam comes from
	Ref<Countdown> countdown;
	Ref<Object> txtFinish; // the season is over
	Ref<TouchBlocker> preventTouch;
	Ref<Button> btnBack, btnAhead; // lead to presents that wait out of sight,
	Ref<Text> txtBack, txtAhead;   // so many
	FIELDS_OF(UIPopup, scrollView, stops, train, wheels, boiler, carriage, carriageFirst, lockSlide, progressBar, btnBuy,
		btnBooth, btnBuyDis, btnInfo, btnInfoChefStar, uiInfo, uiInfoChefStar, countdown, txtFinish, preventTouch, btnBack,
		btnAhead, txtBack, txtAhead)

	static UIGoldenTicket* Open();
	void OnShow() override;
	void SetupButtonsEvent() override;
	void Frame(float) override;

	void OnClickBtnInfo() { uiInfo->Show(); }

private:
	void OnBuy(BuyGoldenTicket);
	void Refresh();
	void MoveTrain(float place);
	void PlaceBarrier();
	void CheckPlayAnim();
	void OpenCrossing();
	std::vector<Object*> WaitingOutOfSight(bool ahead) const; // the nearest one first
	void Lead(bool ahead);
	Tween ride;
};
}
