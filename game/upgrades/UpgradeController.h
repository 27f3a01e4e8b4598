#pragma once
#include "engine/ui/ScrollView.h"
#include "game/eventbus/MapEvents.h"
#include "game/ui/UIPopup.h"
#include "game/upgrades/UpgradeDetailController.h"
#include "game/upgrades/UpgradeItem.h"

// What can be made better in the present hotel. It shows the best choice first, and opens the box of whatever is delivered meanwhile.
class UpgradeController : public UIPopup {
public:
	Ref<ScrollView> scrollRect;
	Ref<UpgradeDetailController> upgradeDetail;
	FIELDS_OF(UIPopup, scrollRect, upgradeDetail)

	static UpgradeController* Open();
	void AutoSelectItem(int itemId); // nothing happens if it isn't in the list

	void OnShow() override;
	void OnHideAnimation() override;
	void Created() override;
	void OnUpgradeItem(UpgradeItemEvent) {
		if (!Dead()) Refresh();
	}

private:
	void CreateItems();
	void OnSelectItem(UpgradeItem& item);
	void Refresh();

	int hotel = 1;
	std::vector<Ref<UpgradeItem>> upgradeItems;
};
