/*
 * Runs the game against a test server to check when posters open, what their buttons do and that
 * what was paid for or claimed arrives exactly once, even when an answer is lost or the game is
 * killed. HangUp moves the server to a day with one of its own posters and waits for the files,
 * while List replaces the server's list with made-up ones. Look plays one arrival on the map and
 * sums it up in a string. PosterButtons adds posters with a single button, written into the
 * server's folder. The last test talks to the server directly.
 */
#include <gtest/gtest.h>
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Localisation.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/InternetManager.h"
#include "game/base/Md5Utils.h"
#include "game/base/TimeUtils.h"
#include "game/contests/posters/EventPopupButton.h"
#include "game/contests/posters/EventPopupController.h"
#include "game/contests/posters/EventPopupManager.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/DataSyncUtils.h"
#include "game/economy/IAPManager.h"
#include "game/economy/shop/EventBuy2Get1Manager.h"
#include "game/economy/shop/IAPItem.h"
#include "game/economy/shop/IAPSmallController.h"
#include "game/economy/shop/ShopController.h"
#include "game/events/EventIntro.h"
#include "game/net/APIConstants.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HeartManager.h"
#include "game/ui/GameSceneManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

// Posters of the real server.
struct Posters : testing::Test {
	ScriptedPlayer player;
	TestServer server;
	void SetUp() override {
		Log::ClearErrors();
		InternetManager::SetCheck([] { return true; });
	}
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	static EventPopupManager& Manager() { return *EventPopupManager::Instance(); }
	void Arrive() {
		player.WaitForMap(2, 3);
		auto& purchases = DataManager::Get().currency.TotalBuyIAP;
		purchases = std::max<int>(purchases, 1); // the first one would bring more
		player.PlayUntil(APIServerManager::IsLoggedIn);
	}
	// That poster has just been hung up, and its files are here.
	void HangUp(const std::string& name) {
		server.RunOnly({"poster-" + name});
		server.GoToNext("poster-" + name);
		Arrive();
		APIServerManager::Instance()->DoLogin();
		player.PlayUntil([] { return CanOpen(); });
		player.LookAround();
	}
	static bool CanOpen() {
		if (Manager().GetAll().empty()) return false;
		// Open gives null as long as the poster's files aren't here, so opening it and letting go
		// at once is the way to find out. It doesn't count as a showing: the first Look afterwards
		// still sees the poster open.
		auto* popup = Manager().Open(Manager().GetAll()[0]);
		if (popup) popup->Release();
		return popup;
	}
	void GoToMap() {
		GameSceneManager::LoadScene("Map");
		player.Wait(3);
	}
	void Pay() {
		player.WaitFor("btnPay");
		player.Wait(.6);
		player.Tap("btnPay");
	}
	void PayAndDie() { // before it comes
		// The answer would take 600 seconds but the game dies after 0.3, which leaves the payment
		// unfinished. The plan is reset at once so that later purchases are answered normally.
		PracticeShop::plan.answerAfter = 600;
		Pay();
		player.Wait(.3);
		player.Kill();
		PracticeShop::plan = {};
	}
	static int Gems() { return CurrencyManager::GetGem(); }
	// This is all that the server lists. A login may just ask, too, and get the answer in our place.
	void List(const Json& posters) {
		Manager().ResetAll();
		// frame belongs to the lambda and lives on between calls, so it asks in the first frame
		// and then again after every 200.
		player.PlayUntil([&, frame = 0]() mutable {
			if (frame++ % 200 == 0) {
				server.Plan("event-popup/get_list", Json{{"answer", {{"success", 1}, {"data", posters}}}}.dump());
				Manager().FetchEventPopupData();
			}
			auto& all = Manager().GetAll();
			// The address is compared as well as the id, because PosterButtons lists one poster
			// after another under the id 99.
			return !all.empty() && all[0].id == posters[0]["id"] && all[0].asset_url == posters[0]["asset_url"];
		});
	}
	// The rules travel as a string of JSON inside the JSON, hence the dump. The posters made here
	// share one asset file, as only the rules matter.
	static Json Poster(int id, const Json& rules, int checkType = 0, int forced = 0) {
		return {{"id", id}, {"type", 0}, {"force_view", forced}, {"check_type", checkType}, {"asset_url", "posters/cat.json?1"},
			{"show_condition", rules.dump()}};
	}
	// "3 | 1 3": which one opens, and which have buttons.
	std::string Look() {
		EventIntro::BeginArrival();
		std::string seen;
		if (Manager().ShowByItself()) seen = std::to_string(PopupManager::Find<EventPopupController>()->Data().id);
		PopupManager::CloseAllPopups();
		player.Wait(.1);
		seen += " |";
		// Asked after the search above, which can change who has a button: in the forced case
		// below, poster 6 gets one only once the search has reached it.
		for (auto* poster : Manager().GetListCanShowButton()) seen += " " + std::to_string(poster->id);
		return seen;
	}
	static std::string In(int seconds) { return DateTimeUtils::GetStringFormatExact(TimeUtils::GetStableServerTime() + seconds); }
};

