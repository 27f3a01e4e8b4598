/*
 * Plays the chat in the game against a test server, with a second player at its side, and checks
 * that words, hearts and cards arrive once even if a request or an answer is lost. The scripted
 * player taps, types and lets frames go by, while Ask() speaks to the server for the other one.
 * Come() has to run first, since it logs both in and sets the team that Ask() names. server.Plan()
 * arranges a mishap for a path and must stand before the step that calls it. The ChatMessageTest
 * cases do without the fixture and check how entries and translations are read.
 */
#include <gtest/gtest.h>
#include <thread>
#include "engine/ui/ListView.h"
#include "engine/ui/ScrollView.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/eventbus/EventManager.h"
#include "game/level/popups/BuyHeartController.h"
#include "game/net/APIConstants.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HeartManager.h"
#include "game/players/MyProfile.h"
#include "game/social/chat/ChatManager.h"
#include "game/social/chat/GameSocketManager.h"
#include "game/social/chat/HeartGifts.h"
#include "game/social/chat/MsgBaseItem.h"
#include "game/social/chat/UIChat.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/ui/PopupManager.h"
#include "tests/HttpServer.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

using namespace Social;

// The game, and another player of the same server who does what he likes.
struct ChatTest : testing::Test {
	ScriptedPlayer player;
	TestServer server;
	std::string other;
	int otherId = 0, team = 0;

	Json Ask(const std::string& path, Json body = Json::object()) {
		// The body is a copy, so these two can be set in it. They replace a type or name that the
		// caller gave, and before Come() has run the team would be 0.
		body["type"] = "team", body["name"] = team;
		return server.Ask(path, body.dump(), other);
	}
	// Both are in a team that the other one has founded, without neighbours.
	void Come() {
		player.WaitForMap(1, 30);
		DataLoginUtils::SyncFullName.Set("Mia");
		MyProfile::Settle();
		player.PlayUntil([] { return GameSocketManager::Instance()->IsConnected(); });
		SocialManager::SetTotalLevelsPlayed();
		Json login = server.Ask("auth/user_login_by_device_id", R"({"device_id": "other"})")["data"];
		other = login["token"], otherId = login["user_id"];
		server.Ask(
			"team/create", R"({"name": "Two Gulls", "avatar": {}, "type": 0, "description": "", "require_level": 0})", other);
		// The number is known only once the other one has founded the team, and the player can't
		// join before that.
		team = server.Ask("team/get_my_team", "{}", other)["data"]["team_info"]["team_id"];
		APITeamManager::JoinTeam(team, TeamType::Public);
		player.PlayUntil([] { return SocialManager::IsJoinTeam(); });
	}
	void OpenChat() {
		player.Wait(1); // the map takes notice of the team
		player.Tap("btnChat");
		player.PlayUntil([&] { return !Talk().empty(); });
		PlayOn();
	}
	void Help() { // who has asked, also if neighbours have said something since
		player.PlayUntil([&] { return player.Sees("btnHelp"); });
		// The row may lie outside the part of the list that is seen, and a tap there would miss
		// the button.
		player.Find("ChatPanel/scrollView").Get<ScrollView>()->BringIntoView(player.Find("btnHelp"));
		player.Tap("btnHelp");
	}
	int AskForHelp() { // the request's number
		GameSocketManager::Instance()->EmitSendAskHeart();
		int request = 0;
		// The game sends the request by itself, so its number has to be looked up. The other
		// player reads the talk until an entry of type 0 from this player turns up.
		player.PlayUntil([&] {
			Json talk = Ask("chat/chat_get_current_message")["data"]["msg_list"];
			for (auto& entry : talk)
				if (entry["request_type"] == 0 && entry["user_id"] == DataLoginUtils::SyncUserId.Get())
					request = entry["request_id"];
			return request > 0;
		});
		return request;
	}
	void PlayOn() { // until all answers are there
		// The counter lives in the lambda, which is why it is mutable. The wait ends at the 301st
		// look, whatever has happened by then.
		player.PlayUntil([frames = 0]() mutable { return ++frames > 300; });
	}
	// What stands in the chat, as far as it is seen.
	std::string Talk() {
		auto* panel = World::Get().root.GetBelow<UIChat>();
		// This stays empty while the chat isn't open, so callers can wait for the first row with
		// it.
		std::string talk;
		if (panel)
			panel->scrollView->object->EachBelow<MsgBaseItem>([&](MsgBaseItem& row) {
				// A row has only some of these texts. The bar behind each keeps neighbouring ones
				// apart, and the progress is among them so that "1/5" can be looked for.
				for (auto name : {"txtMsg", "txtNotice", "txtProgress"})
					if (Object* text = row.object->Find(name); text && row.object->Live()) talk += text->Get<Text>()->text + "|";
			});
		return talk;
	}
	bool Says(const std::string& what) { return Talk().find(what) != std::string::npos; }
	int Cards() { return CurrencyManager::GetBoosterQuantity(BoostType::CardSuperStaff); }
};

