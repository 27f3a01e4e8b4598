#pragma once
#include "engine/Component.h"
#include "game/contests/posters/EventPopupData.h"
#include "game/eventbus/ShopEvents.h"

// Opens a poster again, as long as it hangs. Its template comes from the server, too, and starts from the map's SideButton.
class EventPopupMapButton : public Component {
public:
	static std::string NameOf(int id);
	static EventPopupMapButton* Find(int id);
	static void RemoveOthers(const std::vector<const EventPopupData*>& posters); // than theirs

	void Init(const EventPopupData& newData);
	void OnBuy(EventPopupBuyEvent event);

private:
	void OnClickButton() const;
	EventPopupData data;
};