TEST_F(Posters, ConditionsSayWhichOneOpensAndWhichHasAButton) {
	Arrive();
	player.LookAround();
	auto& save = DataManager::Get();
	// count_down is what earns a poster a button here: 1 and 2 have it and get one, 3 has no rules
	// and only opens.
	Json until = {{"count_down", In(3600)}};
	auto with = [&](Json rules) {
		rules.update(until);
		return rules;
	};
	// A pause of 60 seconds is still on after 59 and over after 59 + 3 = 62. The list {1, 2} asks
	// for one level before the first showing and two before the next. purchase_spent_max is
	// included, so 5 still fits and 6 doesn't. Poster 25 opens without its key, because 24, which
	// had 60 seconds left, has expired after 61.
	struct {
		const char* what;
		Json posters;
		// Each look first lets something happen, or nothing if the function is empty, and then
		// compares the string from Look. The looks of one case build on each other. In the first
		// case all three posters may open and the last does; the two before it are used up as
		// well, so the second look opens none. A forced poster stops the search even though hotel
		// 5, level 9 isn't reached: 5 opens, and 6 has its turn in the next look.
		std::vector<std::pair<std::function<void()>, std::string>> looks;
	} cases[]{
		{"the last one opens, all have buttons", {Poster(1, until), Poster(2, until), Poster(3, Json::object())},
			{{{}, "3 | 1 2"}, {{}, " | 1 2"}}},
		{"a forced one ends the search",
			{Poster(4, until), Poster(5, with({{"unlock_hotel_id", 5}, {"unlock_lvl", 9}}), 0, 1), Poster(6, until)},
			{{{}, "5 | 4 5"}, {{}, "6 | 4 5 6"}}},
		{"a minute's pause", {Poster(7, {{"show_after_seconds", 60}})},
			{{{}, "7 |"}, {[&] { player.LetTimePass(59); }, " |"}, {[&] { player.LetTimePass(3); }, "7 |"}}},
		{"twice a day", {Poster(8, {{"show_limit_per_day", 2}})},
			{{{}, "8 |"}, {{}, "8 |"}, {{}, " |"}, {[&] { player.LetTimePass(86400); }, "8 |"}}},
		{"after two levels", {Poster(9, {{"show_map_count", 2}})},
			{{{}, " |"}, {[] { Manager().IncreateMapCount(); }, " |"}, {[] { Manager().IncreateMapCount(); }, "9 |"},
				{{}, " |"}}},
		{"at once, then after a level", {Poster(10, {{"show_map_count", 1}, {"show_map_count_first_open", 1}})},
			{{{}, "10 |"}, {{}, " |"}, {[] { Manager().IncreateMapCount(); }, "10 |"}}},
		{"after a level, then after two each", {Poster(11, {{"show_map_count_list", {1, 2}}})},
			{{{}, " |"}, {[] { Manager().IncreateMapCount(); }, "11 |"}, {[] { Manager().IncreateMapCount(); }, " |"},
				{[] { Manager().IncreateMapCount(); }, "11 |"}, {[] { Manager().IncreateMapCount(); }, " |"}}},
		{"not so far yet",
			{Poster(12, {{"unlock_hotel_id", 2}, {"unlock_lvl", 4}}), Poster(13, {{"unlock_hotel_id", 2}, {"unlock_lvl", 3}})},
			{{{}, "13 |"}}},
		{"who has paid",
			{Poster(14, with({{"purchase_spent_min", 1}, {"purchase_spent_max", 5}})), Poster(15, {{"purchase_spent_min", 1}})},
			{{{}, "15 |"}, {[&] { save.currency.TotalMoneySpent = 5; }, "14 | 14"},
				{[&] { save.currency.TotalMoneySpent = 6; }, " |"}}},
		{"where he lives", {Poster(16, {{"target_contries_code", {"de", "us"}}}), Poster(17, {{"target_contries", {"Norway"}}})},
			{{{}, "16 |"}}},
		{"it is over",
			{Poster(18, {{"time_show_to", In(-1)}}), Poster(19, {{"time_show_to", "soon"}}),
				Poster(20, {{"time_show_to", In(60)}})},
			{{{}, "20 |"}}},
		{"another group", {Poster(21, {{"ab_test", "cats"}}), Poster(22, {{"ab_test", "control_group"}})}, {{{}, "22 |"}}},
		{"a key", {Poster(23, {{"show_if_has_key", "k"}})}, {{{}, " |"}, {[&] { save.evtPopup.SetInt("k", 1); }, "23 |"}}},
		{"after another one",
			{Poster(24, {{"time_show_to", In(60)}}, 0), Poster(25, {{"show_if_has_key", "l"}, {"show_if_event_id_expried", 24}})},
			{{{}, "24 |"}, {[&] { TimeUtils::SyncServerTime(TimeUtils::GetStableServerTime() + 61); }, "25 |"}}},
		{"never again", {Poster(26, until)},
			{{[] { EventPopupDataManager::SaveSettings(EVENT_POPUP_SETTING::DONT_SHOW, 26); }, " |"}}},
		{"not today", {Poster(27, until, EventPopupData::NotToday)},
			{{[] { EventPopupDataManager::SaveSettings(EVENT_POPUP_SETTING::DONT_SHOW_TODAY, 27); }, " | 27"},
				{[&] { player.LetTimePass(86400); }, "27 | 27"}}},
		{"all its sacks have come", {Poster(28, with({{"iap_pack_sale_ids", {1, 2}}}))},
			{{{}, "28 | 28"}, {[&] { save.common.SetInt("iaprw_28_1", 1); }, " | 28"},
				{[&] { save.common.SetInt("iaprw_28_2", 1); }, " |"}}},
	};
	for (auto& c : cases) {
		SCOPED_TRACE(c.what);
		List(c.posters);
		// The files have to be here before the first look, or a missing one would pass for a rule
		// that forbids the poster.
		player.PlayUntil([] { return CanOpen(); });
		for (auto& [happened, seen] : c.looks) {
			if (happened) happened();
			EXPECT_EQ(Look(), seen);
		}
	}
}

