/*
 * Photographs three posters in turn, each as a popup and then as it stays on the map. Every pass
 * gives the server a single event, logs in, and clears the manager at its end. The picnic and
 * sacks posters get extra pictures in between.
 */
#include "engine/Assets.h"
#include "game/contests/posters/EventPopupController.h"
#include "game/contests/posters/EventPopupManager.h"
#include "game/data/DataCurrency.h"
#include "game/economy/shop/EventBuy2Get1Manager.h"
#include "game/economy/shop/IAPSmallController.h"
#include "game/economy/shop/ShopController.h"
#include "game/net/APIServerManager.h"
#include "game/ui/PopupManager.h"
#include "tests/TestServer.h"
#include "tools/pictures/Photographer.h"

static const Pictures posters("posters", 2, 3, [](Photographer& player) {
	TestServer server;
	for (std::string name : {"cat", "sacks", "picnic"}) {
		server.RunOnly({"poster-" + name});
		server.GoToNext("poster-" + name);
		APIServerManager::Instance()->DoLogin();
		auto* manager = EventPopupManager::Instance();
		// The condition itself opens the poster: it is tried again and again until the list is
		// filled and Open succeeds.
		player.PlayUntil([&] { return !manager->GetAll().empty() && manager->Open(manager->GetAll()[0]); });
		player.Take("poster-" + name);
		PopupManager::CloseAllPopups();
		EventPopupDataManager::SaveSettings(EVENT_POPUP_SETTING::DONT_SHOW_TODAY, manager->GetAll()[0].id);
		manager->UpdateEventPopupButtons();
		player.Take("poster-" + name + "-map", 1);
		if (name == "picnic") {
			int id = manager->GetAll()[0].id;
			EventPopupDataManager::SetKeyBuyPackItem(id, 2);
			manager->Open(manager->GetAll()[0])->Get<EventPopupController>()->btnSetting->Set(true);
			player.Take("poster-picnic-packed");
			PopupManager::CloseAllPopups();
		}
		if (name == "sacks") {
			auto& sale = manager->GetAll()[0];
			// sale refers into the manager's list, so it may be used only before ResetAll.
			EventBuy2Get1Manager::Instance()->Run({sale.id, {1, 2, 3}, sale.params.count_down});
			player.Show("poster-sacks-shop", [] { ShopController::Open(); });
			player.Show("poster-sacks-small", [] { IAPSmallController::Open(50); });
		}
		// Empties the list, so that the first entry in the next pass is the next poster and not
		// this one.
		manager->ResetAll();
	}
});
