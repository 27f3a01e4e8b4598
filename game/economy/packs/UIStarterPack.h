#pragma once
#include "engine/ui/Image.h"
#include "game/economy/UIOffer.h"
#include "game/economy/packs/StarterPackManager.h"

struct StarterPackData;

// A hotel's own offer. The welcome pack's shows the hotel.
class UIStarterPack : public UIOffer {
public:
	Ref<Localised> txtTitle;
	Ref<Image> imgPicture, imgHotel;
	Ref<Object> welcome;
	FIELDS_OF(UIOffer, txtTitle, imgPicture, imgHotel, welcome)

	static void Open(STARTER_PACK kind, const StarterPackData& pack, const Offer& offer);
	static std::string PictureOf(STARTER_PACK kind);
};
