/*
 * Ties the event posters to the rest of the game at start-up: their templates, the offers noted
 * with payments, the popup on the map, and the login, purchase and scene events. The callbacks
 * keep no state here and pass the work on to the one EventPopupManager. LookAnew serves both the
 * login and each loaded map, so poster data and unanswered claims are asked for again at both
 * points.
 */
#include "engine/Template.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/contests/posters/EventPopupButton.h"
#include "game/contests/posters/EventPopupController.h"
#include "game/contests/posters/EventPopupManager.h"
#include "game/contests/posters/EventPopupMapButton.h"
#include "game/economy/IAPManager.h"
#include "game/map/MapController.h"

static void OnScene(const std::string& name) {
	if (name == "GamePlay") EventPopupManager::Instance()->IncreateMapCount();
}
static void LookAnew() {
	EventPopupManager::Instance()->FetchEventPopupData();
	PosterDeal::ClaimAgain();
}
// Who has the third of all sacks is promised nothing more.
static void OnBought() { EventPopupManager::Instance()->UpdateEventPopupButtons(); }

void RegisterPosters() {
	Templates::Know<EventPopupButton, EventPopupController, EventPopupMapButton, EventPopupPackItem>();
	IAPManager::AddNotedOffers(PosterDeal::Noted);
	IAPManager::Bought.Add<&OnBought>();
	MapController::AddAutoPopup(AutoPopup::EventPopup, [] { return EventPopupManager::Instance()->ShowByItself(); });
	GameEventManager::loggedIn.Add(87, LookAnew);
	GameEventManager::loggedOut.Add(87, [] { EventPopupManager::Instance()->ResetAll(); });
	// The reset comes before the fetch, so it can't wipe what the fetch brings.
	GameEventManager::serverDataChosen.Add(87, [] {
		EventPopupManager::Instance()->ResetAll();
		EventPopupManager::Instance()->FetchEventPopupData();
	});
	DownloadData::sceneLoaded.Add<&OnScene>();
	DownloadData::mapLoaded.Add<&LookAnew>();
}
