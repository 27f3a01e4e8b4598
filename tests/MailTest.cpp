/*
 * Tests the mail from both ends. The MailTest cases play the whole game with a ScriptedPlayer
 * against a TestServer, while the MailServerTest cases talk to the server alone through its
 * request paths. A test writes its rows as letters.json into the server's folder, has the list
 * fetched, and then compares the screen, the purse or the listed ids. Lost or refused answers are
 * planned on the server by request path, before the step they are to strike. Both ends have to
 * keep a gift or a lost save from counting twice, so many cases repeat a step that has already
 * worked.
 */
#include <gtest/gtest.h>
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Localisation.h"
#include "engine/Painter.h"
#include "engine/ui/Screen.h"
#include "game/base/DateTimeUtils.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/net/APIServerManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/social/mail/EmailManager.h"
#include "game/social/mail/ForceSet.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

// The extra keys are merged in last and so replace the defaults: Letter(10, 0, {{"text", "?"}})
// loses its translated text. English titles carry the id, while the German one is the same for
// every letter.
static Json Letter(int id, int type = 0, const Json& more = Json::object()) {
	Json text{{"en", "Letter " + std::to_string(id)}, {"de", "Brief"}};
	Json letter{{"id", id}, {"type", type}, {"sender", text}, {"title", text}, {"text", text}};
	letter.update(more);
	return letter;
}
// The gift is set after the merge, so the extra keys can add a date or a data_extension but can't
// change what is in the parcel.
static Json Gift(int id, int gems, const Json& more = Json::object()) {
	Json letter = Letter(id, 1, more);
	letter["gift"] = Json::array({Json{{"type", "Gem"}, {"number", gems}}});
	return letter;
}
// Here the gift is an object with a reward list inside, not a bare list as in Gift. Types 3 and 4
// are used with it.
static Json LostSave(int id, int type, int gems) {
	return Letter(id, type, {{"gift", {{"reward", Json::array({Json{{"type", "Gem"}, {"number", gems}}})}}}});
}
// Replaces the whole list, so a row that isn't written again is gone from the next answer, even if
// it had been delivered before.
static void Write(const TestServer& server, const Json& letters) {
	Files::Write(server.folder.path + "/letters.json", letters.dump());
}

// ---- the player

struct MailTest : testing::Test {
	ScriptedPlayer player;
	TestServer server;
	// The letters are written before the game reaches the map, and the fetch waits for the login.
	// Level 30 lies well past the 18 finished levels after which btnEmail appears, so Open finds
	// its button.
	void Come(const Json& letters) {
		Write(server, letters);
		player.WaitForMap(1, 30);
		player.PlayUntil(APIServerManager::IsLoggedIn);
		LookAgain();
	}
	// Starts the game again while the server object lives on, so letters and bookings are still
	// there.
	void Return() {
		player.Restart();
		player.WaitForMap();
		player.PlayUntil(APIServerManager::IsLoggedIn);
		LookAgain();
	}
	void LookAgain() { // as he does on each arrival
		// -1 means that no answer has come; the callback turns it into 0 or 1. A refusal ends the
		// waiting as well, which the tests with planned failures rely on. The callback writes to
		// this local, so the method must not return before it has run.
		int answer = -1;
		EmailManager::FetchNewEmailData([&](bool good) { answer = good; });
		player.PlayUntil([&] { return answer != -1; });
		player.Wait(.2);
	}
	void Open() {
		player.WaitUntil([&] { return player.Sees("btnEmail"); });
		player.Tap("btnEmail");
		// Either sign will do, so this also works with an empty box.
		player.PlayUntil([&] { return player.Sees("emailDetail/letter") || player.Sees("noMail"); });
		player.Wait(.6);
	}
	void Close() { player.LookAround(); }
	void TapLetter(int number) { // from 0
		// The layout is brought up to date first, since the list may have changed since the last
		// frame. TapAt takes a hundred times the units of MiddleOf.
		Screen::Get().LayoutNow();
		player.TapAt(Screen::MiddleOf(*player.Find("scrollEmail/content").Children().at(static_cast<size_t>(number))) * 100);
		player.Wait(.6);
	}
	// The id alone is enough to ask whether a letter's gift or values have reached this save.
	static bool Has(int letter) { return EmailData{.id = letter}.HasArrived(); }
};

