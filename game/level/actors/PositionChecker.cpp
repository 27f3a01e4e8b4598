/*
 * Shows at a place the turns at which the staff will come to it. Each frame it collects the turns
 * from the tapped places of the waiter and the receptionist and compares them with those shown.
 * Only a changed list moves the signs.
 */
#include "game/level/actors/PositionChecker.h"
#include "engine/Tween.h"
#include "engine/ui/Text.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/ReceptionistController.h"

static void AddTurns(const StaffController* staff, int positionId, std::vector<int>& turns) {
	if (!staff) return;
	auto& places = staff->TappedPlaces();
	// Turns count from 1: if the tapped places are 4, 7, 4, place 4 gets the turns 1 and 3.
	for (size_t i = 0; i < places.size(); ++i)
		if (places[i] == positionId) turns.push_back(static_cast<int>(i) + 1);
}

void PositionChecker::Created() {
	for (auto& sign : checkerIcons) sign->SetActive(false);
}
void PositionChecker::Frame(float) {
	std::vector<int> turns;
	AddTurns(PlayerController::Instance(), positionId, turns);
	AddTurns(ReceptionistController::Instance(), positionId, turns);
	if (turns == shown) return;
	// This also drops a Hide still under way, whose end would switch off a sign that is needed
	// again.
	KillTweens(this);
	// Turns beyond the number of signs are left out, and signs beyond the number of turns are
	// hidden.
	for (size_t i = 0; i < checkerIcons.size(); ++i) i < turns.size() ? Show(*checkerIcons[i], turns[i]) : Hide(*checkerIcons[i]);
	shown = std::move(turns);
}

void PositionChecker::Show(Object& sign, int turn) {
	Text& number = *sign.GetBelow<Text>();
	std::string text = std::to_string(turn);
	// A sign that was off grows from nothing, and one whose number changes starts too large and
	// settles.
	if (!sign.Active())
		sign.scale = {};
	else if (number.text != text)
		sign.scale = {1.2f, 1.2f};
	number.text = text;
	sign.SetActive(true);
	Animate(this).ScaleTo(&sign, 1, .25f).With(Ease::BackOut).Real();
}
void PositionChecker::Hide(Object& sign) {
	if (sign.Active()) Animate(this).ScaleTo(&sign, 0, .12f).Real().Done([sign = Ref(&sign)] { sign->SetActive(false); });
}
