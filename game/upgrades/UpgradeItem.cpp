/*
 * Fills one list row from fresh UpgradeSteps of its id. Show writes the name and picture, which
 * both templates need to have. Then txtOpens decides: where it is set, the row tells which level
 * opens the item; elsewhere ShowState fills in dots, price and timer.
 */
#include "game/upgrades/UpgradeItem.h"
#include "engine/Localisation.h"
#include "game/level/UpgradeUtils.h"

void UpgradeItem::Show(int hotel) {
	UpgradeSteps steps(hotel, id);
	txtName->text = UpgradeUtils::GetItemNameI18N(hotel, id);
	imgIcon->sprite = steps.current->img;
	if (txtOpens)
		txtOpens->text = Localisation::Term("Upgrade/txt_unlock", {{"LEVEL", std::to_string(steps.current->unlockAt)}});
	else
		ShowState(steps);
}

void UpgradeItem::ShowState(const UpgradeSteps& steps) {
	points->Show(steps);
	price->SetActive(steps.state == Upgrade_State::Available);
	delivery->SetActive(steps.state == Upgrade_State::Count_Down);
	fullRoot->SetActive(steps.state == Upgrade_State::Full);
	// Only one currency fits in the row. A level for 100 coins and 5 gems shows the coins; gems
	// appear only if it costs no coins.
	bool forGems = steps.next->costCoin < 1 && steps.next->costGem > 0;
	imgCost->sprite = forGems ? "gem" : "coin";
	txtCost->text = std::to_string(forGems ? steps.next->costGem : steps.next->costCoin);
	txtTimer->text = steps.TimeLeft();
	imgTimerProgress->fill = steps.Progress();
}
void UpgradeItem::UpdateRecommend(bool on) {
	if (recommend) recommend->SetActive(on);
}
