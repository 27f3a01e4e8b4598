/*
 * Runs a level from loading to its result. The scene loader calls SetUpLevel, which shows the
 * hotel and copies the level's data, then StartLevel shows the goal and BeginPlay lets the guests
 * in. Timers bring more guests, and what happens to them is counted in dataCount. A broken rule,
 * or the last guest's leaving, leads to a second chance, a win or a loss. From then on
 * hasGameResult blocks new guests, pauses and other results, until RefreshLevel clears everything
 * on the way back to the map.
 */
#include "game/level/GamePlayManager.h"
#include "engine/App.h"
#include "engine/Contains.h"
#include "engine/Painter.h"
#include "engine/Template.h"
#include "game/base/Dice.h"
#include "game/base/GameManager.h"
#include "game/base/GamePreviousState.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/eventbus/LevelEvents.h"
#include "game/level/APIManager.h"
#include "game/level/BoostManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/HotelFiles.h"
#include "game/level/LevelManager.h"
#include "game/level/LevelMode.h"
#include "game/level/UnlockAnimItem.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/PathController.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/ReceptionistController.h"
#include "game/level/popups/UIGamePause.h"
#include "game/level/popups/UIGameWin.h"
#include "game/level/popups/UIGoal.h"
#include "game/level/popups/UISecondChance.h"
#include "game/player/GameUtils.h"
#include "game/services/AllAdsManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/GameSceneManager.h"
#include "game/ui/UIUtils.h"

void GamePlayManager::Created() {
	SingletonPersistent::Created();
	EventManager::Subscribe<&GamePlayManager::OnBoostUnlimited>(this);
	App::Focused().Add<&GamePlayManager::OnFocused>(this);
}

// ---- entering and leaving

// The hotel gets ready behind the loading popup.
static void Enter() {
	// Shared, because both callbacks run after Enter may have returned: the first writes it and
	// the second reads it.
	auto ready = std::make_shared<bool>();
	auto setUp = [ready] { *ready = GamePlayManager::Instance()->SetUpLevel(); };
	auto begin = [ready] {
		if (*ready) return GamePlayManager::Instance()->StartLevel();
		GamePlayManager::ReturnToMap();
		UIUtils::UnExpectedErrorNotice();
	};
	GameSceneManager::LoadScene("GamePlay", {.onPrefabLoaded = setUp, .loadSceneDoneCallBack = begin});
}
void GamePlayManager::SetMode(LevelModeType mode, int number) {
	currentMode = mode;
	currentNumber = number;
}
void GamePlayManager::LoadToGameplay(int level) {
	currentLevel = level;
	Enter();
}
void GamePlayManager::LoadToGameplayFirstTime() {
	currentHotel = currentLevel = 1;
	// Enter doesn't touch boostData, so the boosters that are unlimited now have to be put in
	// before.
	BoostManager::CheckUsingInfiniteBoost();
	Enter();
}
void GamePlayManager::ReturnToMap() {
	GameSceneManager::LoadScene("Map", {.loadSceneDoneCallBack = [] {
		// This comes first: RefreshLevel clears isPaused, and after that UnPause would return
		// without firing onUnPause.
		Instance()->UnPause();
		Instance()->RefreshLevel();
	}});
}

bool GamePlayManager::SetUpLevel() {
	const LevelMode& mode = LevelMode::Current();
	// A mode with a house of its own sets the hotel before anything else, since ShowHotel goes by
	// currentHotel.
	if (mode.hotel) {
		currentHotel = mode.hotel();
		GameManager::Instance()->needOpenNewestMap = true; // it has no town to come back to
	}
	std::optional<LevelData> level = mode.GetLevelData(currentLevel);
	if (!level || !ShowHotel()) return false;
	Painter::LetLookLike("coin", mode.CoinIcon());
	// Orders are taken out of currentLevelData as they are used. fullLevel stays whole, and
	// GenerateFoodOrder refills from it.
	fullLevel = currentLevelData = *level;
	// APIManager draws the waits from here, so it has to be set before the first guest.
	GamePlayDataManager::timeConfig = level->time_data;
	GameAnalytics::current = {currentRegion, currentHotel, currentLevel};
	onSetUpLevel();
	return true;
}