TEST_F(MailTest, TheFirstLetterComesWithTheBoathouse) {
	// Being at level 18 means that 17 are done, so there is no mail yet. SetLevelMap(1, 18) below
	// counts the 18th as done, and that brings the buttons and the first letter.
	player.WaitForMap(1, 18);
	player.PlayUntil(APIServerManager::IsLoggedIn);
	LookAgain();
	EXPECT_FALSE(player.Sees("btnSocial") || player.Sees("btnEmail"));
	DataManager::Get().currency.SetLevelMap(1, 18);
	GamePlayManager::ReturnToMap();
	player.PlayUntil([&] { return player.Sees("btnSocial") && player.Sees("btnEmail/redDot"); });
	EXPECT_EQ(EmailManager::listEmailData.back().title, "Your lamp");
}

TEST_F(MailTest, LettersAreInTheLanguageThatWasChosenLast) {
	// A single letter needs Json::array: braces around one Json value can be taken as a copy of
	// it, and the file would then hold an object instead of a list.
	Come(Json::array({Letter(1)}));
	for (auto [language, title] : {std::pair("de", "Brief"), {"en", "Letter 1"}}) {
		Localisation::SetLanguage(language);
		// The test asks for no fetch here; choosing the language must be enough to bring the other
		// texts, there and back.
		player.PlayUntil([title] {
			return std::ranges::any_of(EmailManager::listEmailData, [=](auto& letter) { return letter.title == title; });
		});
	}
}

TEST_F(MailTest, LettersAreReadAndThrownAway) {
	// Letter 3 is a command, not mail. It sets the money spent to 12.5 once the list is fetched,
	// adds no purchase to TotalBuyIAP, and stays out of the rack, where letter 2 stands first.
	Json command{{"data_extension", {{"hide", 1}, {"action", 4}, {"set_total_money_spent", 12.5}}}};
	Come({Letter(1), Gift(2, 10), Letter(3, 0, command)});
	EXPECT_EQ(DataManager::Get().currency.TotalMoneySpent, 12.5f);
	EXPECT_EQ(DataManager::Get().currency.TotalBuyIAP, 0);
	player.WaitUntil([&] { return player.Sees("btnEmail/redDot"); });
	Open();
	EXPECT_EQ(player.Read("letter/txtTitle"), "Letter 2");
	TapLetter(1);
	EXPECT_EQ(player.Read("letter/txtTitle"), "Letter 1");
	EXPECT_FALSE(player.Sees("btnClaim"));
	// The hidden letter 3 can't be opened by the player, so it must not keep this waiting.
	player.PlayUntil([] { return !EmailManager::HasUnreadEmail(); });

	player.Tap("btnDeleteAll"); // the parcel is still to come
	player.PlayUntil([&] { return player.Read("letter/txtTitle") == "Letter 2"; });
	// Only the unclaimed parcel is left, so this tap is answered with a box instead of throwing
	// anything away. Letter 2 can go only after btnClaimAll has brought its gems.
	player.Tap("btnDeleteAll");
	player.Wait(.5);
	EXPECT_EQ(player.FrontPopup(), "UIMsgBox");
	player.Tap("UIMsgBox(Clone)/btnYes");
	player.Wait(.5);
	player.Tap("btnClaimAll");
	player.PlayUntil([] { return Has(2); });
	player.TakePresent();
	EXPECT_FALSE(player.Sees("btnClaim"));
	player.Tap("btnDeleteAll");
	player.PlayUntil([&] { return player.Sees("noMail"); });
	Close();
	EXPECT_FALSE(player.Sees("btnEmail"));
	// The message is only evaluated when the check fails, so [0] isn't reached while the list is
	// empty.
	EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0];
}

