/*
 * Shows one speech bubble at a time on the popups' canvas and remembers it in a static reference.
 * ShowBubble sends the old one away and opens the next; MakeRoomFor and StepAsideFor then shift
 * the present one, or do nothing without one. A FocusModel has its center in world units, each
 * worth 100 on the canvas, and its size as half the extent in canvas units, hence the factors
 * below.
 */
#include "game/ui/TutorialManager.h"
#include "engine/Template.h"
#include "engine/Tween.h"
#include "game/ui/PopupManager.h"

constexpr float Hand = 140; // so wide is the one that taps, to the right of its hole

static Ref<TutorialManager> shown;

void TutorialManager::ShowBubble(const BubbleTutData& data) {
	HideBubble();
	Object* made = Templates::Open("prefabs/ui/tutorial/UITutorial", PopupManager::UiCanvas());
	if (!made) return;
	shown = made->Get<TutorialManager>();
	shown->Come(data);
}
void TutorialManager::HideBubble() {
	if (shown) shown->Leave();
	shown = nullptr;
}

// It may still grow.
static FocusModel PlaceOf(const std::vector<const Object*>& things, Object& bubble) {
	// Measured at full scale, as Come starts it at .6; the tween's scale is put back afterwards.
	Vec2 scale = std::exchange(bubble.scale, {1, 1});
	FocusModel place = FocusModel::Around({}, things);
	bubble.scale = scale;
	return place;
}
void TutorialManager::MakeRoomFor(const FocusModel& hole) {
	if (!shown) return;
	Object& bubble = *shown->bubble;
	FocusModel own = PlaceOf({shown->panel.Get(), shown->face->object}, bubble);
	constexpr float Hat = 50, Margin = 24, Narrowest = 700;
	// Adds 50 at the top alone: half the height grows by 25 and the center rises by 0.25 world
	// units, which is 25 on the canvas.
	own.size.y += Hat / 2;
	own.center.y += Hat / 200;
	if (!own.Touches(hole)) return;
	float edge = PopupManager::UiCanvas().Size().x / 2, middle = hole.center.x * 100;
	float pastHole = middle + hole.size.x + Hand;
	// On a canvas 1600 wide, a hole at 200 with half width 100 leaves 900 on its left and 800 - 24
	// - 440 = 336 on its right, so the bubble goes left and ends at 100, where the hole begins.
	float left = edge + middle - hole.size.x, right = edge - Margin - pastHole;
	if (std::max(left, right) < Narrowest) {
		// Lifts it until its lower edge lies on the hole's upper one.
		bubble.at.y += (hole.center.y - own.center.y) * 100 + hole.size.y + own.size.y;
		return;
	}
	bubble.size.x = std::min(bubble.size.x, std::max(left, right));
	bubble.at.x = left > right ? left - edge - bubble.size.x / 2 : pastHole + bubble.size.x / 2;
}
void TutorialManager::StepAsideFor(const FocusModel& reason, const FocusModel& hole) {
	if (!shown) return;
	Object& bubble = *shown->bubble;
	FocusModel own = PlaceOf({shown->face->object}, bubble);
	if (!own.Touches(reason)) return;
	float space = (PopupManager::UiCanvas().Size().x - bubble.Size().x) / 2;
	// How far to go until the face's right edge meets the reason's left one. If neither way fits
	// into the space beside the bubble, it stays.
	float toLeft = (own.center.x - reason.center.x) * 100 + reason.size.x + own.size.x;
	float toRight = (hole.center.x - own.center.x) * 100 + hole.size.x + own.size.x + Hand;
	if (toLeft <= space)
		bubble.at.x -= toLeft;
	else if (toRight <= space)
		bubble.at.x += toRight;
}

void TutorialManager::Come(const BubbleTutData& data) {
	txtContent->Show("Tutorial/" + data.keyContent);
	face->drawing = data.faceType == FaceType::Girl ? "receptionist" : "waiter";
	tapToSkip->SetActive(data.isShowTap);
	bubble->scale = {.6f, .6f};
	bubble->alpha = 0;
	Animate(this).ScaleTo(bubble, 1, .25f).With(Ease::BackOut).Real();
	Animate(this).FadeTo(bubble, 1, .15f).Real();
}
void TutorialManager::Leave() {
	// Ends the entrance, which would still be pulling alpha up to 1.
	KillTweens(this);
	Animate(this).FadeTo(bubble, 0, .15f).Real().Done([this] { object->Destroy(); });
}
