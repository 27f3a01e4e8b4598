#include "game/decorate/pier/UIChooseItem.h"
#include "game/data/DataManager.h"
#include "game/decorate/pier/DecorateController.h"
#include "game/decorate/pier/DecorateDataManager.h"
#include "game/decorate/pier/DecorateManager.h"
#include "game/decorate/pier/UIDecorateController.h"
#include "game/eventbus/DecorateEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/CurrencyCounter.h"
#include "game/player/CurrencyManager.h"
#include "game/ui/AudioManager.h"

constexpr float Hidden = 400; // so far below its place

static CurrencyCounter* Paint() { return dynamic_cast<CurrencyCounter*>(TopBarCounter::Latest(TopBarItem::CardDeco)); }
static void CheckHasTutInfor() {
	bool isExplained = DataManager::Get().tutorial.GetInt("deco_tut") == 1;
	if (isExplained && DecorateManager::IsDone(1)) TutorialMapManager::CheckCustomTut("deco_infor"); // about the first guest
}

void UIChooseItem::Started() {
	startPos = root->at.y;
	root->SetActive(false);
	btnYes->OnTap([this] { OnClickBtnYes(); });
	btnCancel->OnTap([this] { OnClickBtnCancel(); });
	btnAds->Get<Button>()->OnTap([this] { Track("DecoChangeSkinAdsClick"); });
	btnGem->OnBuy([this] {
		Track("DecoChangeSkinGemClick");
		if (DecorateManager::BuySkin(itemInfor, chosen)) OnChosen();
	});
	for (size_t i = 0; i < listBtnChoose.size(); ++i)
		listBtnChoose[i]->Get<Button>()->OnTap([this, i] { OnClickBtnChoose(static_cast<int>(i)); });
}

bool UIChooseItem::Show(int itemId) {
	auto* item = DecorateDataManager::GetItemInfor(itemId);
	if (!item || isOpen) return false;
	itemInfor = *item;
	isOpen = true;
	for (int skin = 0; auto& button : listBtnChoose)
		button->object->Find("imgPreview")->Get<Image>()->sprite = item->GetImageNameToChoose(skin++);
	OnClickBtnChoose(std::max(DecorateManager::GetLook(itemId) - 1, 0));
	if (!DecorateManager::IsDone(itemId)) // as if it were spent already; a popup that closes shows the real amount once more
		Later(this, 0, [left = CurrencyManager::GetCardDeco() - item->card_require] {
			if (auto* paint = Paint()) paint->SetAmount(left);
		});

	root->SetActive(true);
	root->touchable = true;
	root->at.y = startPos - Hidden;
	sliding.Kill();
	sliding = Animate(this).MoveTo(root, {root->at.x, startPos}, .5f).With(Ease::BackOut);
	UIDecorateController::Instance()->MoveBtnLeft(false);
	AudioManager::PlayAudio("Open_Popup");
	return true;
}

void UIChooseItem::OnClickBtnChoose(int indexChoose) {
	chosen = indexChoose;
	for (int i = 0; auto& button : listBtnChoose) button->Set(i++ == chosen);
	EventManager::Fire(DecorateChangeEvent{itemInfor.item_id, chosen});
	CheckShowBtn();
	AudioManager::PlayButtonAudio();
}
void UIChooseItem::CheckShowBtn() {
	auto price = DecorateManager::GetPrice(itemInfor, chosen);
	btnYes->object->SetActive(!price);
	btnGem->object->SetActive(price.has_value());
	btnAds->object->SetActive(price.has_value());
	if (!price) return;
	btnGem->SetPrice({.gems = price->gems});
	btnAds->ShowReward(std::to_string(price->watched) + "/" + std::to_string(price->films));
	btnAds->Offer([item = itemInfor, skin = chosen] { DecorateManager::CountFilm(item, skin); },
		[this] {
			if (!isOpen) return;
			if (DecorateManager::GetPrice(itemInfor, chosen))
				CheckShowBtn();
			else
				OnChosen();
		});
}

void UIChooseItem::Track(const char* what) const {
	GameAnalytics::TrackEvent(what, {{"card_id", std::to_string(itemInfor.item_id)}});
}
void UIChooseItem::OnClickBtnYes() {
	if (DecorateManager::UseSkin(itemInfor, chosen))
		OnChosen();
	else
		OnClickBtnCancel();
}
void UIChooseItem::OnChosen() {
	Track("DecoClickBtnYes");
	Hide();
	UIDecorateController::Instance()->CheckShowIconNoti();
	CheckHasTutInfor();
	Later(this, 3, [this] { // first he sees what he has done
		if (!isOpen) DecorateController::OpenLastGift();
	});
}
void UIChooseItem::OnClickBtnCancel() {
	GameAnalytics::TrackEvent("DecoClickBtnCancel");
	Hide();
	EventManager::Fire(DecorateCancelEvent{itemInfor.item_id});
	if (auto* paint = Paint()) paint->CountTo(CurrencyManager::GetCardDeco(), .8f);
	CheckHasTutInfor();
}

void UIChooseItem::Hide() {
	isOpen = false;
	root->touchable = false; // while it slides away
	sliding.Kill();
	sliding = Animate(this);
	sliding.MoveTo(root, {root->at.x, startPos - Hidden}, .5f).With(Ease::BackIn).Done([this] { root->SetActive(false); });
	AudioManager::PlayAudio("Close_Popup");
	UIDecorateController::Instance()->MoveBtnLeft(true);
	DecorateController::Instance()->GetCamera()->Uncover();
}
