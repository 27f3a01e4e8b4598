/*
 * Dresses one popup for whichever starter pack is handed to it: title, pictures, offer and
 * countdown. The texts and pictures are found by names built from the kind and the hotel's id.
 */
#include "game/economy/packs/UIStarterPack.h"
#include "game/data/ShopTables.h"
#include "game/player/HotelDataManager.h"
#include "game/ui/PopupManager.h"

std::string UIStarterPack::PictureOf(STARTER_PACK kind) {
	return kind == STARTER_PACK::WELCOME ? "welcome_pack" : kind == STARTER_PACK::SUPER ? "super_pack" : "mega_pack";
}

// A pack_name in the table wins over the built name, except for hotel 1's welcome pack. Without
// one, the super pack of hotel 3 gets "StarterPack/super_pack3".
static std::string TitleOf(STARTER_PACK kind, const StarterPackData& pack) {
	if (kind == STARTER_PACK::WELCOME && pack.hotelId == 1) return "StarterPack/welcome_pack1_new";
	return pack.pack_name.empty() ? "StarterPack/" + UIStarterPack::PictureOf(kind) + std::to_string(pack.hotelId)
								  : pack.pack_name;
}

void UIStarterPack::Open(STARTER_PACK kind, const StarterPackData& pack, const Offer& offer) {
	auto* popup = PopupManager::Open<UIStarterPack>("Prefabs/UI/Map/UIStarterPack");
	if (!popup) return;
	popup->txtTitle->Show(TitleOf(kind, pack), {{"HOTEL_NAME", HotelDataManager::GetHotelNameI18n(pack.hotelId)}});
	bool isWelcome = kind == STARTER_PACK::WELCOME;
	popup->welcome->SetActive(isWelcome);
	popup->imgHotel->sprite = "hotel-icon-" + std::to_string(pack.hotelId);
	popup->imgPicture->sprite = isWelcome ? "" : PictureOf(kind);
	// Kind and hotel are captured by value, as pack is only a reference.
	popup->SetOffer(offer, [kind, hotel = pack.hotelId] { return StarterPackManager::GetTimeLeft(hotel, kind); });
}
