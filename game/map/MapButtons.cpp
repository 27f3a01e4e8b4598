/*
 * Collects the buttons that features add, and builds a row of them for each side of the map.
 * Started makes one object for each button of its side; from then on Refresh finds it by its name
 * and shows, hides and redraws it, once a second and on a change of hotel. Buttons added after
 * Started get no object on that map.
 */
#include "game/map/MapButtons.h"
#include "engine/Log.h"
#include "engine/Template.h"
#include "engine/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Text.h"
#include "game/base/ComponentExtensions.h"
#include "game/eventbus/EventManager.h"
#include "game/map/AutoCheckScrollBtn.h"
#include "game/player/Countdown.h"
#include "game/player/HotelDataManager.h"
#include "game/ui/HintText.h"

// Equal orders are allowed and keep the sequence in which they were added. The entries never move
// in memory, which the tap handlers need, as they hold references to them.
static std::multimap<int, MapButton>& All() { // by their order
	static std::multimap<int, MapButton> all;
	return all;
}
void MapButtons::Add(MapButton button) { All().emplace(button.order, std::move(button)); }

// A condition that isn't set counts as met; a button with neither is always shown.
static bool IsShown(const MapButton& button) {
	return (!button.opensAt || GameUtils::IsFeatureActiveBtn(button.opensAt())) && (!button.isShown || button.isShown());
}

static void OnTap(const MapButton& button, Object& shown) {
	if (!IsShown(button)) return MapButtons::RefreshAll(); // its offer has just ended
	UnlockData rule = button.opensAt ? button.opensAt() : UnlockData();
	if (!button.opensAt || GameUtils::IsFeatureUnlocked(rule)) {
		button.onTap();
		if (button.tapReport) GameAnalytics::TrackEvent(button.tapReport);
		return;
	}
	// The text names the level before the one in the rule: a rule with level 8 is told as 7.
	HintText::Show(shown, "unlock_text",
		{{"LEVEL", std::to_string(rule.level - 1)}, {"HOTEL_NAME", HotelDataManager::GetHotelNameI18n(rule.hotel)}});
}

static void Show(const MapButton& button, Object& shown) {
	shown.SetActive(IsShown(button));
	if (!shown.Active()) return;
	MapButtonLook look = button.look ? button.look() : MapButtonLook{button.icon};
	Object& icon = *shown.Find("imgIcon");
	icon.Get<Icon>()->sprite = look.icon;
	bool alone = look.text.empty();
	icon.at.y = alone ? 0 : 20; // makes room for the text
	icon.scale = alone ? Vec2{1, 1} : Vec2{.75f, .75f};
	shown.Find("txtLook")->Get<Text>()->text = look.text;
	shown.Find("imgMark")->Get<Icon>()->sprite = look.mark;
	shown.Find("redDot")->SetActive(button.hasRedDot && button.hasRedDot());
}

void MapButtons::Started() {
	for (auto& [order, button] : All()) {
		if (button.side != side) continue;
		Object* shown = Templates::Open("prefabs/ui/map/SideButton", *object);
		shown->name = button.name;
		shown->Get<Button>()->OnTap([&button, shown] { OnTap(button, *shown); });
		auto* countdown = shown->Get<Countdown>();
		countdown->Start(button.timeLeft, [this] { Refresh(); });
	}
	EventManager::Subscribe<&MapButtons::OnMapChange>(this);
	Refresh();
	ComponentExtensions::InvokeRepeatingSafe(
		*this, [this] { Refresh(); }, 1, 1);
}

void MapButtons::RefreshAll() {
	World::Get().root.EachBelow<MapButtons>([](auto& side) { side.Refresh(); });
}
Object* MapButtons::ScrollTo(const std::string& button) {
	// A button that has just become due may still be switched off, and ScrollToBtn passes over
	// those.
	RefreshAll();
	Object* found = nullptr;
	World::Get().root.EachBelow<AutoCheckScrollBtn>([&](auto& column) {
		if (Object* shown = column.ScrollToBtn(button)) found = shown;
	});
	return found;
}
void MapButtons::Refresh() {
	// Names have to be unique within a side, since the object is found by name alone.
	for (auto& [order, button] : All())
		if (Object* shown = button.side == side ? object->Find(button.name) : nullptr)
			Guarded(shown, "map button", [&] { Show(button, *shown); });
}
