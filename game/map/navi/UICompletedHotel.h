#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "game/ui/UIPopup.h"

struct MapData;

// All levels of a hotel are won: shows the next one, and leads to the list where it opens.
class UICompletedHotel : public UIPopup {
public:
	Ref<Button> btnLetGo;
	Ref<Localised> txtContent;
	Ref<Image> imgCompleted, imgNext;
	FIELDS_OF(UIPopup, btnLetGo, txtContent, imgCompleted, imgNext)

	static UICompletedHotel* Open(const MapData& hotel, const MapData& next);
	// Whatever there is to say about the present hotel, each only once: also that there is no next one yet, or that there is one now.
	static bool OpenIfDue();
	static void GoOn(); // to the list of hotels

	void SetupButtonsEvent() override;
	void OnHideAnimation() override;
};
