/*
 * Asks the player for a text and calls back once it is long enough and confirmed, checking it on
 * each change and again when it is confirmed.
 */
#include "game/quests/moments/UIFillTextTask.h"
#include "engine/Utf8.h"
#include "game/data/TableManager.h"
#include "game/player/GameUtils.h"
#include "game/ui/PopupManager.h"

UIFillTextTask* UIFillTextTask::Open(const TaskConfig& task, std::function<void()> onDone) {
	auto* popup = PopupManager::Open<UIFillTextTask>("Prefabs/UI/Quests/UIFillTextTask");
	if (!popup) return nullptr;
	popup->onDone = std::move(onDone);
	popup->txtContent->Show("DailyHappiness/txt_content_" + std::to_string(task.id));
	return popup;
}
void UIFillTextTask::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	OnValidInputField();
	inputField->onChanged = [this] { OnValidInputField(); };
	inputField->onDone = [this] { OnClickBtnDone(); };
	btnDone->OnTap([this] { OnClickBtnDone(); });
}

void UIFillTextTask::OnValidInputField() {
	inputField->text = GameUtils::WithoutSpecialChars(inputField->text);
	// Even a table value of 0 asks for one character.
	btnDone->usable = Utf8::Count(inputField->text) >= std::max(TableManager::Get().tableGlobal->minTextName, 1);
}
void UIFillTextTask::OnClickBtnDone() {
	// The field can report its end while the text is still too short.
	if (!btnDone->usable) return;
	OnHideAnimation();
	// Emptied before the call, so a second tap can't finish the task twice.
	if (auto done = std::exchange(onDone, {})) done();
}
