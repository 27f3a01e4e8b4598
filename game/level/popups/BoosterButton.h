#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "game/base/BoostType.h"
#include "game/eventbus/CurrencyEvents.h"

// One of the boosters that work for a whole level. A tap chooses it; it is paid for when the level begins or goes on. One that is
// unlimited now is always chosen, and costs nothing.
class BoosterButton : public Component {
public:
	BoostType type = BoostType::SuperStaff;
	Ref<Image> imgIcon;
	Ref<Localised> txtName;
	Ref<Text> txtQuantity;
	Ref<Object> lockRoot, onUseRoot, quantityRoot; // what is shown in each state
	Ref<Object> recoment, hand;                    // it helps with the level's goal
	FIELDS_OF(Component, type, imgIcon, txtName, txtQuantity, lockRoot, onUseRoot, quantityRoot, recoment, hand)

	void OnClickBtnUse();
	void Use(); // pays for it if it is chosen, and turns it on
	bool IsOpen() const;
	bool CanRecoment() const;

	void Created() override;
	void Enabled() override;
	void OnBoostChange(BoostChangeEvent) { Refresh(); }
	void OnUnlimitChange(BoostUnlimitChangeEvent) { Refresh(); }

private:
	bool IsUsingBefore() const; // it works in the running level already
	bool HasUnlimit() const;
	void Show();
	void Refresh() {
		if (!Dead()) Show();
	}
	void ExplainLock();
	void OfferPack();

	bool isUsing = false; // chosen
};
