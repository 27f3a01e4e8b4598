/*
 * Ties the Glasshouse to the game: its popups, house, level mode, map buttons, offers and quest
 * are handed to the parts that run them. Much of it goes as functions, so that table and save are
 * read when somebody asks and not at registration. The end of a level comes back through LevelUp,
 * Lose or GiveUp, which set playTulip; ShowAfterLevel reads it to decide whether the event's
 * screen opens by itself.
 */
#include "engine/Localisation.h"
#include "engine/Template.h"
#include "game/boot/GameEventManager.h"
#include "game/collections/glasshouse/APIManager.h"
#include "game/collections/glasshouse/DataTulip.h"
#include "game/collections/glasshouse/LevelItem.h"
#include "game/collections/glasshouse/TableEventTulip.h"
#include "game/collections/glasshouse/TableTulipPack.h"
#include "game/collections/glasshouse/TulipPackManager.h"
#include "game/collections/glasshouse/UIConfirmTulip.h"
#include "game/collections/glasshouse/UIEventTulip.h"
#include "game/collections/glasshouse/UITulipPack.h"
#include "game/collections/glasshouse/UITulipResult.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/economy/IAPManager.h"
#include "game/level/LevelMode.h"
#include "game/map/MapController.h"
#include "game/player/BundleGamePlayManager.h"
#include "game/quests/chapters/CountType.h"

using namespace EventTulip;

static UnlockData Opens() { return TableManager::Get().tableGlobal->tulipUnlock; }

// Opens the rules on top of the screen. Null means that the event can't be played now and nothing
// was shown.
static UIPopup* Introduce() {
	auto* screen = UIEventTulip::Open();
	if (screen) screen->OnClickBtnInfor();
	return screen;
}
// The order counts: while the event can't be played, playTulip keeps its value for a later try.
// Once it can, the wish is used up, even if the screen doesn't open.
static bool ShowAfterLevel() { return APIManager::IsOn() && std::exchange(APIManager::playTulip, false) && UIEventTulip::Open(); }
static void OpenForQuest() {
	GoTo::Feature(Opens(), [] {
		// Less than a second left counts as over. Before that either the explanation or the screen
		// should open; if neither does, the player is told that the event isn't downloaded.
		bool isOver = APIManager::Event().TimeLeft() < 1;
		if (!isOver && (APIManager::Event().Explain() || UIEventTulip::Open())) return;
		GoTo::Say(isOver ? "event_end_text" : "event_not_downloaded_text");
	});
}

static void Lose() {
	APIManager::ResetLevel();
	APIManager::playTulip = true;
}
// The same loss as in Lose, but the screen doesn't come by itself. levelReset stays set, so the
// fall is played when the player opens the screen.
static void GiveUp() {
	APIManager::ResetLevel();
	APIManager::playTulip = false;
}
// The level to which a loss leads back: 6 in a stage from 6 to 10, however many of it are won.
static TextParameters FirstOfStage() { return {{"LEVEL", std::to_string(APIManager::GetCurrentStageData().level_from)}}; }

static MapButtonLook LookOfPack() {
	auto* pack = TulipPackManager::GetAvailablePackData();
	// Only a sale from 1 to 99 gets a label; 0 or 100 leaves the plain button.
	if (!pack || pack->sale <= 0 || pack->sale >= 100) return {"tulip_pack"};
	return {"tulip_pack", Localisation::Term("beginner_pack_sale", {{"SALE", std::to_string(pack->sale)}})};
}

void RegisterGlasshouse() {
	Templates::Know<LevelItem, UIConfirmTulip, UIEventTulip, UIGameLoseTulip, UIGameWinTulip, UITulipPack>();
	BundleGamePlayManager::AddHouse([]() -> const ModelDownload& { return tableEventTulip->bundle_game_play; });
	LevelMode::Add({.type = LevelModeType::Tulip,
		.hearts = &APIManager::TulipHearts(),
		.data = APIManager::GetLevelDataTulip,
		.coins = "coin_default",
		.goalPopup = "Prefabs/UI/EventTulip/UILevelGoalTulip",
		.won = APIManager::LevelUp,
		.lost = Lose,
		.givenUp = GiveUp,
		.showWin = UIGameWinTulip::Open,
		.showLoss = UIGameLoseTulip::Open,
		.playReport = "ClickPlayTulip",
		.hotel = APIManager::GetHotel,
		.seen = []() -> DataItemBase& { return dataTulip; },
		.alwaysSecondChance = true,
		.declined = UIConfirmTulip::Ask,
		.leaveText = "TulipEvent/lose_heart",
		.leaveFreeText = "TulipEvent/lose_stage",
		.leaveParameters = FirstOfStage});
	APIManager::Event().AddButton({AutoPopup::Tulip, Introduce},
		{.name = "btnTulip",
			.icon = "glasshouse",
			.order = 15,
			.onTap = UIEventTulip::Open,
			.tapReport = "ClickBtnTulip",
			.isShown = APIManager::IsOn,
			.opensAt = Opens});
	// This condition covers the event as well: when it is off, out of time or still locked for the
	// player, there is no pack.
	APIManager::Event().AddButton({.name = "btnTulipPack",
		.order = 14,
		.onTap = UITulipPack::Open,
		.isShown = [] { return TulipPackManager::GetAvailablePackData() != nullptr; },
		.look = LookOfPack});
	MapController::AddAutoPopup(AutoPopup::TulipLevel, ShowAfterLevel);
	IAPManager::AddOffers(TulipPackManager::GetOffers);
	IAPManager::AddNotedOffers(TulipPackManager::Noted);
	GoTo::openEvent[EventTypeIngame::tulip] = OpenForQuest;
	CountType::Know({"event_complete_level", 23, "glasshouse", GoActionChapter::event_popup, EventTypeIngame::tulip});
	// The notes for the screen aren't part of the save, so they have to be cleared by hand when
	// another one takes its place.
	for (auto newSave : {&GameEventManager::loggedOut, &GameEventManager::serverDataChosen})
		newSave->Add(81, APIManager::ClearAllData);
}
