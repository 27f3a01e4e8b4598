/*
 * Turns touches into moves on the board and shows the result. A touch in world units becomes a
 * place in squares, the board changes its paths, and Show hands these to the carpets, which unroll
 * towards them in their own time. Init must come first, as it builds the board and then one carpet
 * per colour, and these are looked up by colour from then on. Rolls are hidden and shown again
 * frame by frame, according to what the carpets cover.
 */
#include "game/minigames/linkdot/BoardManager.h"
#include <numbers>
#include "engine/Template.h"
#include "engine/Tween.h"
#include "game/minigames/linkdot/GameResources.h"
#include "game/ui/AudioManager.h"

using namespace LinkDot;

constexpr float LargestPitch = 190; // for which the rolls are drawn

// ---- the board

void BoardManager::Init(const LinkDotData& level) {
	board.Build(level);
	ClearBoard();
	pitch = object->Size().x / static_cast<float>(board.Size());
	for (int cell = 0; cell < board.Size() * board.Size(); ++cell) {
		Point square = board.PointOf(cell);
		Object* plank = Templates::Open("prefabs/minigames/carpetday/Square", *cells);
		plank->at = PlaceOf(square);
		plank->size = {pitch, pitch};
		plank->angle = (square.x + square.y) % 2 ? 90.f : 0.f;
	}
	for (int color = 0; color < board.Colors(); ++color) {
		Object* carpet = carpets->NewChild("carpet");
		carpet->anchorMin = carpet->anchorMax = {};
		carpetObjects.push_back(carpet->Add<CarpetObject>());
		carpetObjects.back()->Setup(color, pitch);
		for (int end : {board.ResultOf(color).front(), board.ResultOf(color).back()}) CreateDot(color, end);
	}
	KillTweens(this);
	object->alpha = 0;
	Animate(this).FadeTo(object, 1, .2f).Real();
}
void BoardManager::ClearBoard() {
	for (auto& layer : {cells, carpets, dots}) layer->DestroyChildren();
	carpetObjects.clear();
	dotObjects.clear();
}
void BoardManager::CreateDot(int color, int cell) {
	std::string dye = ToText(GameResources::colors[color + 1]);
	Object* roll = Templates::Open(
		"prefabs/minigames/carpetday/Roll", *dots, R"({"number": ")" + std::to_string(color) + R"(", "dye": ")" + dye + R"("})");
	roll->at = PlaceOf(board.PointOf(cell));
	roll->scale = Vec2{1, 1} * (pitch / LargestPitch);
	dotObjects.push_back({color, board.PointOf(cell), roll});
}

Vec2 BoardManager::PlaceOf(Point square) const {
	return Vec2{static_cast<float>(square.x) + .5f, static_cast<float>(square.y) + .5f} * pitch;
}
Vec2 BoardManager::ToSquares(Vec2 at) const { return (object->ToWorld().Inverse() * at - object->Corner()) * (1 / pitch); }
Vec2 BoardManager::MiddleOf(int color) const {
	auto& path = board.PathOf(color);
	return object->ToWorld() * (object->Corner() + PlaceOf(board.PointOf(path[path.size() / 2])));
}

// ---- the finger

void BoardManager::Pressed(Vec2 at) {
	pressPlace = at;
	board.Press(ToSquares(at));
	if (board.PickColor() < 0) return;
	carpetObjects[board.PickColor()]->object->MoveToFront();
	// One square means that a roll was pressed and its carpet begins anew; a press on the carpet
	// itself leaves at least two.
	if (board.PathOf(board.PickColor()).size() == 1) DotPairAnim(board.PickColor());
	Show();
}
bool BoardManager::WantsDrag(Vec2 way) {
	// The way counts from the place of the press, so the squares crossed before the drag began are
	// made up for.
	Dragged(pressPlace + way);
	return true;
}
void BoardManager::Dragged(Vec2 at) {
	if (board.PickColor() < 0) return;
	size_t before = board.PathOf(board.PickColor()).size();
	board.MoveTo(ToSquares(at));
	if (board.PathOf(board.PickColor()).size() > before) AudioManager::PlayAudio("Carpet_Step");
	Show();
}
void BoardManager::Release() {
	if (board.PickColor() < 0) return;
	// The board may add the other roll here, so the carpets are shown before the listener checks
	// for a win.
	board.Release();
	Show();
	onReleased();
}

bool BoardManager::OnUseBoost() {
	bool isLaid = board.OnUseBoost();
	// Needed even when nothing was laid, since the board lets go of a held carpet first.
	Show();
	return isLaid;
}
void BoardManager::Solve() {
	auto middle = [this](int cell) {
		Point square = board.PointOf(cell);
		return Vec2{static_cast<float>(square.x) + .5f, static_cast<float>(square.y) + .5f};
	};
	// Solutions of a playable level share no square, so a later carpet can't cut one laid before.
	// A locked one isn't picked up, and the moves pass it by.
	for (int color = 0; color < board.Colors(); ++color) {
		board.Press(middle(board.ResultOf(color).front()));
		for (int cell : board.ResultOf(color)) board.MoveTo(middle(cell));
		board.Release();
	}
	Show();
	onReleased();
}

// ---- what is seen

void BoardManager::Show() {
	for (int color = 0; color < board.Colors(); ++color) {
		std::vector<Point> squares;
		for (int cell : board.PathOf(color)) squares.push_back(board.PointOf(cell));
		CarpetObject& carpet = *carpetObjects[color];
		// Read before Lie overwrites it, so that onLinked is called once as the carpet links, not
		// at each later Show.
		bool wasLinked = carpet.IsLinked();
		carpet.Lie(squares, board.IsLinked(color), board.IsPathLocked(color));
		if (carpet.IsLinked() && !wasLinked) onLinked(color);
	}
}
void BoardManager::Frame(float) {
	for (auto& dot : dotObjects) dot.object->SetActive(!carpetObjects[dot.color]->Covers(dot.square));
}
// Both rolls of a pattern stir, so that one sees where the other lies.
void BoardManager::DotPairAnim(int color) {
	for (auto& dot : dotObjects) {
		if (dot.color != color) continue;
		auto stir = [roll = dot.object, rest = pitch / LargestPitch](float part) {
			// Four swings that die down: after a sixteenth of the time the roll is about 9%
			// larger, at the end it is exactly at rest.
			float now = rest * (1 + .1f * (1 - part) * std::sin(part * 8 * std::numbers::pi_v<float>));
			roll->scale = {now, now};
		};
		Animate(dot.object.Get()).Then(1.6f, stir).With(Ease::Linear).Real();
	}
}
void BoardManager::EffectOnWin() {
	for (auto* carpet : carpetObjects) carpet->Shine();
}
