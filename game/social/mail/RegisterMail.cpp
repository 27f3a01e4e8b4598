/*
 * Ties the mail to the rest of the game. Loading the map, logging in, choosing a save, changing
 * the language or joining a team has the letters fetched. The update event that follows refreshes
 * the map buttons, and the mail button takes its visibility and red dot from EmailManager's flags.
 */
#include "engine/Template.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/eventbus/EventManager.h"
#include "game/eventbus/ServerEvents.h"
#include "game/eventbus/TeamEvents.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"
#include "game/player/GameUtils.h"
#include "game/social/mail/EmailController.h"
#include "game/social/mail/EmailItem.h"
#include "game/social/mail/EmailManager.h"

static void OnMap() { EmailManager::FetchNewEmailData(); }
static void OnUpdate(EmailUpdateEvent) { MapButtons::RefreshAll(); }
static void OnLanguage(ServerLanguageEvent) { EmailManager::FetchNewEmailData(); }
static void OnJoinTeam(Social::OnJoinTeamEvent event) {
	if (event.isSuccess) EmailManager::FetchNewEmailData(); // somebody writes to who is in
}

// The player came to the map before the server knew him, or has chosen his save there.
static void LookAgain() {
	// Must come before the fetch, because it begins a new round and the answer to an earlier
	// request wouldn't count. Off the map nothing is asked, as loading the map fetches the letters
	// anyway.
	EmailManager::Forget();
	if (GameUtils::InSceneMap()) EmailManager::FetchNewEmailData();
}

void RegisterMail() {
	Templates::Know<EmailController, EmailDetailController, EmailItem>();
	MapButtons::Add({.name = "btnEmail",
		.icon = "envelope",
		.side = MapSide::Right,
		.order = 17,
		.onTap = EmailController::Open,
		.isShown = EmailManager::HasNewEmail,
		.hasRedDot = EmailManager::HasUnreadEmail});
	EventManager::Subscribe<&OnUpdate>();
	EventManager::Subscribe<&OnLanguage>();
	EventManager::Subscribe<&OnJoinTeam>();
	MapController::quiet.Add(5, EmailManager::SetUnasked);

	DownloadData::steps.Add(1, EmailManager::Forget);
	DownloadData::mapLoaded.Add<&OnMap>();
	GameEventManager::loggedIn.Add(92, LookAgain);
	GameEventManager::loggedOut.Add(92, EmailManager::Forget);
	GameEventManager::dataChosen.Add(92, LookAgain);
}
