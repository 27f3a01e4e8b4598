#include "game/player/HeartCounter.h"
#include "engine/Localisation.h"
#include "game/base/ComponentExtensions.h"
#include "game/player/GameUtils.h"
#include "game/player/Hearts.h"

void HeartCounter::Enabled() {
	TopBarCounter::Enabled();
	Refresh();
	// More often than once a second, or it would skip one now and then.
	ComponentExtensions::InvokeRepeatingSafe(
		*this, [this] { Refresh(); }, 0.2f, 0.2f);
}

void HeartCounter::Refresh() {
	const Hearts* hearts = Hearts::Of(item);
	if (!hearts) return;
	imgIcon->sprite = hearts->icon;
	bool endless = hearts->IsUnLimit();
	unlimited->SetActive(endless);
	txtHeart->object->SetActive(!endless);
	txtHeart->text = std::to_string(hearts->GetHeart());
	if (endless)
		txtState->text = GameUtils::GetTimeStringFormat(hearts->GetUnlimitTime());
	else if (hearts->IsFull())
		txtState->text = Localisation::Term("heart_full");
	else
		txtState->text = GameUtils::GetTimeString("%mm:%ss", hearts->GetTimeRecoverTimeLeft());
}
