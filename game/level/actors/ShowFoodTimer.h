#pragma once
#include "engine/Tween.h"
#include "engine/ui/Image.h"

// The little clock over a thing while somebody works there. Part of prefabs/level/WorkTimer.
class ShowFoodTimer : public Component {
public:
	float timeDefault = 0; // seconds, where no upgrade says how long work takes
	Ref<Image> fillImage;
	FIELDS_OF(Component, timeDefault, fillImage)

	// How long work takes at the thing with this upgrade. The machine booster makes it a matter of no time, and cleaning half as long.
	static float GetTimePlay(const std::string& timeConfigItem, bool isCleanRoom = false);
	float GetTimeOf(const std::string& thing) const; // the same, also for what no upgrade times
	// Work that takes no time is done inside this call. What isn't done when the level ends never will be.
	void Play(float seconds, std::function<void()> onFinish, bool cancelByUsingBoostMachine = true);
	bool IsPlaying() const { return object->Active(); }
	void ForceKill() { object->SetActive(false); }

	void OnPauseGame() { run.Pause(); }
	void OnUnPause();
	void Enabled() override;
	void Disabled() override;

private:
	Tween run;
	bool endsWithBoost = true;
};