TEST_F(Posters, ThePresentComesOnceWhateverGetsLost) {
	HangUp("cat");
	GoToMap();
	player.WaitFor("EventPopup(Clone)");
	player.Wait(1);
	player.Picture("poster");
	int gems = Gems();
	std::string button = "btnEventPopup" + std::to_string(Manager().GetAll()[0].id);
	EXPECT_TRUE(player.Sees("txtTimeLeft"));
	player.Tap("EventPopup(Clone)/btnSetting"); // not today
	player.Wait(.1);
	player.Kill();
	player.Restart();
	Arrive();
	GoToMap();
	player.PlayUntil([&] { return player.Sees(button); });
	// The choice not to see it today survives the kill: the button is there, but nothing opens by
	// itself.
	EXPECT_EQ(player.LookAround(), "");
	player.Tap(button);
	player.Wait(1);
	// The claim doesn't reach the server, so nothing is booked and the player gets a message
	// instead of gems.
	server.Plan("event_popup_callback", R"({"drop": "request"})");
	player.Tap("btnClaim");
	player.PlayUntil([&] { return player.Sees("txtMsg"); });
	EXPECT_EQ(player.Read("txtMsg"), "No answer. Please try again!");
	EXPECT_EQ(Gems(), gems);

	server.Plan("event_popup_callback", R"({"drop": "answer"})"); // the server has booked it
	// The first message must be gone, or the PlayUntil below would end on it at once.
	player.Wait(3);
	player.Tap("btnClaim");
	player.PlayUntil([&] { return player.Sees("txtMsg"); });
	EXPECT_EQ(Gems(), gems);
	// 200000 seconds are a good two days. The game has had no answer to its claim yet, so the next
	// start has to bring the present although the poster hangs no longer.
	server.Ask("test/clock", R"({"seconds": 200000})"); // and it is taken down
	player.Kill();
	player.Restart();
	Arrive();
	player.PlayUntil([&] { return player.Sees("UIGiftBox(Clone)"); });
	EXPECT_EQ(Gems(), gems + 10);
	EXPECT_GT(HeartManager::GetUnlimitTime(), 600);
	player.TakePresent();
	player.Restart();
	Arrive();
	player.Wait(3);
	EXPECT_FALSE(player.Sees("UIGiftBox(Clone)"));
	EXPECT_EQ(Gems(), gems + 10);
}

