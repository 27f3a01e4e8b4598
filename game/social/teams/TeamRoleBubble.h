#pragma once
#include "engine/ui/Button.h"
#include "game/social/teams/TeamData.h"

namespace Social {
class MemberItem;

// What the player can do about a member: a bubble at his row, which leaves after a moment, or when the list moves.
class TeamRoleBubble : public Component {
public:
	Ref<Button> btnBubble, btnTransfer, btnPromote, btnDemote, btnRemove;
	FIELDS_OF(Component, btnBubble, btnTransfer, btnPromote, btnDemote, btnRemove)

	static void Show(MemberItem& row);
	static void Hide();
	void Created() override;
	void Frame(float) override;

private:
	void Transfer();
	TeamMemberData member;
	std::string memberName;
	Ref<Object> row;
	Vec2 rowAt;
	double hidesAt = 0;
};
}