// Else no guest could come.
static bool IsWhole(const Object* hotel) {
	// The conditions run from left to right, so people and paths are used after the test for null.
	// The last one asks for a way from the guests' start to the main character's.
	auto* people = CustomerManager::Instance();
	auto* paths = PathController::Instance();
	return hotel && people && paths && GamePlayConfig::Instance() && InteractItemManager::Instance() &&
		!people->listCustomerName.empty() &&
		!paths->CalculatorPath(people->cusStart, people->mainCharStart, CharType::MainChar).empty();
}
// A newer one from a server may be damaged.
static Object* OpenHotel(int hotel, Object& parent) {
	// A scene that fails is destroyed before an older one is tried. The loop ends with the first
	// whole one, or with null when UseOlderScene has no more.
	for (;;) {
		Object* place = Templates::Open(HotelFiles::PathOf(hotel, "scene"), parent);
		if (IsWhole(place)) return place;
		if (place) place->Destroy();
		if (!HotelFiles::UseOlderScene(hotel)) return nullptr;
	}
}

bool GamePlayManager::ShowHotel() {
	// The same hotel is still there from the last level, where RefreshLevel switched it off, so
	// switching it on is enough.
	if (objGamePlay && shownHotel == currentHotel) {
		objGamePlay->SetActive(true);
		return true;
	}
	// This empties the cache of levels too. SetUpLevel holds a copy of its level, so that one
	// survives.
	CleanEveryThing();
	HotelFiles::ShowArt(currentHotel);
	AudioManager::SetHotel(currentHotel);
	objGamePlay = OpenHotel(currentHotel, *object);
	// It is set even if nothing could be opened. The next try isn't misled, because the test above
	// asks for objGamePlay as well.
	shownHotel = currentHotel;
	return static_cast<bool>(objGamePlay);
}

void GamePlayManager::StartLevel() {
	previousState = GamePreviousState::None;
	inGame = true;
	isPreventTouch = false;
	AudioManager::PlayAudio("Bg_Gameplay");
	// If the popup can't be opened the level begins at once, or it would wait for a callback that
	// doesn't come.
	if (auto* goal = UIGoal::Open())
		goal->hideCallBack = [this] { OnGoalShown(); };
	else
		OnGoalShown();
}
void GamePlayManager::OnGoalShown() {
	if (!objGamePlay) return; // the player has left the level meanwhile
	if (!ShowWhatIsNew()) return BeginPlay();
	// Touches are off for the half second in which the new things show themselves. BeginPlay turns
	// them on again.
	isPreventTouch = true;
	tweenBegin = Later(this, 0.5f, [this] { BeginPlay(); }).Real();
}
bool GamePlayManager::ShowWhatIsNew() {
	bool any = false;
	// With |= each item is asked and plays. A || would stop at the first new one.
	objGamePlay->EachBelow<UnlockAnimItem>([&](auto& item) { any |= item.PlayIfNew(); });
	return any;
}

void GamePlayManager::BeginPlay() {
	if (!inGame) return; // the player left while the goal was shown
	isPreventTouch = false;
	onStartLevel();
	// A Hold from before inGame was set could only note the wish, as PauseGame refused it. The
	// pause is made up for here. If the game is paused already, the call does nothing.
	if (isHeld) PauseGame(false);
	if (isAway && !isTimeHeld) PauseGame(true); // since the level was loading
	LetGuestsIn();
}
// In a pause they wait: the player may have gone away while the goal was shown.
void GamePlayManager::LetGuestsIn() {
	InitCus();
	SpawnSpecialCus();
	// The timers and the first guest were made just now, after the pause began, so they have to be
	// stopped separately. That is why onGamePause fires once more.
	if (!isPaused) return;
	tweenSpawnCus.Pause();
	tweenSpawnSpecialCus.Pause();
	onGamePause();
}

