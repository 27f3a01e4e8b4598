#include "game/player/HeartCounter.h"
#include "engine/Localisation.h"
#include "game/base/ComponentExtensions.h"
#include "game/player/GameUtils.h"
#include "game/player/HeartManager.h"

void HeartCounter::Enabled() {
	TopBarCounter::Enabled();
	Refresh();
	// More often than once a second, or it would skip one now and then.
	ComponentExtensions::InvokeRepeatingSafe(
		*this, [this] { Refresh(); }, 0.2f, 0.2f);
}

void HeartCounter::Refresh() {
	bool endless = HeartManager::IsUnLimit();
	unlimited->SetActive(endless);
	txtHeart->object->SetActive(!endless);
	txtHeart->text = std::to_string(HeartManager::GetHeart());
	if (endless)
		txtState->text = GameUtils::GetTimeStringFormat(HeartManager::GetUnlimitTime());
	else if (HeartManager::IsFull())
		txtState->text = Localisation::Term("heart_full");
	else
		txtState->text = GameUtils::GetTimeString("%mm:%ss", HeartManager::GetTimeRecoverTimeLeft());
}
