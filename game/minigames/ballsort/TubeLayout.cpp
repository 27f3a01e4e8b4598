/*
 * Stacks glasses with their scoops in one or two rows and animates each move between them. Show
 * builds the whole board anew, Refresh adds the last glass or lets it grow, and Arrange places and
 * scales what tubeList holds. A glass's index in tubeList is the number that onClickTube reports
 * and that Lift, Drop and Carry take. ballObjects changes at once while the pictures follow by
 * tween, so a later call already works with the final order.
 */
#include "game/minigames/ballsort/TubeLayout.h"
#include "engine/Template.h"
#include "engine/Tween.h"

using namespace BallSort;

void TubeLayout::Show(const std::vector<Tube>& tubes) {
	for (auto* tube : tubeList) tube->object->Destroy();
	tubeList.clear();
	// They are listed first and destroyed afterwards, so the children aren't changed while they
	// are being walked through.
	std::vector<Ref<Object>> left; // a scoop may still have been on its way
	for (auto& child : flying->Children()) left.emplace_back(child.get());
	for (auto& scoop : left) scoop->Destroy();
	for (auto& tube : tubes) AddGlass(tube);
	flying->MoveToFront();
	Arrange(true);
	// Ends a fade that may still run, such as the one of EffectOnWin, before the new one starts
	// from 0.
	KillTweens(this);
	object->alpha = 0;
	Animate(this).FadeTo(object, 1, .2f).Real();
}
void TubeLayout::AddGlass(const Tube& tube) {
	auto* glass = Templates::Open("prefabs/minigames/sundaebar/Glass", *rootTubes)->Get<TubeObject>();
	// The size before push_back is the index this glass is about to get.
	glass->onClickTube = [this, number = static_cast<int>(tubeList.size())] { onClickTube(number); };
	glass->SetSize(tube.currentBallMax);
	if (tube.IsTubeResolved()) glass->ShowCompleted(true);
	for (int type : tube.balls) {
		auto* scoop = Templates::Open("prefabs/minigames/sundaebar/Scoop", *glass->itemBalls)->Get<BallObject>();
		scoop->Setup(type);
		scoop->object->at = TubeObject::PosOf(static_cast<int>(glass->ballObjects.size()));
		glass->ballObjects.push_back(scoop);
	}
	tubeList.push_back(glass);
}
void TubeLayout::Refresh(const std::vector<Tube>& tubes) {
	// Adds one glass a call, the last of tubes, which must not be empty.
	if (tubeList.size() < tubes.size()) {
		AddGlass(tubes.back());
		flying->MoveToFront();
		Arrange(false);
	}
	tubeList.back()->SetSize(tubes.back().currentBallMax);
}

// One row as long as the scoops in it are large enough for a finger.
void TubeLayout::Arrange(bool atOnce) {
	constexpr float MostInARow = 9, Narrow = 142, Wide = 200, Largest = 1.25f;
	Vec2 room = object->Size();
	// 11 glasses make 2 rows and 6 columns, so the lower row holds the other 5.
	float number = static_cast<float>(tubeList.size()), rows = number > MostInARow ? 2 : 1, columns = std::ceil(number / rows);
	// The tightest limit wins: 5 glasses in a room of 1000 x 600 allow 600 / 545 = 1.10 by height
	// and 1000 / 5 / 142 = 1.41 by width, so the scale is 1.10.
	float scale = std::min({room.y / rows / TubeObject::Height, room.x / columns / Narrow, Largest});
	float gap = std::min(room.x / columns / scale, Wide);
	shelf->SetActive(rows == 2);
	if (atOnce)
		rootTubes->scale = {scale, scale};
	else
		Animate(this).ScaleTo(rootTubes, scale, .25f).Real();
	for (size_t i = 0; i < tubeList.size(); ++i) {
		float place = static_cast<float>(i), row = std::floor(place / columns), inRow = std::min(number - row * columns, columns);
		// Places lie inside the scaled rootTubes, hence the division by scale. Glass 7 of 11 is in
		// row 1 with 5 others at most beside it counted as inRow = 5, so x = (7 - 6 - 2) * gap,
		// one gap left of the middle.
		Vec2 at{(place - row * columns - (inRow - 1) / 2) * gap, (rows - 1 - row) * room.y / rows / scale};
		// A glass that was just added appears in its place; the others slide there.
		if (atOnce || i + 1 == tubeList.size())
			tubeList[i]->object->at = at;
		else
			Animate(this).MoveTo(tubeList[i]->object, at, .25f).Real();
	}
}

void TubeLayout::Lift(int tube) {
	// The glass must hold a scoop.
	BallObject* scoop = tubeList[tube]->ballObjects.back();
	scoop->Rest();
	scoop->drips->object->SetActive(true);
	scoop->Stretch(.14f);
	Animate(scoop).MoveTo(scoop->object, TubeObject::PosTop(), movingBallTime).Real();
}
void TubeLayout::Drop(int tube) {
	auto& scoops = tubeList[tube]->ballObjects;
	scoops.back()->Rest();
	Vec2 place = TubeObject::PosOf(static_cast<int>(scoops.size()) - 1);
	Animate(scoops.back()).MoveTo(scoops.back()->object, place, movingBallTime).With(Ease::BounceOut).Real();
}
// Moves the scoop between the two lists first, then sends its picture up, across and down. The
// glass it goes to must have its final place by now, since the way is worked out here.
float TubeLayout::Carry(int from, int to, bool isLifted) {
	TubeObject &a = *tubeList[from], &b = *tubeList[to];
	BallObject* scoop = a.ballObjects.back();
	a.ballObjects.pop_back();
	b.ballObjects.push_back(scoop);
	a.ShowCompleted(false);
	scoop->Rest();
	Ref<Object> moving = scoop->object;
	moving->SetParent(*flying);
	// The place counted from the glass until now, so the glass's own place is added for the new
	// parent.
	moving->at = moving->at + a.object->at;
	Tween way = Animate(scoop);
	if (!isLifted) way.MoveTo(moving, a.object->at + TubeObject::PosTop(), movingBallTime);
	way.MoveTo(moving, b.object->at + TubeObject::PosTop(), movingBallTime)
		.Done([moving, target = b.itemBalls] {
			// The same point above the glass, now counted from the glass again, so nothing jumps
			// before the fall.
			moving->SetParent(*target);
			moving->at = TubeObject::PosTop();
		})
		.MoveTo(moving, TubeObject::PosOf(static_cast<int>(b.ballObjects.size()) - 1), movingBallTime)
		.With(Ease::QuadIn)
		.Done([scoop] { scoop->Stretch(-.16f); })
		.Real();
	// One movingBallTime for each leg: .3 s for a lifted scoop, .45 s for one that still has to
	// rise.
	return movingBallTime * (isLifted ? 2 : 3);
}
void TubeLayout::EffectOnWin() { Animate(this).FadeTo(object, 0, .2f).Real(); }
