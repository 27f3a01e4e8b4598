#pragma once
#include <set>
#include "game/data/MapTables.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIFocusHelper.h"

// Shows the player what is new on the map and in the popups over it. A tutorial is a row of table_tutorial_map.json: each of its steps
// lights up what carries a TutorialGetPosition of that name, and goes on when it is tapped. What the tap does is an action, known by its
// name too; the feature whose screen it presses adds it. A second target that isn't enabled is what the words are about: whoever says them
// doesn't stand in front of it.
class TutorialMapManager : public SingletonPersistent<TutorialMapManager> {
public:
	static void AddAction(const std::string& name, std::function<void()> action);
	// One that presses a button of this popup: AddAction<UIShop>("close_shop", &UIShop::btnClose)
	template <class T> static void AddAction(const std::string& name, Ref<Button> T::*button) {
		AddAction(name, [=] {
			if (T* open = PopupManager::Find<T>()) (open->*button)->Tap();
		});
	}
	// What else must hold before the tutorial of this key is due.
	static void AddCondition(const std::string& saveKey, std::function<bool()> condition);

	// Chooses the first tutorial that is due at this place, for StartTutorial. Level -1: the last one that was won in the hotel.
	static bool IsTutorialTrigger(TUTORIAL_LOCATION location, int level, int hotel);
	static void InitTutorialData(const TutorialData& data); // chooses this one
	// The callback comes when it is over, however it ends.
	static void StartTutorial(std::function<void()> callBack = {});

	static const TutorialData* HasTutData(const std::string& saveKey);                           // none if the player has seen it
	static bool CheckCustomTut(const std::string& saveKey, std::function<void()> callBack = {}); // starts it unless he has
	static bool IsRunning(const std::string& saveKey = "");                                      // or chosen; any, or this one

	static void Finish();                           // the one that runs is over: nobody needs the rest
	static void ResetAll() { Instance()->Leave(); } // the one that runs ends, and will come again

	void Created() override;
	void Frame(float) override;

private:
	struct Area { // what a step lights up
		std::string target;
		FocusModel hole;
		Vec2 size; // 0 or less: as large as the target
		bool open = false;
	};

	static bool IsDone(const TutorialData& row); // or postponed
	void OnBeginStep();
	void ShowAreas(const TutorialStep& step);
	void AddArea(const TutorialStep& step, const std::string& target, int width, int height, const std::string& action);
	std::function<void()> GoOn(const std::string& action);
	bool Follow(Area& area, size_t number); // false: its target isn't there, or out of reach
	void EndTutorial();
	void GiveUp();
	void Leave();
	void OnSceneLoaded(const std::string&);

	TutorialData tutorialMapData; // without a key: none
	size_t currentStepIdx = 0;    // the next one
	int turn = 0;                 // grows with every step and every end: what an earlier one left behind does nothing
	std::function<void()> onFinishTut;

	std::set<std::string> postponed; // until the next scene: what they point at didn't come

	std::vector<Area> areas;
	bool mustSpeak = false;            // the words come with the light: what they ask for can be tapped then
	float untilFocus = 0, missing = 0; // seconds
	bool wasThere = false;             // what it points at; the time may have taken it away, like a delivery
};
