/*
 * Builds the row of levels in the popups after a game, one item for each level of the stage.
 * ShowAll sets every item by whether it lies before, at or behind the current level; then Blink,
 * GoOn and Arrive change the start of the items concerned and animate from there.
 */
#include "game/collections/glasshouse/LevelItem.h"
#include "engine/Template.h"
#include "game/collections/glasshouse/APIManager.h"

using namespace EventTulip;

void LevelItem::ShowAll(Object& rootLevel, int level, After after) {
	const EventTulip::StageData& stage = APIManager::GetStageOf(level);
	int won = APIManager::GetCurrentLevel();
	for (int each = stage.level_from; each <= stage.level_to; ++each) {
		auto& item = *Templates::Open("prefabs/ui/eventtulip/LevelItem", rootLevel)->Get<LevelItem>();
		// After a win the current level is the last one won: with 3 won, the player moves from 2
		// to 3. Otherwise it is the next one, 4.
		int current = after == After::Win ? won : won + 1;
		item.txtLevel->text = std::to_string(each);
		item.levelPass->SetActive(each < current);
		item.levelCurrent->SetActive(each == current);
		item.levelLock->SetActive(each > current);
		bool isLast = each == stage.level_to;
		// The last level has no way onwards, so it gets neither background.
		item.grayBg->SetActive(!isLast && each >= current);
		item.yellowBg->object->SetActive(!isLast && each < current);
		item.itemStage->SetActive(false);
		if (after == After::Question && each == current) item.Blink();
		if (after == After::Win && each == current - 1) item.GoOn();
		if (after == After::Win && each == current) item.Arrive(each == stage.level_from);
	}
}

// Lost, but not yet given up.
void LevelItem::Blink() {
	levelLock->SetActive(true);
	Animate(this).FadeTo(levelCurrent, 0, .5f).FadeTo(levelCurrent, 1, .5f).Real().Loop();
}
void LevelItem::GoOn() {
	grayBg->SetActive(true);
	yellowBg->fill = 0;
	Animate(this).Wait(.5f).Count(0.f, 1.f, .5f, [this](float part) { yellowBg->fill = part; }).Real();
}
void LevelItem::Arrive(bool isFirst) {
	itemStage->SetActive(true);
	// The first level of a stage has no item before it to come from, so the marker grows on the
	// spot.
	if (isFirst) {
		itemStage->scale = {};
		Animate(this).Wait(.8f).ScaleTo(itemStage, 1.1f, .4f).ScaleTo(itemStage, 1, .3f).Real();
		return;
	}
	levelLock->SetActive(true);
	levelCurrent->SetActive(false);
	// Set back by 100 and moved by the same, it ends where it stood, in the same half second in
	// which GoOn fills the way.
	itemStage->at.x -= 100;
	Animate(this).Wait(.5f).MoveBy(itemStage, {100, 0}, .5f).Real();
	Animate(this)
		.Wait(.7f)
		.Call([this] {
			levelLock->SetActive(false);
			levelCurrent->SetActive(true);
		})
		.Real();
}
