/*
 * Hooks the network code into the game: RegisterNet adds its steps to startup and quitting, makes
 * its templates known and listens for changes of the language. The two functions before it are
 * such hooks, each sending one request and dealing with the answer later.
 */
#include "engine/Template.h"
#include "game/base/GameAnalytics.h"
#include "game/base/GameManager.h"
#include "game/boot/DownloadData.h"
#include "game/data/DataSyncUtils.h"
#include "game/eventbus/EventManager.h"
#include "game/eventbus/ServerEvents.h"
#include "game/net/APIConstants.h"
#include "game/net/APIHandler.h"
#include "game/net/APIServerManager.h"
#include "game/net/PlayerRequests.h"
#include "game/net/SaveTurns.h"
#include "game/net/SocialPlatformManager.h"
#include "game/net/UIChooseData.h"
#include "game/net/UIRewardFB.h"
#include "game/net/UISignIn.h"

// The texts of the login name the player's country. Until it is known, each start asks.
static void GetPlayerCountry() {
	// Asks whether the entry exists, because Get would return the default country. An answer
	// without a country leaves it missing, so the next start asks again.
	if (Preferences::Has(DataLoginUtils::PlayerCountry.entry) || !APIServerManager::CanReachServer()) return;
	APIHandler::SendPost(APIGetCountry{}, [](const APIGetCountryResult* result) {
		if (!IsSuccess(result)) return;
		if (!result->country.empty()) DataLoginUtils::PlayerCountry.Set(result->country);
		if (!result->countryCode.empty()) {
			DataLoginUtils::PlayerCountryCode.Set(result->countryCode);
			DataLoginUtils::IsGetCountry.Set(1);
		}
		if (!result->city.empty()) DataLoginUtils::PlayerCity.Set(result->city);
	});
}

static void TellLanguage() {
	if (!APIServerManager::IsLoggedIn()) return;
	// The language is captured when sending. If the player has switched by the time of the answer,
	// the current one is sent again, and the event waits for an answer that matches.
	APIHandler::SendPost(APISetLanguage{}, [told = Localisation::Language()](const APIResultBase* result) {
		if (told != Localisation::Language())
			TellLanguage(); // two may have overtaken each other
		else if (IsSuccess(result))
			EventManager::Fire(ServerLanguageEvent{});
	});
}

void RegisterNet() {
	Templates::Know<ChooseDataItem, UIChooseData, UIRewardFB, UISignIn>();
	for (auto entry : {SocialPlatformManager::KnownEntry, DataLoginUtils::AccountCode.entry})
		DataSyncUtils::KeptKeys().push_back(entry);
	GameManager::quitting.Add(90, [] { APIServerManager::Instance()->SendTheRest(); });
	// The stored id reaches analytics by itself only when it is set, not when it is merely read
	// after a start.
	DownloadData::steps.Add(5, [] { GameAnalytics::userId = DataLoginUtils::SyncUserId.Get(); });
	DownloadData::steps.Add(44, APIConstants::InitAPIServerCfg);
	// Notes how many deeds were counted at the start; SendTheRest needs this to see whether
	// somebody played without a login.
	DownloadData::steps.Add(49, SaveTurns::Begin);
	DownloadData::steps.Add(50, [] { APIServerManager::Instance()->DoLogin(); });
	DownloadData::steps.Add(52, GetPlayerCountry);
	Localisation::Changed().Add<&TellLanguage>();
}
