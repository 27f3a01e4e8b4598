#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

// The sweets of the running level, at the edge of the screen: the old lord, whose nose gets a little paler with each of them.
class CandyGamePlayController : public Component {
public:
	Ref<Object> root;
	Ref<Text> txtNumCandy;
	Ref<Image> nose;
	Ref<Object> iconDouble; // he wears the scarf: each counts twice
	FIELDS_OF(Component, root, txtNumCandy, nose, iconDouble)

	static void Take(Object& from, int number); // it hops there

	void Enabled() override { CheckShowCandyIcon(); }
	void CheckShowCandyIcon();

private:
	void ShowNumber();
};
