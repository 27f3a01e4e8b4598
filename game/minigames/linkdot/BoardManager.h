#pragma once
#include <functional>
#include "engine/ui/Touch.h"
#include "game/minigames/linkdot/CarpetObject.h"

namespace LinkDot {
// The floor as it is seen: bare boards, the carpets, and their rolls. It hears the player's finger.
class BoardManager : public Component, public PressListener, public DragListener {
public:
	Ref<Object> cells, carpets, dots;
	FIELDS_OF(Component, cells, carpets, dots)

	std::function<void()> onReleased;  // the finger
	std::function<void(int)> onLinked; // a carpet has reached its other roll
	LinkDotBoard board;

	void Init(const LinkDotData& level);
	bool OnUseBoost();
	void Release();
	void Solve(); // as a clever finger would
	void EffectOnWin();
	Vec2 MiddleOf(int color) const; // of a carpet, in world units

	void Frame(float) override;
	void Pressed(Vec2 at) override;
	void Released(Vec2, bool) override { Release(); }
	bool WantsDrag(Vec2 way) override;
	void Dragged(Vec2 at) override;
	void DragEnded(Vec2 at) override { Dragged(at); }

private:
	Vec2 ToSquares(Vec2 at) const;
	Vec2 PlaceOf(Point square) const; // from the floor's lower left corner
	void ClearBoard();
	void CreateDot(int color, int cell);
	void DotPairAnim(int color);
	void Show();

	struct Dot {
		int color;
		Point square;
		Ref<Object> object;
	};
	std::vector<Dot> dotObjects;
	std::vector<CarpetObject*> carpetObjects; // by their colours
	float pitch = 1;                          // a square's length
	Vec2 pressPlace;
};
}
