/*
 * Ties the mini-games to the rest of the game through one call, RegisterMiniGames. It hands
 * callbacks to the reward kinds, the map, the tutorial, the quests, the level results and the
 * testers' menu, and these run later, when their owners call them. The amounts of the currencies
 * and boosters live in dataMiniGame, and the callbacks read and change them there. Callbacks that
 * need a running game ask MiniGameController::IsPlaying before they touch IMiniGame::Instance().
 */
#include "engine/Template.h"
#include "game/base/GameAnalytics.h"
#include "game/base/GameManager.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/data/TableManager.h"
#include "game/economy/shop/ShopController.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/level/LevelManager.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/minigames/DataMiniGame.h"
#include "game/minigames/ballsort/GameManager.h"
#include "game/minigames/cardgame/GamePlayController.h"
#include "game/minigames/common/BuyBoosterPanel.h"
#include "game/minigames/common/ContinuePanel.h"
#include "game/minigames/common/FinishPanel.h"
#include "game/minigames/common/HelpPanel.h"
#include "game/minigames/common/MiniGameBoosterButton.h"
#include "game/minigames/common/PausePanel.h"
#include "game/minigames/common/PromoteRetryPanel.h"
#include "game/minigames/common/PromoteWinPanel.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/minigames/hub/MiniGamePromote.h"
#include "game/minigames/hub/MiniGameScrollShop.h"
#include "game/minigames/hub/MiniShopItem.h"
#include "game/minigames/hub/TicketMiniGameManager.h"
#include "game/minigames/hub/UIBuyTicketMiniGame.h"
#include "game/minigames/hub/UIConvertRuby.h"
#include "game/minigames/hub/UIConvertStoneMiniGame.h"
#include "game/minigames/hub/UIMiniGame.h"
#include "game/minigames/hub/UIMiniGamePromote.h"
#include "game/minigames/linkdot/GamePlayManager.h"
#include "game/minigames/memorygrid/GameController.h"
#include "game/player/CurrencyCounter.h"
#include "game/player/GameUtils.h"
#include "game/player/RewardKinds.h"
#include "game/player/TopBarCounter.h"
#include "game/quests/chapters/CountType.h"
#include "game/services/CheatManager.h"

static const TableGlobal& Table() { return *TableManager::Get().tableGlobal; }

// Registered for both pausing and resuming, so a running game is told to pause on the way back as
// well, and the player doesn't return to a clock that is already running.
static void PauseGame() {
	if (MiniGameController::IsPlaying()) IMiniGame::Instance()->OnPauseByDevice();
}
// Shared by the map button and the tutorial. The day's click is saved before the buttons are
// refreshed, so that a red dot which depends on it is worked out from the new state. The result
// can be null, which callers have to check.
static UIMiniGame* OpenRoom() {
	GameAnalytics::TrackEvent("ClickBtnMiniGame");
	MiniGameController::SaveDayClickNoti();
	MapButtons::RefreshAll();
	return UIMiniGame::Open();
}
// The unlock is tested first, so the tutorial isn't even asked for while the feature is locked.
static bool ShowTutorial() {
	return GameUtils::IsFeatureUnlocked(Table().miniGameUnlock) && TutorialMapManager::CheckCustomTut("minigame_unlock");
}
// The tutorial names its steps by these strings, so a renamed one must change there too. The steps
// run at different times, which is why the later ones look the room up again instead of keeping a
// pointer: it may have been closed in between.
static void AddTutorialActions() {
	TutorialMapManager::AddAction("open_minigame", [] {
		if (auto* room = OpenRoom()) room->OnClickBtnInfor();
	});
	TutorialMapManager::AddAction("hide_minigame_infor", [] {
		auto* room = PopupManager::Find<UIMiniGame>();
		if (!room) return;
		// The information is hidden first, so that it doesn't cover the game that gets the focus
		// next.
		room->HideInfor();
		room->AddFocusTutToFirstGame();
	});
	TutorialMapManager::AddAction("play_first_minigame", [] {
		if (auto* room = PopupManager::Find<UIMiniGame>()) room->OnClickBallShotGame();
	});
}

