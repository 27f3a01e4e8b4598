#include <gtest/gtest.h>
#include "engine/Scenes.h"
#include "game/core/GameSceneManager.h"
#include "tests/ScriptedPlayer.h"

TEST(BootTest, LeadsToTheMap) {
	ScriptedPlayer player;
	player.WaitUntil([] { return Scenes::ActiveName() == "Map"; }, 4);
	EXPECT_TRUE(Log::Errors().empty());
}