// Whatever gets lost on the way, and although the letter stays in the rack.
TEST_F(MailTest, AGiftArrivesExactlyOnce) {
	// With a dropped request the server never hears the claim; with a dropped answer it has booked
	// the claim, but the game doesn't know. Either way the next attempt has to end with the same
	// 40 gems.
	struct {
		const char *button, *path, *plan; // what happens at the first attempt
		bool dies = false;
	} const cases[]{
		{"btnClaim", "mail/claim_reward", R"({})"},
		{"btnClaim", "mail/claim_reward", R"({"drop": "request"})"},
		{"btnClaim", "mail/claim_reward", R"({"drop": "answer"})"},
		{"btnClaim", "mail/claim_reward", R"({"answer": {"success": 0}})"},
		{"btnClaim", "mail/get_mail", R"({"answer": {"success": 0}})"},
		{"btnClaim", "mail/claim_reward", R"({"delay": 1})", true},
		{"btnClaimAll", "mail/claim_all", R"({})"},
		{"btnClaimAll", "mail/claim_all", R"({"drop": "answer"})"},
		{"btnClaimAll", "mail/claim_all", R"({"answer": {"success": 0}})"},
		{"btnClaimAll", "mail/claim_all", R"({"delay": 1})", true},
	};
	Come(Json::array({Letter(1)}));
	int id = 1;
	for (auto& c : cases) {
		SCOPED_TRACE(std::string(c.path) + c.plan);
		// A new id for each case, 2 to 11, so that a gift from an earlier case can't answer
		// Has(id).
		Write(server, {Letter(1), Gift(++id, 40)});
		// From 5, one gift makes 45. A gift lost would leave 5, and one paid twice would make 85.
		CurrencyManager::SetGem(5);
		LookAgain();
		Open();
		// Planned only after the list was fetched and opened, or the get_mail case would strike
		// LookAgain instead of the claim.
		server.Plan(c.path, c.plan);
		for (int attempt = 0; attempt < 3 && !Has(id); ++attempt) {
			player.Tap(c.button);
			if (c.dies && !attempt) {
				// The wait is much shorter than the planned delay, so the game dies after sending
				// the claim and before hearing the answer. After the return the gift is still
				// missing here, and claiming it again must work although the server has already
				// booked it.
				player.Wait(.1);
				server.Ask("mail/get_mail", "{}"); // by then it has heard the claim
				player.Kill();
				Return();
				EXPECT_FALSE(Has(id));
				Open();
				continue;
			}
			// The indicator goes away after a failure too, so the arrival has to be checked
			// separately. Closing and opening again gives the next attempt a fresh view.
			player.PlayUntil([&] { return !player.Sees("UILoadIndicator(Clone)"); });
			if (Has(id)) break;
			Close();
			Open();
		}
		player.TakePresent();
		EXPECT_EQ(CurrencyManager::GetGem(), 45);
		Close();
		// The row is still in the file, so the letter comes again, and must now show as claimed.
		LookAgain();
		Open();
		EXPECT_FALSE(player.Sees("btnClaim"));
		EXPECT_TRUE(player.Sees("claimed"));
		Close();
	}
}