// Each entry joins a quest's name to its number, its icon and the place its go button leads to.
// Buying in the shop leads to the prizes; the other six lead to the room itself. Names and numbers
// have to stay distinct.
static void AddQuests() {
	using enum GoActionChapter;
	CountType::Know({"minigame_play_any", 36, "achi_minigame", minigame_popup});
	CountType::Know({"minigame_play_specific", 37, "achi_minigame", minigame_popup});
	CountType::Know({"minigame_reach_score", 38, "achi_minigame", minigame_popup});
	CountType::Know({"minigame_reach_score_specific", 39, "achi_minigame", minigame_popup});
	CountType::Know({"minigame_buy_item_shop", 40, "ruby", minigame_shop_popup});
	CountType::Know({"minigame_use_boost", 41, "achi_minigame", minigame_popup});
	CountType::Know({"minigame_reach_best_score_multi", 42, "achi_minigame", minigame_popup});
}

// ---- for testers

static bool SolveBoard(CheatInput&) {
	// Without a running game there is no board to solve, and false reports that nothing was done.
	if (!MiniGameController::IsPlaying()) return false;
	IMiniGame::Instance()->SolveBoard();
	return true;
}

static bool EndRun(CheatInput&) {
	// Beyond needing a running game, this refuses in promote mode, whose boards don't end as a
	// normal run does, and while something covers the game, so that a finish isn't shown on top of
	// another panel.
	if (!MiniGameController::IsPlaying() || MiniGamePromote::isPromoteMode || IMiniGame::IsCovered()) return false;
	IMiniGame::Instance()->ShowGameFinish();
	return true;
}
static bool AddBoosters(CheatInput&) {
	using enum BoostType;
	// Five of each go through the same call as real rewards, with events raised, so open booster
	// buttons can follow at once.
	for (auto booster : {MiniGameReset, MiniGameUndo, MiniGameAddTube, MiniGameHint})
		dataMiniGame.AddMiniGameBooster(booster, 5, true, {}, CURRENCY_CHANGE_TYPE::EARN);
	return true;
}
static bool ForgetPromote(CheatInput&) {
	MiniGamePromote::Forget();
	return true;
}

// Makes one booster a reward kind. The lambdas capture by value because they are kept and called
// long after this function has returned; a reference to the parameter would dangle. All boosters
// share BoostChangeEvent, which carries no type here, so listeners have to read the balance they
// show again.
static void KnowBooster(RewardType type, const char* icon, BoostType booster) {
	GameUtils::AddRewardKind({.type = type,
		.icon = icon,
		.grant =
			[=](auto& reward, bool raise, auto& data) {
				dataMiniGame.AddMiniGameBooster(booster, reward.number, raise, data, CURRENCY_CHANGE_TYPE::EARN);
			},
		.balance = [=](int) { return dataMiniGame.GetMiniGameBoosterQuantity(booster); },
		.changed = [] { EventManager::Fire(BoostChangeEvent{}); }});
}
static void KnowRewards() {
	// The explicit int result turns the saved field into a plain number; without it the lambda
	// would deduce the type of the field itself. Reward kind and top bar counter get the same
	// lambda, so both read one balance.
	auto ruby = [](int) -> int { return dataMiniGame.Ruby; };
	auto stone = [](int) -> int { return dataMiniGame.Stone; };
	GameUtils::AddRewardKind({.type = RewardType::RUBY,
		.icon = "ruby",
		.counter = TopBarItem::Ruby,
		.grant = [](auto& reward, bool raise, auto& data) { dataMiniGame.AddRuby(reward.number, raise, data); },
		.balance = ruby,
		.changed = [] { EventManager::Fire(RubyChangeEvent{}); }});
	// Tickets name no top bar counter, unlike rubies and stones, and their balance comes from
	// GetTicket rather than from a field of dataMiniGame.
	GameUtils::AddRewardKind({.type = RewardType::TICKET_MINI_GAME,
		.icon = "ticket_mini_game",
		.grant = [](auto& reward, bool raise, auto& data) { dataMiniGame.AddTicket(reward.number, raise, data); },
		.balance = [](int) { return dataMiniGame.GetTicket(); },
		.changed = [] { EventManager::Fire(TicketMiniGameChangeEvent{}); }});
	KnowBooster(RewardType::MINI_GAME_RESET, "minigame_reset_icon", BoostType::MiniGameReset);
	KnowBooster(RewardType::MINI_GAME_UNDO, "minigame_undo_icon", BoostType::MiniGameUndo);
	KnowBooster(RewardType::MINI_GAME_ADD_TUBE, "minigame_addtube_icon", BoostType::MiniGameAddTube);
	KnowBooster(RewardType::MINI_GAME_HINT, "mini_game_hint", BoostType::MiniGameHint);
	GameUtils::AddRewardKind({.type = RewardType::MINI_GAME_STONE,
		.icon = "mini_game_stone",
		.counter = TopBarItem::Stone,
		.grant = [](auto& reward, bool raise, auto& data) { dataMiniGame.AddStone(reward.number, raise, data); },
		.balance = stone,
		.changed = [] { EventManager::Fire(StoneChangeEvent{}); }});
	// The counters listen to the same events that the reward kinds fire when their balance has
	// changed, so a new currency in the top bar needs both registrations.
	CurrencyCounter::Know<RubyChangeEvent>(TopBarItem::Ruby, ruby);
	CurrencyCounter::Know<StoneChangeEvent>(TopBarItem::Stone, stone);
}

