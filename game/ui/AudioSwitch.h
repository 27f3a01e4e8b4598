#pragma once
#include "engine/Component.h"

ENUM(AudioKind, Sound, Music)

// Turns sounds or music on and off, wherever such a switch stands: {"is": "Toggle", "AudioSwitch": "Music"}
class AudioSwitch : public Component {
public:
	AudioKind kind = AudioKind::Sound;
	FIELDS_OF(Component, kind)

	void Created() override;

private:
	void Turn(bool on);
};
