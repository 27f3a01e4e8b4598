#include "engine/Localisation.h"
#include "engine/Template.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/economy/IAPManager.h"
#include "game/economy/packs/BeginnerPackManager.h"
#include "game/economy/packs/UIBeginnerPack.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"

static std::string SaleText(int sale) { return Localisation::Term("beginner_pack_sale", {{"SALE", std::to_string(sale)}}); }

// On the map the offers lie right below the upgrades, above what stays: they run out.
void RegisterPacks() {
	Templates::Know<UIBeginnerPack>();
	IAPManager::AddOffers(BeginnerPackManager::GetOffers);
	MapController::AddAutoPopup(AutoPopup::BeginnerPack, BeginnerPackManager::ShowFirstTime);
	MapButtons::Add({.name = "btnBeginner",
		.order = 13,
		.onTap = UIBeginnerPack::Open,
		.isShown = BeginnerPackManager::CanShowButton,
		.look =
			[] {
				return MapButtonLook{"beginner_pack", SaleText(TableManager::Get().tableBeginnerPack->sale)};
			},
		.timeLeft = BeginnerPackManager::GetTimeRemaining});
}
