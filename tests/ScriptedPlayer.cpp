/*
 * Steps the real game frame by frame inside the test's own process, so its time is virtual and a
 * wait costs little real time. Open builds a World and starts the game in it, and Close takes both
 * down; playedBefore carries the clock from one run to the next. The waiting methods come down to
 * Wait, which steps the world, and the input methods step it too, so that the game has handled a
 * tap or key when they return. Objects are looked up by name in the live tree, and what can't be
 * found or doesn't happen in time is thrown as a runtime_error.
 */
#include "tests/ScriptedPlayer.h"
#include <thread>
#include "engine/App.h"
#include "engine/Scenes.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Text.h"
#include "game/Game.h"
#include "game/base/TimeUtils.h"
#include "game/collections/treasure/DataFindingTreasure.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/minigames/DataMiniGame.h"
#include "game/net/APIConstants.h"
#include "game/player/GameUtils.h"
#include "game/quests/achievements/AchievementManager.h"
#include "game/ui/FocusHole.h"
#include "game/ui/PopupManager.h"

constexpr double Frame = 1 / 30.;
constexpr int64_t FirstDay = 1'798'000'000; // a Tuesday morning in December 2026

ScriptedPlayer::ScriptedPlayer() {
	// Has to come before Open, so that the first start finds this device's folder.
	setenv("XDG_DATA_HOME", device.path.c_str(), 1);
	unsetenv("DBUS_SESSION_BUS_ADDRESS"); // whose desktop this is wants no reminders of a test
	Open();
}
ScriptedPlayer::~ScriptedPlayer() { Close(); }
// Reads the variable back instead of using device.path, so after GoOnAt the game starts again on
// the device it moved to.
void ScriptedPlayer::Restart() { GoOnAt(getenv("XDG_DATA_HOME")); }
void ScriptedPlayer::GoOnAt(const std::string& otherDevice) {
	// Asked for before XDG_DATA_HOME changes, since it is the old device's save that a killed
	// game's copy must replace.
	std::string save = App::DataFolder();
	if (leftBehind) APIConstants::API_URL.clear(); // who is dead says nothing
	Close();
	if (leftBehind) {
		// This waits until Close is done, because a closing game may still write. The folder is
		// emptied first: the copy would fail on files that exist already, and later ones would
		// survive the death.
		std::filesystem::remove_all(save);
		std::filesystem::copy(leftBehind->path, save, std::filesystem::copy_options::recursive);
		leftBehind.reset();
	}
	setenv("XDG_DATA_HOME", otherDevice.c_str(), 1);
	Open();
}
// The running game isn't stopped here. Its data folder is copied, and GoOnAt puts that copy back
// after closing the game. A second call before then replaces the first copy.
std::string ScriptedPlayer::Kill() {
	std::filesystem::copy(App::DataFolder(), leftBehind.emplace().path, std::filesystem::copy_options::recursive);
	return leftBehind->path;
}

void ScriptedPlayer::Open() {
	world = std::make_unique<World>();
	// The device's clock is FirstDay plus earlier runs plus this one: after 600 seconds before and
	// 30 now it shows FirstDay + 630. It reads world at each call, so world has to be there first.
	TimeUtils::SetDeviceClock([this] { return FirstDay + static_cast<int64_t>(playedBefore + world->runningTime); });
	if (!Game::Open(false)) throw std::runtime_error("the game doesn't start");
	Wait(0.1);
}
void ScriptedPlayer::Close() {
	// Taken over while the world still exists; without it the next run's clock would start in the
	// past.
	playedBefore += world->runningTime;
	Game::Close();
	world = nullptr;
}

