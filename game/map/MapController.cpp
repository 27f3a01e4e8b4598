/*
 * Shows the town of the current hotel and opens the windows that wait in due, one after the other.
 * Created settles which hotel it is, Started loads its town and fills the queue, and a repeated
 * ShowNextPopup works it off while no window or lesson is in the way. OnChooseHotel exchanges the
 * town on the same map and starts a shorter queue; Visit and GoBack are built on it and remember
 * in home where the player came from.
 */
#include "game/map/MapController.h"
#include <ranges>
#include "engine/Contains.h"
#include "engine/Painter.h"
#include "engine/Routine.h"
#include "engine/Skeleton.h"
#include "engine/Template.h"
#include "engine/Tween.h"
#include "engine/ui/Group.h"
#include "game/base/ComponentExtensions.h"
#include "game/base/GameManager.h"
#include "game/data/Deeds.h"
#include "game/data/MapTables.h"
#include "game/eventbus/EventManager.h"
#include "game/eventbus/MapEvents.h"
#include "game/level/GamePlayManager.h"
#include "game/level/HotelFiles.h"
#include "game/map/MapCameraController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/GameUtils.h"
#include "game/player/PriceButton.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

// Sorted by the enum, so the order of AutoPopup is the order of opening, whichever feature
// registers first.
static std::map<AutoPopup, std::function<bool()>>& Known() {
	static std::map<AutoPopup, std::function<bool()>> all;
	return all;
}
void MapController::AddAutoPopup(AutoPopup popup, std::function<bool()> show) { Known()[popup] = std::move(show); }

static int home = 0; // of who is on a visit

void MapController::Created() { // what lies over the map shows this hotel's name, level and coins from its own first moment on
	SingletonOnce::Created();
	HotelDataManager::SetUnlockHotel1();
	// Whoever was on a visit when the map was left comes back to his own hotel, unless the newest
	// map is asked for below. The exchange ends the visit.
	auto* next = HotelDataManager::GetMapDataById(std::exchange(home, 0));
	// Declared out here because next may point to it until the end.
	MapData newest;
	if (std::exchange(GameManager::Instance()->needOpenNewestMap, false))
		next = &(newest = HotelDataManager::GetNewestMapDataCanPlay());
	if (next) {
		if (next->hotel_id != GamePlayManager::currentHotel)
			GamePlayManager::Instance()->CleanEveryThing(); // its pictures are called like the other one's
		GamePlayManager::currentHotel = next->hotel_id;
		GamePlayManager::currentRegion = next->region_id;
	}
}
void MapController::Started() {
	GamePlayManager::countGameLose = 0;
	ShowTown();
	due.clear(); // somebody may have asked again already, before the first time
	for (auto& [popup, show] : Known()) due.push_back(popup);
	UIPopup::placeReached.Add<&MapController::OnPopup>(this);
	ComponentExtensions::InvokeRepeatingSafe(
		*this, [this] { ShowNextPopup(); }, .1f, .1f);
}

void MapController::ShowTown() {
	int hotel = GamePlayManager::currentHotel;
	std::string name = "map_hotel_" + std::to_string(hotel), art = "art/" + name;
	Painter::LoadAtlas(art);
	HotelFiles::ShowArt(hotel); // the upgrades show it, and the next level begins sooner
	AudioManager::SetHotel(hotel);
	AudioManager::PlayMusicMap();
	Object* next = Templates::Open("prefabs/map/" + name, *mapRoot);
	if (!next) return; // the one before stays
	next->name = "town";
	next->Add<MapCameraController>();
	next->Add<Group>();
	Ref<Object> last = std::exchange(town, next);
	std::string lastArt = std::exchange(townArt, art);
	if (!last) return;
	last->EachBelow<Skeleton>([](auto& figure) { figure.object->SetActive(false); }); // their drawings have gone
	auto forget = [this, last, lastArt] {
		last->Destroy();
		// Going from one hotel to another and quickly back, the art of the town that fades out may
		// be in use again by then.
		if (lastArt != townArt) Painter::UnloadAtlas(lastArt);
	};
	next->alpha = 0;
	Run(Reveal(next, art, forget));
}
// Name and callback are taken by value, since the routine outlives the call that started it.
Routine MapController::Reveal(Ref<Object> next, std::string art, std::function<void()> then) {
	co_await Until([&] { return Painter::IsReady(art); });
	Animate(this).FadeTo(next, 1, .4f).Done(then).Real(); // also if another one has taken its place
}

