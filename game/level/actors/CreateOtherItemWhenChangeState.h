#pragma once
#include "engine/Object.h"

// Makes one piece after the other until there is no place left: see ActiveChildByUpgrade beside it.
class CreateOtherItemWhenChangeState : public Component {
public:
	bool activeWhenStart = true; // by itself, and again when a piece is taken; otherwise somebody has to switch it on
	FIELDS_OF(Component, activeWhenStart)

	void DoWorking();
	void SetUpWhenStart(); // also when a piece was taken
	void OnUsingGenie();   // all pieces are there at once
	void Enabled() override;
	void Disabled() override;

private:
	bool IsOpen() const;
	void HandleFinish();
	bool isWorking = false;
};
