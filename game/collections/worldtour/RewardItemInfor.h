#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "game/collections/worldtour/TourGift.h"

namespace EventWT {
class UIWorldTour;

// A stop of the tour: a postcard of the house, and what it has for the two suitcases.
class RewardItemInfor : public Component {
public:
	Ref<Button> btnLevel;
	Ref<TourGift> btnClaimFree, btnClaimVip;
	Ref<Object> levelPass, levelCurrent, levelLock;
	Ref<Object> fly; // where he gets out
	Ref<Image> imgHotel;
	Ref<Localised> txtHotel;
	FIELDS_OF(Component, btnLevel, btnClaimFree, btnClaimVip, levelPass, levelCurrent, levelLock, fly, imgHotel, txtHotel)

	void InitData(int index, UIWorldTour& owner);
	void Refresh(); // after a purchase or a claim
	void UnlockVip() { btnClaimVip->OpenBuckle(); }

private:
	void OnClickClaimFree();
	void OnClickClaimVip();

	int currentIndex = -1;
	Ref<UIWorldTour> controller;
};
}
