/*
 * Checks the other people in the game: faces that load their names from the server, the player's
 * own name and picture on their way to it, the word filter, and the tables and pictures behind
 * them. The PlayersTest cases run the game against a test server, whose answers can be delayed,
 * refused or dropped with Plan, while Ask reads what the server really holds. The tests of the
 * filter, the avatars and the neighbours need no running game. The last one runs the server's
 * Python code in a process of its own.
 */
#include <gtest/gtest.h>
#include <set>
#include "engine/Files.h"
#include "engine/Painter.h"
#include "engine/Preferences.h"
#include "engine/Template.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/players/Face.h"
#include "game/players/MyProfile.h"
#include "game/players/TableUserAvatar.h"
#include "game/players/UIUserProfile.h"
#include "game/players/UserResourceManager.h"
#include "game/players/WordFilterManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

// Players and neighbours, and how others see them.
struct PlayersTest : testing::Test {
	ScriptedPlayer player;
	TestServer server;
};

static const std::string Ask = "player/user_info_get_list";

TEST_F(PlayersTest, FacesFillInByThemselves) {
	Object& canvas = PopupManager::UiCanvas();
	// Each call builds a row of its own below the canvas, so the same id can be shown twice.
	auto show = [&](int id) {
		Object* row = canvas.NewChild("row");
		row->NewChild("txtName")->Add<Text>();
		Face* face = Templates::Open("prefabs/parts/Face", *row)->Get<Face>();
		face->txtName = row->Find("txtName")->Get<Text>();
		face->Show(id);
		return face;
	};
	auto seen = [](Face* face) { return face->txtName->text + " " + face->normalAvatar->sprite; };

	Face *early = show(12), *unknown = show(77);
	EXPECT_EQ(seen(early), "… avatar-unknown"); // nobody is logged in yet
	player.PlayUntil([&] { return seen(early) != "… avatar-unknown"; });
	EXPECT_EQ(seen(early), "Ravi face-12");

	int answers = 0;
	struct Counter : Component {
		int* answers;
		void OnLoaded(MemberDataLoaded) { ++*answers; }
	};
	auto* counter = canvas.NewChild("counter")->Add<Counter>();
	counter->answers = &answers;
	EventManager::Subscribe<&Counter::OnLoaded>(counter);
	server.Plan(Ask, R"({"delay": 0.2})");
	std::vector<Face*> faces{show(31), show(60), show(31), show(999), show(DataLoginUtils::SyncUserId.Get())};
	std::string animal = faces[4]->normalAvatar->sprite;
	EXPECT_EQ(seen(faces[4]), "Guest 1001 " + animal);
	EXPECT_NE(animal, "avatar-unknown");
	player.PlayUntil([&] { return seen(faces[1]) == "Smoki face-60"; });
	EXPECT_EQ(seen(faces[2]), "Clara face-31");
	// until is worked out once, when the lambda is made, so this plays on for five seconds in
	// which needless requests would show up in answers.
	player.PlayUntil([&, until = World::Get().realTime + 5] { return World::Get().realTime > until; });
	EXPECT_LE(answers, 8); // who isn't known isn't asked for again and again
	EXPECT_EQ(seen(faces[3]), "… avatar-unknown");
	EXPECT_EQ(seen(unknown), "… avatar-unknown");

	DataLoginUtils::SyncFullName.Set("Nemo");
	UserResourceManager::UpdateMyProfile();
	EventManager::Fire(ProfileChangeEvent{});
	EXPECT_EQ(seen(faces[4]), "Nemo " + animal);
	DataLoginUtils::SyncFullName.Set("Käptn Rößlein");
	UserResourceManager::UpdateMyProfile();
	faces[4]->longest = 9; // where room is short
	faces[4]->Show(DataLoginUtils::SyncUserId.Get());
	// Nine characters but twelve bytes, as ä, ö and ß take two each in UTF-8. Cutting after nine
	// bytes would split the ö.
	EXPECT_EQ(faces[4]->txtName->text, "Käptn Röß");
	EXPECT_TRUE(Log::Errors().empty());
}

