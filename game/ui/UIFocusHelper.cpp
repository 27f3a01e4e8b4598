/*
 * Lays a dark cover with holes over the popups' canvas, with one spotlight at a time in a static
 * reference. The static calls open its template if need be and add each hole as a child named
 * after its type. Open then places the hole, moves the hand there and builds the cover's list anew
 * from the active holes. A hole with a delay stays inactive until its time, so it is neither cut
 * out nor asked for its callback.
 */
#include "game/ui/UIFocusHelper.h"
#include "engine/Template.h"
#include "engine/ui/Screen.h"
#include "game/ui/PopupManager.h"

static Ref<UIFocusHelper> spotlight; // only while there is one

void UIFocusHelper::Created() {
	// TakeTaps uses spotlight right after the template has been opened, so it has to be set here.
	spotlight = this;
	cover->object->alpha = 0;
	btnBackground->OnTap([this] { OnClickBackground(); });
}
void UIFocusHelper::HideFocus() {
	if (spotlight) spotlight->object->Destroy();
}

void UIFocusHelper::ShowBlur() {
	if (!spotlight) return;
	// Two fades would pull at the same alpha, so the running one ends first.
	spotlight->blur.Kill();
	spotlight->blur = Animate(spotlight.Get()).FadeTo(spotlight->cover->object, 1, 0.8f);
}
void UIFocusHelper::HideBlur() {
	if (!spotlight) return;
	spotlight->blur.Kill();
	spotlight->cover->object->alpha = 0;
}

// ---- holes

bool UIFocusHelper::IsOn() { return static_cast<bool>(spotlight); }

static bool TurnOn() { return spotlight || Templates::Open("Prefabs/UI/Common/UIFocus", PopupManager::UiCanvas()); }

void UIFocusHelper::TakeTaps() {
	if (TurnOn()) spotlight->Clear();
}
void UIFocusHelper::SetFocusOne(const FocusModel& model) {
	TakeTaps();
	AddOneFocus(model);
}
void UIFocusHelper::AddOneFocus(const FocusModel& model) {
	if (!TurnOn()) return;
	spotlight->Add(model);
	ShowBlur();
}

void UIFocusHelper::Clear() {
	holes->DestroyChildren();
	cover->holes.clear();
	hand->SetActive(false);
}
void UIFocusHelper::Add(const FocusModel& model) {
	std::string name = ToName(model.type);
	// Names are unique by type, so ChangeOldFocusPositionSize can find the hole again.
	if (Object* old = holes->Find(name)) old->Destroy();
	Object* object = holes->NewChild(name);
	object->SetActive(false);
	Ref<FocusHole> hole = object->Add<FocusHole>();
	hole->model = model;
	if (model.escape) object->Add<Button>()->escape = true;
	if (model.delayCircleTime <= 0) return Open(*hole);
	auto open = [this, hole] {
		// While it waited, the hole may have been replaced or cleared, which empties the
		// reference, or already opened by ChangeOldFocusPositionSize.
		if (hole && !hole->object->Active()) Open(*hole);
	};
	Later(this, model.delayCircleTime, open).Real();
}
void UIFocusHelper::ChangeOldFocusPositionSize(UIFocusType type, Vec2 center, Vec2 size) {
	Object* object = spotlight ? spotlight->holes->Find(ToName(type)) : nullptr;
	if (!object) return;
	auto& hole = *object->Get<FocusHole>();
	hole.model.center = center;
	hole.model.size = size;
	spotlight->Open(hole);
}

void UIFocusHelper::Open(FocusHole& hole) {
	Screen::Get().LayoutNow(); // the canvas may be new
	// The model has half the extent: {100, 40} makes an object of 200 by 80.
	hole.object->size = hole.model.size * 2;
	hole.object->SetWorldAt(hole.model.center);
	hole.object->SetActive(true);
	hole.DrawRimAnew();
	PlaceHand(hole);
	cover->holes.clear();
	for (auto* open : OpenHoles()) cover->holes.push_back({open->object->at, open->model.size, open->Round()});
}
std::vector<FocusHole*> UIFocusHelper::OpenHoles() const {
	std::vector<FocusHole*> open;
	holes->EachBelow<FocusHole>([&](FocusHole& hole) {
		if (hole.object->Active()) open.push_back(&hole);
	});
	std::ranges::sort(open, {}, [](auto* hole) { return hole->model.type; });
	return open;
}

void UIFocusHelper::OnClickBackground() {
	// Copied out first, because a callback that calls SetFocusOne destroys the holes these
	// functions are stored in.
	std::vector<std::function<void()>> calls; // one of them may begin the next step
	for (auto* hole : OpenHoles()) calls.push_back(hole->model.OnClickBackgroundCallback);
	for (auto& call : calls)
		if (call) call();
}

// ---- the hand

void UIFocusHelper::PlaceHand(const FocusHole& hole) {
	// The old motion loops without end and would go on moving the finger for the hole before.
	tapping.Kill();
	UIFocusHandAnim motion = hole.model.handIndex;
	hand->SetActive(motion != UIFocusHandAnim::NONE);
	if (motion == UIFocusHandAnim::NONE) return;
	UIFocusHandDirection side = hole.model.handDirection;
	bool left = side == UIFocusHandDirection::BOTTOM_LEFT || side == UIFocusHandDirection::TOP_LEFT;
	constexpr float Width = 140; // of the hand
	float edge = PopupManager::UiCanvas().Size().x / 2;
	float x = hole.object->at.x;
	// Near a side the hand turns to the middle, whatever the model says. With the edge at 500, a
	// hole at 350 with half width 100 needs 350 + 30 + 140 = 520, so the hand goes left; at -350
	// it goes right.
	if (std::abs(x) + hole.model.size.x * .3f + Width > edge) left = x > 0; // or one wouldn't see it
	bool top = side == UIFocusHandDirection::TOP_LEFT || side == UIFocusHandDirection::TOP_RIGHT;
	hand->scale = {left ? -1.f : 1.f, top ? -1.f : 1.f};
	// The flip also mirrors the offset: for a half size of {100, 50} the hand stands at {30, -10}
	// from the middle, or at {-30, 10} for the top left.
	hand->at = hole.object->at + hole.model.size * hand->scale * Vec2{.3f, -.2f}; // so that one sees what it taps
	finger->scale = {1, 1};
	ripple->alpha = 0;

	// Has tweens of its own, so the ripple spreads while the finger goes back up.
	auto spread = [this] {
		ripple->scale = {0.3f, 0.3f};
		ripple->alpha = 1;
		Animate(this).ScaleTo(ripple, 1, 0.4f).Real();
		Animate(this).FadeTo(ripple, 0, 0.4f).Real();
	};
	// One round takes 0.3 + 0.27 + 0.5 = 1.07 seconds for a single tap, and 1.34 for a double one.
	tapping = Animate(this).Wait(0.3f);
	for (int taps = motion == UIFocusHandAnim::DOUBLE_CLICK ? 2 : 1; taps > 0; --taps)
		tapping.ScaleTo(finger, 0.85f, 0.12f).Call(spread).ScaleTo(finger, 1, 0.15f);
	tapping.Wait(0.5f).Loop().Real();
}
