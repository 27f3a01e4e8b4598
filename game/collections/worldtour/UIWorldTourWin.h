#pragma once
#include "engine/ui/Localised.h"
#include "game/collections/worldtour/TourSuitcase.h"
#include "game/ui/UIPopup.h"

namespace EventWT {
// An evening was won: the house's sticker smacks onto the suitcase, and somebody says goodbye.
class UIWorldTourWin : public UIPopup {
public:
	Ref<TourSuitcase> suitcase;
	Ref<Localised> txtHotel, txtGoodbye;
	Ref<Object> goodbye;
	FIELDS_OF(UIPopup, suitcase, txtHotel, txtGoodbye, goodbye)

	static void Open();
	void OnShow() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override {}
};
}
