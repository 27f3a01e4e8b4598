/*
 * Connects the level with the rest of the game: RegisterLevel lists its components for templates,
 * adds the Normal mode and hangs the level's reactions on hooks for events, downloads, quitting
 * and testers. Hardly anything happens at once; most of the lambdas run later and look up the
 * manager through Instance() at that moment. IsBusy tells Postponed when a popup has to wait.
 */
#include "engine/Template.h"
#include "game/base/GameManager.h"
#include "game/base/GamePreviousState.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/level/BoostManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/LevelMode.h"
#include "game/level/UnlockAnimItem.h"
#include "game/level/UpgradeManager.h"
#include "game/level/actors/ActiveItemByUpgrade.h"
#include "game/level/actors/BagOrderItem.h"
#include "game/level/actors/CreateOtherItemWhenChangeState.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/FlowerGrowthItem.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/GuestPicture.h"
#include "game/level/actors/HandUiController.h"
#include "game/level/actors/InteractItemCounter.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/InteractToChangeItemInTime.h"
#include "game/level/actors/InteractToCheckIn.h"
#include "game/level/actors/InteractToCheckOut.h"
#include "game/level/actors/InteractToCleanRoom.h"
#include "game/level/actors/InteractToCollectGarbage.h"
#include "game/level/actors/InteractToCreatOtherItem.h"
#include "game/level/actors/InteractToDo.h"
#include "game/level/actors/InteractToFillUp.h"
#include "game/level/actors/InteractToPickUpBag.h"
#include "game/level/actors/InteractToSeedsFlower.h"
#include "game/level/actors/InteractToServeFlower.h"
#include "game/level/actors/InteractToStartPumps.h"
#include "game/level/actors/InteractToStorageMover.h"
#include "game/level/actors/InteractToTrash.h"
#include "game/level/actors/MoverController.h"
#include "game/level/actors/MusicShowController.h"
#include "game/level/actors/PathController.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/PositionChecker.h"
#include "game/level/actors/ReceptionistController.h"
#include "game/level/actors/ResourceFile.h"
#include "game/level/actors/ServeInRoom.h"
#include "game/level/actors/ServeInTime.h"
#include "game/level/actors/ServeOutRoom.h"
#include "game/level/actors/ShelfController.h"
#include "game/level/actors/Standing.h"
#include "game/level/actors/StateFlow.h"
#include "game/level/actors/TouchItem.h"
#include "game/level/popups/UIGameLose.h"
#include "game/level/tutorial/TutorialController.h"
#include "game/player/BundleGamePlayManager.h"
#include "game/player/DownloadManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HeartManager.h"
#include "game/services/AllAdsManager.h"
#include "game/services/CheatManager.h"
#include "game/ui/LoadingController.h"
#include "game/ui/PopupManager.h"
#include "game/ui/Postponed.h"

// For testers: ends the running level.
static void AddEnding(int order, const char* name, void (GamePlayManager::*end)()) {
	// The pointer to the ending is captured by value, because run is called long after AddEnding
	// has returned. The result flag is read twice: before, so that a level can't end a second
	// time, and after, to tell whether the ending took effect.
	auto run = [end](CheatInput&) {
		bool canEnd = GameUtils::InSceneGamePlay() && GamePlayManager::inGame && !GamePlayManager::hasGameResult;
		if (!canEnd) return false;
		// Tutorials are ended before the result comes, so none is still running over an ended
		// level.
		World::Get().root.EachBelow<TutorialController>([](auto& tutorial) { tutorial.End(); });
		(GamePlayManager::Instance()->*end)();
		return GamePlayManager::hasGameResult; // nobody wins a night
	};
	CheatManager::Add({.order = order, .name = name, .run = run, .closes = true});
}

// What opened while scenes change would come along into the next one.
static bool IsBusy() {
	if (LoadingController::Instance()) return true;
	// A result alone doesn't make the level over: until a popup is open, the staff's joy or sorrow
	// is still playing and the level counts as busy. Once the result popup shows, isOver is true
	// and others may follow.
	bool isOver = GamePlayManager::hasGameResult && !PopupManager::IsNoActivePopup();
	// Outside the level's scene, or while the level is paused, nothing has to wait unless a
	// loading is under way.
	return GameUtils::InSceneGamePlay() && GamePlayManager::inGame && !GamePlayManager::Instance()->IsPause() && !isOver;
}

