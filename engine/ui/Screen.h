#pragma once
#include "engine/Input.h"
#include "engine/World.h"
#include "engine/ui/Graphic.h"

class Painter;

// Everything visible as one list from back to front. Drawing walks it forwards, a finger backwards, so their orders can't differ.
// It is made when somebody asks: for a frame of the window, a tap or a picture. A component of the world's root.
class Screen : public Component {
public:
	static Screen& Get(); // the only one
	void Created() override;
	~Screen() override;

	// Brings all sizes and places up to date, for whoever needs them before the next frame is drawn.
	void LayoutNow();

	// The topmost object that a tap at this place reaches, or none. As of the last layout.
	Object* At(Vec2 world) const;
	// Where to tap an object, and whether the tap gets there: if not, At says what lies in the way.
	static Vec2 MiddleOf(const Object& object);
	bool Reaches(const Object& target, Vec2 world) const;

	static Vec2 FromPixels(Vec2 pixel); // of the window

	// For elements that show what lies below them as a part of the screen: cut off at a rectangle, or faded as one picture.
	int AddClip(const View& around, Vec2 corner, Vec2 size);
	int AddFade(const View& around);

private:
	struct Node { // an active object with its elements
		Object* object = nullptr;
		int parent = -1;
		size_t firstElement = 0, endOfElements = 0;
		Vec2 size;
		View below;
		bool hidden = false;
	};
	struct Shown {
		Ref<Graphic> graphic;
		View view;
	};
	struct Enclosure { // what belongs to it is drawn between the painter's Clip and Unclip, or BeginGroup and EndGroup
		int around;
		Matrix toWorld;
		Vec2 corner, size;
		float alpha; // 1: it clips
	};

	void Layout();
	void Collect(Object& object, int parent);
	template <class Call> void Ask(const Node& node, Call&& call); // each of its elements
	void Measure(float Vec2::*axis);
	void Arrange(float Vec2::*axis);
	void List();

	void Draw(Painter& painter);
	void Enter(int enclosure, Painter& painter, const Matrix& camera);
	void Open(int enclosure, Painter& painter, const Matrix& camera);

	bool CameUnderFinger(const Object* target, Vec2 at) const;
	void OnDown(Vec2 at);
	void OnMove(Vec2 at);
	void OnUp(Vec2 at);
	void OnWheel(Vec2 at, float notches);
	void OnKey(Key key);
	void CancelPress(Vec2 at);

	std::vector<Node> nodes;
	std::vector<Element*> elements;
	std::vector<Shown> shown;
	std::vector<Enclosure> enclosures;
	int open = -1;

	Vec2 pressPlace;
	Ref<Object> touched; // what lies under the finger since it went down
	Ref<Object> pressed, dragged;
	struct {
		Ref<Object> target;
		bool isButton = false;
		Vec2 at;
		double time = -1;
	} lastTap;
};
