#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Localised.h"
#include "game/eventbus/CompetitionEvents.h"
#include "game/player/Countdown.h"
#include "game/players/Face.h"
#include "game/players/RankMark.h"

namespace EventChefRace {
// One of the five: his place, and how far he is.
class PlayerItemLevelGoal : public Component {
public:
	Ref<Object> imgBgMe;
	Ref<Face> playerAvatar;
	Ref<RankMark> rank;
	Ref<Text> txtScore;
	FIELDS_OF(Component, imgBgMe, playerAvatar, rank, txtScore)
};

// The Tray Race beside the popup before a hotel's level: who is where and what counts, or a button that begins a round against four neighbours. It
// comes out from behind the popup's left edge, and the popup makes room for it.
class ChefRaceDropdownController : public Component {
public:
	Ref<Object> itemRoot, rootStart, rootRace;
	Ref<Button> btnStart, btnStartDis, btnOpen; // the last one leads to the lanes, or to the introduction
	std::vector<Ref<PlayerItemLevelGoal>> rows;
	Ref<Localised> txtGoal;
	Ref<Countdown> countdown;
	FIELDS_OF(Component, itemRoot, rootStart, rootRace, btnStart, btnStartDis, btnOpen, rows, txtGoal, countdown)

	void Created() override;
	void Started() override;

private:
	void InitUI();
	void OnClickBtnStart();
	void OnClickBtnOpen();
	void OnGetPlayerData(GetPlayerDataEvent answer);
};
}
