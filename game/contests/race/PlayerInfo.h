#pragma once
#include "engine/Skeleton.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "game/contests/race/DataChefRace.h"
#include "game/players/Face.h"
#include "game/players/RankMark.h"

namespace EventChefRace {
// A lane of the Tray Race: who runs there, and how far he is. At its end waits the dish for his place, until he is at the table.
class PlayerInfo : public Component {
public:
	Ref<Object> imgFrameMe, runner, oh, word;
	Ref<Localised> txtWord;
	Ref<Face> playerAvatar, ownFace; // the latter is a neighbour's, over the jacket that he has borrowed
	Ref<RankMark> rank;
	Ref<Text> txtName, txtScore, txtBotId; // the last one is for testers
	Ref<Skeleton> chef;
	Ref<Image> imgTray, served, imgGift; // in his hand, on the table, and what it brings
	Ref<Button> btnGift;
	float startPos = 0, endPos = 0, completePoint = 0; // from the lane's middle; the last one is at the table
	FIELDS_OF(Component, imgFrameMe, runner, oh, word, txtWord, playerAvatar, ownFace, rank, txtName, txtScore, txtBotId, chef,
		imgTray, served, imgGift, btnGift, startPos, endPos, completePoint)

	void Init(const PlayerModel& model, int score);  // he stands where he was with that score
	static constexpr float Speed = 150;              // a second
	void PlayAnimPlayer(std::function<void()> done); // runs on to where he is now
	void SayOh(float delay) { Say(oh, delay, .8f); }
	bool SayWord(float delay); // false: he has none now
	float StepsToMove(int score) const;

	void Started() override;

private:
	void Say(Ref<Object> bubble, float delay, float seconds);
	void SetUserData();
	void CheckShowRewardByRank();
	void Serve();
	PlayerModel playerModel;
	int currentGoal = 1;
};
}