TEST_F(PlayersTest, ANameIsMadeOfLettersAndDigits) {
	player.WaitForMap();
	player.PlayUntil(APIServerManager::IsLoggedIn);
	UIUserProfile::AskForName();
	player.Wait(1);
	struct {
		// Spaces at the ends go, those inside stay, and Chinese characters count as letters. Of 17
		// letters the first 15 remain.
		std::string typed, name; // none: it can't be sent
	} cases[] = {{"   ", ""}, {"😀!_\n", ""}, {"Nemo_5!", "Nemo5"}, {" Zoë  Müller ", "Zoë  Müller"}, {"一二三", "一二三"},
		{"ABCDEFGHIJKLMNOPQ", "ABCDEFGHIJKLMNO"}};
	for (auto& c : cases) {
		SCOPED_TRACE(c.typed);
		UIUserProfile& popup = *PopupManager::Find<UIUserProfile>();
		popup.inputName->text.clear();
		player.Tap("inputName");
		player.Type(c.typed);
		player.Wait(.1);
		EXPECT_EQ(MyProfile::NameIn(popup.inputName->text), c.name);
		EXPECT_EQ(player.Sees("btnOke"), !c.name.empty());
		// A name that passes isn't sent, so the popup stays open for the next case. A refused one
		// brings a message box, which has to be closed before inputName can be tapped again.
		if (!c.name.empty()) continue;
		player.Tap("btnOkeDis");
		player.Wait(1);
		EXPECT_EQ(player.FrontPopup(), "UIMsgBox");
		player.Tap("btnYes");
		player.Wait(1);
	}
}

TEST_F(PlayersTest, TheProfileReachesTheOthers) {
	const std::string change = "player/change_profile";
	// Asks the server directly, past everything that the game has stored, and gives name and
	// picture number as in "Nemo 3".
	auto known = [&] { // to others
		Json me = server.Ask(Ask, R"({"user_ids": [1001]})", DataLoginUtils::SyncToken.Get())["data"]["1001"];
		return me["fullname"].get<std::string>() + " " + me["avatar_id"].dump();
	};
	auto choose = [&](const std::string& name, int animal) {
		PopupManager::Find<UIUserProfile>()->inputName->text.clear();
		player.Tap("inputName");
		player.Type(name);
		PopupManager::Find<UIUserProfile>()->Choose(animal);
		player.Tap("btnOke");
	};
	player.WaitForMap();
	player.PlayUntil(APIServerManager::IsLoggedIn);
	UIUserProfile::AskForName();
	player.Wait(1);
	player.TapAt({-900, 0}); // there is no way round it
	player.Hit(Key::Escape);
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "UIUserProfile");

	// The refusal applies to one request only: the name stays as it was and the popup stays open,
	// so the second tap on btnOke sends the same input and succeeds.
	server.Plan(change, R"({"answer": {"success": 0}})");
	choose("Nemo", 3);
	player.PlayUntil([&] { return player.FrontPopup() == "UIMsgBox"; });
	player.Wait(1);
	player.Tap("btnYes");
	player.Wait(1);
	EXPECT_EQ(DataLoginUtils::SyncFullName.Get(), "Guest 1001");
	player.Tap("btnOke");
	player.PlayUntil([&] { return !PopupManager::Find<UIUserProfile>(); });
	EXPECT_EQ(known(), "Nemo 3");
	EXPECT_EQ(DataLoginUtils::SyncFullName.Get(), "Nemo");
	UIUserProfile::AskForName();
	EXPECT_FALSE(PopupManager::Find<UIUserProfile>());

	// Without a connection it counts at once, and the server hears of it later.
	UIUserProfile::Open();
	player.Wait(1);
	server.Plan(change, R"({"drop": "request"})");
	choose("Ahab", 5);
	player.PlayUntil([&] { return !PopupManager::Find<UIUserProfile>(); });
	EXPECT_EQ(known(), "Nemo 3");
	EXPECT_EQ(DataLoginUtils::SyncFullName.Get(), "Ahab");
	player.Restart();
	// name_cache holds the change until the server has taken it, so its absence after the login
	// shows here that it was sent.
	player.PlayUntil([&] { return APIServerManager::IsLoggedIn() && !Preferences::Has("name_cache"); });
	EXPECT_EQ(known(), "Ahab 5");
	EXPECT_EQ(DataLoginUtils::SyncFullName.Get(), "Ahab");

	// A change noted for user 1002 mustn't reach the account of 1001. It is thrown away at the
	// login, and both sides keep Ahab.
	Preferences::SetText("name_cache", R"({"userId": 1002, "name": "Somebody else"})");
	player.Restart();
	player.PlayUntil([&] { return APIServerManager::IsLoggedIn() && !Preferences::Has("name_cache"); });
	EXPECT_EQ(known(), "Ahab 5");
}

