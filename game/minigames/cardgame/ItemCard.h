#pragma once
#include "engine/Tween.h"
#include "engine/ui/Image.h"

namespace CardGame {
// A card of the drawer: on its back is the hotel's crest, on its front something that was lost.
class ItemCard : public Component {
public:
	Ref<Object> card; // moves; the place where a finger finds it doesn't
	Ref<Object> imgBack, imgFront;
	Ref<Image> imgLost;
	float mTime = .09f; // of half a turn
	FIELDS_OF(Component, card, imgBack, imgFront, imgLost, mTime)

	bool isActive = false; // it is just turning

	void Deal(int cardId, float delay); // face down
	void ShowCardId();
	void HideCardId();
	void HideCard(); // it was taken
	void HopTo(const ItemCard& twin);
	void Shake(); // its head

private:
	void Turn(Object& from, Object& to);
};
}
