#pragma once
#include <functional>
#include "engine/ui/Image.h"
#include "engine/ui/Particles.h"
#include "engine/ui/Touch.h"

namespace BallSort {
// A scoop of ice cream.
class BallObject : public Component {
public:
	Ref<Image> ballImage;
	Ref<Particles> drips; // while it is lifted
	FIELDS_OF(Component, ballImage, drips)

	void Setup(int type);
	void Rest();                // ends all its movements
	void Stretch(float amount); // for a moment; a negative one squashes it
};

// A glass on the counter, with its scoops from the bottom. One that was added is an espresso cup at first, and grows.
class TubeObject : public Component, public PressListener {
public:
	Ref<Object> glass, cup;
	Ref<Object> itemBalls; // where scoops lie
	Ref<Object> completed; // cream, a cherry and a little umbrella
	Ref<Object> winingFx;  // stars, when it is finished
	FIELDS_OF(Component, glass, cup, itemBalls, completed, winingFx)

	std::function<void()> onClickTube;
	std::vector<BallObject*> ballObjects;

	static constexpr float Height = 545; // with a lifted scoop above it
	static Vec2 PosOf(int slot);         // from the middle of its foot
	static Vec2 PosTop();                // where a lifted scoop waits
	void SetSize(int currentBallMax);
	void ShowCompleted(bool on);
	void Pressed(Vec2) override { onClickTube(); }
};
}
