#include "game/economy/piggy/UIPiggyBankInfor.h"
#include "game/ui/AudioManager.h"

void EventHT::ItemInfor::Hide() {
	appearing.Kill();
	object->scale = {}; // it keeps its place
}
void EventHT::ItemInfor::ShowAnim(float timeDelay) {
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
	float delay = 0;
	for (auto& row : listEventInfor) {
		row->Hide();
		row->ShowAnim(delay);
		delay += timeDelayShowItemInfor;
	}
	btnBlur->locked = true;
	Later(this, delay, [this] { btnBlur->locked = false; }).Real();
}
void UIPiggyBankInfor::HideBubble() {
	object->SetActive(false);
	AudioManager::PlayButtonAudio();
}
