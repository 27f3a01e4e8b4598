// Photographs every popup and scene, and puts them on a sheet for each language: build/pictures/1920x1080-en.png.
#include <SDL_image.h>
#include "engine/App.h"
#include "engine/Localisation.h"
#include "engine/World.h"
#include "engine/ui/Screen.h"
#include "game/Game.h"
#include "game/core/CurrencyManager.h"
#include "game/core/GameUtils.h"
#include "game/core/PopupManager.h"
#include "game/core/RewardBubble.h"
#include "game/core/UIConstants.h"
#include "game/core/UIGameReward.h"
#include "game/core/UIUtils.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelPopups.h"
#include "game/level/popups/BuyBoostController.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/map/MapController.h"
#include "game/map/navi/NaviController.h"
#include "game/map/navi/UICompletedHotel.h"
#include "game/upgrades/UpgradeController.h"
#include "game/upgrades/UpgradeShop.h"
#include "tests/TemporaryFolder.h"

struct Shot {
	const char* name;
	std::function<void()> show;
	double seconds = 2;
};
static void Step() {
	World::Get().Step(1 / 30.);
	Screen::Get().LayoutNow(); // as the window's frames do
}
static void Play(double seconds) {
	for (double end = World::Get().realTime + seconds; World::Get().realTime < end;) Step();
}
static std::function<void()> Popup(const char* path) {
	return [path] { PopupManager::OpenPopup(path); };
}
static void WinLevel() {
	GamePlayManager::dataCount = {.gold = 312, .likes = 9, .smiles = 6, .match_keys = 5};
	GamePlayManager::Instance()->HandleGameWin();
}
static void ShowUpgrade(int item) { UpgradeController::Open()->AutoSelectItem(item); }
static void OrderUpgrade(int item) {
	CurrencyManager::SetCoin(1, 1250);
	const UpgradeData& next = *UpgradeSteps(1, item).next;
	UpgradeShop::Buy(1, next, *UpgradeShop::PriceOf(1, next));
	ShowUpgrade(item);
}

static void WaitForMap() {
	while (!GameUtils::InSceneMap()) Step();
}
static void ShowChest() {
	PopupManager::OpenPopup("prefabs/kit/Rewards");
	Play(1);
	RewardBubble::Show(*World::Get().root.Find("btnChest"), {{.number = 500}, {.type = RewardType::Genie, .number = 1}});
}
static void GoToLodge() {
	GamePlayManager::ReturnToMap();
	WaitForMap();
	MapController::Instance()->OnChooseHotel(2, 1);
}

// In this order, in one game: the map of the first hotel, a level, and the same for the second hotel.
static const std::vector<Shot> shots{
	{"title", [] {}, 1},
	{"map", WaitForMap},
	{"goal", [] { LevelGoalController::Open(10); }},
	{"buy-booster", [] { PopupManager::Open<BuyBoostController>(LevelPopups::UIBuyBoost)->Init(BoostType::Genie); }},
	{"booster-help", Popup(LevelPopups::UIBoosterHelp)},
	{"buy-heart", Popup(LevelPopups::UIBuyHeart)},
	{"settings", Popup(UIConstants::UISetting)},
	{"language", Popup(UIConstants::UILanguage)},
	{"message", [] { UIUtils::UnExpectedErrorNotice(); }},
	{"coming-soon", Popup(UIConstants::UIComingSoon)},
	{"chest", ShowChest, 1},
	{"hotels", [] { NaviController::Open(); }},
	{"hotel-completed",
		[] { UICompletedHotel::Open(*HotelDataManager::GetMapDataById(1), *HotelDataManager::GetMapDataById(2)); }},
	{"present",
		[] {
			UIGameReward::Open({.rewards = {{.type = RewardType::Gem, .number = 20}, {.type = RewardType::Rocket, .number = 2}}});
		}},
	{"upgrade-dear", [] { ShowUpgrade(3); }},
	{"upgrade-gems",
		[] {
			ShowUpgrade(1);
			Step();
			World::Get().root.GetBelow<UpgradeDetailController>()->btnUpgrade->Tap();
		}},
	{"upgrade-ordered", [] { OrderUpgrade(3); }},
	{"upgrade-delivered", [] { OrderUpgrade(1); }, 5},
	{"upgrade", [] { ShowUpgrade(4); }},
	{"loading", [] { GamePlayManager::LoadToGameplay(10); }, 1.5},
	{"banner", [] {}, 1},
	{"level", [] {}, 25},
	{"pause", [] { GamePlayManager::Instance()->PauseGame(true); }},
	{"quit", Popup(LevelPopups::UILoseHeart)},
	{"help", Popup(LevelPopups::UIHelp)},
	{"lost", Popup(LevelPopups::UIGameLose)},
	{"second-chance", [] { GamePlayManager::Instance()->CheckGameResult(); }},
	{"won", WinLevel, 8},
	{"lodge-welcome", GoToLodge, 5},
	{"lodge-map", [] {}},
	{"lodge-goal", [] { LevelGoalController::Open(8); }},
	{"lodge-upgrade", [] { ShowUpgrade(2); }},
	{"lodge-loading", [] { GamePlayManager::LoadToGameplay(8); }, 1.5},
	{"lodge-level", [] {}, 30},
	{"lodge-won", WinLevel, 5},
};

