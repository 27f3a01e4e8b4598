/*
 * Declares a list row that InitData must fill before ShowCoins can read a balance.
 */
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "game/data/MapTables.h"

// Only declared here, because that popup's header includes this one.
class UIConvertStoneMiniGame;

// A hotel whose coins can become pebbles.
class MiniGameHotelItem : public Component {
public:
	Ref<Localised> txtHotelName;
	Ref<Text> txtNumCoin;
	Ref<Image> imgHotel, imgCoin;
	FIELDS_OF(Component, txtHotelName, txtNumCoin, imgHotel, imgCoin)

	void InitData(const MapData& hotel, UIConvertStoneMiniGame& controller);
	void ShowCoins();

private:
	int currentHotel = -1;
};
