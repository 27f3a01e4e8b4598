/*
 * Tests what the settings offer beyond the game itself: gift codes, the help page, links and the
 * hidden switch for testers. The fixture puts its own xdg-open first on PATH, so that each address
 * the game opens lands in a text file which WhatOpens reads. Gift codes go through Claim to a test
 * server, whose list of codes is a file and whose next answer can be planned or dropped. Tests
 * that restart the game have to wait for the map and the login again.
 */
#include <filesystem>
#include <gtest/gtest.h>
#include "engine/App.h"
#include "engine/Files.h"
#include "game/base/InternetManager.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/map/UISetting.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/net/ServerClaim.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/services/CheatManager.h"
#include "game/services/support/Browser.h"
#include "game/services/support/GiftCodes.h"
#include "game/services/support/SupportPage.h"
#include "game/ui/PopupManager.h"
#include "tests/HttpServer.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

// Somebody on the map, logged in at the real server, on a desktop whose browser writes down what it is asked to open.
struct SupportTest : testing::Test {
	ScriptedPlayer player;
	TestServer server;
	// Kept as it was at the start: Desktop builds on it, so calling that twice doesn't make PATH
	// longer, and TearDown puts it back for the tests that follow.
	std::string path = getenv("PATH");

	void SetUp() override {
		Desktop("echo \"$1\" >> " + Opened());
		player.WaitForMap(1, 5);
		player.PlayUntil(APIServerManager::IsLoggedIn);
		CurrencyManager::SetGem(0);
	}
	void TearDown() override { setenv("PATH", path.c_str(), 1); }

	void Desktop(const std::string& script) const {
		std::string program = server.folder.path + "/xdg-open";
		Files::Write(program, "#!/bin/sh\n" + script + "\n");
		// Without the right to execute, the script would not be found as a program.
		std::filesystem::permissions(program, std::filesystem::perms::owner_all);
		setenv("PATH", (server.folder.path + ":" + path).c_str(), 1);
	}
	std::string Opened() const { return server.folder.path + "/opened"; }
	std::string WhatOpens() {
		// The indicator has to be gone too, so that the next tap isn't caught by it.
		player.PlayUntil([&] { return !Files::Read(Opened()).value_or("").empty() && !player.Sees("UILoadIndicator(Clone)"); });
		std::string address = *Files::Read(Opened());
		// Emptied, so that the next call waits for a new address and doesn't return this one
		// again.
		Files::Write(Opened(), "");
		// The script's echo ends the address with a line break, which is cut off here.
		return address.substr(0, address.size() - 1);
	}

	void OpenSettings() {
		// Settings are opened anew each time, as a popup from the step before may still lie on
		// top.
		PopupManager::CloseAllPopups();
		UISetting::Open();
		player.Wait(.6);
	}
	void Type(const std::string& code) {
		OpenSettings();
		player.Tap("btnGiftCode");
		player.Wait(.6);
		player.Tap("inputCode");
		player.Type(code);
		player.Wait(.1);
	}
	std::string Claim(const std::string& code) { // the message, or what the player has afterwards
		Type(code);
		player.Tap("btnClaim");
		// Either a message or the present comes; both end the wait, and what is seen decides the
		// result.
		player.PlayUntil([&] { return player.Sees("txtMessage") || player.Sees("UIGiftBox(Clone)/txtTap"); });
		player.Wait(.6);
		if (player.Sees("txtMessage")) return player.Read("txtMessage");
		player.TapAt({700, -300});
		player.Wait(3);
		EXPECT_FALSE(player.Sees("UIGiftCode(Clone)"));
		// This is all the gems the player has and not the size of the present, so a second present
		// shows up in the sum.
		return std::to_string(CurrencyManager::GetGem()) + " gems";
	}
	// This replaces the server's whole list. GiftCodes:: in the tests still means the game's own,
	// because only types and namespaces are looked up before the two colons.
	void GiftCodes(const std::string& list) const { Files::Write(server.folder.path + "/gift_codes.json", list); }
};

