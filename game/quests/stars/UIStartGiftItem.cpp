/*
 * Shows a gift either by the stars it requires or by a done mark, and keeps a copy of it, so that
 * the tap handler set once in Started tells the reward of the latest Init.
 */
#include "game/quests/stars/UIStartGiftItem.h"
#include "game/player/RewardBubble.h"
#include "game/ui/AudioManager.h"

void UIStartGiftItem::Started() {
	button->OnTap([this] {
		AudioManager::PlayButtonAudio();
		RewardBubble::Show(*object, data.reward);
	});
}
void UIStartGiftItem::Init(const StarGiftData& newData, bool isComplete) {
	data = newData;
	txtRequireStar->text = std::to_string(data.require_star);
	SetComplete(isComplete);
}
void UIStartGiftItem::SetComplete(bool isComplete) {
	doneRoot->SetActive(isComplete);
	txtRequireStar->object->SetActive(!isComplete);
	button->usable = !isComplete;
}
