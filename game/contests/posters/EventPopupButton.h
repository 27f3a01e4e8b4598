#pragma once
#include "engine/Component.h"
#include "game/contests/posters/PosterDeal.h"

ENUM(EVENT_POPUP_BUTTON_ACTION, NONE, BUY_IAP, OPEN_SHOP, OPEN_URL, CLAIM_REWARD, CLOSE_POPUP, CALL_BACK, OPEN_POPUP,
	OPEN_SHOP_SALE_PACK)

// What a button of a poster does. It lies on the button, and reads only what its action needs:
//
//   {"is": "ButtonL", "term": "Posters/cat_take", "EventPopupButton": {"action": "CLAIM_REWARD", "reward_code": "FISH CAKE",
//       "reward": [{"type": "Gem", "number": 10}]}}
//   {"is": "ButtonL", "colour": "gold", "EventPopupButton": {"action": "BUY_IAP", "product_id": "picnic_cake", "price": 0.99,
//       "button_text": "[IAP_PRICE]", "reward": [{"type": "Gem", "number": 60}]}}
//
// If there is a GameRewardArrow in it or beside it, that shows the rewards. What it doesn't understand it refuses, and closes the poster.
class EventPopupButton : public Component {
public:
	std::string action;      // EVENT_POPUP_BUTTON_ACTION
	std::string button_text; // "[IAP_PRICE]": it says what the product costs
	std::string product_id;
	float price = 0; // in dollars, for the reports
	JsonText reward; // a list of GameRewardItem
	std::string reward_code;
	JsonText callback_data; // what the server is told
	std::string web_url;
	std::string popup; // one of the game's own, by its path: "Prefabs/UI/Map/UISetting"
	FIELDS_OF(Component, action, button_text, product_id, price, reward, reward_code, callback_data, web_url, popup)

	void Created() override;
	void Started() override;

	static const std::vector<std::string>& PopupsToOpen();

protected:
	void InitButtonText();
	virtual void OnClickBtnAction();
	std::optional<PosterDeal> ReadDeal() const; // none, and a line in the log: nothing is sold or claimed for it
};

// One of several things that a poster sells, each once. It lies on what shows it, around the button.
class EventPopupPackItem : public EventPopupButton {
public:
	int pack_id = 1;
	Ref<Object> availableRoot, purchasedRoot;
	FIELDS_OF(EventPopupButton, pack_id, availableRoot, purchasedRoot)

	void Started() override;
	void UpdateUi();

protected:
	void OnClickBtnAction() override;
};
