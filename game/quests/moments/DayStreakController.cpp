/*
 * Shows the streak in the popup. The bar and the gift follow the present stage, while the text
 * counts days in all, so 5 of 7 can stand beside a bar at half.
 */
#include "game/quests/moments/DayStreakController.h"
#include "engine/Tween.h"
#include "game/player/RewardBubble.h"
#include "game/quests/Progress.h"
#include "game/quests/moments/DailyHappinessManager.h"

using namespace DailyHappinessManager;

static float Part() { return Progress{GetDayInStage(), GetCurrentStageData()->numDay}.Fraction(); }

void DayStreakController::Started() {
	btnGift->OnTap([this] { RewardBubble::Show(*btnGift->object, GetCurrentStageData()->rewards); });
}
void DayStreakController::InitUI() {
	imgProgressFill->fill = Part();
	SetCurrentDayText();
}
void DayStreakController::SetCurrentDayText() {
	int last = GetCurrentStageData()->day;
	txtCurrentDay->Show("DailyHappiness/txt_current_day", {{"DAY", std::to_string(GetDay())}, {"DAY_2", std::to_string(last)}});
	imgTick->SetActive(GetDay() >= last);
}
void DayStreakController::PlayAnimProgress(std::function<void()> done) {
	// Text and tick change when the bar arrives, and before done, which may open the gift or build
	// the popup anew.
	auto finish = [this, done = std::move(done)] {
		SetCurrentDayText();
		done();
	};
	Animate(this)
		.Count(imgProgressFill->fill, Part(), .8f, [this](float part) { imgProgressFill->fill = part; })
		.Done(finish)
		.Real();
}
