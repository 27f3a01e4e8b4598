/*
 * Fits an opened poster with its data: a clock that closes it when its time is up, and a box,
 * hidden if the setting is NONE, whose tap flips the toggle first and then saves the new state.
 */
#include "game/contests/posters/EventPopupController.h"
#include "game/contests/posters/EventPopupManager.h"

void EventPopupController::Init(const EventPopupData& newData) {
	data = newData;
	object->name = "EventPopup(Clone)"; // its file's says nothing
	countdown->Start(
		[this] { return data.GetTimeCountDownRemaining(); }, [this] { OnHideAnimation(); }); // it promises nothing more
	btnSetting->object->SetActive(setting != EVENT_POPUP_SETTING::NONE);
	btnSetting->Get<Button>()->OnTap([this] {
		btnSetting->Set(!btnSetting->On());
		EventPopupDataManager::SaveSettings(setting, data.id, btnSetting->On());
	});
	txtSetting->Show(setting == EVENT_POPUP_SETTING::DONT_SHOW ? "dont_show" : "dont_show_today");
}
