#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Text.h"
#include "game/contests/ticket/GoldenTicketManager.h"
#include "game/contests/ticket/TableGoldenTicket.h"

namespace GoldenTicket {
// A present at a stop, on the platform or in the lounge. Once it is taken, a punched ticket lies there.
class TicketItem : public Component {
public:
	Ref<Text> txtNum;
	Ref<Icon> imgReward;
	Ref<Object> imgHighlight, imgLock, imgTick;
	FIELDS_OF(Component, txtNum, imgReward, imgHighlight, imgLock, imgTick)

	void Init(TicketType newType, const LevelConfig& stop);
	void Refresh();
	void Unlock(); // first class was bought

private:
	void OnTap();
	bool CanClaim() const;
	bool IsClaimed() const;

	TicketType ticketType{};
	int levelId = 0;
	GameRewardItem reward;
};
}