TEST_F(SupportTest, EachGiftCodeIsGoodForOnePresent) {
	EXPECT_EQ(Claim("seashell"), "50 gems"); // the one in the README
	EXPECT_EQ(DataManager::Get().common.GetInt("claim_like_fanpage"), 1);
	std::string taken = "You have had the present for this code already.", unknown = "Nobody knows this code. Is there a typo?";
	// Neither small letters nor a space at the end make it another code.
	EXPECT_EQ(Claim("Seashell "), taken);
	EXPECT_EQ(Claim("SEASHELLS"), unknown);

	// The entry whose code is a number must not spoil the others, and a reward of -40 is left out:
	// 50 + 5 = 55.
	GiftCodes(R"([{"code": "FOR NOBODY", "uses": 0, "rewards": [{"type": "Gem", "number": 1}]}, {"code": 5},
		{"code": "MORE OR LESS", "rewards": [{"type": "Gem", "number": -40}, {"type": "Gem", "number": 5}]}])");
	EXPECT_EQ(Claim("more or less"), "55 gems");
	for (const char* list : {"[{", "{}", "[]"}) { // what can't be read changes nothing
		GiftCodes(list);
		// The first two texts are no list of codes, so the old list stays, in which this code has
		// no uses left. An empty list is a good one and makes the code unknown.
		EXPECT_EQ(Claim("for nobody"), list[1] == ']' ? unknown : "Others were quicker: no presents are left for this code.");
	}
	// No claim may be left open after all these refusals.
	EXPECT_EQ(DataManager::Get().common.GetString("gift_claims"), "{}");
	EXPECT_EQ(CurrencyManager::GetGem(), 55);
}

TEST_F(SupportTest, APresentIsNeitherLostNorGivenTwice) {
	std::string error = "Something went wrong. Please try again.";
	// The server books the claim but the game never hears of it. The same code must still bring
	// the present later, and once only.
	server.Plan("giftcode/claim", R"({"drop": "answer"})");
	EXPECT_EQ(Claim("SEASHELL"), error);
	// A success whose reward the game can't read, and below one without any reward, must not count
	// as received.
	server.Plan("giftcode/claim", R"({"answer": {"success": 1, "data": {"reward": "[{\"type\": \"Moon\", \"number\": 1}]"}}})");
	EXPECT_EQ(Claim("SEASHELL"), error);
	Log::ClearErrors();
	server.Plan("giftcode/claim", R"({"answer": {"success": 1, "data": {}}})");
	EXPECT_EQ(Claim("SEASHELL"), error);
	Log::ClearErrors();
	player.Restart();
	player.WaitForMap(1, 5);
	player.PlayUntil(APIServerManager::IsLoggedIn);
	EXPECT_EQ(Claim("SEASHELL"), "50 gems");

	// A save that hasn't got it takes the place of this one.
	for (auto& prize : ServerClaim::Prizes()) DataManager::Get().currency.SetInt(prize, 0);
	// The server has to get the changed save before the code is claimed again.
	player.PlayUntil([] { return !APIServerManager::Instance()->HasUnsent(); });
	EXPECT_EQ(Claim("SEASHELL"), "100 gems");

	// The game ends at each step: before it asks, before the server hears it, before the answer comes, and with the answer.
	for (int step = 0; step < 4; ++step) {
		SCOPED_TRACE(step);
		std::string code = "STEP NUMBER " + std::string(1, static_cast<char>('A' + step));
		// A code of its own for each step, so that no step meets the claims of the one before.
		GiftCodes(R"([{"code": ")" + code + R"(", "rewards": [{"type": "Gem", "number": 10}]}])");
		int gems = CurrencyManager::GetGem();
		if (step == 1) server.Plan("giftcode/claim", R"({"drop": "request"})");
		if (step == 2) server.Plan("giftcode/claim", R"({"drop": "answer"})");
		GiftCodes::Claim(code);
		// At step 0 no frame is played after the claim, so the game ends before anything is sent.
		if (step)
			player.PlayUntil(
				[&] { return step == 3 ? CurrencyManager::GetGem() > gems : !player.Sees("UILoadIndicator(Clone)"); });
		player.Kill();
		player.Restart();
		player.WaitForMap(1, 5);
		player.PlayUntil(APIServerManager::IsLoggedIn);
		// A claim still open after the restart is made again, and so is one that never began.
		// Otherwise the game has finished it by itself. The sum must be 10 more in each case.
		if (ServerClaim::Open("gift") == std::vector{code} || !step) Claim(code);
		EXPECT_EQ(CurrencyManager::GetGem(), gems + 10);
		EXPECT_TRUE(ServerClaim::Open("gift").empty());
		EXPECT_EQ(Claim(code), "You have had the present for this code already.");
	}

	// Two answers, and the popup is gone before them.
	GiftCodes(R"([{"code": "TWICE AS MUCH", "rewards": [{"type": "Gem", "number": 7}]}])");
	int gems = CurrencyManager::GetGem();
	for (int i = 0; i < 2; ++i) GiftCodes::Claim("twice as much");
	PopupManager::CloseAllPopups();
	player.PlayUntil([&] { return CurrencyManager::GetGem() > gems; });
	// More turns for the second answer to come in, which must add nothing to the 7.
	for (int i = 0; i < 20; ++i) player.PlayUntil([] { return true; });
	EXPECT_EQ(CurrencyManager::GetGem(), gems + 7);

	server.Stop();
	EXPECT_EQ(Claim("NO SERVER"), error);
}

