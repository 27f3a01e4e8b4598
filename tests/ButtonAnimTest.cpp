/*
 * Presses a button near its edge and follows its scale through the animation. The button shrinks
 * under the finger but must still take the tap, and it has to return to the scale it was given,
 * even when it is switched off halfway.
 */
#include "game/ui/ButtonAnim.h"
#include <gtest/gtest.h>
#include "engine/ui/Button.h"
#include "engine/ui/Screen.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

TEST(ButtonAnim, GivesWayButTakesTapsOnItsWholeSize) {
	ScriptedPlayer player;
	Object& object = *PopupManager::UiCanvas().NewChild("button");
	object.size = {200, 200};
	object.scale = {1.2f, 1.2f};
	int taps = 0;
	object.Add<Button>()->OnTap([&] { ++taps; });
	auto* anim = object.Add<ButtonAnim>();
	// At scale 1.2 the button reaches 120 from its middle, so 115 hits it. Pressed, at 0.96, it
	// reaches only 96, yet the release at 115 has to count.
	Vec2 edge{1.15f, 0};
	Input::Press(edge);
	player.Wait(0.3);
	EXPECT_NEAR(object.scale.x, 0.96f, 0.001f);
	Input::Release(edge);
	EXPECT_EQ(taps, 1);
	player.Wait(0.5);
	EXPECT_EQ(object.scale, (Vec2{1.2f, 1.2f}));

	object.Get<Button>()->usable = false;
	player.TapAt(edge * 100);
	EXPECT_EQ(taps, 1);
	anim->ZoomButton();
	player.Wait(0.05);
	object.SetActive(false); // in the middle of it
	// No time passes after switching off, so the scale must be back at once.
	EXPECT_EQ(object.scale, (Vec2{1.2f, 1.2f}));
}
