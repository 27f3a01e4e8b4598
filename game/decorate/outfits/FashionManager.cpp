/*
 * Decides which outfits the player has, may get and wears, and carries out buying them. Outfit
 * data comes from the fashion table, ownership and the worn ids from DataFashion. An outfit is got
 * with cards, where gems make up for missing ones, through Buy, or for money through an Offer
 * whose onBought records it. Wear saves the choice and then redraws the staff from the save.
 */
#include "game/decorate/outfits/FashionManager.h"
#include <sstream>
#include "engine/Localisation.h"
#include "engine/Scenes.h"
#include "engine/Skeleton.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/decorate/outfits/DataFashion.h"
#include "game/level/actors/HotelRecords.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"

using Fashion::FashionData;

static DataFashion& Store() { return dataFashion; }
static const FashionUsingModel& Worn() { return Store().GetDataFashionModel().us; }
static const TableFashion& Table() { return *TableManager::Get().tableFashion; }

// Any other type is treated as the receptionist's throughout this code.
bool FashionManager::IsWaiters(const FashionData& outfit) { return outfit.char_type == static_cast<int>(CharType::MainChar); }
// Compared only with the id of its own role, as waiter and receptionist are worn side by side.
bool FashionManager::IsWorn(const FashionData& outfit) { return outfit.id == (IsWaiters(outfit) ? Worn().wid : Worn().rid); }

// Some are only for who has bought something.
static bool IsForOthers(const FashionData& outfit) {
	return outfit.unlock_paid_user_only == 1 && DataManager::Get().currency.TotalBuyIAP < 1;
}
static bool IsBought(const FashionData& outfit) {
	return FashionManager::IsWaiters(outfit) ? Store().CheckIsOwnWaiter(outfit.id) : Store().CheckIsOwnReceptionist(outfit.id);
}
bool FashionManager::CheckIsUnlockHotel(const FashionData& outfit) {
	return GameUtils::IsFeatureUnlockedCompleteLevel({.level = outfit.unlock_hotel_level, .hotel = outfit.unlock_hotel_id});
}
// A free outfit is owned without an entry in the save, as soon as its hotel and level are reached.
// One with a price in gems or cards, or with a product id, must be worn or bought.
bool FashionManager::CheckIsOwnThisFashion(const FashionData& outfit) {
	bool free = outfit.price_gem == 0 && outfit.number_card == 0 && outfit.product_id.empty();
	return IsWorn(outfit) || IsBought(outfit) || (free && !IsForOthers(outfit) && CheckIsUnlockHotel(outfit));
}
// What is owned stays unlocked, even if the table's conditions are no longer met.
bool FashionManager::CheckIsUnlockThisFashion(const FashionData& outfit) {
	return CheckIsOwnThisFashion(outfit) || (!IsForOthers(outfit) && CheckIsUnlockHotel(outfit));
}

// ---- getting one

static void Own(const FashionData& outfit) {
	FashionManager::IsWaiters(outfit) ? Store().SetOwnWaiter(outfit.id) : Store().SetOwnReceptionist(outfit.id);
}

FashionManager::Payment FashionManager::GetPayment(const FashionData& outfit) {
	// The inner max keeps the upper bound at 0 or more, since clamp needs its bounds in order.
	int cards = std::clamp(CurrencyManager::GetFashionCard(), 0, std::max(outfit.number_card, 0));
	int missing = outfit.number_card - cards;
	float rate = TableManager::Get().tableGlobal->exchange_gem_to_fashioncard;
	// Rounded up, so a part of a gem costs a whole one. With 30 cards needed, 22 held and a rate
	// of 5, 22 cards are used, 8 are missing and 2 gems are due. MakeSound keeps the rate above 0.
	return {cards, missing, static_cast<int>(std::ceil(static_cast<float>(missing) / rate))};
}
void FashionManager::Buy(const FashionData& outfit, const Payment& payment) {
	// A second call for the same outfit ends here and takes no payment. The payment is used as
	// passed in, so it should be the one GetPayment gave for this outfit.
	if (CheckIsOwnThisFashion(outfit)) return;
	bool isConvert = payment.missing > 0;
	const AnalyticsData report{{"change_type", isConvert ? "SPENT_FASHSION_CONVERT" : "SPENT_FASHSION"},
		{"location", GameAnalytics::GetTrackingLocation()}, {"detail", outfit.id}, {"is_convert", isConvert ? "1" : "0"},
		{"char_type", ToName(static_cast<CharType>(outfit.char_type))}};
	Own(outfit);
	if (payment.cards > 0) CurrencyManager::MinusFashionCard(payment.cards, report);
	if (payment.gems > 0) CurrencyManager::CostGem(payment.gems, report);
	Wear(outfit);
}

void FashionManager::Wear(const FashionData& outfit) {
	IsWaiters(outfit) ? Store().SetCurrentWaiter(outfit.id) : Store().SetCurrentReceptionist(outfit.id);
	GameAnalytics::TrackEvent(IsWaiters(outfit) ? "FashionUseWaiter" : "FashionUseReceptionist", {{"item_id", outfit.id}});
	// Must follow the setter above: DressStaff takes the worn ids from the save, not from the
	// outfit passed in here.
	DressStaff(Scenes::ActiveName());
}
// In the GamePlay scene both wear the uniform, which is the drawing with the person's own name; in
// other scenes they wear the chosen outfit.
void FashionManager::DressStaff(const std::string& scene) {
	auto dress = [&](const char* person, const FashionData& outfit) {
		bool inUniform = scene == "GamePlay" || outfit.prefab_name.empty(); // the table may have lost it
		Skeleton::LetWear(person, inUniform ? person : outfit.prefab_name);
	};
	dress("waiter", Table().GetFashionDataWaiter(Worn().wid));
	dress("receptionist", Table().GetFashionDataReceptionist(Worn().rid));
}