// Types 3 and 4: the values are set once, however often the server lists them.
TEST_F(MailTest, ALostSaveComesBackOnce) {
	// Type 4 sets its values without a tap; type 3 needs btnConfirm and a yes, so only type 3
	// enters the loop of attempts. For type 3 claim_force_set comes first, and it is
	// claim_force_set_success that makes the server stop listing the letter.
	struct {
		int type;
		const char *path, *plan;
		bool dies = false; // as soon as it is set
	} const cases[]{
		{4, "mail/claim_force_set_success", R"({})"},
		{4, "mail/claim_force_set_success", R"({"drop": "answer"})"},
		{4, "mail/claim_force_set_success", R"({"drop": "request"})"},
		{4, "mail/claim_force_set_success", R"({"answer": {"success": 0}})"},
		{3, "mail/claim_force_set", R"({})"},
		{3, "mail/claim_force_set", R"({"drop": "answer"})"},
		{3, "mail/claim_force_set_success", R"({"drop": "request"})"},
		{4, "mail/claim_force_set_success", R"({"drop": "request"})", true},
		{3, "mail/claim_force_set_success", R"({"drop": "answer"})", true},
	};
	Come(Json::array({Letter(1)}));
	int id = 1;
	for (auto& c : cases) {
		SCOPED_TRACE(std::to_string(c.type) + c.path + c.plan);
		// The plan has to stand before the fetch, because a type 4 letter can send its request as
		// soon as it is listed.
		server.Plan(c.path, c.plan);
		CurrencyManager::SetGem(5);
		Write(server, {Letter(1), LostSave(++id, c.type, 120)});
		LookAgain();
		for (int attempt = 0; c.type == 3 && attempt < 2 && !Has(id); ++attempt) {
			Open();
			player.Tap("btnConfirm");
			player.Wait(.5);
			player.Tap("UIMsgBox(Clone)/btnYes");
			// Either the values are set, or a box is in front because the attempt failed. The
			// second attempt then meets no plan.
			player.PlayUntil([&] { return Has(id) || player.FrontPopup() == "UIMsgBox"; });
			if (!Has(id)) Close();
		}
		player.PlayUntil([&] { return Has(id); });
		if (c.dies) {
			player.Kill();
			Return();
		}
		// The value is set and not added: 5 becomes 120, not 125. If the game was killed right
		// after setting it, this also shows that it had been saved.
		EXPECT_EQ(CurrencyManager::GetGem(), 120);
		player.Wait(4);
		// 7 is a marker: were the letter applied a second time, the purse would jump back to 120.
		CurrencyManager::SetGem(7);
		server.Plan("mail/get_mail", R"({"answer": {"success": 0}})"); // the old list isn't gone through again
		LookAgain();
		auto isListed = [&] { return std::ranges::count(EmailManager::listEmailData, id, &EmailData::id) > 0; };
		// If the report of success was lost, the letter is still listed, and the game has to send
		// the report again. Five more looks are allowed for that.
		for (int i = 0; i < 5 && isListed(); ++i) LookAgain();
		EXPECT_FALSE(isListed());
		player.Wait(2);
		EXPECT_EQ(CurrencyManager::GetGem(), 7);
	}
}

TEST_F(MailTest, NothingIsSetInTheMiddleOfALevel) {
	Come(Json::array({Letter(1)}));
	CurrencyManager::SetGem(5);
	GamePlayManager::LoadToGameplay(3);
	player.WaitUntil(GameUtils::InSceneGamePlay);
	// Type 4 is the one that needs no tap, so the level is all that can hold it back. After the
	// return to the map the test doesn't fetch again: the waiting letter has to be applied by
	// itself.
	Write(server, Json::array({LostSave(2, 4, 120)}));
	LookAgain();
	player.Wait(5);
	EXPECT_TRUE(GameUtils::InSceneGamePlay());
	EXPECT_EQ(CurrencyManager::GetGem(), 5);
	GamePlayManager::ReturnToMap();
	player.WaitUntil(GameUtils::InSceneMap);
	player.PlayUntil([] { return CurrencyManager::GetGem() == 120; });
}

TEST_F(MailTest, AGiftCanExpireUnderThePlayersEyes) {
	DateTime now;
	DateTimeUtils::TryParseExact(server.Ask("test/clock", R"({"seconds": 0})")["data"]["server_time"], now);
	// Midnight is the end of tomorrow. At 10:00 on the 3rd it is 0:00 on the 5th, and the server's
	// clock goes to 23:58:30 on the 4th. Aiming at the end of today could give a negative step in
	// the last 90 seconds of a day.
	DateTime midnight = now.Date() + 2 * 86400;
	server.Ask("test/clock", Json{{"seconds", midnight - now - 90}}.dump());
	// The variable still holds the time before the jump, so a day later is the date the clock now
	// shows. The gift is good through that whole day.
	Come(Json::array({Gift(1, 10, {{"until", DateTimeUtils::ToShortDateStringExact(now + 86400)}})}));
	Open();
	EXPECT_TRUE(player.Sees("btnClaim") && player.Sees("timer/txtTimeLeft"));
	player.Wait(90);
	EXPECT_FALSE(player.Sees("btnClaim") || player.Sees("timer/txtTimeLeft"));
	EXPECT_TRUE(player.Sees("expired"));
}

