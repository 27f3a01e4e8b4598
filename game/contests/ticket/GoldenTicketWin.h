#pragma once
#include "engine/ui/Text.h"

// After a win: the steam that it brought. By then it is counted.
class GoldenTicketWin : public Component {
public:
	Ref<Object> goldenTicket;
	Ref<Text> txtGoldenTicket;
	FIELDS_OF(Component, goldenTicket, txtGoldenTicket)

	void Started() override;
};
