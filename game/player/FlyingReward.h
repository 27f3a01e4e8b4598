#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/base/GameRewardItem.h"

// Shows the player what was won. It only shows: the reward is granted beforehand, best without telling anybody.
//
//   GameUtils::SaveGameRewardItem(reward, false);
//   FlyingReward::ToTopBar(reward, *btnClaim->object);
//
// `done` is called half a second after the arrival, unless the object that it flew from is gone.
class FlyingReward : public Component {
public:
	Ref<Image> imgIcon;
	Ref<Text> txtReward;
	Ref<Object> flareLine, flareTopbar; // behind it on the way, and where it arrives
	FIELDS_OF(Component, imgIcon, txtReward, flareLine, flareTopbar)

	// To the latest counter for such a thing, which then counts up.
	static void ToTopBar(const GameRewardItem& reward, Object& from, std::function<void()> done = {});
	// With its amount, by so many canvas units upwards, where it vanishes. What was pressed for it rests meanwhile, so that a double tap
	// buys one.
	static void Rise(const GameRewardItem& reward, Object& from, Ref<Button> pressed = {}, float seconds = 1, float height = 100);

private:
	static FlyingReward* Make(const char* path, const GameRewardItem& reward, Object& from);
	void Arrive(RewardType type, std::function<void()> done);
};
