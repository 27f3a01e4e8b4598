#include "game/decorate/pier/ItemTask.h"
#include "engine/Tween.h"

void ItemTask::InitTask(const Decorate::ItemInfor& item) {
	itemInfor = item;
	imgIcon->sprite = item.GetImageNameToChoose(0);
	txtContent->Show("Decorate/task_" + std::to_string(item.item_id));
	txtNumCard->text = std::to_string(item.card_require);
	txtCardFx->text = "-" + txtNumCard->text;
}

void ItemTask::ShowPaid(std::function<void()> done) {
	auto rise = [this, done = std::move(done)] {
		btnDo->object->SetActive(false);
		objFx->SetActive(true);
		Animate(this).FadeTo(objFx, 0, .8f).Real();
		Animate(this).MoveBy(objFx, {0, 40}, .8f).Done(done).Real();
	};
	Animate(this).ScaleTo(btnDo->object, 1.2f, .2f).ScaleTo(btnDo->object, .5f, .2f).Done(rise).Real();
}
