#pragma once
#include <functional>
#include "engine/ui/Image.h"

// The time that a board allows: a bar that runs empty, and all waits of the board. It stands still while anything lies over the game, be
// it the pause panel, the help, a question or a film; nobody has to stop it for that.
class BoardClock : public Component {
public:
	Ref<Image> imgProcess;
	float orange = 0.5f, red = 0.3f; // from these parts on the bar looks like that
	FIELDS_OF(Component, imgProcess, orange, red)

	std::function<void()> onTimeUp;

	void Start(float seconds, float part = 1); // of a board with so many seconds, of which this part is left
	void Stop();                               // the bar stays as it is
	bool IsRunning() const { return running; }
	float SecondsLeft() const { return left; }

	// A delayed call in the board's time. It never comes once Forget was called, which every new board and every end of a run does.
	void After(float seconds, std::function<void()> call);
	void Forget();

	void Frame(float) override;

private:
	void Show();
	struct Waiting {
		float seconds;
		std::function<void()> call;
	};
	std::vector<Waiting> waiting;
	float all = 1, left = 1;
	bool running = false;
};
