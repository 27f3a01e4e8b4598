#include "game/decorate/pier/UIDecorateController.h"
#include "game/decorate/pier/DecorateController.h"
#include "game/decorate/pier/DecorateManager.h"
#include "game/decorate/pier/UITaskDecorate.h"
#include "game/ui/GameSceneManager.h"

constexpr float TopBar = 120; // its height, with some air

void UIDecorateController::Started() {
	btnBack->OnTap([this] { OnClickBtnBack(); });
	btnMenu->OnTap([this] { OnClickBtnMenu(); });
	startPosBtnLeft = uiLeft->at.x;
	TopBarManager::ShowTopBar(*this, GetTopBar());
	CheckShowIconNoti();
}
TopBarConfig UIDecorateController::GetTopBar() {
	TopBarConfig bar{.items = {TopBarItem::Gem}, .showAdd = true};
	if (!DataDecorate::isFull) bar.items.push_back(TopBarItem::CardDeco);
	return bar;
}
void UIDecorateController::CheckShowIconNoti() { iconNoti->SetActive(DecorateManager::CheckCanDecoAnyItem()); }

void UIDecorateController::HideArrow() {
	tweenFillArrow.Kill();
	arrow->SetActive(false);
}
void UIDecorateController::ActiveArrow(Vec2 place, int itemId, const Object& thing) {
	HideArrow();
	arrow->SetWorldAt(place);
	arrow->at.y += 150; // over the finger
	arrow->SetActive(true);
	auto open = [this, itemId, thing = Ref(&thing)] {
		HideArrow();
		if (thing) ShowItemNow(itemId, *thing);
	};
	tweenFillArrow = Animate(this);
	tweenFillArrow.Count(0.f, 1.f, .5f, [this](float part) { imgBgArrowProcess->fill = part; }).With(Ease::Linear).Done(open);
}
void UIDecorateController::ShowItemNow(int itemId, const Object& thing) {
	if (uiChooseItem->Show(itemId))
		DecorateController::Instance()->GetCamera()->ShowBetween(thing, TopBar, uiChooseItem->object->Size().y);
}

void UIDecorateController::OnClickBtnBack() {
	if (!IsPreventTouch()) GameSceneManager::LoadScene("Map");
}
void UIDecorateController::OnClickBtnMenu() {
	if (!IsPreventTouch()) UITaskDecorate::Open();
}

void UIDecorateController::MoveBtnLeft(bool isShown) {
	Vec2 place{startPosBtnLeft - (isShown ? 0.f : 500.f), uiLeft->at.y};
	Animate(this).MoveTo(uiLeft, place, .5f).With(isShown ? Ease::BackOut : Ease::BackIn);
}
