/*
 * Follows players into the games room: through its tutorial, through offers to help in a game
 * after lost or won levels, and through downloads. Games are started either by taps or directly
 * through MiniGameController, and then looked at through the one running IMiniGame. Other tests
 * replace files with damaged or empty ones and expect the game to open all the same. The last one
 * checks that prices, texts and prizes in the tables agree with each other.
 */
#include <gtest/gtest.h>
#include "engine/Assets.h"
#include "engine/Files.h"
#include "engine/Localisation.h"
#include "engine/Template.h"
#include "game/base/InternetManager.h"
#include "game/boot/GameEventManager.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/FileCipher.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/level/LevelManager.h"
#include "game/map/MapController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/minigames/DataMiniGame.h"
#include "game/minigames/MiniGameTables.h"
#include "game/minigames/common/IMiniGame.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/minigames/hub/MiniGamePromote.h"
#include "game/minigames/hub/TicketMiniGameManager.h"
#include "game/minigames/hub/UIMiniGame.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/TopBarManager.h"
#include "game/services/CheatManager.h"
#include "game/ui/PopupManager.h"
#include "tests/AssetFolder.h"
#include "tests/HttpServer.h"
#include "tests/ScriptedPlayer.h"
#include "tests/ZipFile.h"

// How players find the games room.
struct GamesRoomTest : testing::Test {
	ScriptedPlayer player;
	void SetUp() override {
		InternetManager::SetCheck([] { return true; });
	}
	// An error in the log fails the test. Tests that cause errors on purpose count them and then
	// clear the log.
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }
	static DataMiniGame& Save() { return dataMiniGame; }
	// Asking has an effect: if the offer comes, it stays open and counts as made. Close it before
	// the next question.
	bool IsAsked() {
		MapController::Instance()->AskAgain(AutoPopup::MiniGamePromotion);
		player.Wait(1);
		return player.FrontPopup() == "UIMiniGamePromote";
	}
};

TEST_F(GamesRoomTest, ItsTutorialLeadsToTheFirstGame) {
	player.WaitForMap(2, 6);
	// Setting it back to 0 makes the tutorial due again for a player who is already this far.
	DataManager::Get().tutorial.SetInt("minigame_unlock", 0);
	MapController::Instance()->AskAgain(AutoPopup::MiniGameTutorial);
	int tickets = TicketMiniGameManager::GetHeart();
	player.WaitUntil([] { return TutorialMapManager::IsRunning("minigame_unlock"); });
	player.Wait(1);
	// The first hand leads to the explanation, which a tap anywhere closes. The second one starts
	// the game, and that costs a ticket.
	ASSERT_TRUE(player.FollowHand());
	player.Wait(1.5);
	EXPECT_TRUE(player.Sees("uiInfor/btnBlur"));
	player.TapAt({0, 0});
	player.Wait(1);
	EXPECT_FALSE(player.Sees("uiInfor/btnBlur"));
	ASSERT_TRUE(player.FollowHand());
	player.Wait(1);
	EXPECT_TRUE(MiniGameController::IsPlaying());
	EXPECT_EQ(TicketMiniGameManager::GetHeart(), tickets - 1);
	EXPECT_FALSE(TutorialMapManager::IsRunning());
}

