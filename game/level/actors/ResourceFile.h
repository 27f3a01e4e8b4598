#pragma once
#include "engine/ui/Image.h"
#include "game/eventbus/MapEvents.h"

// A thing of the hotel that can be made better. Its object is called like its upgrade. It is there from the level on that unlocks it,
// and looks as good as it is: the pictures in it that are called like their object change with it, as in {"name": "bed", "Image": "bed-1"}.
class ResourceFile : public Component {
public:
	bool IsUnlock() const { return IsUnlock(*object, object->name); }
	// The upgrade is there in this level, or, for what is seen in the town, in the next one.
	static bool IsUnlock(const Object& seen, const std::string& upgrade);
	void Created() override;
	void Enabled() override;
	void OnUpgrade(UpgradeUpdateUiEvent) { ShowLevel(); }

private:
	void ShowLevel();
	std::vector<Ref<Image>> listImgItem;
	Vec2 startScale;
};
