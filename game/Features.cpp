#include "game/Features.h"

void RegisterFeatures() {
	static bool done = false;
	if (std::exchange(done, true)) return;
	RegisterCore();
	RegisterBoot();
	RegisterLevel();
	RegisterLevelUi();
	RegisterLevelPopups();
	RegisterMap();
	RegisterMapTutorial();
	RegisterNavi();
	RegisterTutorial();
	RegisterUpgrades();
}