void GamePlayManager::RefreshLevel() {
	// The timers go first, so none of them can fire into a level that is already cleared.
	for (Tween* pending : {&tweenBegin, &tweenSpawnCus, &tweenSpawnSpecialCus, &tweenResult}) pending->Kill();
	dataCount = {};
	currentLevelData = fullLevel = {};
	boostData = {};
	hasGameResult = showSecondChance = finishCountTime = isRocketActive = isTimeHeld = isSpecialTaught = isPaused = inGame =
		isFilmWatched = false;
	countCusGoOut = countCusSpecial = countTimeNSC = 0;
	// The listeners find the counters at zero and the hotel still switched on. previousState isn't
	// cleared here but in StartLevel.
	onResetLevel();
	if (objGamePlay) objGamePlay->SetActive(false); // rooms, staff and machines begin anew when it is switched on again
}

void GamePlayManager::CleanEveryThing() {
	if (objGamePlay) objGamePlay->Destroy();
	objGamePlay = nullptr;
	// With 0 and no object, ShowHotel opens the next hotel anew.
	shownHotel = 0;
	GamePlayDataManager::ClearCache();
}

void GamePlayManager::PauseGame(bool isShowUI) {
	// After a result no pause is accepted. ShowResult therefore sets isPaused itself.
	if (hasGameResult || !inGame || isPaused) return;
	isPaused = true;
	onGamePause();
	tweenSpawnCus.Pause();
	tweenSpawnSpecialCus.Pause();
	if (isShowUI) UIGamePause::Open();
}
void GamePlayManager::UnPause() {
	if (!isPaused) return;
	isPaused = false;
	onUnPause();
	tweenSpawnCus.Play();
	tweenSpawnSpecialCus.Play();
}
void GamePlayManager::Hold() {
	// In a pause that someone else began, isHeld stays as it is, so a later GoOn doesn't end that
	// pause.
	if (isPaused) return;
	isHeld = true;
	PauseGame(false);
}
void GamePlayManager::GoOn() {
	// The flag is cleared as it is read: a second call does nothing.
	if (std::exchange(isHeld, false)) UnPause();
}

void GamePlayManager::LetTimeGoOn() {
	// Both flags have to fall before LetGuestsIn, or InitCus would stop again after one guest.
	// From here on Pool gives the ordinary orders instead of those of the tutorial.
	isTimeHeld = isSpecialTaught = false;
	onTimeGoesOn();
	LetGuestsIn();
}

void GamePlayManager::OnBoostUnlimited(const BoostUnlimitGPChangeEvent& event) {
	// Between levels boostData stays as it is. CheckUsingInfiniteBoost fills it for the next one.
	if (!inGame) return;
	if (event.boostType == BoostType::SuperMachines) boostData.superMachines = event.hasUnlimit;
	if (event.boostType == BoostType::DoubleIncome) boostData.doubleIncome = event.hasUnlimit;
	if (event.boostType == BoostType::SuperStaff) SetSuperStaff(event.hasUnlimit);
}
void GamePlayManager::SetSuperStaff(bool on) {
	// The flag alone wouldn't change those who are at work already, so the player and the
	// receptionist are switched over too, if they are there.
	boostData.superStaff = on;
	auto player = PlayerController::Instance();
	auto receptionist = ReceptionistController::Instance();
	if (player) on ? player->UsingStaffRuntime() : player->HideStaffRuntime();
	if (receptionist) on ? receptionist->UsingStaffRuntime() : receptionist->HideStaffRuntime();
}

// ---- guests