TEST_F(Posters, WhatItSellsArrivesOnceAndThenItGoes) {
	HangUp("picnic");
	GoToMap();
	player.WaitFor("EventPopup(Clone)");
	player.Wait(2);
	int gems = Gems(), id = Manager().GetAll()[0].id, machines = CurrencyManager::GetBoosterQuantity(BoostType::SuperMachines);
	// Several packs have a btnBuy, so the button is looked up below the right item and not by its
	// name alone. The pack must be on screen, as the reference is made from what was found.
	auto pack = [&](int number) -> Object& {
		Object* found = nullptr;
		PopupManager::UiCanvas().EachBelow<EventPopupPackItem>([&](auto& item) {
			if (item.pack_id == number) found = item.object;
		});
		return *found;
	};
	auto buy = [&](int number) {
		pack(number).Find("btnBuy")->Get<Button>()->Tap();
		Pay();
	};
	EXPECT_EQ(player.Read("btnBuy/txtLabel"), "$0.99");
	buy(1);
	player.TakePresent();
	EXPECT_EQ(Gems(), gems + 60);
	EXPECT_FALSE(pack(1).Find("btnBuy")->Live());
	EXPECT_TRUE(pack(2).Find("btnBuy")->Live());

	pack(2).Find("btnBuy")->Get<Button>()->Tap();
	// The unfinished payment has to be enough to bring pack 2 at the restart: 60 gems again, 120
	// in all. The four machines are counted from before the first pack.
	PayAndDie(); // and the poster is gone afterwards
	server.RunOnly({});
	player.Restart();
	Arrive();
	player.TakePresent();
	EXPECT_EQ(Gems(), gems + 120);
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::SuperMachines), machines + 4);

	server.RunOnly({"poster-picnic"});
	APIServerManager::Instance()->DoLogin();
	player.PlayUntil([] { return CanOpen(); });
	// Hung up again it has the same id, under which the game still knows that pack 2 was bought.
	EXPECT_EQ(Manager().GetAll()[0].id, id);
	player.LookAround();
	Manager().Open(Manager().GetAll()[0]);
	player.Wait(1);
	EXPECT_FALSE(pack(2).Find("btnBuy")->Live());
	server.Plan("event_popup_callback", R"({"drop": "request"})"); // the server doesn't hear that he is done
	buy(3);
	player.TakePresent();
	player.Wait(1);
	EXPECT_EQ(Gems(), gems + 180);
	EXPECT_FALSE(player.Sees("EventPopup(Clone)"));
	EXPECT_TRUE(Manager().GetListCanShowButton().empty());
	auto isListed = [&] { return !server.Ask("event-popup/get_list", "{}", DataLoginUtils::SyncToken.Get())["data"].empty(); };
	EXPECT_TRUE(isListed());
	// The game has closed the poster for itself while the server still lists it. Fetching the list
	// makes the game report again what got lost, until both agree.
	Manager().FetchEventPopupData();
	player.PlayUntil([&] { return !isListed(); });
	EXPECT_TRUE(Manager().GetAll().empty());
}