class Sheet {
public:
	Sheet(int columns, size_t pictures, int width, int height) : columns(columns), width(width), height(height) {
		int rows = (static_cast<int>(pictures) + columns - 1) / columns;
		surface = SDL_CreateRGBSurfaceWithFormat(0, columns * (width + Gap), rows * (height + Gap), 32, SDL_PIXELFORMAT_RGBA32);
	}
	~Sheet() { SDL_FreeSurface(surface); }
	void Add(const std::string& file) {
		SDL_Surface* loaded = IMG_Load(file.c_str());
		SDL_Surface* picture = SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0);
		SDL_FreeSurface(loaded);
		SDL_Rect place{count % columns * (width + Gap), count / columns * (height + Gap), width, height};
		SDL_SoftStretchLinear(picture, nullptr, surface, &place);
		SDL_FreeSurface(picture);
		++count;
	}
	void Save(const std::string& file) const { IMG_SavePNG(surface, file.c_str()); }

private:
	static constexpr int Gap = 8;
	int columns, width, height, count = 0;
	SDL_Surface* surface;
};

int main(int count, char** arguments) {
	int width = count > 2 ? std::atoi(arguments[1]) : 1920, height = count > 2 ? std::atoi(arguments[2]) : 1080;
	std::string folder = "build/pictures/" + std::to_string(width) + "x" + std::to_string(height);
	for (std::string language : {"en", "de"}) {
		std::filesystem::create_directories(folder + "-" + language);
		Sheet sheet(6, shots.size(), width / 4, height / 4);
		TemporaryFolder device;
		setenv("XDG_DATA_HOME", device.path.c_str(), 1);
		World world;
		if (!Game::Open(false)) return 1;
		App::SetPictureSize({static_cast<float>(width), static_cast<float>(height)});
		DataManager::Get().currency.SetLevelMap(1, 12);
		DataManager::Get().currency.SetLevelMap(2, 7);
		DataManager::Get().currency.SetGems(55);
		Localisation::SetLanguage(language);
		for (auto& shot : shots) {
			shot.show();
			Play(shot.seconds);
			std::string file = folder + "-" + language + "/" + shot.name + ".png";
			App::Picture(file);
			sheet.Add(file);
			if (GameUtils::InSceneMap() || GamePlayManager::Instance()->IsPause() || GamePlayManager::hasGameResult)
				PopupManager::CloseAllPopups();
		}
		GamePlayManager::Instance()->RefreshLevel();
		GamePlayManager::previousState = GamePreviousState::None;
		Game::Close();
		sheet.Save(folder + "-" + language + ".png");
	}
}
