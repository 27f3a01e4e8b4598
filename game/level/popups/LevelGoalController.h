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
	Ref<Object> dropDowns;
	Ref<Button> btnPlay;
	FIELDS_OF(UIPopup, txtTitle, levelGoalIcon, txtGoal, txtGoalText, levelGoalType, noTrash, noMissKey, noMissOrder, boosterCtrl,
		hardLook, dropDowns, btnPlay)

	// False, with a message to the player, if it can't be played. `number` stands in the title instead of the level's.
	static bool Open(int level, LevelModeType mode = LevelModeType::Normal, int number = 0);
	// A tag over the goal, 56 high, with which an event says what a hotel's level brings. `show` fills it; false: it has nothing to say.
	static void AddDropDown(int order, const char* prefab, bool (*show)(Object& row, const LevelData& level));
	static inline Signal<int> onShowOnMap; // the level
	LevelModeType GetMode() const { return mode; }

	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override;

private:
	void Init(const LevelData& data);
	void ShowDropDowns(const LevelData& data);
	void OnClickBtnPlay();
	void TrackEvent() const;

	int levelId = 1, number = 0;
	LevelModeType mode{};
};