TEST_F(ChatTest, TwoPlayersTalk) {
	Come();
	OpenChat();
	player.Tap("inputField");
	// The crab is dropped and the blanks around it shrink to one, so "Hello there" is what
	// appears.
	player.Type("Hello \U0001F980  there");
	player.Hit(Key::Enter);
	player.PlayUntil([&] { return Says("Hello there"); });
	player.PlayUntil([&] { return player.Read("inputField").empty(); });
	// It still listens. Once nobody hears him, and then he doesn't hear the answer; "OK" isn't the term of that name.
	player.Type("OK");
	for (auto drop : {"request", "answer"}) {
		player.Wait(6);
		server.Plan("chat/chat_message_to_topic", Json{{"drop", drop}}.dump());
		// In the second round this shows that the text is still there after a request nobody
		// heard, so Enter alone can send it again.
		EXPECT_EQ(player.Read("inputField"), "OK");
		player.Hit(Key::Enter);
		PlayOn();
	}
	EXPECT_TRUE(Says("OK"));
	// The second message did reach the server, so the field is emptied although the answer was
	// lost.
	EXPECT_EQ(player.Read("inputField"), "");
	Ask("chat/chat_message_to_topic", {{"request_type", -1}, {"msg", "Who has the key?"}});
	player.PlayUntil([&] { return Says("Who has the key?"); });

	server.Ask("test/socket", "{}"); // what is said meanwhile isn't lost
	// The game has to notice the break first; otherwise the next message might still come over the
	// old line.
	player.PlayUntil([] { return !GameSocketManager::Instance()->Get<SocketIO>()->IsConnected(); });
	Ask("chat/chat_message_to_topic", {{"request_type", -1}, {"msg", "It's open."}});
	player.PlayUntil([&] { return Says("It's open."); });

	// What a neighbour from abroad says can be translated, and back. Others speak the player's language, or nobody here can do it.
	for (std::string entry : {R"("msg": "Low tide.", "language": "en")", R"("msg": "Ebbe.", "language": "de")"})
		EventManager::Fire(ChatNewMsgEvent{.data = MsgChatData::Read(R"({"request_id": 99999)" + std::to_string(entry.size()) +
											   R"(, "user_id": 1, "request_type": -1, )" + entry + "}")});
	player.Wait(1);
	std::map<std::string, MsgChatItem*> rows;
	World::Get().root.GetBelow<UIChat>()->scrollView->object->EachBelow<MsgChatItem>([&](MsgChatItem& row) {
		// The rows are kept under the text they show now. The pointer to "Ebbe." stays useful
		// after its text has changed.
		if (row.btnTranslate && row.object->Live()) rows[row.txtMsg->text] = &row;
	});
	for (auto text : {"It's open.", "Low tide."}) EXPECT_FALSE(rows.at(text)->btnTranslate->object->Active()) << text;
	auto* theirs = rows.at("Ebbe.");
	theirs->btnTranslate->Tap();
	player.PlayUntil([&] { return theirs->txtMsg->text == "Low tide."; });
	theirs->btnTranslate->Tap();
	// There is no wait here: the second tap has to bring the first text back at once.
	EXPECT_EQ(theirs->txtMsg->text, "Ebbe.");
	Json list = Ask("chat/chat_get_current_message")["data"]["msg_list"];
	std::string said;
	for (auto& entry : list)
		if (entry["request_type"] == -1) said += entry["msg"].get<std::string>() + "|";
	// "OK" stands here once although Enter was hit twice, as one of the requests never arrived.
	// The two neighbours' lines are missing because they were only fired inside the game.
	EXPECT_EQ(said, "Hello there|OK|Who has the key?|It's open.|");
	EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0];
}

