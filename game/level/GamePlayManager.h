#pragma once
#include "engine/Callback.h"
#include "engine/Tween.h"
#include "game/base/GamePreviousState.h"
#include "game/base/SingletonPersistent.h"
#include "game/level/LevelData.h"
#include "game/player/HotelDataManager.h"

struct BoostUnlimitGPChangeEvent;

// The running level: loads it, lets guests in, keeps the score, pauses, decides how it ends, and tidies up so that the next one can
// begin in the same place. It outlives scenes, with the hotel that it shows.
class GamePlayManager : public SingletonPersistent<GamePlayManager> {
public:
	// ---- the level's state, for everybody
	static inline int& currentHotel = HotelDataManager::currentHotel;
	static inline int currentLevel = 1, currentRegion = 1;
	static inline LevelModeType currentMode = LevelModeType::Normal;
	static inline int currentNumber = 0; // what players call the level, where it is a ladder's step; else 0
	// A night instead of a level: currentLevel is its hour, and it goes on until a rule is broken. It stays so on the map.
	static bool IsEndless() { return currentMode == LevelModeType::Endless; }
	static inline LevelDataCount dataCount;
	static inline UsingBoostData boostData;
	static inline GamePreviousState previousState = GamePreviousState::None; // why it was lost; Win until the map has seen it
	static inline bool hasGameResult = false;
	static inline bool finishCountTime = false; // the clock ran out
	static inline bool isPreventTouch = false;  // taps on the hotel are ignored
	static inline bool isRocketActive = false;  // time stands still
	// The player learns: one guest comes, who wants what tut_orders says. Everybody moves, but neither the clock nor anybody's patience
	// runs. For onStartLevel to set; LetTimeGoOn ends it.
	static inline bool isTimeHeld = false, isSpecialTaught = false; // with the second one it is a special guest
	static inline int countGameLose = 0;                            // since the map was seen last
	static inline bool isFilmWatched = false;                       // for a second chance in this level
	static inline bool inGame = false; // from its start until it is tidied up, result popups included
	LevelData currentLevelData;        // a working copy: its orders are used up

	// ---- what happens in it
	static inline Signal<int> onScoreChange; // by how much
	static inline Signal<> onSetUpLevel;     // its data are there; the banner with the goal comes next
	static inline Signal<> onGamePause, onUnPause, onStartLevel, onResetLevel, onCusChange;
	static inline Signal<> onTimeGoesOn; // it was held
	static inline Signal<> onRoomCleaned;
	static inline Signal<> onUsingGenie, onUsingRocket, onRocketTimeOver;

	// ---- entering and leaving
	static void SetMode(LevelModeType mode, int number = 0); // of the next level
	static void LoadToGameplay(int level);                   // from another scene
	static void LoadToGameplayFirstTime();
	bool SetUpLevel(); // false: it can't be played, and the log says why
	void StartLevel();
	void RefreshLevel();       // after the level; before the next one
	void CleanEveryThing();    // forgets the hotel: another one was chosen
	static void ReturnToMap(); // leaves the level for the map

	void PauseGame(bool isShowUI); // with the pause popup, or for another one
	void UnPause();
	bool IsPause() const { return isPaused; }
	void Hold(); // the player must decide something that isn't about the level, also while one loads
	void GoOn(); // he has; a pause that was there before stays

	void LetTimeGoOn(); // after isTimeHeld: the other guests come

	// ---- guests
	void InitCus(); // the next one comes now, the others after it
	struct DrawnOrder {
		std::vector<std::string> foods; // empty: there is none to draw
		bool cusJustSleep = true;
		int index = -1; // give it back to RemoveOrder once the guest is there
	};
	DrawnOrder GenerateFoodOrder(bool isSpecial);
	void RemoveOrder(int index, bool isSpecial);
	int CountSpecialCus() const { return countCusSpecial; } // that came
	void HandleCusChange();                                 // a guest came
	void HandleCusGoOut();                                  // a guest left

	// ---- score and rules
	void AddCoin(int numCoin);
	void AddLike();
	void AddSmile();
	void AddKeysRoom();
	void AddMatchKey();
	void AddDish(const std::string& nameCode); // or whatever else a guest ordered, and got
	void AddCleanRoom();
	void HandleMissKey();
	void HandleMissOrder();
	void HandleTrashItem();

	// ---- the end
	void CheckGameResult(); // all guests left, or the clock ran out
	void HandleGameWin();
	void ShowWinSoon();                       // of a hotel's level. It is paid when it is shown;
	void PayNow() { tweenResult.Complete(); } // or now
	void HandleGameLose();
	void TakeSecondChance(int guests); // the offer was taken: the level goes on, with so many more guests

	Object* HotelObject() const { return objGamePlay.Get(); }

	void Created() override;
	void OnBoostUnlimited(const BoostUnlimitGPChangeEvent& event);

private:
	bool ShowHotel();
	void OnGoalShown();
	bool ShowWhatIsNew();
	void BeginPlay();
	void SetSuperStaff(bool on);
	void SpawnSpecialCus();
	void LetGuestsIn();
	void OnFocused(bool isFocused) { isAway = !isFocused; }
	void InitCusSpecial();
	int SpecialCusToCome() const;
	bool NextStageEndless();
	std::vector<Order>& Pool(bool isSpecial);
	void Count(int LevelDataCount::*counter, int goal);
	void Break(GamePreviousState rule);
	void CallNeedSecondChange();
	bool CanWinWith(int moreGuests) const;
	void ShowResult(void (*show)());

	Ref<Object> objGamePlay;
	int shownHotel = 0;
	LevelData fullLevel; // as loaded, to refill the orders from
	int countCusGoOut = 0, countCusSpecial = 0, countTimeNSC = 0;
	bool isPaused = false, isHeld = false, showSecondChance = false;
	bool isAway = false; // the player looks at another window
	Tween tweenBegin, tweenSpawnCus, tweenSpawnSpecialCus, tweenResult;
};