void GamePlayManager::InitCus() {
	// It isn't called by its own timer alone, but also by LetGuestsIn and TakeSecondChance.
	// Without the kill two chains of guests could run side by side.
	tweenSpawnCus.Kill();
	if (hasGameResult) return;
	// Special guests who count keep their places: with num_cus 10, 8 counted and 2 of them to
	// come, no other guest is let in. NextStageEndless changes the hour, so it must be asked last,
	// when the hour is full.
	if (dataCount.num_cus + SpecialCusToCome() >= currentLevelData.num_cus && !NextStageEndless()) return;
	// While the special guest is being taught he comes instead of an ordinary one, and no timer
	// follows. LetTimeGoOn starts the chain again.
	if (isSpecialTaught) return InitCusSpecial();
	CustomerManager::Instance()->CreateCus();
	// While the time is held one counted guest is enough. If none has been counted yet, the timer
	// below tries again.
	if (isTimeHeld && dataCount.num_cus > 0) return;
	float delay = static_cast<float>(APIManager::GetTimeInitCus());
	tweenSpawnCus = Later(this, delay, [this] { InitCus(); }).Real();
}

// The next hour of a night. Where there is none, this one goes on.
bool GamePlayManager::NextStageEndless() {
	constexpr int LastStage = 10;
	if (!IsEndless()) return false;
	// Reset even if no other hour follows. Otherwise InitCus would find the same hour full at each
	// guest.
	dataCount.num_cus = 0;
	// After the last hour nothing more is asked for, so that hour goes on and its orders are
	// refilled from fullLevel.
	auto next = currentLevel < LastStage ? LevelMode::Current().GetLevelData(currentLevel + 1) : std::nullopt;
	if (!next) return true;
	// The number rises once the next hour is known to exist, so currentLevel keeps naming the hour
	// that is played.
	GameAnalytics::current.level = ++currentLevel;
	fullLevel = currentLevelData = *next;
	GamePlayDataManager::timeConfig = next->time_data;
	EventManager::Fire(GamePlay::ChangeStageEndlessEvent{});
	return true;
}

// They come besides the others, as many as the hotel has seats for.
void GamePlayManager::SpawnSpecialCus() {
	tweenSpawnSpecialCus.Kill();
	if (isTimeHeld || !GamePlayConfig::Instance()->HasSpecialCus()) return;
	// The wait is drawn once and kept for all rounds of the loop. At least 1 second keeps the loop
	// from having no length.
	float every = static_cast<float>(std::max(APIManager::GetTimeInitSpecialCus(), 1));
	tweenSpawnSpecialCus = Later(this, every, [this] { InitCusSpecial(); }).Real().Loop();
}
void GamePlayManager::InitCusSpecial() {
	auto& config = *GamePlayConfig::Instance();
	// This ends the loop when enough have come, so the timer needs no other stop during play.
	if (hasGameResult || countCusSpecial >= config.GetMaxCusSpecial() || !config.HasSpecialCus())
		return tweenSpawnSpecialCus.Kill();
	// A guest who couldn't be made isn't counted, and the next round tries again.
	if (CustomerManager::Instance()->CreateCus(true)) ++countCusSpecial;
}
// Those of them who count. The others leave them their places.
int GamePlayManager::SpecialCusToCome() const {
	auto& config = *GamePlayConfig::Instance();
	int most = config.GetMaxCusSpecial();
	// A single special guest gets no place kept: he comes on top of num_cus.
	if (most < 2 || !config.HasSpecialCus()) return 0;
	// With 3 allowed, 1 come and 1 order left, it is min(2, 1), so one place is kept.
	return std::min(most - countCusSpecial, static_cast<int>(currentLevelData.special_orders.size()));
}

constexpr int MostOfOne = 20; // of a choice in one order, whatever the file says