// In the shop, where gems are short, and after a restart.
TEST_F(Posters, TheThirdSackComesOnce) {
	HangUp("sacks");
	GoToMap();
	player.WaitFor("EventPopup(Clone)");
	player.Wait(2);
	player.Tap("btnShop");
	player.Wait(2);
	int gems = Gems();
	auto card = [](int pack) {
		IAPItem* found = nullptr;
		PopupManager::UiCanvas().EachBelow<IAPItem>([&](auto& item) {
			if (item.PackId() == pack && item.object->Live()) found = &item;
		});
		return found;
	};
	auto buy = [&](int pack) {
		card(pack)->btnBuy->Tap();
		Pay();
	};
	buy(1);
	player.TakePresent();
	player.LookAround();
	EXPECT_EQ(Gems(), gems + 60);
	ShopController::Open();
	player.Wait(2);
	EXPECT_EQ(player.Read("txtCurrentBuyCount"), "3 for 2: 0/2"); // of the last pack in front
	EXPECT_EQ(card(1)->txtCurrentBuyCount->Get<Text>()->text, "3 for 2: 1/2");
	EXPECT_EQ(IAPSmallController::GetPacks(5)[0].id, 1) << "the one that he needs for the third";
	buy(1);
	player.TakePresent();
	// 60 + 60 for the purchases and 60 for the free third sack. All of it is booked already, but
	// the counter at the top stays at 120 until the gift box is taken.
	EXPECT_EQ(Gems(), gems + 180);
	player.WaitFor("UIGiftBox(Clone)/txtText1");
	EXPECT_EQ(TopBarCounter::Latest(TopBarItem::Gem)->object->GetBelow<Text>()->text, std::to_string(gems + 120)) << "not yet";
	player.Picture("third-sack");
	player.TakePresent();
	EXPECT_EQ(Gems(), gems + 180);
	EXPECT_FALSE(card(1)->salex2Root->Active());
	// The offer is used up for this pack, so this purchase brings 60 and no more: 180 + 60 = 240.
	buy(1);
	player.TakePresent();
	EXPECT_EQ(Gems(), gems + 240);

	buy(2);
	player.TakePresent();
	card(2)->btnBuy->Tap();
	PayAndDie();
	server.Ask("test/clock", R"({"seconds": 200000})"); // the offer ends meanwhile
	player.Restart();
	Arrive();
	player.TakePresent();
	// Two sacks bought and a third one free, 200 gems each, make the 600. The third comes although
	// the offer ended before the second payment was finished.
	EXPECT_EQ(Gems(), gems + 240 + 600);
	player.TakePresent();
	player.Restart();
	Arrive();
	player.Wait(3);
	EXPECT_FALSE(player.Sees("UIGiftBox(Clone)"));
	EXPECT_EQ(Gems(), gems + 240 + 600);
}

// The server's list comes after the map has looked for what opens by itself.
TEST_F(Posters, TheThirdSackIsThereWhereItIsPromised) {
	HangUp("sacks");
	int id = Manager().GetAll()[0].id;
	std::string button = "btnEventPopup" + std::to_string(id);
	EventPopupDataManager::SaveSettings(EVENT_POPUP_SETTING::DONT_SHOW_TODAY, id);
	player.Restart();
	Arrive();
	player.PlayUntil([&] { return player.Sees(button); });
	EXPECT_GT(EventBuy2Get1Manager::GetTimeRemaining(), 0);
	player.LookAround();
	player.Tap(button);
	player.Wait(1);
	player.Tap("btnShop");
	player.Wait(2);
	EXPECT_TRUE(player.Sees("salex2Root"));
	player.LookAround();

	// Marks each sack as received, with the same kind of key as in the case of poster 28. Bought
	// then makes the button go, but the poster can still be opened directly.
	for (int pack : Manager().GetAll()[0].params.iap_pack_sale_ids)
		DataManager::Get().common.SetInt("iaprw_" + std::to_string(id) + "_" + std::to_string(pack), 1);
	IAPManager::Bought();
	EXPECT_FALSE(player.Sees(button)) << "all have come";
	Manager().Open(Manager().GetAll()[0]);
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "EventPopup");
	TimeUtils::SyncServerTime(TimeUtils::GetStableServerTime() + 3 * 86400);
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "") << "its time is over";
}

