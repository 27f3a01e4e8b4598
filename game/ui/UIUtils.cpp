/*
 * Opens message boxes, the load indicator, tips and other overlays. Boxes and indicators are
 * popups listed by PopupManager. Overlays hang on the same canvas and draw their order from the
 * same counter, but aren't in that list, so they don't count as open popups.
 */
#include "game/ui/UIUtils.h"
#include "engine/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"
#include "game/ui/AudioManager.h"
#include "game/ui/LoadingIndicatorController.h"
#include "game/ui/PopupManager.h"
#include "game/ui/Postponed.h"
#include "game/ui/TipText.h"

constexpr const char* LoadIndicator = "Prefabs/UI/Map/UILoadIndicator";

static MsgBoxController* OpenMsgBox(const MessageBoxData& data, const std::string& suffixName = "") {
	auto* box = PopupManager::Open<MsgBoxController>("Prefabs/UI/Map/UIMsgBox", suffixName);
	if (box) box->SetData(data);
	return box;
}
MsgBoxController* UIUtils::ShowMsgBox(const MessageBoxData& data, const std::string& suffixName) {
	// The queued call has its own copies of data and suffix. It comes through here again, so it is
	// put back in the queue if it must still wait. The caller gets none meanwhile, as there is no
	// box yet.
	bool waits = !data.uiTopLayer && Postponed::Add([=] { ShowMsgBox(data, suffixName); });
	return waits ? nullptr : OpenMsgBox(data, suffixName);
}
// What goes on when it is closed can't wait for the map.
static void Notify(const MessageBoxData& data, std::function<void()> callBack) {
	// A postponed box would be none here, and the callback would be lost with it; so one with a
	// callback opens at once.
	auto* box = callBack ? OpenMsgBox(data) : UIUtils::ShowMsgBox(data);
	if (box) box->hideCallBack = std::move(callBack);
}
void UIUtils::UnExpectedErrorNotice(std::function<void()> callBack) {
	Notify({.title = "unexpected_error_notice", .message = "unexpected_error_content", .yesText = "OK"}, std::move(callBack));
}
void UIUtils::NoInternetConnection(std::function<void()> callBack) {
	Notify({.title = "notice", .message = "no_internet", .yesText = "OK"}, std::move(callBack));
}

void UIUtils::ShowLoadIndicator(float time, std::function<void()> onHideCallBack, const std::string& suffixName) {
	auto* indicator = PopupManager::Open<LoadingIndicatorController>(LoadIndicator, suffixName);
	bool seenAtOnce = suffixName == "Ads" || suffixName == "Browser";
	if (indicator) indicator->Init(time, std::move(onHideCallBack), seenAtOnce);
}
// Closes all with this suffix; an indicator under another suffix stays.
void UIUtils::HideLoadIndicator(const std::string& suffixName) { PopupManager::ClosePopups(LoadIndicator, suffixName); }

void UIUtils::HoldBack(Button& button, float seconds) {
	button.locked = true;
	Later(&button, seconds, [&button] { button.locked = false; }).Real();
}

void UIUtils::ShowTipPopup(const TipPopupData& data, float duration) {
	auto* tip = OpenOverlay<TipText>("Prefabs/UI/Common/UITipPopup");
	if (!tip) return;
	tip->txtMsg->Show(data.message, data.msgI18n_params);
	tip->object->at = {0, data.positionY};
	tip->Rise(200, duration);
	AudioManager::PlayButtonAudio();
}

Object* UIUtils::OpenOverlay(const std::string& path) {
	Object* overlay = Templates::Open(path, PopupManager::UiCanvas());
	if (!overlay) return nullptr;
	auto* canvas = overlay->Get<Canvas>();
	if (!canvas) canvas = overlay->Add<Canvas>();
	canvas->layer = Layer::UILayer;
	// Each overlay takes the next number, which puts it before what was opened earlier.
	canvas->order = PopupManager::GetSortingLayer(1);
	return overlay;
}

void UIUtils::PlaceOnScreen(Object& overlay, const Object& target, Vec2 part) {
	constexpr float margin = 24;
	Screen::Get().LayoutNow(); // tells how large both are
	Object& screen = *overlay.Parent();
	// Goes from the target's own space to the world and from there into the canvas's, so the two
	// may have different parents and scales.
	Vec2 place = screen.ToWorld().Inverse() * (target.ToWorld() * (target.Corner() + target.Size() * part));
	for (auto axis : {&Vec2::x, &Vec2::y}) {
		float size = overlay.Size().*axis, edge = screen.Size().*axis / 2 - margin, pivot = overlay.pivot.*axis;
		// The pivot splits the overlay's size between both limits. On a screen 1000 wide, an
		// overlay of 200 with its pivot in the middle may stand from -376 to 376.
		float lowest = size * pivot - edge, highest = edge - size * (1 - pivot);
		// An overlay wider than the screen has its limits the wrong way round, which std::clamp
		// doesn't allow: at 1200 they are 124 and -124. Then the lowest counts, and its left or
		// lower edge keeps the margin.
		place.*axis = std::clamp(place.*axis, lowest, std::max(lowest, highest));
	}
	overlay.SetWorldAt(screen.ToWorld() * place);
}
