#pragma once
#include <functional>
#include "engine/Rig.h"
#include "engine/ui/Graphic.h"

struct Sprite;

// A jointed figure: one of the people in content/people. It looks to the left, and stands on the lower edge of its object, as high
// as that; if the object has no size, on its origin and 180 units high.
// Up to three tracks play at once: a higher one wins on the bones and slots that its animation names.
class Skeleton : public Graphic {
public:
	std::string drawing; // "waiter" is people/waiter.svg, "waiter-sailor" the same person in other clothes: see LetWear
	std::string animation = "Idle"; // on track 0
	bool loop = true;
	float speed = 1;
	bool mirrored = false; // looks to the right
	Colour tint;
	std::string rig = "person"; // people/person.json; it stays what it was at first
	FIELDS_OF(Graphic, drawing, animation, loop, speed, mirrored, tint, rig)

	// From now on whoever is called "waiter" wears "waiter-sailor". That drawing has only what is different; the rest comes from
	// waiter.svg. What is called "waiter-sailor" itself stays as it is.
	static void LetWear(const std::string& person, const std::string& outfit);
	static const std::string& OutfitOf(const std::string& person);
	bool OutfitHas(const std::string& piece) const; // and not only the person

	// Setting what a track plays already changes nothing. `done` is called when the animation has played once; if there is none of
	// that name, on the next frame.
	void Loop(const std::string& name, int track = 0);
	void Once(const std::string& name, std::function<void()> done = {}, int track = 0);
	void Stop(int track);
	// Begins anew with the animation of track 0 and stops the others.
	void Restart();
	float Length(const std::string& name) const; // in seconds; 0 if there is none, and the log says so
	// Where a bone's joint is, in the object's units.
	Vec2 PlaceOf(const std::string& bone);

	void Frame(float seconds) override;
	void Paint(Painter& painter, const Matrix& toPixels, float alpha) override;

private:
	struct Playing {
		const Rig::Animation* animation = nullptr;
		float time = 0;
		bool loop = true;
		float Now() const;
	};
	struct Track {
		std::string name;
		Playing now, before; // it changes smoothly from the one to the other
		float since = 0;
		std::function<void()> done;
	};
	const Rig& GetRig() const;
	void Follow();
	Matrix FromDrawing() const;
	void Play(int track, const std::string& name, bool loop, std::function<void()> done);
	void Change(Track& track, const Playing& next);
	void Pose();
	static void Pose(const Track& track, std::vector<std::array<float, 5>>& pose);
	void PaintPiece(Painter& painter, const Matrix& figure, const Rig::Slot& slot, const Sprite& sprite);
	void PaintLimb(Painter& painter, const Matrix& figure, const Rig::Slot& slot, const Sprite& sprite);

	mutable const Rig* itsRig = nullptr;
	std::array<Track, 3> tracks;
	bool posed = false;
	std::vector<Matrix> bones; // in the drawing's units
};
