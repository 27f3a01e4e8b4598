#pragma once
#include "engine/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"

// The machines of the games room, or its prizes. Where they don't fit, arrows lead along them.
class MiniGameScrollShop : public ScrollView {
public:
	Ref<Button> btnNext, btnBack;
	FIELDS_OF(ScrollView, btnNext, btnBack)

	void Started() override;
	void Frame(float seconds) override;

private:
	void Go(float part); // of the whole way, to the right
	Tween motion;
};