TEST_F(GamesRoomTest, AHelpingHandIsAskedForNowAndThen) {
	player.WaitForMap(1, 12);
	const LevelData data;
	const LevelResult level{.hotel = 1, .level = 12, .data = data};
	// The events are run directly, with the same level each time, so no level has to be played.
	auto win = [&](int times) {
		for (int i = 0; i < times; ++i) LevelManager::Won.Run(level);
	};
	auto close = [&] {
		player.Hit(Key::Escape);
		player.Wait(.6);
	};
	// Four wins are no reason for an offer; the fifth is.
	win(4);
	EXPECT_FALSE(IsAsked());
	win(1);
	EXPECT_TRUE(IsAsked());
	close();
	EXPECT_FALSE(IsAsked()) << "it was just asked";
	LevelManager::GivenUp.Run(level);
	EXPECT_FALSE(IsAsked());
	LevelManager::Lost.Run(level);
	ASSERT_TRUE(IsAsked());

	int gems = CurrencyManager::GetGem(), tickets = TicketMiniGameManager::GetHeart();
	player.Tap("btnPlay");
	// The game is there before it takes touches, so the wait also lasts until the block is gone.
	player.WaitUntil([&] { return MiniGameController::IsPlaying() && !player.Sees("blockTouch"); });
	IMiniGame::Instance()->SolveBoard();
	player.WaitFor("UIPromoteWin(Clone)");
	player.Wait(.6);
	player.Tap("btnClaim");
	player.Wait(3);
	EXPECT_FALSE(MiniGameController::IsPlaying());
	EXPECT_EQ(CurrencyManager::GetGem(), gems + 5);
	// A game that was offered costs no ticket, unlike one that is started in the room.
	EXPECT_EQ(TicketMiniGameManager::GetHeart(), tickets);
	// A loss is a reason, as shown above, but two offers were made today. A day has 86400 seconds;
	// after that the offer comes again.
	LevelManager::Lost.Run(level);
	EXPECT_FALSE(IsAsked()) << "enough for today";
	player.LetTimePass(86400);
	EXPECT_TRUE(IsAsked());
	close();
	CheatManager::Run("btnResetMinigamePromote");
	EXPECT_TRUE(IsAsked()) << "the first time needs no reason";
	close();

	// The fresh loss gives a reason, so it has to be the player's progress that keeps the offer
	// away in both cases.
	LevelManager::Lost.Run(level);
	for (int won : {10, 30}) { // too early; and then the room itself is open
		DataManager::Get().currency.SetLevelMap(1, won);
		DataManager::Get().currency.SetUnLock(2, won == 30);
		DataManager::Get().currency.SetLevelMap(2, 5);
		EXPECT_FALSE(IsAsked()) << won;
	}
}

TEST_F(GamesRoomTest, ADamagedGameGivesWayToTheOneThatCameWithIt) {
	player.WaitForMap(2, 10);
	auto& model = tableMiniGame->config[1];
	// The first text can't be read as JSON at all; the second can, but holds no usable game.
	for (const char* fromServer : {"{ nonsense", R"({"width": 5})"}) {
		AssetFolder newer;
		newer.Write({{model.download_path + ".json", fromServer}});
		// A template kept from an earlier pass could hide the file that was just written.
		Templates::Forget();
		EXPECT_TRUE(MiniGameController::InitGame(model, false)) << fromServer;
		MiniGameController::QuitGamePromote();
		player.Wait(.1);
	}
	EXPECT_EQ(Log::Errors().size(), 1u);
	Log::ClearErrors();
}

TEST_F(GamesRoomTest, BoardsThatNobodyCanPlayGiveWayToThoseThatCameWithTheGame) {
	player.WaitForMap(2, 10);
	// Marked as seen, the explanations don't open and hold up the clock that is checked below.
	for (auto helpSeen : {"bs_first_time", "tut_grid", "tut_card"}) Save().SetInt(helpSeen, 1);
	// These files can be decrypted and parsed; what they lack is content. So it isn't enough that
	// reading succeeds: the game has to notice that there is nothing to play. Games are numbered
	// from 1, their places in the table from 0.
	constexpr struct {
		int game;
		const char *file, *fromServer;
	} cases[]{{1, "sundaebar/level_config_new", "{}"}, {2, "nightbell/levels", "[{}]"}, {2, "nightbell/general", "{}"},
		{3, "lostandfound/levels", "[{}]"}, {4, "carpetday/level_1", "{}"}};
	for (auto& [game, file, fromServer] : cases) {
		AssetFolder newer;
		newer.Write({{"minigames/" + std::string(file) + ".json", FileCipher::Encrypt(fromServer)}});
		ASSERT_TRUE(MiniGameController::InitGame(tableMiniGame->config.at(game - 1), false));
		player.Wait(6);
		// A running clock and at least one stage show that a playable board took the place of the
		// empty one.
		EXPECT_TRUE(IMiniGame::Instance()->clock->IsRunning()) << file << " " << player.FrontPopup();
		EXPECT_FALSE(IMiniGame::Instance()->rules.stages.empty()) << file;
		MiniGameController::QuitGamePromote();
		player.Wait(.1);
	}
	EXPECT_EQ(Log::Errors().size(), 3u);
	Log::ClearErrors();
}

