/*
 * Draws one field of the wheel: its colour, and either the first reward or a sign for something
 * special.
 */
#include "game/quests/wheel/SpinItem.h"
#include "game/player/GameUtils.h"

static Colour ColourOf(SpinType type, int index) {
	if (type == SpinType::Jackpot) return {255, 194, 57, 255};
	if (type == SpinType::Special) return {183, 161, 234, 255};
	// Repeats every four fields: with eight, 1, 3, 5 and 7 share one colour, while 0 and 4 differ
	// from 2 and 6.
	constexpr Colour normal[]{{143, 224, 211, 255}, {255, 248, 233, 255}, {255, 176, 158, 255}, {255, 248, 233, 255}};
	return normal[index % std::size(normal)];
}

void SpinItem::InitData(const ModelSpinWheel& data, int index) {
	// A normal field without rewards stays blank, as data.rewards[0] must not be read then.
	bool isNormal = data.spinType == SpinType::Normal && !data.rewards.empty();
	imgField->colour = ColourOf(data.spinType, index);
	iconSpecial->SetActive(data.spinType == SpinType::Special);
	iconJackpot->SetActive(data.spinType == SpinType::Jackpot);
	iconRewardNormal->sprite = isNormal ? GameUtils::GetRewardIcon(data.rewards[0]) : "";
	txtNumReward->text = isNormal ? GameUtils::GetRewardText(data.rewards[0]) : "";
	face->scale = {};
	// The fields pop up one after another: field 0 after 0.3 seconds, field 7 after 0.51.
	Animate(this).Wait(.3f + .03f * static_cast<float>(index)).ScaleTo(face, 1, .4f).With(Ease::BackOut).Real();
}
void SpinItem::Praise() { Animate(this).ScaleTo(face, 1.25f, .15f).ScaleTo(face, 1, .15f).Loop(2).Real(); }