// What an order of the level's file means in this hotel.
static GamePlayManager::DrawnOrder Read(const Order& order) {
	GamePlayManager::DrawnOrder drawn;
	auto& steps = GamePlayConfig::Instance()->stepDefine;
	// Steps of the file and of the hotel belong together by their index. What one of them has more
	// than the other is left out.
	for (size_t step = 0; step < std::min(order.size(), steps.size()); ++step) {
		auto& counts = order[step];
		auto& choices = steps[step].subOrder;
		if (counts.empty() || choices.empty()) continue;
		// A single number means the first choice once, whatever its value. It leaves cusJustSleep
		// alone.
		if (counts.size() == 1) {
			drawn.foods.push_back(choices[0]);
			continue;
		}
		std::vector<std::string> foods;
		// Counts of 2, 0 and 1 for the choices a, b and c become a, a, c. A negative count gives
		// none.
		for (size_t i = 0; i < std::min(counts.size(), choices.size()); ++i)
			foods.insert(foods.end(), std::clamp(counts[i], 0, MostOfOne), choices[i]);
		if (!foods.empty() && steps[step].canSleep) drawn.cusJustSleep = false;
		drawn.foods.insert(drawn.foods.end(), foods.begin(), foods.end());
	}
	return drawn;
}
std::vector<Order>& GamePlayManager::Pool(bool isSpecial) {
	// While the time is held the tutorial's orders go before all others, for special guests too.
	// An index is good as long as isTimeHeld hasn't changed and nothing was removed from the list
	// since it was drawn.
	bool teaches = isTimeHeld && !currentLevelData.tut_orders.empty();
	return teaches ? currentLevelData.tut_orders : isSpecial ? currentLevelData.special_orders : currentLevelData.orders;
}
GamePlayManager::DrawnOrder GamePlayManager::GenerateFoodOrder(bool isSpecial) {
	// The ordinary orders may run out before the guests do, as in a night that goes on, and then
	// start over. The special ones aren't refilled: an empty pool gives an empty order.
	if (currentLevelData.orders.empty()) currentLevelData.orders = fullLevel.orders;
	auto& pool = Pool(isSpecial);
	if (pool.empty()) return {};
	bool isAlone = isSpecial && GamePlayConfig::Instance()->GetMaxCusSpecial() == 1;
	// A lone special guest takes the orders in the sequence of the file, the others draw one by
	// chance.
	int index = isAlone ? 0 : Dice::Between(0, static_cast<int>(pool.size()) - 1);
	DrawnOrder drawn = Read(pool[static_cast<size_t>(index)]);
	drawn.index = index;
	return drawn;
}
void GamePlayManager::RemoveOrder(int index, bool isSpecial) {
	auto& pool = Pool(isSpecial);
	// The index must come from GenerateFoodOrder with the same isSpecial. The range isn't tested
	// here.
	pool.erase(pool.begin() + index);
}
void GamePlayManager::HandleCusChange() {
	++dataCount.num_cus;
	onCusChange();
}
void GamePlayManager::HandleCusGoOut() {
	// A night doesn't end by its guests, so they aren't even counted there. Elsewhere the last of
	// num_cus to leave brings the result.
	if (!IsEndless() && ++countCusGoOut >= currentLevelData.num_cus) CheckGameResult();
}

// ---- score and rules

void GamePlayManager::AddCoin(int numCoin) {
	// The doubled sum is what counts towards the goal: 10 coins become 20. The listeners hear of
	// it where the level has a number of coins.
	int coins = boostData.doubleIncome ? numCoin * 2 : numCoin;
	dataCount.gold += coins;
	if (currentLevelData.gold >= 1) onScoreChange(coins);
}
void GamePlayManager::Count(int LevelDataCount::*counter, int goal) {
	++(dataCount.*counter);
	if (goal >= 1) onScoreChange(1);
}
void GamePlayManager::AddLike() { Count(&LevelDataCount::likes, currentLevelData.likes); }
void GamePlayManager::AddSmile() { Count(&LevelDataCount::smiles, currentLevelData.smiles); }
void GamePlayManager::AddMatchKey() { Count(&LevelDataCount::match_keys, currentLevelData.match_keys); }
void GamePlayManager::AddKeysRoom() {
	// Unlike likes and smiles, keys stop counting once the time is up or the result is known.
	if (!hasGameResult && !finishCountTime) Count(&LevelDataCount::keys, currentLevelData.keys);
}
void GamePlayManager::AddDish(const std::string& nameCode) { ++dataCount.dishes[nameCode]; }
void GamePlayManager::AddCleanRoom() {
	++dataCount.cleanRooms;
	onRoomCleaned();
}

