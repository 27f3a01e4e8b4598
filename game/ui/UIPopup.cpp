/*
 * Takes a popup from its entrance to its end. OnShow puts it in front and animates it, and Started
 * links the buttons; a tap on one leads through OnHideAnimation to SetHideCallBack, which destroys
 * the object and then tells hideCallBack. The two buttons are locked while the body comes or goes.
 */
#include "game/ui/UIPopup.h"
#include "engine/ui/Canvas.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

void UIPopup::OnShow() {
	object->SetActive(true);
	closing = false;
	auto canvas = Get<Canvas>();
	if (!canvas) canvas = object->Add<Canvas>();
	canvas->layer = Layer::UILayer;
	canvas->order = PopupManager::GetSortingLayer(1);
	OnShowAnimation();
	if (canPlayAudioShow) AudioManager::PlayAudio("Open_Popup");
}
int UIPopup::GetCurrentPopupSortingOrder() const { return Get<Canvas>()->order; }

void UIPopup::OnShowAnimation() {
	if (btnOutSide) {
		btnOutSide->object->alpha = 0.4f;
		Animate(this).FadeTo(btnOutSide->object, 1, 0.2f).Real();
	}
	if (!root) return;
	LockButtons();
	root->scale = {0.8f, 0.8f};
	auto shown = [this] {
		UnLockButtons();
		SetShowCallBack();
	};
	mySequence = Animate(this); // in real time: a game that stands still may wait for this popup
	mySequence.ScaleTo(root, 1.03f, 0.15f).ScaleTo(root, 0.99f, 0.15f).ScaleTo(root, 1, 0.15f).Done(shown).Real();
}
void UIPopup::SetShowCallBack() {
	// Calls a copy, so the callback may set showCallBack anew while it runs.
	if (auto call = showCallBack) call();
}

void UIPopup::Started() {
	SetupButtonsEvent();
	placeReached(object->name + "_Open");
}
void UIPopup::SetupButtonsEvent() {
	if (btnClose) btnClose->OnTap([this] { OnClickBtnClose(); });
	if (btnOutSide) btnOutSide->OnTap([this] { OnClickBtnOutSide(); });
}
void UIPopup::SetTouchable(bool on) {
	if (btnClose) btnClose->locked = !on;
	if (btnOutSide) btnOutSide->locked = !on;
}

void UIPopup::OnHideAnimation() {
	// A second close on the way out is ignored, so the sound and hideCallBack come once.
	if (std::exchange(closing, true)) return;
	// If the entrance still ran to its end, it would unlock the buttons again.
	mySequence.Kill();
	if (canPlayAudioHide) AudioManager::PlayAudio("Close_Popup");
	if (btnOutSide) Animate(this).FadeTo(btnOutSide->object, 0, 0.15f).Real();
	if (!root) return SetHideCallBack();
	LockButtons();
	root->SetActive(false);
	Later(this, 0.12f, [this] { SetHideCallBack(); }).Real();
}
void UIPopup::SetHideCallBack() {
	placeReached(object->name + "_Close");
	// Released before the callback, which then no longer finds this popup among the open ones.
	Release();
	if (auto call = hideCallBack) call();
}
void UIPopup::Release() { object->Destroy(); }