TEST_F(ChatTest, WhatWasSaidComesLateIfTheFirstAnswerIsLost) {
	Come();
	PlayOn();
	for (auto mishap : {R"({"drop": "answer"})", R"({"delay": 2})"}) {
		SCOPED_TRACE(mishap);
		// The mishap is planned for two calls in a row. The notice has to show while there is no
		// list, and it must go once the rows are there.
		for (int i = 0; i < 2; ++i) server.Plan("chat/chat_get_current_message", mishap);
		player.Wait(1);
		player.Tap("btnChat");
		player.PlayUntil([&] { return player.Sees("noAnswer"); });
		player.PlayUntil([&] { return !Talk().empty(); });
		EXPECT_FALSE(player.Sees("noAnswer"));
		EXPECT_TRUE(Says("You've come aboard!"));
		PopupManager::CloseAllPopups();
	}
}

TEST_F(ChatTest, WhoIsntHeardLearnsIt) {
	Come();
	PlayOn();
	// A request is withdrawn before the list has come.
	server.Plan("chat/chat_get_current_message", R"({"delay": 1})");
	player.Wait(1);
	player.Tap("btnChat");
	// The game's own list is still held back here, so this request reaches it over the open line
	// first.
	EXPECT_EQ(Ask("chat/chat_send_request_heart", {{"reward_type", 11}})["success"], 1);
	player.PlayUntil([] { return GameSocketManager::HasNewMsg(); });
	player.Wait(.1);
	// The last entry is the request just made. Its removal comes before the list that may still
	// contain it, and the game has to bear that without an error.
	EventManager::Fire(
		ChatHasRequestRemoveEvent{{Ask("chat/chat_get_current_message")["data"]["msg_list"].back()["request_id"].get<int>()}});
	player.PlayUntil([&] { return !Talk().empty(); });
	EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0];

	server.Plan("chat/chat_send_request_heart", R"({"drop": "request"})");
	player.Tap("btnAskHeart");
	player.PlayUntil([&] { return player.Sees("UITips(Clone)"); });
	EXPECT_EQ(player.Read("UITips(Clone)/txtMsg"), "Nobody heard that. Try again in a moment.");
	PopupManager::CloseAllPopups();

	// Hearts that come late still come.
	int request = AskForHelp();
	EXPECT_EQ(Ask("chat/chat_accept_request_heart", {{"request_id", request}})["success"], 1);
	while (HeartManager::GetHeart() > 2) HeartManager::Minus();
	// The gifts are held back for a second, so the heart panel opens before it can know of them.
	server.Plan("player/get_gift", R"({"delay": 1})");
	BuyHeartController::Open();
	player.Wait(6);
	player.Tap("btnFreeHeart");
	player.PlayUntil([&] { return player.Sees("badge"); });
	player.Wait(.5);
	player.Tap("btnFreeHeart");
	player.Wait(1);
	EXPECT_TRUE(player.Sees("UIFreeLive(Clone)/btnClaim"));
}

