#pragma once
#include "engine/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "game/data/MapTables.h"
#include "game/map/tutorial/TutorialGetPosition.h"

class NaviController;

// A hotel in the list of all hotels: its picture, how far the player has come, and what comes next there. A tap does that. What it
// shows is looked up each time: nothing of it belongs to the card.
class NaviItem : public Component {
public:
	Ref<Localised> txtName, txtLocked, txtClaim, txtEnter;
	Ref<Image> imgHotel, imgCoin, imgCoin2, imgLevel, imgDownloadProgress;
	Ref<Text> txtLevel, txtDownloadProgress, txtReward;
	Ref<Object> current, lockRoot, flyItemPos; // the last: where claimed coins rise from
	Ref<TutorialGetPosition> focusTut;         // "hotel_focus" and the hotel's number
	std::vector<Ref<Object>> steps;            // what comes next, in the order of Step: one is shown
	FIELDS_OF(Component, txtName, txtLocked, txtClaim, txtEnter, imgHotel, imgCoin, imgCoin2, imgLevel, imgDownloadProgress,
		txtLevel, txtDownloadProgress, txtReward, current, lockRoot, flyItemPos, focusTut, steps)

	void Init(const MapData& data, NaviController& naviController);
	void Refresh();
	void ShowUnlocking(); // it has just opened

	void OnClickBtnChoose(); // does the next step
	void Claim();            // nothing happens while no coins wait

	int GetHotelId() const { return mapData.hotel_id; }

private:
	enum class Step { Download, Downloading, Unlock, Claim, Enter };
	Step GetStep() const;
	void TellWhenItOpens() const;

	MapData mapData;
	Ref<NaviController> controller;
	Tween resting, unlocking;
};
