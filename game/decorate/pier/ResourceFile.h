#pragma once
#include "engine/Tween.h"
#include "engine/ui/Image.h"
#include "game/eventbus/DecorateEvents.h"

ENUM(DecoEffectType, Zoom, Fade, None)

namespace Decorate {
// A thing of the pier, or a part of one: shows the look that the player has chosen. Things that share an id change together.
class ResourceFile : public Component {
public:
	int id = 0;
	DecoEffectType effectDecoType = DecoEffectType::Zoom; // when it is tapped, or a look is tried on
	std::string imgNameOverride;                          // a part's own pictures, instead of the thing's
	Ref<Image> imgItem;
	FIELDS_OF(Component, id, effectDecoType, imgNameOverride, imgItem)

	bool IsUnlock() const { return unlock; }

	void Created() override;
	void OnChangeItemDeco(DecorateChangeEvent event);
	void OnCancelChooseItem(DecorateCancelEvent event) { LoadDataItem(event.id); }
	void OnSaveItem(DecorateSaveItem event) { LoadDataItem(event.id); }
	void SetUnlock(DecorateSaveItemFirstTime event) { LoadDataItem(event.id); }
	void PointerUpFx(DecoratePointerUpEvent event);

private:
	void LoadDataItem(int changed); // shows what is saved, if this is it
	void ShowLook(int number);      // 0: undone. Without a picture for it there is nothing to see.
	void ZoomFx();
	Tween FadeFx(float seconds);
	void KillFx();

	bool unlock = false;
	Tween effect;
};
}