// What letters set, and where the map is then.
TEST_F(MailTest, AForceSetReachesSaveAndMap) {
	// The cases build on each other, as all of them work on one save. A missing field or a -1
	// leaves the old value, so level 25 survives the third row and the 8 gems survive them all.
	// The map shows the level after the last one done: 12 gives "Level 13". Opening the second
	// hotel leads there, and closing it leads back.
	struct {
		const char *gift, *save, *map; // the save: levels, coins, whether the second hotel is open, and the lesson at the wheel
	} const cases[]{
		{R"({"res": [{"id": 1, "level": 12, "coin": 0}]})", "12 0 0 0", "Pebble Bay Hotel, Level 13"},
		{R"({"res": [{"id": 1, "level": 25}]})", "25 0 0 1", "Pebble Bay Hotel, Level 26"},
		{R"({"res": [{"id": 1, "level": -1, "coin": 900}], "reward": [{"type": "Gem", "number": -1}]})", "25 900 0 1",
			"Pebble Bay Hotel, Level 26"},
		{R"({"res": [{"id": 2, "level": 4, "unlock_state": 1}, {"id": 77, "level": 3}]})", "25 900 1 1",
			"Snowy Pines Lodge, Level 5"},
		{R"({"res": "all"})", "25 900 1 1", "Snowy Pines Lodge, Level 5"},
		{R"({"res": [{"id": 2, "unlock_state": 0}]})", "25 900 0 1", "Pebble Bay Hotel, Level 26"},
		{R"({"reward": [{"type": "Coin", "number": 3}]})", "25 3 0 1", "Pebble Bay Hotel, Level 26"},
	};
	player.WaitForMap(1, 30);
	// Cleared first, so that the last number of the save shows what the letters did to the lesson.
	for (auto key : {"mtut_spin", "mtut_spin_end", "mtut_spin_cb"}) DataManager::Get().tutorial.SetInt(key, 0);
	CurrencyManager::SetGem(8);
	int id = 0;
	for (auto& c : cases) {
		SCOPED_TRACE(c.gift);
		// Built by hand, without the server. The gift is raw text here, so Parse has to come
		// before Apply.
		EmailData letter{.id = ++id, .email_type = EMAIL_TYPE::FORCESET, .gift = {c.gift}};
		letter.Parse();
		ForceSet::Apply(letter);
		auto& store = DataManager::Get().currency;
		EXPECT_EQ(std::to_string(store.GetLevelMap(1)) + " " + std::to_string(store.GetHotelCoin(1)) + " " +
				std::to_string(store.IsUnLock(2)) + " " + std::to_string(DataManager::Get().tutorial.GetInt("mtut_spin_cb")),
			c.save);
		player.Wait(4);
		EXPECT_EQ(player.Read("txtHotel") + ", " + player.Read("txtLevel"), c.map);
		EXPECT_EQ(CurrencyManager::GetGem(), 8);
	}
	EXPECT_EQ(Log::Errors().size(), 2u); // there is no hotel 77, and "all" isn't a list
}

TEST_F(MailTest, BadLettersAreTextAtWorst) {
	// Each row is spoiled in another way: an unknown kind of gift, an action that isn't a number,
	// and a list that is a word. Letter 2 keeps its claim button, because its gift is sound.
	Come({Letter(1, 1, {{"gift", Json::array({Json{{"type", "Unicorn"}, {"number", 1}}})}}),
		Gift(2, 7, {{"data_extension", {{"action", "x"}}}}), Letter(3, 3, {{"gift", {{"res", "all"}}}})});
	Open();
	// Returns the text followed by the name of each button or sign in sight, so one comparison
	// also proves which ones are absent.
	auto offers = [&] {
		std::string seen = player.Read("letter/txtContent");
		for (auto name : {"btnClaim", "btnConfirm", "btnAction", "claimed", "expired"})
			seen += player.Sees(name) ? std::string(" ") + name : "";
		return seen;
	};
	EXPECT_EQ(offers(), "Letter 3");
	TapLetter(1);
	EXPECT_EQ(offers(), "Letter 2 btnClaim");
	TapLetter(2);
	EXPECT_EQ(offers(), "Letter 1");
	EXPECT_FALSE(Log::Errors().empty());
}

