#pragma once
#include "engine/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/base/SingletonOnce.h"

// The bar above a running level: the time left, the guests still to come, the score against the goal, the rules that end the level, and the
// pause button. It keeps the level's clock, in real seconds. It begins anew whenever it is switched on.
class UiTopbarGameplay : public SingletonOnce<UiTopbarGameplay> {
public:
	Ref<Text> txtTime, txtNumCus, txtCurrentScore, txtGoal;
	Ref<Image> imgBgTime, imgProcess, iconGoal;
	Ref<Object> bgTime, bgCus; // a night has neither a clock nor a last guest
	Ref<Object> imgProcessIce, imgGoalDone, flareGoal;
	Ref<Object> iconMissKey, iconMissOrder, iconTrash; // of the rules that hold in this level
	Ref<Button> btnPause;
	FIELDS_OF(Component, txtTime, txtNumCus, txtCurrentScore, txtGoal, imgBgTime, imgProcess, iconGoal, bgTime, bgCus,
		imgProcessIce, imgGoalDone, flareGoal, iconMissKey, iconMissOrder, iconTrash, btnPause)

	int GetTimeRemain() const; // in seconds
	int GetCusRemain() const;
	int GetCurrentScore() const;      // towards the goal
	int GetGoal() const;              // 0: there is none
	std::string GetScoreText() const; // "320 / 500"

	void AddTime(int seconds);
	void ShowIcons(bool are); // those of goal and rules: until the banner with the goal has brought them, they aren't there

	void Created() override;
	void Enabled() override;
	void Disabled() override;

private:
	void OnClickBtnPause();
	void OnFocused(bool isFocused); // the level rests while the player is elsewhere
	void OnStartLevel();
	void OnPause();
	void OnUnPause();
	void OnScoreChange(int delta);
	void CountDownCus();
	void CountDownTime();
	void ShowTime();
	void ShowScore();
	void ExplainTick();
	void OnUsingRocket(); // the clock stands still for a while; once more begins that while anew
	void FinishRocket();
	void ZoomIconTopbar(); // something arrived at the goal's icon

	int countTime = 0; // seconds used up; a second chance gives some back
	Tween tweenCountTime, tweenRocket, tweenFill, tweenZoom, tweenFlare;
};
