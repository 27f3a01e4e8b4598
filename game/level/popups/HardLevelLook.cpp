/*
 * Switches a popup between plain and hard look; both are set each time, so no earlier look
 * remains.
 */
#include "game/level/popups/HardLevelLook.h"
#include "game/data/TableManager.h"
#include "game/level/LevelData.h"

void HardLevelLook::Show(const LevelData& level) {
	bool hard = level.is_hard == 1;
	awning->sprite = hard ? "awning-hard" : "awning";
	object->SetActive(hard);
	txtBonusHard->Show("txt_bonus_hard", {{"VALUE", std::to_string(TableManager::Get().tableGlobal->coinValueHardLevel)}});
}