// ---- the server

struct MailServerTest : testing::Test {
	// Must be declared before token: members are initialised in this order, and Login already
	// needs the server.
	TestServer server;
	std::string token = Login("a");
	std::string Login(const std::string& device) {
		return server.Ask("auth/user_login_by_device_id", Json{{"device_id", device}}.dump())["data"]["token"];
	}
	Json Ask(const std::string& path, const Json& body, const std::string& who = "") {
		return server.Ask(path, body.dump(), who.empty() ? token : who);
	}
	// More than a question: the server remembers what it has delivered, so a call changes what may
	// be claimed later and what is listed at a lower level. The ids are sorted, so the tests don't
	// depend on the server's order.
	std::vector<int> Listed(int level = 0, const std::string& who = "") {
		std::vector<int> ids;
		Json levels{{"1", level}, {"2", level}, {"3", level}, {"4", level}, {"5", level}};
		Json answer = Ask("mail/get_mail", {{"levels", levels}}, who);
		for (auto& letter : answer["data"]) ids.push_back(letter["id"]);
		std::ranges::sort(ids);
		return ids;
	}
	void LetTimePass(int64_t seconds) { server.Ask("test/clock", Json{{"seconds", seconds}}.dump()); }
	DateTime Now() {
		DateTime now;
		DateTimeUtils::TryParseExact(server.Ask("test/clock", R"({"seconds": 0})")["data"]["server_time"], now);
		return now;
	}
};
using Ids = std::vector<int>;

// In a team that let him wait, and on Christmas Eve.
TEST_F(MailServerTest, WhoHasDoneItAllHasAllLettersOfTheGame) {
	ScriptedPlayer player;
	Json rows = ParseJson(*Files::Read("tools/server/letters.json"), "letters.json");
	std::string beginner = Login("b");
	EXPECT_EQ(Listed(17, beginner), Ids());
	EXPECT_EQ(Listed(18, beginner).front(), 1);
	Ask("team/join", {{"team_id", 7}, {"level", 90}});
	// From the 24th on, next year's Christmas Eve is taken, so that the clock only moves forwards.
	int year = Now().Split().month == 12 && Now().Split().day > 23 ? Now().Split().year + 1 : Now().Split().year;
	LetTimePass(DateTime::At(year, 12, 24, 1) - Now());
	Ask("team/get_my_team", Json::object());
	// A new row in the game's list whose condition this player doesn't meet makes the counts
	// differ; the test must then do what that row asks for.
	EXPECT_EQ(Listed(100).size(), rows.size());
	for (auto& letter : rows)
		EXPECT_TRUE(!letter.contains("face") || Painter::Has("face-" + letter["face"].dump())) << letter["id"];
}

