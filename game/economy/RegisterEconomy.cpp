/*
 * Hooks the shop into the rest of the game. For paid goods, ShowPaidGoods becomes an automatic
 * popup, and a decision about the save asks for it again, because it hands out nothing before
 * that. Uploads tell the practice shop whose save now holds the goods.
 */
#include "engine/Template.h"
#include "game/boot/DownloadData.h"
#include "game/data/DataSyncUtils.h"
#include "game/economy/IAPManager.h"
#include "game/economy/PracticeSheet.h"
#include "game/economy/UIOffer.h"
#include "game/map/MapController.h"
#include "game/net/APIServerManager.h"
#include "game/services/UserSegmentManager.h"

static void OfferFirstPurchase() { MapController::AskAgain(AutoPopup::FirstPurchase); }
static void HandOutPaidGoods() { MapController::AskAgain(AutoPopup::PaidGoods); }

void RegisterEconomy() {
	Templates::Know<PracticeSheet, ProductPrice, UIOffer>();
	DataSyncUtils::KeptKeys().push_back(PracticeShop::Entry); // what was paid for belongs to whoever paid on this device
	APIServerManager::Uploaded.Add<PracticeShop::NoteUploaded>();
	DownloadData::steps.Add(30, [] { IAPManager::Instance()->InitProductPrice(); });
	MapController::AddAutoPopup(AutoPopup::PaidGoods, IAPManager::ShowPaidGoods);
	APIServerManager::Decided.Add<HandOutPaidGoods>(); // they wait for it
	UserSegmentManager::FirstBuy.Add<OfferFirstPurchase>();
}