TEST_F(GamesRoomTest, ANewerGameComesFromAServer) {
	player.WaitForMap(2, 10);
	// It is a reference: the download that is filled in below goes into the table that the room
	// itself reads.
	auto& model = tableMiniGame->config[1];
	auto open = [&] {
		UIMiniGame::Open();
		player.Wait(1);
	};
	auto play = [&] {
		player.Tap("MemoryGrid/btnPlay");
		player.Wait(1);
	};
	// The game is opened once as it came, so that the newer one has to replace something already
	// in use.
	open();
	play();
	MiniGameController::QuitGamePromote();

	std::string newer = *Assets::Read(model.download_path + ".json"), archive = player.device.path + "/game.zip";
	// A child with a name of its own is put in front of the first list's entries. Finding it later
	// proves which file the game was built from.
	newer.insert(newer.find("[") + 1, R"({"name": "newer"},)");
	WriteZip(archive, {{model.download_path + ".json", newer}});
	// The archive is read once, when the server is made, and every request gets the same bytes.
	HttpServer server([bytes = *Files::Read(archive)](auto&) { return HttpServer::Answer(bytes); });
	model.bundle_download = {.file_key = "minigame_2",
		.file_name = "game",
		.path_download = server.Url("/game"),
		.path_save = "minigame_2",
		.version = 10205001,
		.require_version = 10205001,
		.is_zip = 1};
	open();
	EXPECT_TRUE(player.Sees("MemoryGrid/groupDownload"));
	// The same button has two uses: while a download is due, a tap fetches the game without
	// starting it, and the next tap plays.
	player.Tap("MemoryGrid/btnPlay"); // fetches it
	player.PlayUntil([&] { return !player.Sees("MemoryGrid/groupDownload"); });
	EXPECT_FALSE(MiniGameController::IsPlaying());
	play();
	ASSERT_TRUE(MiniGameController::IsPlaying());
	EXPECT_TRUE(IMiniGame::Instance()->object->Find("newer"));
	Assets::UseOlder(model.download_path + ".json"); // for other tests
}

TEST_F(GamesRoomTest, WhoLogsOutLeavesNoGameBehind) {
	player.WaitForMap(2, 10);
	// The second pass would find what the first one left behind: its score has to begin with 0
	// again, not with 100.
	for (int i = 0; i < 2; ++i) {
		ASSERT_TRUE(MiniGameController::InitGame(tableMiniGame->config[0], false));
		player.Wait(1);
		EXPECT_EQ(IMiniGame::Instance()->run.score, 0);
		IMiniGame::Instance()->run.score = 100;
		GameEventManager::leaving.Run();
		player.Wait(1);
		EXPECT_FALSE(MiniGameController::IsPlaying() || IMiniGame::Instance() || TopBarManager::IsShown());
		EXPECT_EQ(player.FrontPopup(), "");
		// A run that is broken off by logging out pays nothing.
		EXPECT_EQ(Save().Ruby, 0);
		EXPECT_EQ(DataMiniGame::playing, "none");
	}
}

// ---- what designers may get wrong

