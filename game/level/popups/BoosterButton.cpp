/*
 * Lets the player choose a booster, and pays for it only when Use is called. A tap just flips
 * isUsing; unlimited time and a booster already at work override that choice. Show derives the
 * whole look from these states and the quantity, so it has to run after each change of them.
 */
#include "game/level/popups/BoosterButton.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/level/BoostManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/BuyBoostController.h"
#include "game/player/Countdown.h"
#include "game/player/CurrencyManager.h"
#include "game/ui/AudioManager.h"

// For a type that isn't in the table this is an empty row, so callers needn't check.
static const BoostData& RowOf(BoostType type) {
	static const BoostData none;
	const BoostData* row = TableManager::Get().tableBooster->GetBoostData(type);
	return row ? *row : none;
}

void BoosterButton::Created() {
	Get<Button>()->OnTap([this] { OnClickBtnUse(); });
	imgIcon->sprite = RowOf(type).img;
	txtName->Show(RowOf(type).name);
	auto* countdown = Get<Countdown>();
	countdown->format = GameUtils::GetTimeStringFormat3;
	countdown->Start([this] { return CurrencyManager::GetBoosterUnlimit(type); }, [this] { Show(); });
	EventManager::Subscribe<&BoosterButton::OnBoostChange>(this);
	EventManager::Subscribe<&BoosterButton::OnUnlimitChange>(this);
}
void BoosterButton::Enabled() {
	// A choice that wasn't used is forgotten when the button is shown again.
	isUsing = false;
	Show();
}

bool BoosterButton::IsUsingBefore() const {
	// Once the level has ended, its boosters are free for the next one.
	if (!GamePlayManager::inGame || GamePlayManager::hasGameResult) return false;
	const UsingBoostData& boosts = GamePlayManager::boostData;
	if (type == BoostType::SuperStaff) return boosts.superStaff;
	// Each type other than the first two is answered as DoubleIncome, so this suits only the three
	// boosters for a whole level.
	return type == BoostType::SuperMachines ? boosts.superMachines : boosts.doubleIncome;
}
bool BoosterButton::HasUnlimit() const { return CurrencyManager::GetBoosterUnlimit(type) > 0; }
bool BoosterButton::IsOpen() const { return HasUnlimit() || BoostManager::IsUnLock(type); }
bool BoosterButton::CanRecoment() const { return BoostManager::IsUnLock(type) && !IsUsingBefore() && !HasUnlimit(); }

void BoosterButton::Show() {
	int quantity = CurrencyManager::GetBoosterQuantity(type);
	bool unlimited = HasUnlimit(), open = IsOpen();
	// A locked booster is never on, so exactly one of the three roots is visible: lock, in use, or
	// quantity.
	bool on = open && (unlimited || isUsing || IsUsingBefore());
	lockRoot->SetActive(!open);
	onUseRoot->SetActive(on);
	quantityRoot->SetActive(open && !on);
	txtQuantity->text = quantity > 0 ? std::to_string(quantity) : "+";
}

void BoosterButton::OnClickBtnUse() {
	if (HasUnlimit() || IsUsingBefore()) return;
	if (!BoostManager::IsUnLock(type)) return ExplainLock();
	// Only choosing needs stock; taking the choice back is possible with none. The "+" that Show
	// writes for a quantity of 0 leads here.
	if (!isUsing && CurrencyManager::GetBoosterQuantity(type) < 1) return OfferPack();
	isUsing = !isUsing;
	hand->SetActive(false);
	AudioManager::PlayButtonAudio();
	Show();
}
void BoosterButton::ExplainLock() {
	AudioManager::PlayAudio("Click_Wrong");
	BoostManager::ExplainLock(type, *object);
}
void BoosterButton::OfferPack() {
	auto* popup = BuyBoostController::Open(type);
	if (!popup) return;
	// Once the pack is bought, the tap is repeated and chooses the booster. The quantity is tested
	// first, or closing the popup without buying would open it again. The button may be gone by
	// then, hence the Ref.
	popup->hideCallBack = [button = Ref(this)] {
		if (button && CurrencyManager::GetBoosterQuantity(button->type) > 0) button->OnClickBtnUse();
	};
}

void BoosterButton::Use() {
	// One that already works isn't paid for a second time when the level goes on.
	if (IsUsingBefore()) return;
	// The stock is tested again, as it may have changed since the tap. Unlimited time comes first
	// and spares the stock.
	bool unlimited = HasUnlimit(), bought = !unlimited && isUsing && CurrencyManager::GetBoosterQuantity(type) > 0;
	isUsing = false;
	if (bought)
		CurrencyManager::MinusBooster(type, 1,
			{{"location", GameAnalytics::GetTrackingLocation()}, {"gameplay_mode", ToName(GamePlayManager::currentMode)}});
	bool on = unlimited || bought;
	// This is also told when the booster stays off.
	BoostManager::OnUseOrUnUse(type, on);
	if (on && GamePlayManager::inGame) GamePlayManager::Instance()->OnBoostUnlimited({type, true}); // the staff runs already
}
