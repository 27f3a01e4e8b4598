/*
 * Runs a poster's button on the map, which is found by the id in the data that Init copies. From
 * that copy a tap can open the poster without looking into the manager's list. The button is
 * destroyed when its poster is no longer wanted or has been bought or claimed, but only hidden
 * when its clock runs out.
 */
#include "game/contests/posters/EventPopupMapButton.h"
#include "engine/World.h"
#include "engine/ui/Button.h"
#include "game/base/GameAnalytics.h"
#include "game/contests/posters/EventPopupManager.h"
#include "game/eventbus/EventManager.h"
#include "game/net/APIServerManager.h"
#include "game/player/Countdown.h"
#include "game/ui/UIUtils.h"

std::string EventPopupMapButton::NameOf(int id) { return "btnEventPopup" + std::to_string(id); }

EventPopupMapButton* EventPopupMapButton::Find(int id) {
	EventPopupMapButton* found = nullptr;
	World::Get().root.EachBelow<EventPopupMapButton>([&](auto& button) {
		if (button.data.id == id) found = &button;
	});
	return found;
}
void EventPopupMapButton::RemoveOthers(const std::vector<const EventPopupData*>& posters) {
	std::vector<Object*> others;
	World::Get().root.EachBelow<EventPopupMapButton>([&](auto& button) {
		if (std::ranges::find(posters, button.data.id, &EventPopupData::id) == posters.end()) others.push_back(button.object);
	});
	// Gathered first and destroyed afterwards, as the walk goes through the very tree that Destroy
	// changes.
	for (auto* button : others) button->Destroy();
}

void EventPopupMapButton::Init(const EventPopupData& newData) {
	data = newData;
	object->name = NameOf(data.id);
	Get<Button>()->OnTap([this] { OnClickButton(); });
	EventManager::Subscribe<&EventPopupMapButton::OnBuy>(this);
	if (data.params.count_down.empty()) return;
	auto* countdown = Get<Countdown>();
	countdown->Start([this] { return data.GetTimeCountDownRemaining(); }, [this] { object->SetActive(false); });
	// A poster without count_down has left already, with its button visible. Here one whose time
	// is up is hidden at once.
	object->SetActive(data.GetTimeCountDownRemaining() > 0);
}
void EventPopupMapButton::OnBuy(EventPopupBuyEvent event) {
	if (event.id == data.id) object->Destroy();
}

void EventPopupMapButton::OnClickButton() const {
	if (!APIServerManager::CanReachServer()) return UIUtils::NoInternetConnection();
	EventPopupManager::Instance()->Open(data);
	GameAnalytics::TrackEvent("evt_popup_show", {{"event_id", data.id}});
}
