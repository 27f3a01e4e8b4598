#pragma once
#include "engine/ui/TouchBlocker.h"
#include "game/decorate/pier/DecorateManager.h"
#include "game/decorate/pier/ItemTask.h"
#include "game/quests/stars/UIStartGiftItem.h"
#include "game/ui/UIPopup.h"

// What is left to do in this stage of the pier, and the gifts that it brings. Those that are reached open by themselves.
class UITaskDecorate : public UIPopup {
public:
	Ref<Object> rootItem;    // for the rows
	Ref<Object> txtFinish;   // instead of them, once all is done
	Ref<Object> processRoot; // along the bar, for the smaller gifts
	Ref<UIStartGiftItem> giftFinal;
	Ref<Image> imgProcess;
	Ref<Text> txtScore;
	Ref<Object> cardMoveFx; // a pot on its way to what it is for
	Ref<TouchBlocker> preventTouch;
	Ref<Button> btnInfor;
	FIELDS_OF(UIPopup, rootItem, txtFinish, processRoot, giftFinal, imgProcess, txtScore, cardMoveFx, preventTouch, btnInfor)

	static UITaskDecorate* Open();
	void DoItem(ItemTask& task);
	void TutClickDoit(); // the first thing of all

	void OnShow() override;
	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;

private:
	void InitItemTask();
	void InitGift(int stage);
	void ShowNextGift();
	std::vector<DecorateManager::Gift> gifts; // the player has them, but hasn't seen them yet
	int shownStage = 0;
};
