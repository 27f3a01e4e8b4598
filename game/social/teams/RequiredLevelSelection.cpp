/*
 * Raises and lowers the level that a team asks for, in steps from the social table. The player's
 * own total bounds the way up and the global minimum the way down, and both buttons end in Show,
 * which keeps number and label alike.
 */
#include "game/social/teams/RequiredLevelSelection.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/TableSocial.h"
#include "game/ui/AudioManager.h"

namespace Social {

static int Least() { return TableManager::Get().tableGlobal->minimumPlayedLevels; }
static int Step() { return SocialManager::TableConfigs().requiredLevelStep; }

void RequiredLevelSelection::Created() {
	btnNext->OnTap([this] { OnClickBtnNext(); });
	btnBack->OnTap([this] { OnClickBtnBack(); });
}
void RequiredLevelSelection::Show(int level) {
	levelRequired = level;
	txtRequiredLevel->text = std::to_string(level);
}
void RequiredLevelSelection::OnClickBtnNext() {
	AudioManager::PlayButtonAudio();
	int played = DataManager::Get().common.TotalLevelsPlayed, next = levelRequired + Step();
	// With 33 levels played and a step of 5 the top is 33 - 3 = 30: a tap at 25 still leads to 30,
	// one at 30 brings the notice.
	if (levelRequired >= played - played % Step()) return SocialManager::ShowErrorNotice("Social/create_team_press_next_error");
	Show(levelRequired == Least() ? next / Step() * Step() : next); // 21, 25, 30
}
void RequiredLevelSelection::OnClickBtnBack() {
	AudioManager::PlayButtonAudio();
	Show(std::max(levelRequired - Step(), Least()));
}

}