// Test posters, each with one button.
struct PosterButtons : Posters {
	std::string folder = server.folder.path + "/posters/";
	void SetUp() override {
		Posters::SetUp();
		std::filesystem::copy("tools/server/posters", folder);
		server.Stop();
		server.Start();
		Arrive();
		player.LookAround();
	}
	// until can be replaced for posters that will never open, for which CanOpen would wait in
	// vain.
	void Open(const std::string& url, const std::function<bool()>& until = CanOpen) {
		Json poster = Poster(99, {{"count_down", In(3600)}, {"set_key_action_success", "done"}});
		poster["asset_url"] = url;
		List(Json::array({poster}));
		player.PlayUntil(until);
	}
	// What is in front when it was tapped.
	std::string Tap(const std::string& button) {
		// The hash of the button's JSON gives each button a file and an address of its own, so a
		// poster fetched before isn't taken for this one.
		std::string name = Md5Utils::CreateMD5Hash(button);
		Files::Write(folder + name + ".json",
			R"({"is": "Poster", "title": "Test", "children": [{"is": "ButtonL", "name": "btnAct", "EventPopupButton": )" +
				button + "}]}");
		Open("posters/" + name + ".json?1");
		Log::ClearErrors();
		Manager().Open(Manager().GetAll()[0]);
		player.Wait(1);
		player.Tap("btnAct");
		player.Wait(1);
		return player.FrontPopup();
	}
};

TEST_F(PosterButtons, DoWhatTheySay) {
	struct {
		const char *button, *front;
	} cases[]{{R"({"action": "NONE"})", "EventPopup"}, {R"({"action": "CLOSE_POPUP"})", ""},
		{R"({"action": "OPEN_SHOP"})", "UIShop"}, {R"({"action": "OPEN_SHOP_SALE_PACK"})", "UIShop"},
		{R"({"action": "CALL_BACK"})", ""}, {R"({"action": "OPEN_URL"})", ""},
		{R"({"action": "OPEN_POPUP", "popup": "Prefabs/UI/Map/UISetting"})", "UISetting"},
		{R"({"action": "OPEN_POPUP"})", "EventPopup"},
		{R"({"action": "BUY_IAP", "reward": [{"type": "Gem", "number": 1}]})", ""}};
	for (auto& c : cases) {
		EXPECT_EQ(Tap(c.button), c.front) << c.button;
		EXPECT_TRUE(Log::Errors().empty()) << c.button;
		player.LookAround();
	}
	int gems = Gems();
	std::string cake =
		R"({"action": "BUY_IAP", "product_id": "picnic_cake", "button_text": "[IAP_PRICE]", "reward": [{"type": "Gem", "number": 7}]})";
	// Without a connection the purchase stops at a message box. Online the same button leads to
	// the payment sheet.
	InternetManager::SetCheck([] { return false; });
	EXPECT_EQ(Tap(cake), "UIMsgBox");
	EXPECT_EQ(player.Read("btnAct/txtLabel"), "$0.99");
	InternetManager::SetCheck([] { return true; });
	player.LookAround();
	EXPECT_EQ(Tap(cake), "PracticeSheet");
	Pay();
	player.TakePresent();
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "");
	EXPECT_EQ(Gems(), gems + 7);
	EXPECT_EQ(DataManager::Get().evtPopup.GetInt("done"), 1);
	EXPECT_TRUE(Manager().GetListCanShowButton().empty());
}

