#include "engine/Template.h"
#include "game/base/GameManager.h"
#include "game/boot/DownloadData.h"
#include "game/level/BoostManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/UnlockAnimItem.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/HandUiController.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/InteractToCheckIn.h"
#include "game/level/actors/InteractToCheckOut.h"
#include "game/level/actors/InteractToCleanRoom.h"
#include "game/level/actors/InteractToDo.h"
#include "game/level/actors/PathController.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/PositionChecker.h"
#include "game/level/actors/ReceptionistController.h"
#include "game/level/actors/ResourceFile.h"
#include "game/level/actors/ServeInRoom.h"
#include "game/level/actors/Standing.h"
#include "game/level/actors/TouchItem.h"
#include "game/player/BundleGamePlayManager.h"
#include "game/player/DownloadManager.h"

void RegisterLevel() {
	Templates::Know<GamePlayConfig>();
	Templates::Know<PathController, Standing>();
	Templates::Know<PlayerController, ReceptionistController, HandInfor, BubbleMainchar, HandUiController>();
	Templates::Know<PositionChecker, TouchItem>();
	Templates::Know<CustomerManager, CustomerController, OrderPanel>();
	Templates::Know<InteractItemManager, ResourceFile, ShowFoodTimer, UnlockAnimItem>();
	Templates::Know<InteractToCheckIn, InteractToCheckOut, InteractToMove, ServeInRoom, InteractToCleanRoom>();
	Templates::Know<InteractToPickUp, InteractToDo>();

	DownloadData::playFirstLevel = GamePlayManager::LoadToGameplayFirstTime;
	DownloadData::steps.Add(10, GamePlayDataManager::GetGeneralData);
	DownloadData::steps.Add(50, [] { BoostManager::Instance(); });
	auto fetchNextHotel = [](const LevelResult&) { BundleGamePlayManager::CheckAutoDownLoad(); };
	LevelManager::Won.Add(540, fetchNextHotel);
	LevelManager::Lost.Add(530, fetchNextHotel);
	LevelManager::GivenUp.Add(530, fetchNextHotel);
	GameManager::quitting.Add(5, [] { GamePlayManager::Instance()->PayNow(); });
	DownloadManager::AssetsArrived.Add<&GamePlayDataManager::ClearCache>();
}
