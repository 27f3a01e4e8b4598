/*
 * Opens an explanation whose rows pop up in turn, and closes it on a tap. Show passes the seconds
 * that ShowAll adds up to HoldBack for the closing button.
 */
#include "game/economy/piggy/UIPiggyBankInfor.h"
#include "game/ui/AudioManager.h"
#include "game/ui/UIUtils.h"

// Three rows at .15 start after 0, .15 and .3 seconds; .45 is returned. Without rows it is 0.
float EventHT::ItemInfor::ShowAll(const std::vector<Ref<ItemInfor>>& rows, float delay) {
	float wait = 0;
	for (auto& row : rows) {
		row->ShowAnim(wait);
		wait += delay;
	}
	return wait;
}
void EventHT::ItemInfor::ShowAnim(float timeDelay) {
	// Opened again in mid-pop, the old tween would fight the new one over the scale.
	appearing.Kill();
	object->scale = {}; // it keeps its place
	auto begin = [this] { object->scale = {.5f, .5f}; };
	appearing = Animate(this);
	appearing.Wait(timeDelay).Call(begin).ScaleTo(object, 1.1f, .2f).ScaleTo(object, .95f, .2f).ScaleTo(object, 1, .2f).Real();
}

void UIPiggyBankInfor::Created() {
	btnBlur->OnTap([this] { HideBubble(); });
}
void UIPiggyBankInfor::Show() {
	AudioManager::PlayButtonAudio();
	object->SetActive(true);
	UIUtils::HoldBack(*btnBlur, EventHT::ItemInfor::ShowAll(listEventInfor, timeDelayShowItemInfor));
}
void UIPiggyBankInfor::HideBubble() {
	object->SetActive(false);
	AudioManager::PlayButtonAudio();
}