// Meant to run once at start: these calls add to shared lists, and a second run would add the
// callbacks again.
void RegisterMiniGames() {
	KnowRewards();
	Templates::Know<BoardClock, BuyBoosterPanel, ContinuePanel, FinishPanel, HelpPanel, MiniGameBoosterButton, PausePanel,
		PromoteRetryPanel, PromoteWinPanel, StageBar>();
	Templates::Know<MiniGameHotelItem, MiniGameItem, MiniGameScrollShop, MiniShopItem, UIBuyTicketMiniGame, UIConvertRuby,
		UIConvertStoneMiniGame, UIMiniGame, UIMiniGamePromote>();
	Templates::Know<BallSort::BallObject, BallSort::GameManager, BallSort::TubeLayout, BallSort::TubeObject>();
	Templates::Know<CardGame::GamePlayController, CardGame::ItemCard>();
	Templates::Know<LinkDot::BoardManager, LinkDot::CatObject, LinkDot::GamePlayManager>();
	Templates::Know<MemoryGrid::GameController, MemoryGrid::ItemSquare>();

	GameManager::tick.Add(20, TicketMiniGameManager::Regenerate);
	GameManager::paused.Add(5, PauseGame);
	// PauseGame is deliberate here too; it does not resume anything.
	GameManager::resumed.Add(20, PauseGame);
	GameEventManager::leaving.Add(15, MiniGameController::QuitGamePromote);
	DownloadData::steps.Add(150, MiniGameController::CheckHasFileToDownload);
	MapButtons::Add({.name = "btnMiniGame",
		.icon = "game-machine",
		.side = MapSide::Right,
		.order = 30,
		.onTap = OpenRoom,
		.hasRedDot = MiniGameController::CheckHasNoti,
		.opensAt = [] { return Table().miniGameUnlock; }});
	MapController::AddAutoPopup(AutoPopup::MiniGameTutorial, ShowTutorial);
	MapController::AddAutoPopup(AutoPopup::MiniGamePromotion, MiniGamePromote::ShowOffer);
	AddTutorialActions();
	AddQuests();
	for (auto item : {TopBarItem::Ruby, TopBarItem::Stone}) TopBarCounter::SetPlus(item, ShopController::OpenMiniGamePacks);
	// Other screens come in this way. Unlike OpenRoom it neither reports a click on the map button
	// nor saves the day's click. With toPrizes the shop opens on top of the room, provided the
	// room could be opened.
	GoTo::OpenGamesRoom = [](bool toPrizes) {
		auto* room = UIMiniGame::Open();
		if (room && toPrizes) room->OnClickBtnShop();
	};
	// Won and lost levels are both counted, as the promotion keeps track of each.
	LevelManager::Won.Add(130, MiniGamePromote::CountWinLevel);
	LevelManager::Lost.Add(130, MiniGamePromote::CountLoseLevel);

	// The first two close the testers' menu, since their effect shows on the board beneath it; the
	// other two leave it open, so boosters can be added several times in a row.
	CheatManager::Add({.order = 60, .name = "btnSolveBoard", .run = SolveBoard, .closes = true});
	CheatManager::Add({.order = 61, .name = "btnEndRun", .run = EndRun, .closes = true});
	CheatManager::Add({.order = 62, .name = "btnAddMiniGameBoosters", .run = AddBoosters});
	CheatManager::Add({.order = 63, .name = "btnResetMinigamePromote", .run = ForgetPromote});
}