TEST_F(MailServerTest, EveryRowSaysWhoGetsIt) {
	std::string other = Login("b");
	// Row 3 is for player 1001, the first to log in, which is the owner of token. Of the first
	// five rows, 4 is too early and 5 is over; the spoiled rows must fall out without taking the
	// good ones along.
	Write(server,
		{Letter(1), Letter(2, 0, {{"after", {{"hotel", 1}, {"level", 5}}}}), Letter(3, 0, {{"to", {1001}}}),
			Letter(4, 0, {{"from", "2099/01/01"}}), Letter(5, 0, {{"until", "2020/01/01"}}),
			// And what would harm: these rows are named on the terminal.
			Letter(1), Letter(-6), Letter(7, 9), Letter(8, 1), Letter(9, 0, {{"from", "32/13"}}), Letter(10, 0, {{"text", "?"}}),
			Gift(11, 5, {{"data_extension", {{"web_url", "https://example.org"}}}}), "?",
			Letter(12, 4, {{"gift", Json::array()}})});
	EXPECT_EQ(Listed(4), (Ids{1, 3}));
	EXPECT_EQ(Listed(5), (Ids{1, 2, 3}));
	EXPECT_EQ(Listed(0), (Ids{1, 2, 3})); // it has come
	EXPECT_EQ(Listed(4, other), Ids{1});

	// Later two of them come at other times, and a third row was cut off in the middle of a character.
	std::string today = DateTimeUtils::ToShortDateStringExact(Now()), yearly = today.substr(5);
	// A date without a year comes round each year, and the letter then gets an id of its own: the
	// row's id times 10,000 plus the year. Row 20 would be 202030 in 2030.
	int year = Now().Split().year;
	Write(server, {Letter(3, 0, {{"until", today}}), Letter(20, 0, {{"until", yearly}})});
	EXPECT_EQ(Listed(4), (Ids{3, 200'000 + year}));
	Json rows{Letter(3, 0, {{"until", yearly}}), Letter(20, 0, {{"until", today}}), Letter(21, 0, {{"title", "?"}})};
	std::string text = rows.dump();
	// Half a surrogate pair is put in as text, after the dump. Only row 21 has a "?", so rows 3
	// and 20 stay whole and must still come.
	text.replace(text.find("\"?\""), 3, R"({"en": "\ud83d", "de": ""})");
	Files::Write(server.folder.path + "/letters.json", text);
	EXPECT_EQ(Listed(4), (Ids{20, 30'000 + year}));
}

TEST_F(MailServerTest, WhatWasBookedStaysBooked) {
	DateTime today = Now();
	Write(server,
		{Gift(1, 5, {{"until", DateTimeUtils::ToShortDateStringExact(today)}}),
			Gift(2, 5, {{"until", DateTimeUtils::ToShortDateStringExact(today)}}), Gift(3, 5), LostSave(4, 3, 9), Letter(5)});
	std::string other = Login("b");
	// Delivers the letters to the first player. The other one doesn't fetch, so he has nothing to
	// claim.
	Listed();
	auto ask = [&](const char* path, int letter, const std::string& who = "") {
		return Ask(path, {{"email_id", letter}}, who)["success"] == 1;
	};
	EXPECT_FALSE(ask("mail/claim_reward", 1, other)); // he has never got it
	EXPECT_TRUE(ask("mail/claim_reward", 1));
	// Gifts 1 and 2 have now expired. The first was booked in time and is confirmed again; the
	// second is refused.
	LetTimePass(86400);
	EXPECT_TRUE(ask("mail/claim_reward", 1)); // the answer may have been lost
	for (int letter : {2, 4, 5, 99}) EXPECT_FALSE(ask("mail/claim_reward", letter)) << letter;
	EXPECT_EQ(Ask("mail/claim_all", {{"email_ids", {1, 2, 3, 4, 5}}})["data"]["email_ids"], (Json{1, 3}));

	for (int i = 0; i < 2; ++i) EXPECT_TRUE(ask("mail/claim_force_set", 4));
	EXPECT_EQ(Listed(), (Ids{1, 2, 3, 4, 5}));
	for (int i = 0; i < 2; ++i) EXPECT_TRUE(ask("mail/claim_force_set_success", 4));
	EXPECT_EQ(Ask("mail/delete", {{"email_ids", {1, 2, 5}}})["data"]["email_ids"], Json{1}); // he hasn't read the others
	Ask("mail/read", {{"email_ids", {5}}});
	EXPECT_EQ(Ask("mail/delete", {{"email_ids", {1, 2, 5}}})["data"]["email_ids"], Json{5});
	// Letter 2 was neither read nor claimed, and 3 was claimed but never thrown away. Letter 4
	// left with the report of success.
	EXPECT_EQ(Listed(), (Ids{2, 3}));
	for (auto ids : {Json("x"), Json{"x"}, Json{1e30}, Json{true}})
		EXPECT_EQ(Ask("mail/read", {{"email_ids", ids}})["success"], 0);
}