void GamePlayManager::HandleMissKey() {
	// Counted even where the rule doesn't hold. The same goes for things thrown away.
	++dataCount.no_banished;
	if (currentLevelData.no_banished > 0) Break(GamePreviousState::MissKey);
}
void GamePlayManager::HandleMissOrder() {
	// Once a reason is set, further orders that expire neither count nor replace it.
	if (previousState != GamePreviousState::None) return;
	++dataCount.no_expire;
	if (currentLevelData.no_expire > 0) Break(GamePreviousState::MissOrder);
}
void GamePlayManager::HandleTrashItem() {
	++dataCount.no_trash;
	if (currentLevelData.no_trash > 0) Break(GamePreviousState::Trash);
}
void GamePlayManager::Break(GamePreviousState rule) {
	if (hasGameResult) return; // why it was lost is known
	previousState = rule;
	CallNeedSecondChange();
}

// ---- the end

static GamePreviousState ReasonOf(const LevelData& level) {
	if (level.likes >= 1) return GamePreviousState::NotEnoughLike;
	if (level.smiles >= 1) return GamePreviousState::NotEnoughSmile;
	if (level.keys >= 1) return GamePreviousState::NotEnoughKey;
	if (level.gold >= 1) return GamePreviousState::NotEnoughCoin;
	return level.match_keys >= 1 ? GamePreviousState::NotEnoughMatchKey : GamePreviousState::None;
}
void GamePlayManager::CheckGameResult() {
	if (hasGameResult) return;
	if (APIManager::GetGameScore(currentLevelData, dataCount) >= APIManager::GetLevelGoal(currentLevelData))
		return HandleGameWin();
	// The reason from a broken rule stays. Otherwise the goal that was missed gives it, and
	// CallNeedSecondChange chooses its offer by it.
	if (previousState == GamePreviousState::None) previousState = ReasonOf(currentLevelData);
	CallNeedSecondChange();
}

// Where rooms are counted, each guest brings one at most.
bool GamePlayManager::CanWinWith(int moreGuests) const {
	const LevelData& level = currentLevelData;
	// The number of guests sets no limit to smiles, likes and coins here, so a win counts as
	// possible.
	if (level.match_keys < 1 && (level.smiles >= 1 || level.likes >= 1 || level.gold >= 1)) return true;
	// With num_cus 20, 18 counted, no special guest to come, 3 more offered and 1 present who may
	// get a room, there are 6. That is enough for a goal of 15 at a score of 10.
	int guests = level.num_cus - dataCount.num_cus - SpecialCusToCome() + moreGuests;
	if (auto* hotel = CustomerManager::Instance()) guests += hotel->CountWhoMayGetRoom();
	return guests >= APIManager::GetLevelGoal(level) - APIManager::GetGameScore(level, dataCount);
}
void GamePlayManager::CallNeedSecondChange() {
	// While an offer is open, another broken rule must not open a second one.
	if (showSecondChance || hasGameResult) return;
	auto& config = TableManager::Get().tableSecondChance->datas;
	auto pack = std::find_if(config.dataPacks.begin(), config.dataPacks.end(),
		[](auto& row) { return Contains(row.reasonLoses, static_cast<int>(previousState)); });
	bool isKnown = LevelMode::Current().alwaysSecondChance || GameUtils::IsFeatureUnlocked(config.unlockData);
	bool offered = isKnown && pack != config.dataPacks.end() && !pack->rewardDatas.empty();
	if (!offered) return HandleGameLose();
	// Each offer in a level takes the next row, and the last one repeats: with 3 rows the fourth
	// offer is the third row again.
	auto& row = pack->rewardDatas[std::min(static_cast<size_t>(countTimeNSC), pack->rewardDatas.size() - 1)];
	int guests = 0;
	for (auto& reward : row.rewards)
		if (reward.type == RewardType::NMC) guests += reward.number;
	if (!CanWinWith(guests)) { // nobody sells it. But there may be something to ask all the same.
		// If declined says that it asks something, the level waits in a pause. countTimeNSC stays,
		// because no row was offered.
		auto ask = LevelMode::Current().declined;
		if (!ask || !ask()) return HandleGameLose();
		showSecondChance = true;
		return PauseGame(false);
	}
	++countTimeNSC;
	showSecondChance = true;
	PauseGame(false);
	// Without the popup nobody could answer, and the level would stay paused, so it is lost
	// instead.
	if (!UISecondChance::Open(row, countTimeNSC)) HandleGameLose();
}
void GamePlayManager::TakeSecondChance(int guests) {
	finishCountTime = showSecondChance = false;
	// The reason has to go, or HandleMissOrder would ignore each order that expires from now on.
	previousState = GamePreviousState::None;
	UnPause();
	if (guests < 1) return;
	// Both counters go back by the same number. With 20 of 20 come and 3 bought, 17 are counted,
	// InitCus lets three more in, and the result waits until they have left too.
	dataCount.num_cus -= guests;
	countCusGoOut -= guests;
	onCusChange();
	InitCus();
}

