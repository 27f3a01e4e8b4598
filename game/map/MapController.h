#pragma once
#include "engine/Tween.h"
#include "game/base/SingletonOnce.h"

// The scene between the levels: the town around the hotel that the player has chosen. Here popups open by themselves when the player
// arrives, each after the one before was closed.
class MapController : public SingletonOnce<MapController> {
public:
	Ref<Object> mapRoot;
	FIELDS_OF(Component, mapRoot)

	// `show` opens its popup if there is a reason for it now, and says whether it did. Lower orders come first. Some are asked again
	// when the player comes to another hotel.
	static void AddAutoPopup(int order, bool (*show)(), bool inEachHotel = false);
	void AskAgain(int order); // what has this order

	// Goes to another hotel; the callback comes when the player is there. Nothing happens if it is the present one.
	void OnChooseHotel(int hotelId, int regionId, std::function<void()> mapChangeCallBack = {});

	void Created() override;
	void Started() override;

private:
	struct AutoPopup {
		bool (*show)();
		bool inEachHotel;
	};
	using AutoPopups = std::multimap<int, AutoPopup>; // by their order
	static AutoPopups& Known();
	void ShowTown();
	void ShowNextPopup();

	Ref<Object> town;
	std::string townArt; // its atlas
	AutoPopups due;
	Tween arriving;
};
