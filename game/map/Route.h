#pragma once
#include "engine/Object.h"

// Leads its object along a curved way, again and again: a cloud, a taxi, somebody out for a walk.
// A person or a car looks where the way goes.
class Route : public Component {
public:
	std::vector<Vec2> way;
	std::vector<float> sizes; // at each of its points: things far away are smaller. Without any it keeps its own
	std::vector<float> rests; // seconds at each point
	float speed = 60;         // a second, at size 1
	float start = 0;          // where on the way it begins: 1.5 lies between its second and third point
	bool back = false;        // returns the same way; otherwise it begins anew
	bool mirrors = false;     // its picture looks to the left: where the way goes right it is mirrored
	bool around =
		false; // the way leads around what lies beside it in the template: behind it where it goes right, in front of it where it goes left
	FIELDS(way, sizes, rests, speed, start, back, mirrors, around)

	void Created() override;
	void Frame(float seconds) override;

private:
	float Size() const;
	Vec2 Ahead() const; // as long as the way is here to the next point
	void Move(float seconds);
	void Reach(size_t point);
	void Place();
	void Look(Vec2 ahead);

	float now = 0, resting = 0;
	bool returning = false;
	Vec2 scale;
};