TEST_F(SupportTest, OnlyCodesCanBeTyped) {
	struct {
		std::string typed, shown;
		// Seven characters are too few and eight are enough. Signs that no code has are dropped as
		// they are typed, and the text ends at 30.
		bool canBeSent;
	} cases[] = {{"SEA-SHE#L", "SEASHEL", false}, {"SEA SHELL", "SEA SHELL", true}, {"ÄÖÜäöüß1", "ÄÖÜäöüß1", true},
		{std::string(40, 'A'), std::string(30, 'A'), true}, {"", "", false}};
	for (auto& c : cases) {
		Type(c.typed);
		EXPECT_EQ(player.Read("inputCode"), c.shown);
		EXPECT_EQ(player.Find("btnClaim").Get<Button>()->usable, c.canBeSent) << c.typed;
	}
}

TEST_F(SupportTest, HelpIsAPageInTheBrowser) {
	DataLoginUtils::SyncFullName.Set("<script>Ann</script>");
	OpenSettings();
	player.Tap("btnSupport");
	std::string page = WhatOpens();
	EXPECT_EQ(page, App::DataFolder() + "support.html");
	std::string text = Files::Read(page).value();
	// The player's name goes into the page as text, so its angle brackets must arrive escaped.
	EXPECT_NE(text.find("&lt;script&gt;Ann"), text.npos);
	EXPECT_NE(text.find("no support team"), text.npos);
	EXPECT_EQ(text.find("<script"), text.npos);
	EXPECT_EQ(text.find(DataLoginUtils::GetDeviceID()), text.npos); // it is a guest's key

	player.Wait(1);
	EXPECT_FALSE(player.Sees("txtMessage"));
	// A browser that takes a while and then fails: the wheel turns meanwhile, and the message
	// names the page so that it can be opened by hand.
	Desktop("sleep .5; exit 3");
	player.Tap("btnSupport");
	player.PlayUntil([&] { return player.Sees("UILoadIndicator(Clone)/wheel"); });
	player.PlayUntil([&] { return player.Sees("txtMessage"); });
	EXPECT_NE(player.Read("txtMessage").find(page), text.npos);

	server.Stop();
	OpenSettings();
	player.Tap("btnSupport");
	player.PlayUntil([&] { return player.Sees("txtMessage"); });
	EXPECT_TRUE(player.Read("txtMessage").starts_with("Help doesn't answer right now.")) << player.Read("txtMessage");
}