// The server can't be reached when he starts for the first time.
TEST_F(PlayersTest, ANameFromBeforeTheFirstLoginIsKept) {
	// Two lost requests keep him logged out long enough for the name to be typed; the assertion
	// before the tap on btnOke makes sure of it.
	for (int i = 0; i < 2; ++i) server.Plan("auth/user_login_by_device_id", R"({"drop": "request"})");
	player.WaitForMap();
	UIUserProfile::AskForName();
	player.Wait(1);
	player.Tap("inputName");
	player.Type("Nemo");
	ASSERT_FALSE(APIServerManager::IsLoggedIn());
	player.Tap("btnOke");
	player.PlayUntil([&] { return !PopupManager::Find<UIUserProfile>(); });
	player.PlayUntil([&] { return APIServerManager::IsLoggedIn() && !Preferences::Has("name_cache"); });
	EXPECT_EQ(DataLoginUtils::SyncFullName.Get(), "Nemo");
	EXPECT_EQ(server.Ask(Ask, R"({"user_ids": [1001]})", DataLoginUtils::SyncToken.Get())["data"]["1001"]["fullname"], "Nemo");
}

TEST(WordFilterTest, KeepsPlayersFriendly) {
	WordFilterManager::Init();
	struct {
		// sent is what Replace makes of typed, shownMeanwhile what it makes with true as its
		// second argument, which lets some things through, such as the mail address. Each masked
		// character becomes one star: Arschlöcher gives eleven, although its ö takes two bytes.
		std::string typed, sent, shownMeanwhile;
	} cases[] = {
		{"", "", ""},
		{"the assistant's pass", "the assistant's pass", "the assistant's pass"},
		{"you ass", "you ***", "you ass"},
		{"Du Arschlöcher, ihr!", "Du ***********, ihr!", "Du ***********, ihr!"},
		{"SHIT happens", "**** happens", "**** happens"},
		{"Der Teppich ist dick genug", "Der Teppich ist dick genug", "Der Teppich ist dick genug"},
		{"see www.example.zz now", "see ************** now", "see ************** now"},
		{"mail me@example.org", "mail **************", "mail me@example.org"},
		{"Good.Day e.g. 3.50", "Good.Day e.g. 3.50", "Good.Day e.g. 3.50"},
		{"GUTEN MORGEN in den USA", "Guten Morgen in den USA", "Guten Morgen in den USA"},
		{"what?????? no...", "what??? no...", "what??? no..."},
	};
	for (auto& c : cases) {
		EXPECT_EQ(WordFilterManager::Replace(c.typed), c.sent);
		EXPECT_EQ(WordFilterManager::Replace(c.sent), c.sent);
		EXPECT_EQ(WordFilterManager::Replace(c.typed, true), c.shownMeanwhile);
	}
}

TEST(AvatarTest, EachPictureIsThere) {
	TableManager::Get().Init();
	ASSERT_TRUE(Painter::LoadAtlas("art/players"));
	auto& rows = tableUserAvatar->data;
	ASSERT_EQ(rows.size(), 17u); // players.py knows of sixteen; the last one isn't offered
	for (size_t i = 0; i < rows.size(); ++i) {
		EXPECT_EQ(rows[i].id, static_cast<int>(i));
		EXPECT_TRUE(Painter::Has(rows[i].img)) << rows[i].img;
	}
}

// ---- the neighbours

struct Neighbour {
	int id = 0, pace = 0, team = 0, level = 0;
	std::string name;
	std::vector<int> hours;
	FIELDS(id, pace, team, level, name, hours)
};

