// What the bus says about the shop and its offers.
#pragma once

struct BuyFailurePackEvent {
	int packId = 0; // -1 when it was bought from its entry in the shop
};
struct EventPopupBuyEvent {
	int id = 0;
};