void GamePlayManager::HandleGameWin() {
	if (hasGameResult || !inGame || IsEndless()) return;
	// Set before the callbacks, so nothing that they set off can bring a second result.
	hasGameResult = true;
	const LevelMode& mode = LevelMode::Current();
	if (mode.won) mode.won();
	AllAdsManager::CountLevelShowAds(AdsCountLevelAction::Win);
	AudioManager::StopAll();
	AudioManager::PlayAudio("Game_Win");
	// showWin is copied now, because the mode may be another one by the time the animation ends.
	auto showResult = [this, show = mode.showWin] { ShowResult(show); };
	if (auto receptionist = ReceptionistController::Instance()) receptionist->PlayAnimWin();
	if (auto player = PlayerController::Instance())
		player->PlayAnimWin(showResult);
	else
		showResult();
}
void GamePlayManager::ShowWinSoon() {
	// Kept in tweenResult, so RefreshLevel can cancel it if the level is left within that time.
	tweenResult = Later(this, 1.5f, [] {
		previousState = GamePreviousState::Win;
		WinReward reward = WinReward::For(Instance()->currentLevelData, dataCount);
		UIGameWin::Open(reward); // before it is paid: the counter has yet to grow
		LevelManager::OnGameWin(reward);
	}).Real();
}
void GamePlayManager::HandleGameLose() {
	if (hasGameResult || !inGame) return;
	hasGameResult = true;
	// Special guests come in a loop, so both timers are stopped at once rather than at their next
	// turn.
	tweenSpawnCus.Kill();
	tweenSpawnSpecialCus.Kill();
	const LevelMode& mode = LevelMode::Current();
	// A mode without hearts costs none.
	if (mode.hearts) mode.hearts->Minus();
	if (mode.lost) mode.lost();
	AllAdsManager::CountLevelShowAds(AdsCountLevelAction::Lose);
	// RefreshLevel doesn't reset this one, so it goes on counting from level to level.
	++countGameLose;
	AudioManager::StopAll();
	AudioManager::PlayAudio("Game_Lose");
	auto showResult = [this, show = mode.showLoss] { ShowResult(show); };
	if (auto receptionist = ReceptionistController::Instance()) receptionist->PlayAnimLose();
	if (auto player = PlayerController::Instance())
		player->PlayAnimLose(showResult);
	else
		showResult();
}
void GamePlayManager::ShowResult(void (*show)()) {
	if (!hasGameResult) return; // the next level runs already
	// Set directly, since PauseGame refuses once there is a result. ReturnToMap can then end it
	// with UnPause like any other pause.
	isPaused = true;
	onGamePause();
	if (show) show();
}
