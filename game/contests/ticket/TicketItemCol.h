#pragma once
#include "engine/ui/Image.h"
#include "game/contests/ticket/TableGoldenTicket.h"
#include "game/contests/ticket/TicketItem.h"

namespace GoldenTicket {
// A stop of the line, with its two floors.
class TicketItemCol : public Component {
public:
	Ref<Text> txtLevel;
	Ref<Image> imgStar; // its sign
	Ref<TicketItem> golden, free;
	FIELDS_OF(Component, txtLevel, imgStar, golden, free)

	void InitUI(const LevelConfig& stop);
	void Refresh();

private:
	int level = 0;
};
}
