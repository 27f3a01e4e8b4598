#pragma once
#include "game/base/BoostType.h"
#include "game/base/SingletonPersistent.h"

// The boosters that are chosen before a level, and those that work for a while: it tells the running level when one begins or ends.
class BoostManager : public SingletonPersistent<BoostManager> {
public:
	static bool IsUnLock(BoostType type);
	static bool IsUnlockAnyBoost();                          // of those that are chosen before a level
	static void ExplainLock(BoostType type, Object& button); // until then
	static void OnUseOrUnUse(BoostType type, bool isUse);    // for the next level
	static void CheckUsingInfiniteBoost();                   // turns on those that are unlimited now, and the others off

	void Started() override;

private:
	void Compare();
	bool announced[3] = {}; // what the level was told last
};