void ScriptedPlayer::Wait(double seconds) {
	// Half a frame is taken off so that rounding errors can't add a step: Wait(0.1) aims at 0.083
	// and stops after three frames, at 0.1.
	for (double end = world->runningTime + seconds - Frame / 2; world->runningTime < end;) world->Step(Frame);
}
void ScriptedPlayer::LiveIn(const char* zone) {
	setenv("TZ", zone, true);
	// Makes the C library read TZ again. The zone holds for the whole process, so it outlasts this
	// player.
	tzset();
}
void ScriptedPlayer::WaitUntil(const std::function<bool()>& condition, double atMost) {
	// The condition is checked before the first step, so one that holds already costs no time.
	for (double end = world->runningTime + atMost; !condition(); Wait(Frame))
		if (world->runningTime > end)
			throw std::runtime_error("waited in vain; in front is " + FrontPopup() + " " + Scenes::ActiveName());
}
void ScriptedPlayer::PlayUntil(const std::function<bool()>& condition) {
	// Each round plays one frame and sleeps at least a real millisecond. Giving up after 10000
	// rounds means some 333 virtual seconds and at least ten real ones.
	for (int i = 0; !condition(); ++i, std::this_thread::sleep_for(std::chrono::milliseconds(1))) {
		if (i == 10000)
			throw std::runtime_error("a server was waited for in vain; in front is " + FrontPopup() + " " + Scenes::ActiveName());
		Wait(Frame);
	}
}
void ScriptedPlayer::ForgoCalendar() {
	DataManager::Get().common.SetString("dailybonus_time", ToText(TimeUtils::GetGameClockTime() + 5 * 86400));
}
void ScriptedPlayer::ForgoOffers() {
	DataManager& save = DataManager::Get();
	for (const char* shown : {"bp_show", "sh_easter_pack", "adfree_pop"}) save.common.SetInt(shown, 1);
	dataMiniGame.SetInt("show_promote", 1);
	dataFindingTreasure.ShowIntro = 1;
	AchievementManager::CatchUp();
	AchievementManager::SetRecomentForList();
	save.common.SetString("lts_first_pur", "2100/01/01 00:00:00");
	ForgoCalendar();
	// The keys are made of pack and hotel, such as "time_welcome3". This needs the map table:
	// while it is empty, no pack is written.
	for (auto& hotel : TableManager::Get().tableMap->datas)
		for (std::string pack : {"time_welcome", "time_super", "time_mega"})
			save.starterPack.SetString(pack + std::to_string(hotel.hotel_id), "2000/01/01 00:00:00");
}
void ScriptedPlayer::WaitForMap() {
	auto& levels = DataManager::Get().currency;
	// The larger one is kept, so a save that is further on isn't set back.
	levels.SetLevelMap(1, std::max(levels.GetLevelMap(1), 1));
	WaitUntil(GameUtils::InSceneMap);
	for (auto& tutorial : TableManager::Get().tableTutorialMap->configs) DataManager::Get().tutorial.SetInt(tutorial.save_key, 1);
	for (auto prompt : {"claim_rate", "popup_fb"}) DataManager::Get().common.SetInt(prompt, 1);
	if (!isOffered) ForgoOffers();
	Wait(0.3);
}
void ScriptedPlayer::WaitForMap(int hotel, int level) {
	// Done before waiting for the table, while the game is still starting.
	DataManager::Get().GetDataHotel(1)->SetLevel(1); // or it begins in the first level
	WaitUntil([] { return !TableManager::Get().tableMap->datas.empty(); });
	for (auto& each : TableManager::Get().tableMap->datas) {
		// Later hotels stay as the save has them.
		if (each.hotel_id > hotel) continue;
		DataHotel& save = *DataManager::Get().GetDataHotel(each.hotel_id);
		bool isDone = each.hotel_id < hotel;
		save.SetUnLock(1);
		// The saved level is the last one won: for hotel 3 and level 5, hotels 1 and 2 get their
		// total and hotel 3 gets 4.
		save.SetLevel(isDone ? each.total_level : level - 1);
		save.ShowCompleted = isDone;
		save.RewardUnlock = 1;
	}
	WaitForMap();
}
void ScriptedPlayer::WaitFor(const std::string& name, double atMost) {
	for (double end = world->runningTime + atMost; !Sees(name); Wait(Frame))
		if (world->runningTime > end) throw std::runtime_error("waited in vain for " + name);
}