// Each heart and each card arrives once, whatever happens at that moment.
TEST_F(ChatTest, HeartsArriveOnce) {
	Come();
	for (std::string mishap : {"", "answer", "request", "kill"}) {
		SCOPED_TRACE(mishap);
		auto plan = [&](const std::string& path) {
			// With "request" the server hears nothing, and the game has to ask again later. With
			// "answer" the server has already done its part, and asking again must not count
			// twice.
			if (mishap == "answer" || mishap == "request") server.Plan(path, Json{{"drop", mishap}}.dump());
			// The two seconds give Kill() time to end the game before the answer comes.
			if (mishap == "kill") server.Plan(path, R"({"delay": 2})");
		};
		auto comeAgain = [&] { // those that were lost come with the next login
			if (mishap.empty()) return;
			if (mishap == "kill") player.Kill();
			player.Restart();
			// What was lost is fetched again after the login, so the line and the team have to be
			// back before anything is counted.
			player.PlayUntil([] { return GameSocketManager::Instance()->IsConnected() && SocialManager::IsJoinTeam(); });
			player.LookAround();
		};
		// He helps the other one.
		int cards = Cards();
		// 15000 seconds are four hours and ten minutes, long enough for both to be allowed another
		// request in each round.
		server.Ask("test/clock", R"({"seconds": 15000})");
		EXPECT_EQ(Ask("chat/chat_send_request_heart", {{"reward_type", 11}})["success"], 1);
		OpenChat();
		plan("chat/chat_accept_request_heart");
		Help();
		// After a mishap nothing may come for now, so the wait ends at once and comeAgain() has to
		// bring the cards.
		player.PlayUntil([&] { return !mishap.empty() || Cards() != cards; });
		PlayOn();
		comeAgain();
		player.PlayUntil([&] { return Cards() != cards; });
		// Helping is worth two cards. Had the help counted twice, there would be four.
		EXPECT_EQ(Cards(), cards + 2);
		PopupManager::CloseAllPopups();

		// And is helped.
		int request = AskForHelp();
		EXPECT_EQ(Ask("chat/chat_accept_request_heart", {{"request_id", request}})["success"], 1);
		EXPECT_EQ(Ask("chat/chat_accept_request_heart", {{"request_id", request}})["success"], 1); // he has helped, and once
		// The server is asked with the player's own token, so this counts what really waits for
		// him there and not what the game believes.
		auto gifts = [&] { // neighbours have given some, too
			return server.Ask("player/get_gift", "{}", DataLoginUtils::SyncToken.Get())["data"]["list_gift"].size();
		};
		size_t waiting = gifts();
		while (HeartManager::GetHeart() > 2) HeartManager::Minus();
		BuyHeartController::Open();
		player.PlayUntil([&] { return player.Sees("badge"); });
		EXPECT_EQ(player.Read("UIBuyHeart(Clone)/txtNumHeart"), "+3");
		player.Tap("btnFreeHeart");
		player.Wait(1);
		// Planned only now, when the gifts are already on the plate, so that just the claim is
		// hit.
		plan("player/claim_gift");
		player.Tap("btnClaim");
		PlayOn();
		comeAgain();
		player.PlayUntil([] { return HeartManager::GetHeart() == 3; });
		// The third heart is there already. A second one from the same gift would need a moment
		// more, and these frames give it that before the check.
		PlayOn();
		EXPECT_EQ(HeartManager::GetHeart(), 3);
		// Exactly one gift has gone from the server too, so the neighbours' gifts are still
		// waiting.
		EXPECT_EQ(gifts(), waiting - 1);
		PopupManager::CloseAllPopups();
	}
}

