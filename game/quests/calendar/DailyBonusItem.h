#pragma once
#include "engine/Tween.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Localised.h"
#include "game/quests/calendar/TableDailyBonus.h"

// A day of the calendar.
class DailyBonusItem : public Component {
public:
	Ref<Object> root, now, imgCheck, reward1, reward2; // the first two rewards are shown
	Ref<Localised> txtDay;
	Ref<Image> imgIconBig;
	FIELDS_OF(Component, root, now, imgCheck, reward1, reward2, txtDay, imgIconBig)

	void Init(const DailyBonusData& data, int today);
	void PlayShowAnim(float delay);
	bool IsToday() const { return isToday; }

private:
	void Breathe();
	bool isToday = false;
};
