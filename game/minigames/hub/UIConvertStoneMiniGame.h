#pragma once
#include "engine/ui/InputField.h"
#include "game/minigames/hub/MiniGameHotelItem.h"
#include "game/ui/UIPopup.h"

// Turns a hotel's coins into pebbles for the games room, also those of a hotel in which the player has nothing left to buy.
class UIConvertStoneMiniGame : public UIPopup {
public:
	Ref<InputField> inputNumStone;
	Ref<Text> txtNumCoin; // what so many pebbles cost
	Ref<Image> imgCoin;
	Ref<Object> stone;
	Ref<Button> btnOk, btnOkDisable; // the latter lies over it, and says why it can't be pressed
	Ref<Button> btnMinus, btnAdd, btnChooseHotel, btnCloseHotel;
	Ref<Localised> txtHotel;
	Ref<Object> panelHotelList, gridHotel;
	FIELDS_OF(UIPopup, inputNumStone, txtNumCoin, imgCoin, stone, btnOk, btnOkDisable, btnMinus, btnAdd, btnChooseHotel,
		btnCloseHotel, txtHotel, panelHotelList, gridHotel)

	int hotelId = 1; // whose coins

	static void Open();
	void OnClickBtnHotel(int hotel);

	void OnShow() override;
	void SetupButtonsEvent() override;

private:
	void ShowHotel();
	void ShowMost(); // pebbles that it can pay
	void SetNumber(int stones);
	void Validate();
	int GetNumber() const; // 0 if it isn't one
	bool CanPay(int stones) const;
	void ShowHotels(bool on);
	void Convert();
};