void RegisterLevel() {
	// A new component that the level's templates use belongs in one of these lists.
	Templates::Know<GamePlayConfig, PathController, Standing>();
	Templates::Know<PlayerController, ReceptionistController, HandInfor, BubbleMainchar, HandUiController>();
	Templates::Know<PositionChecker, TouchItem>();
	Templates::Know<CustomerManager, CustomerController, OrderPanel>();
	Templates::Know<InteractItemManager, ResourceFile, ActiveItemByUpgrade, ShowFoodTimer, UnlockAnimItem, StateFlow>();
	Templates::Know<InteractToCheckIn, InteractToCheckOut, InteractItemCounter, InteractToMove>();
	Templates::Know<ServeInRoom, ServeOutRoom, ServeInTime, InteractToCleanRoom, InteractToCollectGarbage, InteractToTrash>();
	Templates::Know<InteractToPickUp, InteractToDo, InteractToChangeItemInTime, InteractToFillUp, InteractToCreatOtherItem>();
	Templates::Know<ActiveChildByUpgrade, CreateOtherItemWhenChangeState>();
	Templates::Know<ShelfController, BagOrderItem, InteractToPickUpBag, GuestPicture>();
	Templates::Know<FlowerGrowthItem, InteractToSeedsFlower, InteractToStartPumps, InteractToServeFlower>();
	Templates::Know<MoverController, MoverItem, MoverItemUsingStartUp, InteractToStorageMover>();
	Templates::Know<MusicShowController, OrderAuto>();

	// What is left out matters too. Without data, coins and hotel, the level, its coin and its
	// house are those of the present hotel. There is no showWin, since ShowWinSoon brings up the
	// win by itself and pays it then. The designated fields must stay in the order in which
	// LevelMode declares them, or this won't compile.
	LevelMode::Add({.type = LevelModeType::Normal,
		.hearts = &HeartManager::Own(),
		.won = [] { GamePlayManager::Instance()->ShowWinSoon(); },
		.lost = LevelManager::OnGameLose,
		.givenUp = LevelManager::OnGiveUp,
		.showLoss = [] { UIGameLose::Open(); },
		.startReport = "StartGamePlay",
		.leaveReport = "BackMap",
		.seen = []() -> DataItemBase& { return *DataManager::Get().GetDataHotel(GamePlayManager::currentHotel); }});

	Postponed::mustWait = IsBusy;
	// Hold and GoOn are a pair: an event that holds the level has to let it go on afterwards. A
	// pause from before survives both.
	GameEventManager::holding.Add(10, [] { GamePlayManager::Instance()->Hold(); });
	GameEventManager::goingOn.Add(10, [] { GamePlayManager::Instance()->GoOn(); });
	// GoOn ends only the hold, so UnPause is needed as well for a level that was also paused.
	// RefreshLevel then tidies up while the mode is still that of the level being left, and only
	// after that does the mode return to Normal.
	GameEventManager::leaving.Add(10, [] {
		GamePlayManager::Instance()->GoOn();
		GamePlayManager::Instance()->UnPause();
		GamePlayManager::Instance()->RefreshLevel();
		GamePlayManager::SetMode(LevelModeType::Normal);
	});
	// Both events bring another save, so both get the same reset. The loop runs over pointers
	// because copies of the hooks would take the steps and then be thrown away.
	for (auto newSave : {&GameEventManager::loggedOut, &GameEventManager::serverDataChosen})
		newSave->Add(10, [] {
			GameManager::Instance()->needOpenNewestMap = true;
			GamePlayManager::Instance()->CleanEveryThing();
			UpgradeManager::ResetCountLose();
			// Otherwise the map would still react to how a level ended under the former save.
			GamePlayManager::previousState = GamePreviousState::None;
		});

	DownloadData::playFirstLevel = GamePlayManager::LoadToGameplayFirstTime;
	DownloadData::steps.Add(10, GamePlayDataManager::GetGeneralData);
	DownloadData::steps.Add(50, [] { BoostManager::Instance(); });
	// However a level ends, the download check follows. It needs nothing from the result, so one
	// lambda serves all three hooks.
	auto fetchNextHotel = [](const LevelResult&) { BundleGamePlayManager::CheckAutoDownLoad(); };
	LevelManager::Won.Add(540, fetchNextHotel);
	LevelManager::Lost.Add(530, fetchNextHotel);
	LevelManager::GivenUp.Add(530, fetchNextHotel);
	// A win is paid only when its popup is shown. Quitting between the last guest and that popup
	// would lose the coins, so the waiting tween is completed at once.
	GameManager::quitting.Add(5, [] { GamePlayManager::Instance()->PayNow(); });
	// Downloaded files come before built-in ones, so data cached before their arrival may be
	// outdated and has to be read again.
	DownloadManager::AssetsArrived.Add<&GamePlayDataManager::ClearCache>();
	// Both testers' buttons call the same methods that end a level in play, so modes book and show
	// these endings as they do real ones.
	AddEnding(20, "btnWin", &GamePlayManager::HandleGameWin);
	AddEnding(21, "btnLose", &GamePlayManager::HandleGameLose);
	// Going back to the map early also counts towards the ads that are shown by levels, under its
	// own action.
	LevelManager::GivenUp.Add(10, [](auto&) { AllAdsManager::CountLevelShowAds(AdsCountLevelAction::BackMap); });
}
