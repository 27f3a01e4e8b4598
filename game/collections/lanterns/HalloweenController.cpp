/*
 * Runs the window of the event: the board turns the sheets, and the handlers given to it here let
 * the lord, the street and the shop respond. A found treasure flies to its corner and lights it,
 * and a finished street walks before the board goes on. When the time is up the window can still
 * open for a last look, which may hold back closing while a sheet can be lifted.
 */
#include "game/collections/lanterns/HalloweenController.h"
#include "engine/Json.h"
#include "engine/Template.h"
#include "engine/ui/Screen.h"
#include "game/collections/lanterns/APIManager.h"
#include "game/collections/lanterns/LordsScarf.h"
#include "game/level/HotelFiles.h"
#include "game/map/UIMap.h"
#include "game/player/HotelDataManager.h"
#include "game/player/TopBarManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

using namespace EventHalloween;

HalloweenController* HalloweenController::Open() {
	return APIManager::IsOn() ? PopupManager::Open<HalloweenController>("Prefabs/UI/EventHalloween/UIHalloween") : nullptr;
}

// It stays due until it was closed: what is left can't be spent later.
UIPopup* HalloweenController::ShowLastTimePopup() {
	auto* popup = Open();
	if (!popup) return nullptr;
	popup->lastLook.Begin(*popup, APIManager::SetKeyShowLastTime);
	// The text depends on lastLook, so it is chosen again now that the last look has begun.
	popup->Refresh();
	return popup;
}

// The old lord belongs to this hotel, whose people other maps don't load.
void HalloweenController::Created() {
	constexpr int Castle = 3;
	if (Castle != HotelDataManager::currentHotel)
		Templates::Open(
			"prefabs/ui/eventhalloween/People", *object, Json{{"atlas", HotelFiles::PathOf(Castle, "people")}}.dump());
}
void HalloweenController::OnShow() {
	// The board gets its handlers before Show, which may already need them for the first street.
	// Scenery is named by the id of the stage, not by its index, so the order in the table can
	// change without renaming any.
	board->sceneryOf = [](int stage) {
		int id = APIManager::Board().stages()[static_cast<size_t>(stage)].id;
		return "prefabs/ui/eventhalloween/Street" + std::to_string(id);
	};
	board->onStage = [this](int stage) { ShowStreet(stage); };
	board->onPaid = [this] {
		lord->Once("Fail", {}, 1);
		AudioManager::PlayAudio("Lord_Sigh");
	};
	board->onTreasure = [this](TileItem& tile) { LightCorner(Screen::MiddleOf(*tile.imgIcon->object)); };
	board->onFinished = [this](std::function<void()> then) {
		// The continuation has to run in either case: after the walk, or at once if there is no
		// street.
		auto* now = Street();
		now ? now->Walk(std::move(then)) : then();
	};
	board->onTurned = [this] {
		lastLook.GoOn();
		Refresh();
	};
	board->Show(APIManager::Board());
	// When the countdown ends while the window is open, Refresh takes away the play button and
	// shows the text.
	countdown->Start([] { return APIManager::Lanterns().TimeLeft(); }, [this] { Refresh(); });
	Refresh();
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Gem, TopBarItem::Boost, TopBarItem::Candy}});
}
void HalloweenController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnPlay->OnTap([this] { OnClickBtnPlay(); });
	btnInfor->OnTap([this] { OnClickBtnInfo(); });
	sides->onChoose = [this] {
		if (sides->chosen == 1) GameAnalytics::TrackEvent("ClickTabCandyShop");
	};
}

void HalloweenController::OnClickBtnClose() {
	// Closing has to wait while the board is busy, and the last look may refuse it while a sheet
	// can still be lifted. A tap outside comes through here too.
	if (!board->IsBusy() && !lastLook.HoldsBack(*this, APIManager::Board().CanFlip())) UIPopup::OnClickBtnClose();
}

LanternStreet* HalloweenController::Street() const { return board->scenery->GetBelow<LanternStreet>(); }
void HalloweenController::ShowStreet(int stage) {
	// A street that comes up while the shop is open brings the player back to the board.
	if (sides->chosen != 0) sides->Choose(0);
	auto& lanterns = APIManager::Board();
	// Scenery without a street is left as it is.
	if (auto* shown = Street()) shown->Show(lanterns.values().GetTreasures(stage), lanterns.IsFinished(stage));
}
void HalloweenController::LightCorner(Vec2 from) {
	auto* shown = Street();
	// The count already includes the treasure just found, and corners start at 0: the third
	// treasure lights corner 2. A count of 0 gives -1, for which LanternOf returns null.
	int corner = APIManager::Board().values().GetTreasures(board->GetCurrentStageIndex()) - 1;
	// The corner is lit by the callback of the throw, not here, so that the lantern can arrive
	// first.
	if (Image* lantern = shown ? shown->LanternOf(corner) : nullptr)
		board->Throw(lantern->sprite, from, lantern->object->WorldAt(), [shown = Ref(shown), corner] { shown->Light(corner); });
}
void HalloweenController::Refresh() {
	bool isOver = APIManager::Lanterns().TimeLeft() < 1;
	txtTime->SetActive(isOver);
	bool isLastChance = lastLook.IsOn() && APIManager::Board().CanFlip(); // whose time runs out here will have a last look
	if (isOver) txtTime->GetBelow<Localised>()->Show(isLastChance ? "txt_finish" : "Halloween/event_finish");
	btnPlay->object->SetActive(!isOver);
	// Once all sheets are lifted the button stays visible, but playing for sweets has no use any
	// more.
	btnPlay->usable = !isOver && !APIManager::HasClaimedAllReward();
	shop->Init();
	object->EachBelow<LordsScarf>([](auto& scarf) { scarf.Refresh(); });
}

void HalloweenController::OnClickBtnPlay() {
	// Set before hiding starts, since the map should open the level only after this window has
	// gone. Without a map nothing follows.
	hideCallBack = [] {
		if (auto* map = UIMap::Instance()) map->OnClickBtnPlay();
	};
	OnHideAnimation();
}
void HalloweenController::ShowPopupNotEnoughCandy() {
	// Neither guests nor the shop have any now.
	if (APIManager::Lanterns().TimeLeft() < 1) return UIUtils::ShowTipPopup({.message = "Halloween/event_finish"});
	// Yes leads to the shop, no to a level. Both answers look for the window again, as it may have
	// closed by then.
	UIUtils::ShowMsgBox({.title = "Halloween/txt_not_enough_candy",
		.message = "Halloween/no_candy_msg",
		.yesText = "Halloween/buy_candy",
		.noText = "Halloween/collect_candy",
		.chooseYes =
			[] {
				if (auto* popup = PopupManager::Find<HalloweenController>()) popup->sides->Choose(1);
			},
		.chooseNo =
			[] {
				if (auto* popup = PopupManager::Find<HalloweenController>()) popup->OnClickBtnPlay();
			}});
}