// ---- for money

static std::vector<FashionData> GetSold() {
	std::vector<FashionData> sold;
	// Receptionists come first, and the stable sort in FindListRecommendFashion keeps that order
	// among equals.
	for (auto* outfits : {&Table().list_receptionist, &Table().list_waiter})
		for (auto& outfit : *outfits)
			if (!outfit.product_id.empty()) sold.push_back(outfit);
	return sold;
}
// The offer's rewards are the extras from the table, with the outfit itself added last. The
// callback holds its own copy of the outfit, as the purchase may finish after the caller's is
// gone. It records ownership only; wearing the outfit is a separate step.
Offer FashionManager::MakeOffer(const FashionData& outfit) {
	Offer offer{.productId = outfit.product_id,
		.code = "BUY_FASHION",
		.name = "BUY_FASHION",
		.price = outfit.product_price,
		.sale = outfit.product_sale,
		.rewards = outfit.reward,
		.report = {{"change_type", "BUY_FASHION"}, {"location", "Map"}, {"des", outfit.id},
			{"item_id", "fashion_" + std::to_string(outfit.id)}},
		.onBought = [outfit] { Own(outfit); }};
	offer.rewards.push_back({.type = RewardType::FASHION, .fashion_id = outfit.id});
	return offer;
}
// Outfits already bought stay in this list, unlike in the recommendations below.
std::vector<Offer> FashionManager::GetOffers() {
	std::vector<Offer> offers;
	for (auto& outfit : GetSold()) offers.push_back(MakeOffer(outfit));
	return offers;
}
std::vector<FashionData> FashionManager::FindListRecommendFashion() {
	auto outfits = GetSold();
	std::erase_if(outfits, [](auto& outfit) { return IsBought(outfit) || !CheckIsUnlockThisFashion(outfit); });
	// Sorted by hotel, then by level: hotel 1 level 20 comes before hotel 2 level 5.
	std::ranges::stable_sort(
		outfits, {}, [](auto& outfit) { return std::pair(outfit.unlock_hotel_id, outfit.unlock_hotel_level); });
	return outfits;
}

// ---- texts

std::string FashionManager::GetName(const FashionData& outfit) { return "Fashion/fashion" + std::to_string(outfit.id); }

std::string FashionManager::GetUnlockText(const FashionData& outfit) {
	// Hotel 0 means there is no hotel to name, so there is no text.
	if (outfit.unlock_hotel_id == 0) return "";
	// Level 0 asks only for the hotel to be open. For buyers only, with hotel 2 and level 5, the
	// term becomes "Fashion/purchaser_unlock_complete_level".
	std::string term = outfit.unlock_hotel_level > 0 ? "unlock_complete_level" : "unlock_open_hotel";
	return Localisation::Term((IsForOthers(outfit) ? "Fashion/purchaser_" : "Fashion/") + term,
		{{"HOTEL_LEVEL", std::to_string(outfit.unlock_hotel_level)},
			{"HOTEL_NAME", HotelDataManager::GetHotelNameI18n(outfit.unlock_hotel_id)}});
}

// No hotel: in all of them. With a minus: everywhere but there.
static std::string HotelConfigText(const std::vector<int>& hotels) {
	std::string names;
	// The minus only marks an exclusion, so it is dropped for the name: {-2, -3} lists the names
	// of hotels 2 and 3.
	for (int hotel : hotels) names += (names.empty() ? "" : ", ") + HotelDataManager::GetHotelNameI18n(std::abs(hotel));
	return names;
}
// Gives one line for each bonus that isn't 0, in the order of the calls below, with no line break
// at the end.
std::string FashionManager::GetBonusText(const FashionData& outfit) {
	std::string lines;
	auto add = [&](const std::string& bonus, float value, const std::vector<int>& hotels) {
		if (value == 0) return;
		// The first hotel's sign decides for the whole list, so a list must not mix signs: {-2, 3}
		// would read as excluding both.
		std::string where = hotels.empty() ? "ALL_HOTEL_" : hotels[0] > 0 ? "" : "EXCLUDE_";
		std::ostringstream number;
		// A negative number brings its own minus: 10 gives "+10", -5 gives "-5".
		number << (value > 0 ? "+" : "") << value;
		lines += (lines.empty() ? "" : "\n") +
			Localisation::Term("Fashion/" + where + bonus, {{"LIST_HOTEL", HotelConfigText(hotels)}, {"VALUE", number.str()}});
	};
	add("MOVE_SPEED", outfit.move_speed, outfit.list_move_speed_hotel);
	add("LEVEL_COIN", outfit.level_coin, outfit.list_level_coin_hotel);
	add("WORK_TIME", outfit.work_time, outfit.list_work_time_hotel);
	add("CUS_CHECKIN_PATIENCE", outfit.cus_checkin_patience, outfit.list_cus_checkin_patience_hotel);
	return lines;
}
