#pragma once
#include "game/level/actors/LineItem.h"

// The receptionist gives the first guest of a line a flower, once one has grown.
class InteractToServeFlower : public LineItem {
public:
	CharType ServedBy() const override { return CharType::Reception; }

protected:
	void DoWork() override;
};
