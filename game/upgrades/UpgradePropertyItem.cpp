/*
 * Compares one property between two levels of an item and writes it as text. Show picks the two
 * rows by state, reads them with ValueOf, hides the whole line if there is nothing to tell, and
 * formats both values with TextOf.
 */
#include "game/upgrades/UpgradePropertyItem.h"
#include <algorithm>
#include <charconv>
#include "engine/Localisation.h"

static float ValueOf(const UpgradeData& row, Upgrade_Property property) {
	// A checkout price marks a room. Its productionTime counts as tidying time, and the production
	// time reads 0, which keeps that line hidden; for other things it is the other way round.
	bool isRoom = row.checkoutPrice > 0;
	switch (property) {
	case Upgrade_Property::Production_Time: return isRoom ? 0 : row.productionTime;
	case Upgrade_Property::Tidying_Time: return isRoom ? row.productionTime : 0;
	case Upgrade_Property::Bonus_Patience: return row.bonusPatience;
	case Upgrade_Property::Food_Price: return static_cast<float>(row.foodPrice);
	case Upgrade_Property::Checkin_Cost: return static_cast<float>(row.checkinPrice);
	case Upgrade_Property::Checkout_Cost: return static_cast<float>(row.checkoutPrice);
	case Upgrade_Property::Quantity: return static_cast<float>(row.quantity);
	}
	return 0;
}
static std::string TextOf(float value, Upgrade_Property property) {
	char digits[40];
	// to_chars writes the shortest form and ignores the locale: 3 stays "3" and 2.5 becomes "2.5".
	// That is why the decimal point is replaced by hand below.
	std::string text(digits, std::to_chars(digits, std::end(digits), value).ptr);
	std::ranges::replace(text, '.', Localisation::Term("decimal_point")[0]);
	if (property == Upgrade_Property::Bonus_Patience) return "+" + text + " s";
	bool isTime = property == Upgrade_Property::Production_Time || property == Upgrade_Property::Tidying_Time;
	return isTime ? text + " s" : text;
}

void UpgradePropertyItem::Show(const UpgradeSteps& steps) {
	bool compares = steps.state == Upgrade_State::Count_Down || steps.state == Upgrade_State::Available;
	bool isOrdered = steps.state == Upgrade_State::Count_Down;
	// An ordered level is already saved as the current one, so during a delivery the step runs
	// from prev to current. Before the purchase it runs from current to next.
	float before = ValueOf(isOrdered ? *steps.prev : *steps.current, property);
	float after = ValueOf(isOrdered || !compares ? *steps.current : *steps.next, property);
	// Used when there is nothing to compare, as with a locked or full item: a value of 0, or a
	// quantity of 1, isn't worth a line.
	bool saysNothing = after <= (property == Upgrade_Property::Quantity ? 1 : 0);
	object->SetActive(compares ? before != after : !saysNothing);
	// A first bonus shows just the new value, without an arrow from "+0 s".
	bool isFirstBonus = property == Upgrade_Property::Bonus_Patience && before == 0;
	txtBefore->object->SetActive(compares && !isFirstBonus);
	arrow->SetActive(compares && !isFirstBonus);
	txtBefore->text = TextOf(before, property);
	txtAfter->text = TextOf(after, property);
}