// The front one of that name: popups that were opened later lie further back in the tree.
static Object* FrontOne(const Object& below, const std::string& name) {
	// Without a slash this is npos, and substr then gives the whole name.
	size_t slash = name.find('/');
	auto& children = below.Children();
	for (auto child = children.rbegin(); child != children.rend(); ++child) {
		if (!(*child)->Live()) continue;
		// What lies below a child is searched before the child itself. A hidden child was skipped
		// with its whole branch.
		if (Object* found = FrontOne(**child, name)) return found;
		if ((*child)->name != name.substr(0, slash)) continue;
		if (slash == name.npos) return child->get();
		// The rest of the path may lie at any depth below. If it isn't there, the search goes on
		// with the children further back.
		if (Object* found = FrontOne(**child, name.substr(slash + 1))) return found;
	}
	return nullptr;
}
bool ScriptedPlayer::Sees(const std::string& name) { return FrontOne(world->root, name); }
Object& ScriptedPlayer::Find(const std::string& name) {
	Object* found = FrontOne(world->root, name);
	if (!found) throw std::runtime_error("nothing called " + name + " on the screen");
	return *found;
}

void ScriptedPlayer::Tap(const std::string& name) {
	Object& target = Find(name);
	Screen& screen = Screen::Get();
	// The place is only right after a layout, which stepping the world doesn't bring by itself.
	screen.LayoutNow();
	Vec2 place = Screen::MiddleOf(target);
	if (!screen.Reaches(target, place)) {
		Object* front = screen.At(place);
		throw std::runtime_error(target.Path() + " is covered by " + (front ? front->Path() : "nothing that can be tapped"));
	}
	TapAt(place * 100);
}
bool ScriptedPlayer::FollowHand() {
	// Sees comes first because Find would throw when no tutorial is running.
	FocusHole* hole = Sees("UIFocus(Clone)") ? Find("UIFocus(Clone)/holes").GetBelow<FocusHole>() : nullptr;
	if (!hole || !hole->object->Live()) return false;
	TapAt(hole->object->WorldAt() * 100);
	return true;
}
void ScriptedPlayer::TakePresent() {
	WaitFor("UIGiftBox(Clone)/txtTap");
	TapAt({700, -300});
	Wait(3);
}
void ScriptedPlayer::TapAt(Vec2 place) {
	// A canvas unit is a hundredth of a world unit, so {700, -300} becomes {7, -3}. The frame
	// between press and release lets the game notice both.
	Input::Press(place * .01f);
	Wait(Frame);
	Input::Release(place * .01f);
	Wait(Frame);
}
void ScriptedPlayer::Type(const std::string& text) {
	Input::Type(text);
	Wait(Frame);
}
void ScriptedPlayer::Hit(Key key) {
	Input::Hit(key);
	Wait(Frame);
}

std::string ScriptedPlayer::Read(const std::string& name) {
	Text* text = Find(name).Get<Text>();
	if (!text) throw std::runtime_error(name + " shows no text");
	return text->text;
}
std::string ScriptedPlayer::FrontPopup() {
	std::string front;
	int order = 0;
	PopupManager::UiCanvas().EachBelow<UIPopup>([&](auto& popup) {
		// The highest sorting order wins, and at equal orders the one visited first. Orders of
		// zero or less don't count.
		if (popup.GetCurrentPopupSortingOrder() > order) order = popup.GetCurrentPopupSortingOrder(), front = popup.object->name;
	});
	// "UIMsgBox(Clone)" becomes "UIMsgBox"; with no popup the result is empty.
	return front.substr(0, front.find('('));
}
std::string ScriptedPlayer::LookAround() {
	std::string seen, last;
	double end = world->runningTime + 120; // in a mini-game, Escape opens and closes the pause panel for ever
	for (double quiet = 0; quiet < 2; quiet += .2) {
		if (world->runningTime > end) throw std::runtime_error(last + " can't be closed");
		Wait(.2);
		std::string front = FrontPopup();
		// A popup that needs several Escapes is named once, but one that comes back after a gap is
		// named again.
		if (!front.empty() && front != last) seen += front + " ";
		last = front;
		if (front.empty()) continue;
		// The count of about two quiet seconds begins anew with each popup found.
		quiet = 0;
		Hit(Key::Escape);
	}
	return seen;
}

void ScriptedPlayer::Picture(const std::string& name) {
	std::filesystem::create_directories("build/pictures");
	if (!App::Picture("build/pictures/" + name + ".png")) throw std::runtime_error("no picture of " + name);
}
