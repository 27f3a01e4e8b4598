#include <gtest/gtest.h>
#include "engine/Scenes.h"
#include "game/core/PopupManager.h"
#include "game/data/DataManager.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelPopups.h"
#include "game/level/UpgradeManager.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/ReceptionistController.h"
#include "tests/ScriptedPlayer.h"

// Plays a level as a calm player would: looks, taps one thing, looks again.
class LevelBot {
public:
	struct Report {
		bool won = false;
		double seconds = 0;
		int missed = 0, coins = 0;
	};
	Report Play(ScriptedPlayer& player, int number, unsigned seed, bool idle = false) {
		APIManager::Seed(seed);
		GamePlayManager& level = *GamePlayManager::Instance();
		GamePlayManager::currentHotel = 1;
		GamePlayManager::currentLevel = number;
		if (!level.SetUpLevel()) throw std::runtime_error("no level " + std::to_string(number));
		int lost = GamePlayManager::countGameLose;
		level.StartLevel();
		player.WaitUntil(PopupManager::IsNoActivePopup); // the goal was shown
		player.Wait(Reaction);
		auto learn = [&] {
			player.FollowHand();
			return !GamePlayManager::isTimeHeld;
		};
		player.WaitUntil(learn, 120);
		Report report;
		fetchedFor = "";
		int limit = level.currentLevelData.time_limit;
		for (; !GamePlayManager::hasGameResult && report.seconds < limit; report.seconds += Reaction) {
			player.Wait(Reaction);
			if (!idle) TapSomething();
		}
		if (!GamePlayManager::hasGameResult) level.CheckGameResult(); // the clock ran out
		if (auto* offer = PopupManager::GetActivePopup(LevelPopups::UISecondChance)) offer->OnClickBtnClose();
		report.won = GamePlayManager::countGameLose == lost;
		report.missed = GamePlayManager::dataCount.no_expire;
		report.coins = GamePlayManager::dataCount.gold;
		player.Wait(5);
		PopupManager::CloseAllPopups();
		level.RefreshLevel();
		return report;
	}

private:
	static constexpr double Reaction = .6;

	static void Tap(const std::string& name) {
		Object* thing = GamePlayManager::Instance()->HotelObject()->Find(name);
		thing->EachBelow<InteractItemBase>([](auto& item) { item.Pressed({}); });
	}

	void TapSomething() {
		if (!GiveKey() && !ServeDesk() && !ServeRoom()) return;
	}
	template <class F> static InteractToMove* RoomWhere(F&& matches) {
		InteractToMove* found = nullptr;
		GamePlayManager::Instance()->HotelObject()->EachBelow<InteractToMove>([&](auto& room) {
			if (!found && room.IsOpen() && matches(room)) found = &room;
		});
		return found;
	}
	static bool GiveKey() {
		auto guest = CustomerManager::Instance()->GetFirstCusCheckIn("CheckIn");
		if (!InteractItemManager::Instance()->CheckHasRoomEnable() || !guest) return false;
		auto isFree = [](auto& room) { return room.Status() == ItemStatus::Free; };
		auto room = RoomWhere([&](auto& r) { return isFree(r) && r.nameCodeOrder == guest->CurrentFood().nameCode; });
		if (!room && GamePlayManager::Instance()->currentLevelData.match_keys == 0) room = RoomWhere(isFree);
		if (room) Tap(room->object->name);
		return room;
	}
	static bool ServeDesk() {
		auto& reception = *ReceptionistController::Instance();
		if (!reception.TappedPlaces().empty()) return false;
		auto& guests = *CustomerManager::Instance();
		if (guests.GetFirstCusCheckOut("CheckOut")) return Tap("desk_out"), true;
		bool canGive = RoomWhere([](auto& room) { return room.Status() == ItemStatus::Free; });
		if (!canGive || InteractItemManager::Instance()->CheckHasRoomEnable() || !guests.GetFirstCusCheckIn("CheckIn"))
			return false;
		return Tap("desk_in"), true;
	}
	bool ServeRoom() {
		if (!fetchedFor.empty()) return Tap(std::exchange(fetchedFor, "")), true;
		auto& waiter = *PlayerController::Instance();
		if (waiter.TappedPlaces().size() > 1) return false;
		for (ItemStatus status : {ItemStatus::Order, ItemStatus::Dirty}) {
			auto room = RoomWhere([&](auto& r) { return r.Status() == status && !waiter.IsContainPositon(PlaceOf(r)); });
			if (!room) continue;
			auto guest = CustomerManager::Instance()->GetCusInRoomId(room->Infor().roomPositionId);
			std::string item = guest ? guest->CurrentFood().nameCode : "broom";
			static const std::map<std::string, std::string> from{
				{"broom", "broom_cupboard"}, {"coffee", "coffee_machine"}, {"cake", "cake_stand"}};
			if (!waiter.CheckHasItem(item)) fetchedFor = room->object->name;
			Tap(fetchedFor.empty() ? room->object->name : from.at(item));
			return true;
		}
		return false;
	}
	static int PlaceOf(InteractToMove& room) { return room.PositionId(); }

	std::string fetchedFor; // the room whose item was just tapped
};

// Buys what the hotel recommends next, as long as the coins last.
static void BuyUpgrades(int& coins) {
	auto& upgrades = DataManager::Get().GetDataHotel(1)->upgrade;
	auto rows = UpgradeManager::GetUpgradeDatas(1)->data;
	std::sort(rows.begin(), rows.end(), [](auto& a, auto& b) { return a.recommend < b.recommend; });
	for (auto& row : rows) {
		auto saved = upgrades.GetModel(row.id);
		if (row.level <= saved->level || row.recommend == 0) continue;
		if (row.costCoin > coins) return;
		coins -= row.costCoin;
		saved->level = row.level;
		saved->claim_dv = 1;
		upgrades.SaveModel(saved);
	}
}

// Prints how it went, for whoever changes the levels. SEEDS=10 looks closer.
TEST(Levels, ACalmPlayerWinsThemWithTheCoinsEarnedBefore) {
	ScriptedPlayer player;
	player.Wait(5);
	PopupManager::CloseAllPopups(); // the game began with its first level
	GamePlayManager::Instance()->RefreshLevel();
	Scenes::Load("GamePlay");
	player.Wait(1);
	LevelBot bot;
	const char* given = std::getenv("SEEDS");
	int seeds = given ? std::atoi(given) : 3, purse = 0;
	for (int level = 1; level <= 20; ++level) {
		BuyUpgrades(purse);
		LevelBot::Report sum;
		int won = 0, limit = GamePlayDataManager::GetLevelData(1, level)->time_limit;
		for (int seed = 1; seed <= seeds; ++seed) {
			auto report = bot.Play(player, level, static_cast<unsigned>(seed));
			won += report.won;
			sum.seconds += report.seconds / seeds;
			sum.missed += report.missed;
			sum.coins += report.coins;
		}
		purse += sum.coins / seeds;
		std::printf("level %2d: won %d of %d in %3.0f of %3d s, with %4d coins and %d missed orders\n", level, won, seeds,
			sum.seconds, limit, sum.coins / seeds, sum.missed);
		double least = level <= 5 ? 1 : level <= 15 ? .8 : .6;
		EXPECT_GE(won, std::floor(seeds * least)) << "level " << level;
		EXPECT_LT(sum.seconds, level <= 5 ? limit * 2 / 3. : limit) << "level " << level;
	}
	EXPECT_FALSE(bot.Play(player, 1, 1, true).won); // who does nothing
}