// Prizes cost what they do in gems; and what a run brings, at most, is less than the next ticket.
TEST_F(GamesRoomTest, ItsTablesFitTogether) {
	player.WaitForMap(2, 10);
	TableManager& tables = TableManager::Get();
	const TableShopMiniGame& counter = *tableShopMiniGame;
	// What one piece of each prize costs in gems. A ticket's price is that of a pack divided by
	// the number in it; without the cast, 25 gems for 2 would become 12 instead of 12.5.
	std::map<RewardType, double> gems{{RewardType::TICKET_MINI_GAME,
		static_cast<double>(tables.tableGlobal->ticketMiniGameCost) / tables.tableGlobal->ticketMiniGameBuyNum}};
	for (auto& booster : tableMiniGameBooster->datas) {
		// Type 14 is MINI_GAME_RESET itself, 15 the type after it. Whoever inserts a type into one
		// of the two lists has to do so in the other.
		auto type =
			static_cast<RewardType>(static_cast<int>(RewardType::MINI_GAME_RESET) + booster.type - 14); // in the same order
		gems[type] = static_cast<double>(booster.cost) / booster.quantity;
		EXPECT_EQ(GameUtils::GetRewardIcon({.type = type}), booster.img);
		for (auto& term : {booster.name, booster.des, booster.content_buy}) EXPECT_TRUE(Localisation::HasTerm(term)) << term;
	}
	for (auto& helper : tables.tableBooster->datas)
		gems[static_cast<RewardType>(static_cast<int>(RewardType::SuperStaff) + helper.type)] =
			static_cast<double>(helper.cost) / helper.quantity;
	EXPECT_EQ(counter.shop_data.size(), gems.size()) << "each of them once";
	// It stays 0 if the counter sells no ticket, and then the comparison with the best run fails
	// below.
	int ticket = 0;
	for (auto& prize : counter.shop_data) {
		SCOPED_TRACE(ToName(prize.type));
		// With 10 gems a piece, 3 pieces and a ratio of 2 the price should be 60, and 55 to 65
		// will do.
		EXPECT_NEAR(prize.cost, gems[prize.type] * prize.number * counter.convert_ratio, 5);
		EXPECT_TRUE(Localisation::HasTerm(prize.key_name));
		if (prize.type == RewardType::TICKET_MINI_GAME) ticket = prize.cost;
	}

	EXPECT_EQ(tableMiniGame->config.at(0).game_id, 1) << "the tutorial begins with it";
	for (auto& model : tableMiniGame->config) {
		SCOPED_TRACE(model.game_name);
		std::string id = std::to_string(model.game_id);
		EXPECT_TRUE(Localisation::HasTerm("MiniGame/name_" + id));
		EXPECT_TRUE(Assets::Exists("prefabs/minigames/Preview" + id + ".json"));
		// A game can help if its version is at least the one that offers require. The text for the
		// offer has to exist for these games and for no others, and their range of levels must
		// start above 0 and not end before it starts.
		bool canHelp = model.promote_require_version <= MiniGameController::GetVersionDownload(model);
		EXPECT_EQ(canHelp, Localisation::HasTerm("MiniGame/promote_" + id));
		EXPECT_TRUE(!canHelp || (0 < model.start_lvl_promote && model.start_lvl_promote <= model.end_lvl_promote));
		ASSERT_TRUE(MiniGameController::InitGame(model, false));
		// This is a copy, because the game it comes from is closed in the next line.
		const MiniGameRules rules = IMiniGame::Instance()->rules;
		MiniGameController::QuitGamePromote();
		ASSERT_FALSE(rules.stages.empty());
		std::map<RewardType, int> before; // only the last gift is paid: it holds what all earlier ones did
		for (auto& stage : rules.stages) {
			// The first reward has to be rubies, as the comparison with the ticket's price reads
			// this place.
			ASSERT_EQ(stage.rewards.at(0).type, RewardType::RUBY);
			for (auto& [type, number] : before) {
				// Each gift is compared with the sum of those before it. After 10 and 20 rubies
				// the third has to hold at least 30; a type that is missing counts as 0.
				auto now = std::ranges::find(stage.rewards, type, &GameRewardItem::type);
				EXPECT_GE(now == stage.rewards.end() ? 0 : now->number, number) << stage.goal_score;
			}
			for (auto& reward : stage.rewards) {
				EXPECT_NE(reward.type, RewardType::Gem);
				// It is added after the comparison, so that a stage isn't measured against itself.
				before[reward.type] += reward.number;
			}
		}
		// Equal isn't enough: if the ticket costs 100 rubies, the best run may bring 99.
		EXPECT_LT(rules.stages.back().rewards[0].number, ticket);
		// Buying again may cost the same as before, but not less.
		for (auto& offer : {rules.moreTime, rules.secondChance}) EXPECT_TRUE(std::ranges::is_sorted(offer.prices));
	}
}