// The server says yes again to who has helped or taken a heart before; that brings nothing more.
TEST_F(ChatTest, AYesCountsOnceAlsoWithoutTheOpenLine) {
	Come();
	// Without the open line, the game learns of cards and hearts only from the answers to its own
	// requests.
	GameSocketManager::Instance()->Get<SocketIO>()->Close();
	EXPECT_EQ(Ask("chat/chat_send_request_heart", {{"reward_type", 11}})["success"], 1);
	int cards = Cards();
	OpenChat();
	// The planned answer stands in for the server's own. A no must bring no card and has to leave
	// the button, since Help() presses it again below.
	server.Plan("chat/chat_accept_request_heart", R"({"answer": {"success": 0}})"); // he was just sent away
	Help();
	PlayOn();
	EXPECT_EQ(Cards(), cards);
	EXPECT_TRUE(Log::Errors().empty());
	Help();
	player.PlayUntil([&] { return Cards() != cards; });
	player.Wait(1);
	EXPECT_FALSE(player.Sees("btnHelp"));
	// One of five has helped. The row must show this by itself, as no news comes over the closed
	// line.
	EXPECT_TRUE(Says("1/5"));
	PopupManager::CloseAllPopups();

	int request = AskForHelp();
	EXPECT_EQ(Ask("chat/chat_accept_request_heart", {{"request_id", request}})["success"], 1);
	while (HeartManager::GetHeart() > 1) HeartManager::Minus();
	BuyHeartController::Open();
	player.PlayUntil([&] { return player.Sees("badge"); });
	player.Tap("btnFreeHeart");
	player.Wait(1);
	// The server gives the heart away, but the game doesn't hear of it, so the gift is still open
	// on its side.
	server.Plan("player/claim_gift", R"({"drop": "answer"})");
	player.Tap("btnClaim");
	PlayOn();
	HeartGifts::ClaimAgain(); // as after the next login
	player.PlayUntil([] { return HeartManager::GetHeart() == 2; });
	player.Tap("btnClaim"); // the plate doesn't know yet
	PlayOn();
	// ClaimAgain() raised the hearts from one to two. The second tap gets another yes from the
	// server for the same gift, and that must not make three.
	EXPECT_EQ(HeartManager::GetHeart(), 2);
	EXPECT_TRUE(player.Sees("UIFreeLive(Clone)/emptyPanel"));
}

TEST_F(ChatTest, WhoHasNoHeartLeftIsLedToTheOthers) {
	Come();
	while (HeartManager::GetHeart() > 0) HeartManager::Minus();
	BuyHeartController::Open();
	PlayOn();
	player.Tap("btnFreeHeart");
	player.Wait(1);
	EXPECT_TRUE(player.Sees("UIFreeLive(Clone)/emptyPanel"));
	player.Tap("btnRequest");
	// btnRequest opens the chat and asks in one go, so a request with no helper yet appears
	// without another tap.
	player.PlayUntil([&] { return Says("0/5"); }); // he needn't press the stove
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "UISocial");
	player.PlayUntil([&] { return player.Sees("btnAskHeartDis"); });
	// Only the beginning is compared, because the time that follows runs on.
	EXPECT_EQ(player.Read("txtTimeAskHeart").substr(0, 8), "again in");

	PopupManager::CloseAllPopups();
	APITeamManager::LeaveTeam(team);
	player.PlayUntil([] { return !SocialManager::IsJoinTeam(); });
	BuyHeartController::Open();
	PlayOn();
	player.Tap("btnFreeHeart");
	player.Wait(1);
	// Without a team the same plate offers a way into one instead of a request, and it leads to
	// the same popup.
	player.Tap("btnJoinTeam");
	PlayOn();
	EXPECT_EQ(player.FrontPopup(), "UISocial");
}

TEST(ChatMessageTest, WhatLacksSomethingIsLeftOut) {
	for (auto json : {"[]", "{", R"({"user_id": "x"})", R"({"request_type": 3})", R"({"request_type": 4, "dataExt": {}})",
			 R"({"request_type": 7, "dataExt": {"user_received": {}}})", R"({"request_type": 8})"}) {
		// Errors are cleared before each text, so that the count below shows exactly one for each.
		Log::ClearErrors();
		EXPECT_FALSE(MsgChatData::Read(json)) << json;
		EXPECT_EQ(Log::Errors().size(), 1u);
	}
	// The heart and its variation selector are cut out, while umlauts and the degree sign stay.
	// Both blanks around the heart remain, unlike in what the player types himself.
	EXPECT_EQ(MsgChatData::Read(R"({"msg": "Grüße \u2764\uFE0F 5 °C!"})")->msg, "Grüße  5 °C!");
}

