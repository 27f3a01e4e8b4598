/*
 * Connects the services to the game's start, its events and its tables, and defines the commands
 * on the testers' panel. RegisterServices hands over functions that run later: steps of the
 * loading, listeners to signals, and the reading of the advertisement table. The commands change
 * the save and the managers directly, and their return value tells the panel whether they could be
 * done.
 */
#include "engine/Template.h"
#include "game/base/CurrentHotel.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/net/APIHandler.h"
#include "game/net/DataLoginUtils.h"
#include "game/net/SaveRequests.h"
#include "game/player/CurrencyManager.h"
#include "game/services/AllAdsManager.h"
#include "game/services/Attribution.h"
#include "game/services/CheatPanel.h"
#include "game/services/PracticeFilms.h"
#include "game/services/UserSegmentManager.h"
#include "game/services/VideoButton.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

// ---- for testers

static bool FillPurse(CheatInput& input) {
	// A field that is missing, empty or not a whole number counts as 0, so a tester fills in only
	// what he wants to add. A minus sign is accepted, and the negative number is handed on as it
	// is.
	auto number = [&](const char* field) { return input.Number(field).value_or(0); };
	const AnalyticsData report{{"change_type", "CHEAT_BUTTON"}};
	CurrencyManager::AddGem(number("inputGem"), true, report);
	CurrencyManager::AddCoin(HotelDataManager::currentHotel, number("inputCoin"), true, report);
	constexpr std::pair<BoostType, const char*> cards[]{{BoostType::CardDoubleIncome, "inputCardDouble"},
		{BoostType::CardSuperMachine, "inputCardMachine"}, {BoostType::CardSuperStaff, "inputCardStaff"},
		{BoostType::CardGenie, "inputCardGenie"}, {BoostType::CardRocket, "inputCardRocket"}};
	for (auto& [card, field] : cards) CurrencyManager::AddBooster(card, number(field), true, report);
	DataCommon& common = DataManager::Get().common;
	// Added to what is there: 30 in the save and 20 in the field make 50.
	common.SetInt("pg_qty", common.GetInt("pg_qty", 0) + number("inputPiggyBank"));
	// Set, not added, unlike the others: applying with this field empty puts the rate to 0.
	common.SetInt("play_rate", number("inputPlayRate"));
	DataManager::Get().GetDataHotel(HotelDataManager::currentHotel)->StarGift += number("inputStarGift");
	// These fields come back empty on the panel. Gems, coins and the other two cards keep their
	// numbers, so another tap adds the same again.
	for (auto field :
		{"inputCardDouble", "inputCardMachine", "inputCardStaff", "inputPiggyBank", "inputStarGift", "inputPlayRate"})
		input.erase(field);
	return true;
}

static bool ForgetPurchases(CheatInput&) {
	// With the count at 0, the next purchase takes the branch for first buyers in
	// UserSegmentManager::CountIAPBuy again.
	DataManager::Get().currency.TotalBuyIAP = 0;
	DataManager::Get().currency.TotalMoneySpent = 0;
	DataManager::Get().common.SetString("lts_first_pur", "");
	return true;
}

// The server goes first: it would bring everything back.
static bool ResetAllData(CheatInput&) {
	APISetClientDataForce nothing{DataSyncUtils::GetAllPlayerDataDict()};
	// Keeps each category but replaces its contents with an empty object, so the upload overwrites
	// what the server holds under that name.
	for (auto& [category, values] : nothing) values = {"{}"};
	APIHandler::SendPost(nothing, [](const APIUploadResult* result) {
		// The order matters: the keys on the device are deleted only after the server has accepted
		// the empty data. If it refuses, they stay and the tester gets an error notice.
		bool isGone = IsSuccess(result) && DataSyncUtils::DeleteAllKeyWithIgnore();
		DataLoginUtils::SyncForceLastDeviceId.Set(1); // a push that was under way may have brought something back
		if (!isGone) return UIUtils::UnExpectedErrorNotice();
		DataLoginUtils::SyncAllDatas.Set(0);
		GameEventManager::leaving.Run();
		PopupManager::CloseAllPopups();
		DownloadData::LoadNextScene();
	});
	// Means only that the request is on its way. The panel closes on this, long before the result
	// is known, and a failure shows up in the notice above.
	return true;
}

static bool SwitchVideos(CheatInput&) {
	// A reference, so that the change reaches the manager's own flag and not a copy.
	bool& paid = AllAdsManager::Instance()->isHideAds;
	paid = !paid;
	return true;
}
static bool ChangeNextFilm(CheatInput&) {
	auto& next = PracticeFilms::next;
	// Goes round: AsPlayed, NoneReady, Fails, and AsPlayed again. Fails has to stay the last value
	// of FilmEnd, because one placed after it would never be reached.
	next = next == FilmEnd::Fails ? FilmEnd::AsPlayed : static_cast<FilmEnd>(static_cast<int>(next) + 1);
	return true;
}

static void AddCheats() {
	// The field names must match those in FillPurse exactly, since a name that differs would
	// silently read as 0. The order of these calls is free: Add sorts, so 60 lands above 80.
	CheatManager::Add({.order = 10,
		.name = "btnApply",
		.fields = {"inputGem", "inputCoin", "inputCardDouble", "inputCardMachine", "inputCardStaff", "inputCardGenie",
			"inputCardRocket", "inputPiggyBank", "inputStarGift", "inputPlayRate"},
		.run = FillPurse});
	CheatManager::Add({.order = 80, .name = "btnResetFirstPurchase", .run = ForgetPurchases});
	CheatManager::Add({.order = 60, .name = "btnHideAds", .run = SwitchVideos, .state = [] {
						   return std::string(AllAdsManager::Instance()->isHideAds ? "Cheat/videos_paid" : "Cheat/videos_run");
					   }});
	CheatManager::Add({.order = 61, .name = "btnTestMediation", .run = ChangeNextFilm, .state = [] {
						   // Made from the value's name, so a new FilmEnd needs a term of its own.
						   return "Cheat/film_" + ToName(PracticeFilms::next);
					   }});
	CheatManager::Add({.order = 1000, .name = "btnResetAllData", .run = ResetAllData, .closes = true});
}

static void AskForInterruption(const std::string& place) {
	Guarded(nullptr, "interruption", [&] { AllAdsManager::Instance()->ShowInterstitial(place); });
}

void RegisterServices() {
	Templates::Know<CheatPanel, CheatRow, PracticeFilm, VideoButton>();
	TableManager::AddHandOff(10, [] { TableManager::Get().tableAds->TryParseAdsConfig(); });
	// The instance is looked up when the step runs, so registering doesn't need the manager yet.
	DownloadData::steps.Add(47, [] { AllAdsManager::Instance()->DoStart(); });
	GameEventManager::loggedOut.Add(20, [] { AllAdsManager::Instance()->Forget(); });
	UIPopup::placeReached.Add<AskForInterruption>();
	DownloadData::steps.Add(48, [] { CheatManager::Instance()->CheckShowCheatBtn(); });
	// Listens to the game's analytics events; those that the tracking table names and enables go
	// on to the attribution log.
	GameAnalytics::Happened.Add<&Attribution::TrackingAutoEvent>();
	DownloadData::steps.Add(45, Attribution::DoStart);
	DownloadData::steps.Add(137, Attribution::TrackCheckIn);
	// Has to come before the segment is worked out in the next step, which depends on the number
	// of days counted here.
	DownloadData::steps.Add(138, UserSegmentManager::CheckResetNewDay);
	DownloadData::steps.Add(139, [] { UserSegmentManager::CheckChangeSegment(); });
	AddCheats();
}
