#pragma once
#include "game/ui/MsgBoxController.h"

struct TipPopupData {
	std::string message; // a term
	TextParameters msgI18n_params;
	float positionY = -200; // where it starts, from the middle of the screen
};

// What every screen shows now and then, each in one line.
namespace UIUtils {
MsgBoxController* ShowMsgBox(const MessageBoxData& data, const std::string& suffixName = "");
void UnExpectedErrorNotice(std::function<void()> callBack = {});
void NoInternetConnection(std::function<void()> callBack = {}); // called when the player has closed it, in whatever way

// Takes all taps until it is hidden, or so many seconds have passed. The suffix tells apart what is waited for: "Ads" for videos.
void ShowLoadIndicator(float time = 5, std::function<void()> onHideCallBack = {}, const std::string& suffixName = "");
void HideLoadIndicator(const std::string& suffixName = "");

// So many gems are missing to pay for something: offers some. The shop, which this room doesn't know, says how.
inline std::function<void(int gemNeed)> OpenSmallIAP = [](int) {};

// Ignores the player for so many seconds: his tap may be meant for what lay there before. One aims for longer than a second.
void HoldBack(Button& button, float seconds = 1.5f);

// A message that rises in the middle of the screen.
void ShowTipPopup(const TipPopupData& data, float duration = 1.5f);

// Opens something that isn't a popup but lies in front of those that are open now: a tip, a present on its way.
Object* OpenOverlay(const std::string& path);
template <class T> T* OpenOverlay(const std::string& path) {
	Object* overlay = OpenOverlay(path);
	return overlay ? overlay->Get<T>() : nullptr;
}
// Puts an overlay to a part of the target ({0.5, 1} is the middle of its upper edge), as near as the screen's edges allow.
void PlaceOnScreen(Object& overlay, const Object& target, Vec2 part = {0.5f, 0.5f});
}