TEST_F(SupportTest, EachTapOnHelpIsAnsweredHoweverLongItTakes) {
	HttpServer slow([](auto&) { return std::string(); });
	InternetManager::SetCheck([] { return true; });
	TableManager::Get().tableGlobal->webHookUrl = slow.Url("/");
	OpenSettings();
	// The second round shows that the first tap, whatever became of it, doesn't use the button up.
	for (int tap = 0; tap < 2; ++tap) {
		player.Tap("btnSupport");
		EXPECT_TRUE(player.Sees("UILoadIndicator(Clone)")) << tap;
		player.Wait(6);
	}
}

TEST_F(SupportTest, TenTapsOnTheTitleAskWhoIsATester) {
	auto tap = [&](int times) {
		for (int i = 0; i < times; ++i) player.Tap("UISetting(Clone)/awning");
		// After some 300 frames without cheats the answer counts as no.
		int frames = 0; // time for an answer
		player.PlayUntil([&] { return ++frames > 300 || CheatManager::IsEnableCheat(); });
		return CheatManager::IsEnableCheat();
	};
	CheatManager::Instance()->HideCheat();
	OpenSettings();
	// Planned for one question only; the next ten taps get the test server's own answer.
	server.Plan("player/utc", R"({"answer": {"success": 1, "data": {"t": 0}}})"); // as every server but that of ./play --test
	EXPECT_FALSE(tap(10));
	// The count begins anew after ten taps and isn't lost in a pause: nine do nothing, and one
	// more makes ten.
	EXPECT_FALSE(tap(9));
	EXPECT_TRUE(tap(1));
	tap(10);
	EXPECT_FALSE(CheatManager::IsEnableCheat());
}

TEST_F(SupportTest, LinksAreThereWithTheirAddresses) {
	for (auto& [address, opens] : {std::pair("https://example.org/?a=1&b=$(id)", true), {"mailto:a@example.org", true},
			 {"http://127.0.0.1:80/", true}, {"http://127.0.0.1:80@example.org/", false}, {"http://example.org", false},
			 {"file:///etc/passwd", false}, {"javascript:alert(1)", false}, {"-h", false}, {"", false}}) {
		Log::ClearErrors();
		Browser::Open(address);
		// A refusal is known by its error in the log, so the log is emptied before each address.
		EXPECT_EQ(Log::Errors().empty(), opens) << address;
		// The address must arrive unchanged, $(id) included, which a shell would have replaced.
		if (opens) { EXPECT_EQ(WhatOpens(), address); }
	}
	Log::ClearErrors();

	OpenSettings();
	EXPECT_FALSE(player.Sees("btnFanpage"));
	EXPECT_FALSE(player.Sees("btnContact"));
	TableGlobal& table = *TableManager::Get().tableGlobal;
	table.supportEmail = "help@example.org";
	table.linkPolicy = "https://example.org/privacy";
	table.linkFanpageAndroid = "https://example.org/fans";
	// The buttons are chosen when the settings open, so they have to be opened again after the
	// table has changed.
	OpenSettings();
	player.Tap("btnFanpage");
	EXPECT_EQ(WhatOpens(), table.linkFanpageAndroid);
	player.Tap("btnContact");
	std::string letter = WhatOpens();
	EXPECT_TRUE(letter.starts_with("mailto:help@example.org?subject=Feedback%20Pebble%20Bay&body=%20%0A%20%0A")) << letter;
	// Line breaks, brackets and spaces have to be percent-encoded in a mailto address: %0A is a
	// line break and %5B an opening bracket.
	EXPECT_NE(
		letter.find("%0A%5BUser%5D%3A%20Free%0A%5BCurrent%20Hotel%5D%3A%201%0A%5BCurrent%20Level%5D%3A%204%0A"), letter.npos);
	for (auto& [button, opens] : {std::pair("btnPolicy", "https://example.org/privacy"),
			 {"btnDelete", "mailto:help@example.org?subject=Feedback%20delete%20profile%20Pebble%20Bay&body=Please%20delete"}}) {
		OpenSettings();
		player.Tap("btnAbout");
		player.Wait(.6);
		player.Tap(button);
		// Only the beginning is compared, as the letter goes on after these words.
		EXPECT_TRUE(WhatOpens().starts_with(opens));
	}
	// The table is shared by the whole program, so the addresses are taken out again for later
	// tests.
	table = {};
}
