/*
 * Photographs the hotels after the first. The lodge has a longer tour, with its upgrades, a won
 * level and a later level; the castle, the oasis and the inn share ShowHotel, which takes the map
 * before it enters a level and opens the help there.
 */
#include "game/level/popups/UIHelp.h"
#include "game/upgrades/UpgradeController.h"
#include "tools/pictures/Photographer.h"

static const Pictures lodge("lodge", 2, 8, [](Photographer& player) {
	player.Take("lodge-map");
	player.Show("lodge-upgrade", [] { UpgradeController::Open(); });
	player.PlayLevel("lodge-level", 8);
	player.WinLevel("lodge-won");
	// Moves on past the won level, so that the map is cleared before level 16 begins.
	player.GoToMap(16);
	player.ClearMap("lodge-15");
	player.PlayLevel("yeti", 16);
});

static void ShowHotel(Photographer& player, const std::string& about, int level) {
	player.Take(about + "-map");
	player.PlayLevel(about + "-level", level);
	player.Show(about + "-help", UIHelp::Open);
}
static const Pictures castle("castle", 3, 12, [](Photographer& player) { ShowHotel(player, "castle", 12); });
static const Pictures oasis("oasis", 4, 12, [](Photographer& player) { ShowHotel(player, "oasis", 12); });
static const Pictures inn("inn", 5, 19, [](Photographer& player) { ShowHotel(player, "inn", 19); });
