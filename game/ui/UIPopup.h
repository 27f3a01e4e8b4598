#pragma once
#include "engine/Callback.h"
#include "engine/Tween.h"
#include "engine/ui/Button.h"

// Any dialog over the game: it snaps in, takes the taps, and shrinks away. Open one with PopupManager.
class UIPopup : public Component {
public:
	Ref<Button> btnClose, btnOutSide; // either may be missing; the one outside is the darkened screen behind the dialog
	Ref<Object> root;                 // the dialog's body; without one nothing moves
	bool canPlayAudioShow = true, canPlayAudioHide = true;
	FIELDS_OF(Component, btnClose, btnOutSide, root, canPlayAudioShow, canPlayAudioHide)

	std::function<void()> showCallBack; // it is fully there
	std::function<void()> hideCallBack; // the player closed it, and it is gone

	// What PopupManager does with it. Subclasses that override a step call the base's.
	virtual void OnShow();
	virtual void OnShowAnimation();
	virtual void SetupButtonsEvent(); // in the first frame, after whoever opened the popup has told it what to show
	virtual void OnClickBtnClose() { OnHideAnimation(); }
	virtual void OnClickBtnOutSide() { OnHideAnimation(); }
	virtual void OnHideAnimation();
	virtual void SetHideCallBack(); // leaves, then tells whoever waits for it
	virtual void SetShowCallBack();
	void Started() override;

	// It opened, or the player closed it: "UIGameWin(Clone)_Close".
	static inline Signal<const std::string&> placeReached;

	void Release(); // closes at once, without a word to anybody
	void LockButtons() { SetTouchable(false); }
	void UnLockButtons() { SetTouchable(true); }
	int GetCurrentPopupSortingOrder() const;

	std::string key; // under which PopupManager knows it

protected:
	virtual void SetTouchable(bool on); // of the two buttons

private:
	Tween mySequence;
	bool closing = false;
};