TEST(NeighboursTest, AllSixtyAreComplete) {
	WordFilterManager::Init();
	ASSERT_TRUE(Painter::LoadAtlas("art/faces"));
	std::vector<Neighbour> people;
	FromJson(*Files::Read("tools/server/neighbours.json"), people, "neighbours.json");
	std::set<int> ids, paces;
	std::set<std::string> names;
	std::map<int, int> members;
	for (auto& person : people) {
		SCOPED_TRACE(person.name);
		// Sixty different numbers between 1 and 60 leave no gap, so with the count checked after
		// the loop each id is used exactly once. The same holds for pace.
		EXPECT_TRUE(ids.insert(person.id).second && person.id >= 1 && person.id <= 60);
		EXPECT_TRUE(paces.insert(person.pace).second && person.pace >= 1 && person.pace <= 60);
		EXPECT_TRUE(names.insert(person.name).second);
		EXPECT_LE(person.name.size(), 12u);
		EXPECT_EQ(WordFilterManager::Replace(person.name), person.name);
		EXPECT_TRUE(Painter::Has("face-" + std::to_string(person.id)));
		++members[person.team];
	}
	EXPECT_EQ(ids.size(), 60u);
	for (int team = 0; team <= 10; ++team) EXPECT_EQ(members[team], team ? 5 : 10) << team;
	for (int cousin = 0; cousin < 4; ++cousin) EXPECT_TRUE(Painter::Has("face-" + std::to_string(900000 + cousin)));
}

// Asks the server's own file, hour by hour.
static std::string Python(const std::string& code) {
	TemporaryFolder folder;
	Files::Write(folder.path + "/ask.py",
		"import sys\nsys.path.insert(0, 'tools/server')\nimport datetime, store, neighbours\nstore.open_file('" + folder.path +
			"/server.db')\n" + code);
	std::string said;
	// Errors go into the same pipe as the output, so a traceback ends up in the returned text. The
	// exit code isn't looked at.
	FILE* python = popen(("python3 " + folder.path + "/ask.py 2>&1").c_str(), "r");
	// letter is an int because EOF must differ from all 256 byte values.
	for (int letter; (letter = fgetc(python)) != EOF;) said += static_cast<char>(letter);
	pclose(python);
	return said;
}

TEST(NeighboursTest, AFortnightOfWins) {
	// The list starts 24 hours early, so wins[24] is the moment the run begins and wins[24 * 15]
	// the one it ends, 14 days later. Nothing may be won before or after. The total may be a
	// quarter off 140 * speed, plus or minus one. Taking one neighbour out of the pool may replace
	// just that one in a drawn team; the other 29 must stay.
	std::string fortnight = R"(
run = {"id": 3, "time_from": "2026/03/20 00:00:00", "time_to": "2026/04/03 00:00:00"}
begin = store.read(run["time_from"])
for id, person in neighbours.people().items():
    wins = [neighbours.wins(id, run, 10, begin + datetime.timedelta(hours=hour)) for hour in range(-24, 24 * 16)]
    assert wins == sorted(wins) and wins[24] == 0 and wins[-1] == wins[24 * 15], person
    perfect = 140 * neighbours.speed(person)
    assert perfect * 0.75 - 1 <= wins[-1] <= perfect * 1.25 + 1, (person, wins[-1])
    assert person["level"] == neighbours.level(id)
    print(wins)
team = neighbours.drawn(30, "ht 3")
assert len(set(team)) == 30 and team != neighbours.drawn(30, "ht 4") and len(neighbours.drawn(99, "")) == 60
print(team)
everybody, missing = neighbours.people(), team[4]
neighbours.people = lambda: {id: person for id, person in everybody.items() if id != missing}
assert set(team) - set(neighbours.drawn(30, "ht 3")) == {missing}
)";
	std::string said = Python(fortnight);
	EXPECT_EQ(said.find("Error"), said.npos) << said.substr(said.size() - std::min<size_t>(said.size(), 500));
	// A second process must print exactly the same. Python seeds its string hashes anew in each
	// process by default, so a draw that relied on hash() would differ here.
	EXPECT_EQ(said, Python(fortnight));
}
