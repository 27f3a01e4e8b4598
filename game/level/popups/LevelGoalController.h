#pragma once
#include "game/level/LevelData.h"
#include "game/level/popups/BoosterController.h"
#include "game/level/popups/HardLevelLook.h"
#include "game/ui/UIPopup.h"

// Stands before every level: what it wants, what must not happen, and the boosters for it. Play starts it, from the map or where the
// last level ended.
class LevelGoalController : public UIPopup {
public:
	Ref<Localised> txtTitle;
	Ref<Image> levelGoalIcon;
	Ref<Text> txtGoal;
	Ref<Localised> txtGoalText;                                 // in words
	Ref<Button> levelGoalType, noTrash, noMissKey, noMissOrder; // a tap explains them
	Ref<BoosterController> boosterCtrl;
	Ref<HardLevelLook> hardLook;
	Ref<Button> btnPlay;
	FIELDS_OF(UIPopup, txtTitle, levelGoalIcon, txtGoal, txtGoalText, levelGoalType, noTrash, noMissKey, noMissOrder, boosterCtrl,
		hardLook, btnPlay)

	// For a level of the present hotel. False, with a message to the player, if it can't be played.
	static bool Open(int level);
	static inline Signal<int> onShowOnMap; // the level

	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override;

private:
	void Init(const LevelData& data, int level);
	void OnClickBtnPlay();
	void TrackEvent() const;

	int levelId = 1;
};