TEST_F(PosterButtons, WhatWasPaidForArrivesAlsoInAnotherSave) {
	Tap(R"({"action": "BUY_IAP", "product_id": "picnic_cake", "reward": [{"type": "Gem", "number": 7}]})");
	PracticeShop::plan.answerAfter = 600;
	Pay();
	player.Wait(.3);
	ASSERT_TRUE(DataSyncUtils::DeleteAllKeyWithIgnore());
	PracticeShop::plan = {};
	player.Restart();
	Arrive();
	player.TakePresent();
	// The save was emptied while the payment was under way, so the count starts from 0. The reward
	// comes from the note kept with the payment.
	EXPECT_EQ(Gems(), 7);

	// Paid for in a version whose notes say less.
	Preferences::SetText(PracticeShop::Entry, R"({"unfinished": [
		{"id": 1, "productId": "picnic_cake", "note": "poster{\"id\": 1, \"rewards\": [{\"type\": \"Gem\", \"number\": 7}]}"}]})");
	player.Restart();
	Arrive();
	player.TakePresent();
	EXPECT_EQ(Gems(), 14);
}

TEST_F(PosterButtons, DamagedAndUnknownThingsDoNoHarm) {
	namespace fs = std::filesystem;
	std::string here = App::DataFolder() + "event_popups";
	for (std::string text : {R"({"is": "Post)", R"({"is": "ButtonL"})"}) {
		SCOPED_TRACE(text);
		Files::Write(folder + "bad.json", text);
		std::string url = "posters/bad.json?" + std::to_string(text.size());
		for (int time : {1, 2}) { // it is fetched again
			Open(url, [&] { return fs::exists(here + "/" + Md5Utils::CreateMD5Hash(url) + ".json"); });
			EXPECT_EQ(Look(), " |") << time;
			EXPECT_FALSE(Log::Errors().empty());
			// A file that couldn't be used is deleted, so the next round has to download it anew
			// instead of failing on the stored copy.
			EXPECT_TRUE(fs::is_empty(here));
			Log::ClearErrors();
		}
	}
	Open("http://example.org/poster.json", [] { return !Log::Errors().empty(); });
	int gems = Gems();
	for (auto button : {R"({"action": "DANCE"})", R"({"action": "OPEN_POPUP", "popup": "Prefabs/UI/Map/UIMsgBox"})",
			 R"({"action": "BUY_IAP", "product_id": "picnic_cake", "reward": [{"type": "Moon", "number": 1}]})",
			 R"({"action": "CLAIM_REWARD", "reward_code": "FISH CAKE", "reward": "[{"})",
			 R"({"action": "OPEN_URL", "web_url": "http://example.org"})"}) {
		// Each of these must log an error, close the poster and bring no gems.
		EXPECT_EQ(Tap(button), "") << button;
		EXPECT_FALSE(Log::Errors().empty()) << button;
		EXPECT_EQ(Gems(), gems);
	}
	// These errors were expected; TearDown would fail on them.
	Log::ClearErrors();
}

TEST_F(Posters, OursAreWholeAndOnlyOneHangsAtATime) {
	Arrive();
	player.LookAround();
	for (auto& path : EventPopupButton::PopupsToOpen()) {
		auto* popup = PopupManager::OpenPopup(path);
		ASSERT_TRUE(popup) << path;
		player.Wait(1);
		EXPECT_TRUE(Log::Errors().empty()) << path;
		player.LookAround();
	}
	Json rows = ParseJson(*Files::Read("tools/server/events.json"), "events.json");
	std::map<int64_t, std::string> days;
	for (auto& row : rows) {
		std::string type = row["type"];
		// The golden pass must not begin on the same day as a poster, so it is entered in the
		// calendar, but it has no poster to open below.
		if (!type.starts_with("poster-") && type != "golden_pass") continue;
		DateTime first;
		ASSERT_TRUE(DateTimeUtils::TryParseShortDate(row["first"], first));
		// Enters each first day over about three years. emplace fails if the day is taken already:
		// with every at 7, say, a row claims the days 0, 7, 14 and so on after its first.
		for (int day = 0; day < 1100; day += row["every"].get<int>())
			EXPECT_TRUE(days.emplace(first.seconds / 86400 + day, type).second) << type << " comes with another one";
		if (type == "golden_pass") continue;
		std::string name = type.substr(7);
		HangUp(name);
		EXPECT_TRUE(Log::Errors().empty()) << name;
		for (auto language : {"de", "en"}) {
			Localisation::SetLanguage(language);
			player.LookAround();
			Manager().Open(Manager().GetAll()[0]);
			player.Wait(1);
		}
		auto offers = IAPManager::GetOffers();
		PopupManager::UiCanvas().EachBelow<EventPopupButton>([&](auto& button) {
			if (!button.product_id.empty()) {
				EXPECT_EQ(std::ranges::count(offers, button.product_id, &Offer::productId), 0) << "others sell it, too";
				// Prices are in whole cents there. Rounding matters, as 19.99 * 100 can come out
				// just below 1999 and would be cut to 1998.
				EXPECT_EQ(IAPManager::Instance()->GetIAPData(button.product_id).localizedPrice, std::lround(button.price * 100));
			}
		});
		player.LookAround();
	}
}

TEST_F(Posters, TheServerSaysYesOnce) {
	server.RunOnly({"poster-cat"});
	server.GoToNext("poster-cat");
	auto logIn = [&](const std::string& device) {
		std::string body = R"({"device_id": ")" + device + "\"}";
		return server.Ask("auth/user_login_by_device_id", body)["data"]["token"].get<std::string>();
	};
	std::string anna = logIn("anna"), ben = logIn("ben");
	auto listed = [&](const std::string& token) { return server.Ask("event-popup/get_list", "{}", token)["data"]; };
	std::string cat = std::to_string(listed(anna).at(0)["id"].get<int>());
	auto say = [&](const std::string& token, Json body) {
		if (!body.contains("event_id")) body["event_id"] = cat;
		return server.Ask("event_popup_callback", body.dump(), token)["success"] == 1;
	};
	auto claim = [&](const std::string& token, const char* number) {
		return say(token, {{"reward_code", "FISH CAKE"}, {"claim_id", number}});
	};
	// A wrong code, no code, a different id, an id that isn't a number and broken JSON are all
	// refused, and none of them uses up the claim: the proper one below still succeeds.
	EXPECT_FALSE(say(anna, {{"reward_code", "fish"}, {"claim_id", "1"}}));
	EXPECT_FALSE(say(anna, {{"reward_code", nullptr}, {"claim_id", "1"}}));
	EXPECT_FALSE(say(anna, {{"reward_code", "FISH CAKE"}, {"event_id", "2001"}, {"claim_id", "1"}}));
	EXPECT_FALSE(say(anna, {{"event_id", "cat"}, {"callback_data", "{}"}}));
	EXPECT_FALSE(say(anna, {{"callback_data", "{"}}));
	EXPECT_TRUE(say(anna, {{"callback_data", "{}"}}));
	EXPECT_EQ(listed(anna).size(), 1u);
	EXPECT_TRUE(claim(anna, "1"));
	// The same claim_id again counts as a repeat and gets the same yes, while a new number would
	// be a second present. That is what lets the game ask again after a lost answer.
	EXPECT_TRUE(claim(anna, "1"));
	EXPECT_FALSE(claim(anna, "2"));
	EXPECT_EQ(listed(anna).size(), 0u);
	EXPECT_EQ(listed(ben).size(), 1u);
	EXPECT_TRUE(say(ben, {{"callback_data", R"({"action": "ignored_users"})"}}));
	EXPECT_EQ(listed(ben).size(), 0u);
	server.Ask("test/clock", R"({"seconds": 200000})");
	// A claim that was booked is confirmed even after the poster has been taken down, so a late
	// repeat still brings the present.
	EXPECT_TRUE(claim(anna, "1"));
	EXPECT_FALSE(claim(ben, "3")) << "it doesn't hang any more";
}
