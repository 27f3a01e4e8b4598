#pragma once
#include "engine/ui/Text.h"

// One line of what a won level brought.
class WinLine : public Component {
public:
	Ref<Text> txtNum, txtCoin;
	FIELDS_OF(Component, txtNum, txtCoin)

	void Show(const std::string& number, int coins) {
		txtNum->text = number;
		txtCoin->text = std::to_string(coins);
	}
};
