/*
 * Animates a single card: dealt in, turned over, hopping towards its twin, shaking or fading out.
 * Deal, Turn and HideCard end earlier tweens first, while HopTo and Shake wait 2 * mTime so that
 * they follow a turn begun just before.
 */
#include "game/minigames/cardgame/ItemCard.h"
#include <numbers>
#include "game/ui/TurnOver.h"

using namespace CardGame;

static float Arc(float part) { return std::sin(part * std::numbers::pi_v<float>); }

void ItemCard::Deal(int cardId, float delay) {
	KillTweens(this);
	// Set by hand, not left to the end of a turn that was just stopped.
	isActive = false;
	imgLost->sprite = "lost-" + std::to_string(cardId);
	imgBack->scale = {1, 1};
	imgFront->scale = {0, 1};
	card->alpha = 0;
	card->angle = 0;
	card->at = {90, 140};
	Animate(this)
		.Wait(delay)
		.Then(.18f,
			[this](float part) {
				card->alpha = part;
				card->angle = -24 * (1 - part);
				card->at = Vec2{90, 140} * (1 - part);
			})
		.Real();
}

void ItemCard::ShowCardId() { Turn(*imgBack, *imgFront); }
void ItemCard::HideCardId() { Turn(*imgFront, *imgBack); }
void ItemCard::Turn(Object& from, Object& to) {
	KillTweens(this);
	isActive = true;
	// A turn may cut the dealing short, which would leave the card pale and tilted.
	card->alpha = 1;
	card->angle = 0;
	TurnOver(*this, *card, from, to, 2 * mTime).Done([this] { isActive = false; });
}

void ItemCard::HideCard() {
	KillTweens(this);
	isActive = false;
	Animate(this).FadeTo(card, 0, .1f).Real();
}
void ItemCard::HopTo(const ItemCard& twin) {
	// 26 units towards the twin, wherever it lies; the lower limit of 1 avoids a division by zero.
	Vec2 way = twin.object->at - object->at, step = way * (26 / std::max(Length(way), 1.f));
	Animate(this)
		.Wait(2 * mTime)
		.Then(.24f,
			[this, step](float part) {
				card->at = step * part + Vec2{0, 34 * Arc(part)};
			})
		.With(Ease::Linear)
		.Real();
}
void ItemCard::Shake() {
	Animate(this)
		.Wait(2 * mTime + .1f)
		.Then(.42f, [this](float part) { card->angle = 9 * std::sin(part * 4 * std::numbers::pi_v<float>); })
		.With(Ease::Linear)
		.Real();
}