void MapController::OnChooseHotel(int hotelId, int regionId, std::function<void()> mapChangeCallBack) {
	if (hotelId == GamePlayManager::currentHotel) return;
	home = 0;
	GamePlayManager::currentHotel = hotelId;
	GamePlayManager::currentRegion = regionId;
	GamePlayManager::Instance()->CleanEveryThing();
	ShowTown();
	EventManager::Fire(OnMapChangeEvent{hotelId, regionId});
	due.clear();
	windows = 0;
	Later(this, 1, [this, mapChangeCallBack = std::move(mapChangeCallBack)] {
		// AskAgain puts each one in front, so going backwards leaves NewHotelReward first and
		// MapTutorial last.
		for (AutoPopup popup : InAnotherHotel | std::views::reverse) AskAgain(popup);
		if (mapChangeCallBack) mapChangeCallBack();
	}).Real();
}

void MapController::Visit(int hotelId, std::function<void()> arrive) {
	// A visit that follows another keeps the first starting point: from hotel 1 to 3 and on to 5,
	// GoBack still leads to 1.
	int from = home ? home : GamePlayManager::currentHotel;
	if (hotelId == GamePlayManager::currentHotel) return arrive();
	UIUtils::ShowLoadIndicator(5, {}, "Visit");
	OnChooseHotel(hotelId, HotelDataManager::GetMapDataById(hotelId)->region_id, [arrive = std::move(arrive)] {
		UIUtils::HideLoadIndicator("Visit");
		arrive();
	});
	// Has to come after OnChooseHotel, which sets home to 0.
	home = from;
}
void MapController::GoBack() {
	if (auto* hotel = HotelDataManager::GetMapDataById(home)) OnChooseHotel(hotel->hotel_id, hotel->region_id);
}

// Does nothing without a map, for a popup that nobody has registered, or for one that is waiting
// already.
void MapController::AskAgain(AutoPopup popup) {
	auto* map = Instance();
	if (map && Known().contains(popup) && !Contains(map->due, popup)) map->due.insert(map->due.begin(), popup);
}
void MapController::Drop(AutoPopup popup) { std::erase(due, popup); }
void MapController::OnPopup(const std::string& place) {
	if (place.ends_with("_Open")) CountWindow();
}
void MapController::CountWindow() {
	// Acts exactly at the second window and with at most 10 stars; later windows leave the queue
	// alone.
	if (++windows != 2 || GameUtils::GetTotalStars() > 10) return;
	std::erase_if(due, [](AutoPopup popup) { return !Contains(NeverWait, popup); });
}
// A popup that returns false had nothing to show, and the next gets its turn in the same pass. The
// first that returns true ends it.
void MapController::ShowNextPopup() {
	Deeds::Pause pause;
	bool shown = false, wasQuiet = false;
	while (!shown && PopupManager::IsNoActivePopup() && !TutorialMapManager::IsRunning()) {
		// quiet gets its turn once in a pass, when the queue is empty or LevelGoal is next. If
		// that opens a window, the rest waits for a later pass.
		if ((due.empty() || due.front() == AutoPopup::LevelGoal) && !std::exchange(wasQuiet, true)) {
			quiet.Run();
			if (!PopupManager::IsNoActivePopup()) return;
		}
		if (due.empty()) return;
		AutoPopup popup = due.front();
		// Taken out before it is called, so that its function can ask for itself again.
		due.erase(due.begin());
		Guarded(object, ("automatic popup " + ToName(popup)).c_str(), [&] { shown = Known().at(popup)(); });
	}
	if (!shown) return;
	if (TutorialMapManager::IsRunning()) CountWindow(); // a lesson is one, too
	// Nobody asked for it.
	PopupManager::UiCanvas().EachBelow<PriceButton>([](auto& button) { UIUtils::HoldBack(button); });
}
