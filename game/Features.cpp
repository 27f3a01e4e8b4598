/*
 * Runs the registration function of every feature declared here, one after another, on the first
 * call of RegisterFeatures. A feature that is declared but not called adds nothing, and no
 * compiler error tells of it.
 */
#include "game/Features.h"

// A new feature has one such function in its folder; it is declared here, and called below.
void RegisterAchievements();
void RegisterBackPack();
void RegisterBoot();
void RegisterCalendar();
void RegisterChapters();
void RegisterCore();
void RegisterEconomy();
void RegisterLevel();
void RegisterLevelPopups();
void RegisterLevelUi();
void RegisterMap();
void RegisterMapTutorial();
void RegisterMiniGames();
void RegisterMoments();
void RegisterNavi();
void RegisterNet();
void RegisterOutfits();
void RegisterPacks();
void RegisterPiggyBank();
void RegisterPrompts();
void RegisterQuests();
void RegisterServices();
void RegisterShop();
void RegisterStars();
void RegisterSupport();
void RegisterToday();
void RegisterTutorial();
void RegisterUpgrades();
void RegisterVideos();
void RegisterWheel();

void RegisterFeatures() {
	static bool done = false;
	// The flag is set before the calls, so a call from inside one of them returns at once, too.
	if (std::exchange(done, true)) return;
	// Unlike the declarations, these aren't sorted by name: features add themselves in this order,
	// which matters wherever a registry keeps it.
	RegisterCore();
	RegisterBoot();
	RegisterNet();
	RegisterServices();
	RegisterSupport();
	RegisterLevel();
	RegisterLevelUi();
	RegisterLevelPopups();
	RegisterMap();
	RegisterMapTutorial();
	RegisterNavi();
	RegisterTutorial();
	RegisterUpgrades();
	RegisterEconomy();
	RegisterShop();
	RegisterPacks();
	RegisterPiggyBank();
	RegisterBackPack();
	RegisterPrompts();
	RegisterVideos();
	RegisterQuests();
	RegisterChapters();
	RegisterAchievements();
	RegisterToday();
	RegisterMiniGames();
	RegisterCalendar();
	RegisterMoments();
	RegisterStars();
	RegisterWheel();
	RegisterOutfits();
}