TEST(ChatMessageTest, TranslationsAreReadWhole) {
	struct {
		const char *answer, *text;
	} const cases[]{
		{R"([[["Hello. ", "Hallo. "], ["Say \"hi\"!", "Sag"]], null, "de"])", "Hello. Say \"hi\"!"},
		{R"([[["Hello", broken)", "Hello"},
		{"[[[", ""},
		{"", ""},
	};
	World world;
	std::string asked, answer;
	// The service notes the path and gives back whatever answer holds at that moment, so one
	// service does for each of the cases.
	HttpServer service([&](const HttpServer::Request& request) {
		asked = request.path;
		return HttpServer::Answer(answer);
	});
	APIConstants::API_TRANSLATE = service.Url("/t?from={from}&to={to}&text={text}");
	for (auto& c : cases) {
		answer = c.answer;
		// Empty text is a valid result here, so an optional is needed to tell it from no answer at
		// all.
		std::optional<std::string> heard;
		ChatManager::TranslateText("Möwe & Co", [&](const std::string& text) { heard = text; });
		// Up to 5000 rounds of at least a millisecond give the service about five seconds. The
		// answer is handed over while the world steps, so sleeping alone wouldn't bring it.
		for (int i = 0; i < 5000 && !heard; ++i, std::this_thread::sleep_for(std::chrono::milliseconds(1))) world.Step(.01);
		EXPECT_EQ(heard, c.text);
		// The text is percent-encoded: ö becomes the two bytes C3 B6, and & becomes %26, or it
		// would begin a new parameter.
		EXPECT_EQ(asked, "/t?from=auto&to=" + ChatManager::ChatLanguageSetting() + "&text=M%C3%B6we%20%26%20Co");
	}
	// The service ends with this test, but the address is shared and would otherwise go on
	// pointing to it.
	APIConstants::API_TRANSLATE.clear();
	for (auto& [language, code] :
		std::map<std::string, std::string>{{"de", "DE"}, {"id", "IN"}, {"nb", "NO"}, {"zh", "EN"}, {"tlh", "EN"}, {"", "EN"}})
		EXPECT_EQ(ChatManager::CodeOf(language), code);
}

