/*
 * Shows the piggy bank's contents against two marks, enough to buy and full, and sells it. OnShow
 * writes the fixed texts, places the marks and starts a timer; from then on UpdateUi reads the
 * changing state from PiggyBankManager. Its progress text copies the labels that OnShow has
 * written, so OnShow must run first.
 */
#include "game/economy/piggy/UIPiggyBank.h"
#include "game/base/ComponentExtensions.h"
#include "game/data/ShopTables.h"
#include "game/economy/IAPManager.h"
#include "game/economy/piggy/PiggyBankManager.h"
#include "game/map/UIMap.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

// Gives null while the bank can't be shown, so callers must expect it. OnShow relies on this
// check, as it uses the pack data at once.
UIPiggyBank* UIPiggyBank::Open() {
	return PiggyBankManager::CanShowPiggyBankButton() ? PopupManager::Open<UIPiggyBank>("Prefabs/UI/Map/UIPiggyBank") : nullptr;
}
// Full is asked first, so that it wins over the picture for a bank that can merely be bought.
std::string UIPiggyBank::GetPicture() {
	return PiggyBankManager::IsFull() ? "piggy_bank3" : PiggyBankManager::CanBuy() ? "piggy_bank2" : "piggy_bank1";
}

void UIPiggyBank::OnShow() {
	UIPopup::OnShow();
	const PiggyBankData& bank = *PiggyBankManager::GetCurrentPackData();
	txtGemAddNormal->text = "+" + std::to_string(bank.add_amount);
	txtGemAddHard->text = "+" + std::to_string(bank.add_amount_hard_lvl);
	progress1->text = "0";
	progress2->text = std::to_string(bank.unlock_amount);
	progress3->text = std::to_string(bank.max_amount);
	// References to the outer labels' places, which set the scale for the middle one.
	float &start = progress1->object->at.x, &end = progress3->object->at.x;
	// From -200 to 200, with 300 of 600 needed, this gives -200 + 400 * 300 / 600 = 0, the middle.
	float enough = start + (end - start) * static_cast<float>(bank.unlock_amount) / static_cast<float>(bank.max_amount);
	progress2->object->at.x = imgLineProgress->at.x = enough;
	price->Show(bank.product_id, bank.sale);
	btnBuyDis->Show(bank.product_id);
	countdown->format = GameUtils::GetTimeStringFormat2;
	countdown->Start(PiggyBankManager::GetTimeRemaining);
	ComponentExtensions::InvokeRepeatingSafe(
		*this, [this] { UpdateUi(); }, 0, .5f);
}
void UIPiggyBank::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnBuy->OnTap([this] { OnClickBtnBuy(); });
	btnBuyDis->Get<Button>()->OnTap([this] { OnClickBtnBuyDis(); });
	btnInfor->OnTap([this] { uiPiggyBankInfor->Show(); });
}

void UIPiggyBank::UpdateUi() {
	// Each call flips each light, so the alternating pattern comes from how they were set at the
	// start.
	for (auto& light : lights) light->SetActive(!light->Active());
	bool canBuy = PiggyBankManager::CanBuy();
	if (!PiggyBankManager::CanShowPiggyBankButton()) return; // it was just bought
	const PiggyBankData& bank = *PiggyBankManager::GetCurrentPackData();
	int amount = PiggyBankManager::GetCurrentAmount();
	imgPiggy->sprite = GetPicture();
	txtQuantity->text = std::to_string(amount);
	txtQuantityProgress->text = std::to_string(amount) + "/" + (canBuy ? progress3 : progress2)->text;
	txtQuantityProgress->object->SetActive(amount > 0);
	// With marks at 300 and 600, an amount of 120 that can't be bought yet reads "120/300" midway
	// between the first two labels, and the bar is filled to 0.2. Once it can be bought, 450 reads
	// "450/600" between the last two, at 0.75.
	auto [from, to] = canBuy ? std::pair(progress2, progress3) : std::pair(progress1, progress2);
	txtQuantityProgress->object->at.x = (from->object->at.x + to->object->at.x) / 2;
	imgProgress->fill = static_cast<float>(amount) / static_cast<float>(bank.max_amount);
	imgLineProgress->SetActive(!canBuy);
	btnBuy->object->SetActive(canBuy);
	btnBuyDis->object->SetActive(!canBuy);
}

void UIPiggyBank::OnClickBtnBuy() {
	if (!PiggyBankManager::CanBuy()) return UpdateUi(); // its time has just ended
	IAPManager::Instance()->BuyProduct(PiggyBankManager::OfferWhatIsIn(), *this);
}
void UIPiggyBank::OnClickBtnBuyDis() {
	auto* bank = PiggyBankManager::GetCurrentPackData();
	if (!bank) return;
	// NUM is what is still missing: 300 needed and 120 inside give 180.
	UIUtils::ShowMsgBox({.title = "piggy_bank_notice_title",
		.message = "piggy_bank_notice_content",
		.msgI18n_params = {{"NUM", std::to_string(bank->unlock_amount - PiggyBankManager::GetCurrentAmount())}},
		.yesText = "piggy_bank_notice_button",
		.chooseYes = [popup = Ref(this)] {
			// The message box may outlive the popup, hence a Ref that is checked.
			if (!popup) return;
			// Set before the hiding starts, so that play begins when the popup has gone.
			popup->hideCallBack = [] {
				if (auto* map = UIMap::Instance()) map->OnClickBtnPlay();
			};
			popup->OnHideAnimation();
		}});
}