// Rows are used again: none keeps face, sticker or button of the one before.
TEST_F(ChatTest, EachRowShowsItsOwnEntry) {
	Come();
	OpenChat();
	using enum MESSAGE_TYPE;
	int me = DataLoginUtils::SyncUserId.Get();
	struct {
		MESSAGE_TYPE kind;
		int who, helpers, sticker;
		std::string time; // until when one can help
		bool canHelp;
	} const cases[]{
		{ASK_HEART, 5, 0, 0, "2100/01/01 00:00:00", true},
		{ASK_HEART, 5, 4, 0, "2100/01/01 00:00:00", true},
		{ASK_HEART, 5, 5, 0, "2100/01/01 00:00:00", false},
		{ASK_HEART, me, 0, 0, "2100/01/01 00:00:00", false},
		{ASK_HEART, 5, 0, 0, "2000/01/01 00:00:00", false},
		{ASK_HEART, 5, 0, 0, "soon", false},
		{ASK_HEART, 5, 0, 0, "", false},
		{ASK_HEART, 5, -1, 0, "2100/01/01 00:00:00", false}, // -1: the player himself
		{ASK_CARD, 5, 4, 0, "2100/01/01 00:00:00", true},
		{ASK_CARD, 5, 5, 0, "2100/01/01 00:00:00", false},
		{STICKER, 5, 0, 2, "", false},
		{STICKER, 6, 0, 77, "", false}, // newer games know it
		{STICKER, me, 0, 4, "", false},
		{CHAT, 5, 0, 0, "", false},
		{CHAT, me, 0, 0, "", false},
		{static_cast<MESSAGE_TYPE>(9), 7, 0, 0, "", false},
		{JOIN_TEAM, 5, 0, 0, "", false},
		{LEAVE_TEAM, 6, 0, 0, "", false},
	};
	ChatGetCurrentMsgEvent talk;
	// The 18 cases go in twice, which makes 36 entries, so that rows have to be used again while
	// the list moves.
	for (int round = 0; round < 2; ++round)
		for (auto& c : cases) {
			auto entry = std::make_shared<MsgChatData>();
			entry->request_type = c.kind, entry->user_id = c.who, entry->request_id = static_cast<int>(talk.data.size()) + 1;
			entry->fullname = "No. " + std::to_string(c.who), entry->msg = "Words " + std::to_string(entry->request_id);
			entry->time_expired = c.time;
			// A negative number puts the player himself among the helpers, and abs() makes the
			// count 1 below. He has helped, so the button must be gone although four places are
			// free.
			if (c.helpers < 0) entry->accepted_users = {me};
			entry->accepted_number = std::abs(c.helpers);
			entry->sticker_cate = 1, entry->sticker_id = c.sticker;
			talk.data.push_back(entry);
		}
	EventManager::Fire(talk);
	auto& list = *World::Get().root.GetBelow<UIChat>()->scrollView;
	bool isNamed = false; // at once, as the entry says
	list.object->EachBelow<Text>([&](Text& text) { isNamed |= text.text == "No. 7"; });
	EXPECT_TRUE(isNamed);
	PlayOn(); // until the faces are known
	std::vector<std::string> before(talk.data.size());
	for (int pass = 0; pass < 4; ++pass)
		for (size_t i = 0; i < before.size(); ++i) {
			// Even passes go down the list and odd ones up, with 35 first, so a row is reached
			// from both sides and takes over from different entries.
			size_t at = pass % 2 ? before.size() - 1 - i : i;
			list.MoveTo(static_cast<int>(at));
			player.Wait(.1);
			Object& row = *list.RowOf(static_cast<int>(at));
			std::string shown;
			row.EachBelow<Text>([&](Text& text) { shown += text.object->Live() ? text.text + "|" : ""; });
			row.EachBelow<Image>([&](Image& image) { shown += image.object->Live() ? image.sprite + "|" : ""; });
			// The first pass records what each entry shows, and the other three have to show the
			// same again.
			if (!pass) before[at] = shown;
			EXPECT_EQ(shown, before[at]) << at;
			Object* help = row.Find("btnHelp");
			// Entry 20 is case 2 of the second round. A row without the button counts the same as
			// one whose button is hidden.
			EXPECT_EQ(help && help->Live(), cases[at % std::size(cases)].canHelp) << at;
		}
	EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0];
}

TEST_F(ChatTest, WhoIsRemovedHearsNothingMore) {
	Come();
	OpenChat();
	Json body{{"team_id", team}, {"member_id", DataLoginUtils::SyncUserId.Get()}};
	server.Ask("team/kick_member", body.dump(), other);
	player.PlayUntil([] { return !SocialManager::IsJoinTeam(); });
	player.Wait(2);
	EXPECT_EQ(player.LookAround(), "UIMsgBox "); // which tells him
	EXPECT_FALSE(player.Sees("btnChat"));
	EXPECT_FALSE(GameSocketManager::HasNewMsg());
	std::string token = DataLoginUtils::SyncToken.Get();
	for (auto path :
		{"chat/chat_join_topic", "chat/chat_get_current_message", "chat/chat_message_to_topic", "chat/chat_send_request_heart"})
		EXPECT_EQ(server.Ask(path, Json{{"name", team}, {"msg", "Hello?"}}.dump(), token)["success"], 0) << path;
	// Leaving is answered with a yes even for someone who is out already.
	EXPECT_EQ(server.Ask("chat/chat_left_topic", Json{{"name", team}}.dump(), token)["success"], 1);
}
