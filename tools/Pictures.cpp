// Photographs every popup and scene, as one game shows them, and puts them on a sheet: `pebble-pictures 1920 1080 en` makes
// build/pictures/1920x1080-en.png, and a folder beside it with the single pictures.
#include <SDL_image.h>
#include "engine/App.h"
#include "engine/Localisation.h"
#include "engine/ui/Screen.h"
#include "game/base/AppVersion.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataAchievement.h"
#include "game/data/DataChapter.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataDailyQuest.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/data/VideoTables.h"
#include "game/decorate/outfits/UIBuyFashion.h"
#include "game/decorate/outfits/UIFashion.h"
#include "game/decorate/pier/DecorateController.h"
#include "game/decorate/pier/DecorateDataManager.h"
#include "game/decorate/pier/DecorateManager.h"
#include "game/decorate/pier/UIDecorateController.h"
#include "game/decorate/pier/UIDecorateConvert.h"
#include "game/decorate/pier/UIDecorateInfor.h"
#include "game/decorate/pier/UIRequireCard.h"
#include "game/decorate/pier/UITaskDecorate.h"
#include "game/economy/PracticeSheet.h"
#include "game/economy/UIOffer.h"
#include "game/economy/backpack/UIBackPack.h"
#include "game/economy/packs/FailurePackManager.h"
#include "game/economy/packs/StarterPackManager.h"
#include "game/economy/packs/UIBeginnerPack.h"
#include "game/economy/packs/UIEasterDayOffer.h"
#include "game/economy/packs/UIFirstPurchase.h"
#include "game/economy/packs/UINoAds.h"
#include "game/economy/packs/UIVipPack.h"
#include "game/economy/packs/UIVipPackInfor.h"
#include "game/economy/packs/VipPackManager.h"
#include "game/economy/piggy/PiggyBankManager.h"
#include "game/economy/piggy/UIPiggyBank.h"
#include "game/economy/shop/IAPSmallController.h"
#include "game/economy/shop/ShopController.h"
#include "game/eventbus/DecorateEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/BoostHelper.h"
#include "game/level/popups/BuyBoostController.h"
#include "game/level/popups/BuyHeartController.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/level/popups/UIGameLose.h"
#include "game/level/popups/UIHelp.h"
#include "game/level/popups/UILoseHeart.h"
#include "game/map/UILanguage.h"
#include "game/map/UISetting.h"
#include "game/map/UISettingAbout.h"
#include "game/map/navi/NaviController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/minigames/common/BuyBoosterPanel.h"
#include "game/minigames/common/HelpPanel.h"
#include "game/minigames/common/PromoteRetryPanel.h"
#include "game/minigames/common/PromoteWinPanel.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/minigames/hub/TicketMiniGameManager.h"
#include "game/minigames/hub/UIBuyTicketMiniGame.h"
#include "game/minigames/hub/UIConvertRuby.h"
#include "game/minigames/hub/UIConvertStoneMiniGame.h"
#include "game/minigames/hub/UIMiniGame.h"
#include "game/minigames/hub/UIMiniGamePromote.h"
#include "game/net/APIConstants.h"
#include "game/net/DataLoginUtils.h"
#include "game/net/SocialPlatformManager.h"
#include "game/net/UIChooseData.h"
#include "game/net/UISignIn.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HeartManager.h"
#include "game/player/RewardBubble.h"
#include "game/player/UIGameReward.h"
#include "game/prompts/ReviewSheet.h"
#include "game/prompts/UIRate.h"
#include "game/prompts/UIRecommendLogin.h"
#include "game/prompts/UIRewardRate.h"
#include "game/prompts/UIRewardUpdate.h"
#include "game/prompts/UpdateVersionController.h"
#include "game/quests/achievements/AchievementController.h"
#include "game/quests/achievements/AchievementManager.h"
#include "game/quests/achievements/UIAchievementUnlock.h"
#include "game/quests/calendar/DailyBonusController.h"
#include "game/quests/calendar/DailyBonusManager.h"
#include "game/quests/chapters/ChapterController.h"
#include "game/quests/chapters/ChapterManager.h"
#include "game/quests/moments/UIDailyHappiness.h"
#include "game/quests/moments/UIFillTextTask.h"
#include "game/quests/moments/UIReadAloudTask.h"
#include "game/quests/moments/UIWaitTask.h"
#include "game/quests/today/DailyQuestController.h"
#include "game/quests/today/DailyQuestManager.h"
#include "game/quests/wheel/SpinController.h"
#include "game/services/CheatManager.h"
#include "game/services/PracticeFilms.h"
#include "game/services/support/UIGiftCode.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"
#include "game/upgrades/UpgradeController.h"
#include "game/upgrades/UpgradeShop.h"
#include "game/videos/UIBubbleAds.h"
#include "game/videos/UIDoubleReward.h"
#include "game/videos/UIFreeCoin.h"
#include "game/videos/UIRewardBubbleInfor.h"
#include "game/videos/UIWatchAds.h"
#include "tests/ScriptedPlayer.h"

// A scripted player walks through the running game while the Show methods bring about the state a
// picture needs: they write into the save data and the tables, open a popup directly and let Take
// photograph it. The save is not reset between these methods, so what one of them writes is still
// there for the next, and their order in main matters. GamePlayManager::currentHotel above all is
// set by some methods and merely used by others.
class Tour {
public:
	Tour(Vec2 size, const std::string& language);
	void SaveSheet() const;

	void ShowFirstLevel();
	void ShowWhatIsNew();
	void ShowLevel();
	void ShowMap();
	void ShowGamesRoom();
	void ShowPier();
	void ShowOffers();
	void ShowPiggyBank();
	void ShowBackPack();
	void ShowWardrobe();
	void ShowUpgrades();
	void ShowQuests();
	void ShowWayToNextHotel();
	void ShowLodge();
	void ShowHotel(int hotel, const std::string& about, int levelsWon);

private:
	void Take(const std::string& name, double seconds = 2); // after so much time
	void Show(const std::string& name, const std::function<void()>& open, double seconds = 2);
	void FollowTutorial(const std::string& name); // takes each of its steps
	void GoToMap(int levelsWon);
	void ClearMap(const std::string& about); // of popups and tutorials
	void PlayLevel(const std::string& name, int level);
	void WinLevel(const std::string& name);
	void ShowAccounts();
	void ShowSupport();
	void ShowPrompts();
	void ShowMiniGame(const MiniGameModel& model);
	void ShowDaily();

	ScriptedPlayer player;
	Vec2 size;
	// Size and language, such as 1920x1080-en. It names both the folder of single pictures and the
	// sheet beside it.
	std::string name;
	// Paths below build/pictures without the file ending, in the order of taking, which is also
	// their order on the sheet.
	std::vector<std::string> pictures;
};

// The stream writes a whole float without decimals, 1920 as "1920", where std::to_string would
// give "1920.000000" and spoil the folder name.
Tour::Tour(Vec2 size, const std::string& language) : size(size) {
	std::ostringstream text;
	text << size.x << 'x' << size.y << '-' << language;
	name = text.str();
	// The folder of an earlier run goes first, so that a picture whose name has since been dropped
	// or changed doesn't linger among the new ones.
	std::filesystem::remove_all("build/pictures/" + name);
	std::filesystem::create_directories("build/pictures/" + name);
	App::SetPictureSize(size);
	Localisation::SetLanguage(language);
}

// As if there were a server that others use, too.
void Tour::ShowAccounts() {
	// The real address is kept here and put back at the end, because other methods of the tour run
	// on the same settings.
	auto address = std::exchange(APIConstants::API_URL, "http://127.0.0.1:1");
	DataLoginUtils::SyncUserId.Set(1001);
	DataLoginUtils::SyncFullName.Set("Guest 1001");
	Show("settings-guest", UISetting::Open);
	Preferences::SetText(SocialPlatformManager::KnownEntry, R"([{"id": "a", "name": "Mia", "access_token": "b"}])");
	Show("sign-in", UISignIn::Open);
	// From here the guest becomes a connected player: the login type, name and code have to be
	// written before the settings open again, as this second picture differs from the first by
	// them alone and by isShared.
	DataLoginUtils::SyncLoginType.Set(1);
	DataLoginUtils::SyncFullName.Set("Mia");
	DataLoginUtils::AccountCode.Set("K7QM3RXT9WHP");
	APIConstants::isShared = true;
	Show("settings-connected", UISetting::Open);
	// Declared as local, server but handed over as server, local. The lambda may hold both by
	// reference, because Show calls it before it returns.
	ChooseDataModel local{1, 12, 620, 35, "home", "2026/12/23 18:05:00"}, server{2, 3, 240, 80, "", "2026/12/23 19:40:00"};
	Show("choose-data", [&] { UIChooseData::Open(server, local, DATA_SELECTION::SERVER); });
	DataLoginUtils::ClearLoginDatas();
	APIConstants::API_URL = address;
}

void Tour::ShowSupport() {
	Show("gift-code", UIGiftCode::Open);
	Show("about", UISettingAbout::Open);
	TableGlobal& table = *TableManager::Get().tableGlobal;
	// A full copy, while table above is a reference to the one the game reads. It is restored
	// after ShowAccounts, so the settings photographed there still see the filled-in addresses.
	TableGlobal before = table;
	table.supportEmail = table.linkPolicy = table.linkFanpageAndroid = "?"; // all addresses are known
	Show("about-links", UISettingAbout::Open);
	ShowAccounts();
	table = before;
}

void Tour::ShowPrompts() {
	Show("invitation", UIRecommendLogin::Open);
	Show("thank-you", UIRewardRate::Open);
	Show("rating", UIRate::Open);
	Show("rating-sheet", [this] {
		ReviewSheet::Open();
		player.Wait(.6);
		// The index counts from 0, so this taps the fourth star. The wait before it gives the
		// sheet time to open.
		PopupManager::Find<ReviewSheet>()->stars[3]->Get<Button>()->Tap();
	});
	TableManager::Get().tableGlobal->linkRateAndroid = "?";
	TableUpdateVersion& update = *TableManager::Get().tableUpdate;
	update.update_data.version = "99";
	Show("update", UpdateVersionController::Offer);
	update.reward_update = {AppVersion,
		{{.type = RewardType::Gem, .number = 30}, {.type = RewardType::Rocket, .number = 2},
			{.type = RewardType::InfiniteLives, .number = 3600}}};
	DataManager::Get().common.SetString("last_ver", "0.9");
	Show("update-present", UIRewardUpdate::Offer);
}

void Tour::ShowDaily() {
	// Claims, then moves on by 86400 seconds, which is one day. After three rounds three days are
	// claimed and the clock stands on a fourth that is not, which is what the calendar then shows.
	for (int day = 0; day < 3; ++day) {
		DailyBonusManager::Claim();
		player.LetTimePass(86400);
	}
	Show("calendar", DailyBonusController::Open);
	Show("wheel", SpinController::Open);
	// The pictures below use the entries 0 and 5, so the table needs at least six.
	auto& moments = TableManager::Get().tableDailyHappiness->taskConfigs;
	Show("moments", UIDailyHappiness::Open);
	Show("moment-wait", [&] { UIWaitTask::Open(moments[0], {}); });
	Show("moment-write", [&] { UIFillTextTask::Open(moments[5], {}); });
	Show(
		"moment-read", [] { UIReadAloudTask::Open({}); }, 9);
	Show(
		"stars", [this] { player.Tap("UIStarGiftBox/boxBig"); }, .7);
}

// The layout is brought up to date after the wait, and one more short wait follows, so a picture
// is taken seconds + .1 after the call. The name also becomes the file name: two takes with the
// same name would share one file and put the same picture on the sheet twice.
void Tour::Take(const std::string& what, double seconds) {
	player.Wait(seconds);
	Screen::Get().LayoutNow();
	player.Wait(.1); // some look at their own size
	pictures.push_back(name + "/" + what);
	player.Picture(pictures.back());
}
// Opens, photographs, then closes whatever popups are there, so the next picture starts from the
// bare scene. The open function runs at once and may itself wait or tap; seconds count from its
// end. Things that are not popups have to be removed by the caller.
void Tour::Show(const std::string& what, const std::function<void()>& open, double seconds) {
	open();
	Take(what, seconds);
	PopupManager::CloseAllPopups();
}
void Tour::FollowTutorial(const std::string& about) {
	// A tutorial may start a moment after the scene or popup it belongs to. Without this wait, and
	// the one at the end of the loop, IsRunning could be asked too early and steps would be
	// missed.
	player.Wait(.5);
	for (int step = 1; TutorialMapManager::IsRunning(); ++step) {
		player.WaitFor("UIFocus(Clone)/holes");
		Take(about + "-tutorial-" + std::to_string(step), 3);
		// Does what the tutorial asks for, which brings on the next step or ends it. The picture
		// has to come first, since the step is gone afterwards.
		player.FollowHand();
		player.Wait(.5);
	}
}

// Pastes the single pictures, at a quarter of their width and height, into six columns. It reads
// them back from disk, so it comes after the last Take.
void Tour::SaveSheet() const {
	constexpr int columns = 6, gap = 8;
	int width = static_cast<int>(size.x) / 4, height = static_cast<int>(size.y) / 4;
	// Rounds up, so a last row that is not full still gets its place: 13 pictures give (13 + 5) /
	// 6 = 3 rows.
	int rows = (static_cast<int>(pictures.size()) + columns - 1) / columns;
	SDL_Surface* sheet =
		SDL_CreateRGBSurfaceWithFormat(0, columns * (width + gap), rows * (height + gap), 32, SDL_PIXELFORMAT_RGBA32);
	for (int i = 0; i < static_cast<int>(pictures.size()); ++i) {
		SDL_Surface* loaded = IMG_Load(("build/pictures/" + pictures[i] + ".png").c_str());
		// SDL's linear stretch needs source and target in one 32-bit format, and a loaded PNG may
		// have another, so it is converted to that of the sheet first.
		SDL_Surface* picture = SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0);
		// At 1920x1080 a cell is 480x270 with a gap of 8. Picture 8 then has column 2 and row 1,
		// and lies at 2 * 488 = 976 and 1 * 278 = 278.
		SDL_Rect place{i % columns * (width + gap), i / columns * (height + gap), width, height};
		SDL_SoftStretchLinear(picture, nullptr, sheet, &place);
		SDL_FreeSurface(loaded);
		SDL_FreeSurface(picture);
	}
	IMG_SavePNG(sheet, ("build/pictures/" + name + ".png").c_str());
	SDL_FreeSurface(sheet);
}

// Has to be the first call after the start, as the title and the loading picture can be had just
// once: they are taken about .2 and 1.3 seconds after it begins.
void Tour::ShowFirstLevel() {
	Take("title", .1);
	Take("loading", 1);
	player.WaitFor("UIFocus(Clone)/holes", 60);
	Take("first-level");
}

// Writes the progress and a fixed sum of coins for the current hotel before the map loads, so that
// the map opens with them. The hotel itself is not chosen here: a caller who wants another sets
// currentHotel first. After levelsWon levels the next to play is levelsWon + 1.
void Tour::GoToMap(int levelsWon) {
	DataManager::Get().currency.SetLevelMap(GamePlayManager::currentHotel, levelsWon);
	CurrencyManager::SetCoin(GamePlayManager::currentHotel, 500);
	PopupManager::CloseAllPopups();
	GamePlayManager::ReturnToMap();
	player.Wait(4);
}
void Tour::ClearMap(const std::string& about) {
	// Tutorials are followed before the first look for popups and again after each clearing,
	// because closing one popup can bring up another or start a tutorial. It ends once a look
	// finds no popup.
	for (FollowTutorial(about); !PopupManager::IsNoActivePopup(); FollowTutorial(about)) {
		PopupManager::CloseAllPopups(); // they open by themselves, one after the other
		MiniGameController::QuitGamePromote(); // to which a tutorial leads
		player.Wait(1);
	}
}
void Tour::ShowWhatIsNew() {
	// The same hotel is visited with 3, 6 and 7 levels won. ClearMap follows each time, since it
	// photographs the tutorials that come up at that point.
	GoToMap(3);
	ClearMap("upgrade");
	GoToMap(6);
	ClearMap("map-6");
	PlayLevel("level-7", 7);
	GoToMap(7);
	ClearMap("delivery");
}

void Tour::ShowMap() {
	GoToMap(12);
	ClearMap("map-12");
	Take("map");
	// These three are kept apart from their Show calls below because of their length. They look up
	// buttons of the map, so the map has to be on screen when they run.
	auto chest = [this] {
		std::vector<GameRewardItem> all;
		// Runs from 0 up to and including PEARL, so it counts on the kinds of reward being
		// numbered without gaps. A new kind placed after PEARL would not appear.
		for (int kind = 0; kind <= static_cast<int>(RewardType::PEARL); ++kind)
			all.push_back({.type = static_cast<RewardType>(kind), .number = 5});
		PopupManager::OpenPopup("prefabs/kit/Rewards")->object->GetBelow<GameRewardArrow>()->SetUIData(all, false);
		player.Wait(1);
		RewardBubble::Show(player.Find("btnChest"), {{.number = 500}, {.type = RewardType::Genie, .number = 1}});
	};
	auto offer = [] {
		PopupManager::Open<UIOffer>("prefabs/kit/Offer")
			->SetOffer({.productId = "gems_2",
						   .sale = 30,
						   .rewards = {{.type = RewardType::Gem, .number = 200}, {.type = RewardType::Rocket, .number = 5}}},
				[] { return 86399; });
	};
	auto present = [this] {
		UIGameReward::Open({.rewards = {{.type = RewardType::Gem, .number = 20}, {.type = RewardType::Rocket, .number = 2}},
			.from = &player.Find("btnPlay2")});
	};
	Show("goal", [] { LevelGoalController::Open(10); });
	Show("buy-booster", [] { BuyBoostController::Open(BoostType::Genie); });
	Show("booster-help", BoostHelper::Open);
	while (HeartManager::GetHeart() > 1) HeartManager::Minus();
	// The loop before this has taken hearts away one by one until at most one is left.
	Show("buy-heart", BuyHeartController::Open);
	// Photographed twice without Show: some 4 seconds in, and again 12 seconds later. As it is not
	// left to CloseAllPopups, it is destroyed by hand.
	PracticeFilm* film = PracticeFilm::Open(AdFormat::Rewarded);
	Take("film", 4);
	Take("film-ended", 12);
	film->object->Destroy();
	const std::vector<GameRewardItem> reward{{.number = 150}, {.type = RewardType::Rocket, .number = 1}};
	Show("videos", UIWatchAds::Open);
	// Moves the progress on by nine steps, so that the same popup can be photographed in its later
	// state.
	for (int step = 0; step < 9; ++step) WatchAdsManager::TakeStep();
	Show("videos-break", UIWatchAds::Open);
	Show("bubble", UIBubbleAds::Open);
	Show("bubble-odds", UIRewardBubbleInfor::Open);
	Show("free-coins", UIFreeCoin::Open);
	Show("double-reward", [&] {
		UIDoubleReward::Open(
			reward, "", [] {}, [] {});
	});
	Show("settings", UISetting::Open);
	// Moves the clock on by three days, so the pictures after this one are taken at the later
	// time.
	ShowDaily();
	ShowPrompts();
	ShowSupport();
	Show("language", UILanguage::Open);
	Show("message", [] { UIUtils::UnExpectedErrorNotice(); });
	Show("coming-soon", [] { PopupManager::OpenPopup("Prefabs/UI/Map/UIComingSoon"); });
	Show("hotels", NaviController::Open);
	Show("shop", [] { ShopController::Open(); });
	Show("shop-all", [] { ShopController::Open(SHOP_TAB::GEM, true); });
	Show("shop-helpers", [] { ShopController::Open(SHOP_TAB::BOOST); });
	Show("small-offer", [] { IAPSmallController::Open(12); });
	Show("offer", offer);
	Show("practice-sheet", [] { PracticeSheet::Open("$2.99"); });
	ShowPiggyBank();
	ShowBackPack();
	Show("chest", chest, .7);
	Show("present", present);
}

void Tour::ShowOffers() {
	DataManager& save = DataManager::Get();
	GamePlayManager::currentHotel = 2;
	GoToMap(11);
	ClearMap("offers");
	// Marks the two other packs of that hotel with 1 and the wanted one with 0, leaving ShowNext
	// just one to choose. For hotel 1 and "super", b_welcome1 and b_mega1 become 1, b_super1
	// becomes 0, and the picture is super-pack-1.
	auto starterPack = [&](int hotel, const std::string& pack) {
		for (std::string earlier : {"welcome", "super", "mega"})
			save.starterPack.SetInt("b_" + earlier + std::to_string(hotel), earlier != pack);
		save.starterPack.SetString("time_" + pack + std::to_string(hotel), "");
		GamePlayManager::currentHotel = hotel;
		save.currency.SetUnLock(hotel, 1);
		Show(pack + "-pack-" + std::to_string(hotel), StarterPackManager::ShowNext);
	};
	// Buys the first offer, moves the clock on by a day and buys the second, then opens the popup
	// on the result. The plain "vip" picture has to be taken before this, as the purchases stay.
	auto vipGift = [] {
		VipPackManager::GetOffers()[0].onBought();
		TimeUtils::SyncServerTime(TimeUtils::GetStableServerTime() + 86400);
		VipPackManager::GetOffers()[1].onBought();
		UIVipPack::Open();
	};
	// Records three losses for one reason in hotel 2, then sets the gems and the reason of the
	// last loss, all of which has to be there before ShowAfterLoss looks. The current hotel is 2
	// as well by then, because the last starterPack call leaves it so.
	auto failurePack = [&](GamePreviousState reason, int gems) {
		for (int i = 0; i < 3; ++i) save.GetDataHotel(2)->AddLoseTimeByType(static_cast<int>(reason));
		CurrencyManager::SetGem(gems);
		GamePlayManager::previousState = reason;
		FailurePackManager::ShowAfterLoss();
	};
	TimeUtils::SyncServerTime(DateTime::At(2027, 3, 27, 12)); // before Easter
	Show("beginner-pack", UIBeginnerPack::Open);
	Show("first-purchase", UIFirstPurchase::Open);
	// Set for this one picture and put back straight after, so that later pictures are not
	// affected.
	save.common.BuyFirstTime = 1;
	Show("first-purchase-bonus", UIFirstPurchase::Open);
	save.common.BuyFirstTime = 0;
	Show("easter-basket", UIEasterDayOffer::Open);
	Show("no-ads", UINoAds::Open);
	Show("vip", UIVipPack::Open);
	Show("vip-gift", vipGift);
	Show("vip-details", [] { UIVipPackInfor::Open(2); });
	for (int hotel : {1, 2, 3}) starterPack(hotel, "welcome");
	starterPack(1, "super");
	starterPack(2, "mega");
	Show("failure-pack-gems", [&] { failurePack(GamePreviousState::MissKey, 40); });
	Show("failure-pack", [&] { failurePack(GamePreviousState::Trash, 0); });
	Show("failure-packs", FailurePackManager::OpenRunningPacks);
	// Taken with the popups closed, to show what the offers opened so far have left on the map
	// itself.
	Take("map-offers");
}

void Tour::ShowPiggyBank() {
	// Writes the amount straight into the save and lets AddAmount go on from there, so each
	// picture starts from its own number and not from what the one before it left.
	auto fill = [](int gems) {
		DataManager::Get().common.SetInt("pg_qty", gems);
		PiggyBankManager::AddAmount(false);
		UIPiggyBank::Open();
	};
	Show("piggy-bank", [=] { fill(30); });
	Show("piggy-bank-enough", [=] { fill(85); });
	Show("piggy-bank-full", [=] { fill(110); });
	// The bank still holds what the full picture put in. The button is tapped after a short wait,
	// when the popup has had time to open.
	Show("piggy-bank-explained", [=, this] {
		UIPiggyBank::Open();
		player.Wait(.6);
		player.Tap("btnInfor");
	});
	DataManager::Get().common.SetString("pg_timer", "");
	// Leaves a middling amount behind in place of the 110 of the last filling.
	DataManager::Get().common.SetInt("pg_qty", 60);
}
void Tour::ShowBackPack() {
	constexpr std::pair<BoostType, int> contents[]{{BoostType::SuperStaff, 3}, {BoostType::Rocket, 1},
		{BoostType::SuperMachines, 12}, {BoostType::CardGenie, 15}, {BoostType::CardSuperStaff, 4}};
	for (auto& [what, number] : contents) CurrencyManager::SetBooster(what, number);
	Show("backpack", [] { UIBackPack::Open(); });
	Show("backpack-cards", [] { UIBackPack::Open()->AutoSelectItem(RewardType::CardGenie); });
	// Comes last of the three, since converting can change the numbers set above, which the other
	// two pictures are meant to show.
	Show("backpack-converted", [this] {
		UIBackPack::Open()->AutoSelectItem(RewardType::CardGenie);
		player.Wait(.6);
		player.Tap("btnConvert");
	});
}
void Tour::ShowWardrobe() {
	GoToMap(21);
	ClearMap("wardrobe");
	GamePlayManager::currentHotel = 2;
	DataManager::Get().currency.SetUnLock(2, 1);
	GoToMap(10);
	ClearMap("wardrobe-2");
	CurrencyManager::SetFashionCard(8);
	Show("wardrobe", UIFashion::Open);
	Show("wardrobe-hers", [] { UIFashion::Open()->Get<Tabs>()->Choose(1); });
	Show("wardrobe-thread", [this] {
		auto* wardrobe = UIFashion::Open();
		player.Wait(.6);
		// Chooses the third outfit directly through its data, so the tap that follows buys for
		// this one and not for whichever was chosen on opening.
		wardrobe->OnSelectedFashion(wardrobe->items[2]->data);
		player.Tap("btnBuyCard");
	});
	Show("outfit-offer", UIBuyFashion::Open);
	Show("present-outfit", [] {
		UIGameReward::Open({.rewards = {{.type = RewardType::Gem, .number = 100}, {.type = RewardType::FASHION, .fashion_id = 13}},
			.addReward = false});
	});
	GamePlayManager::currentHotel = 1;
}
void Tour::ShowQuests() {
	DataManager& save = DataManager::Get();
	// Multiplies before dividing, as 2 / 3 alone would be 0 in whole numbers: a goal of 10 gives
	// 20 / 3 = 6. The quests thus look well begun but unfinished.
	for (auto& quest : TableManager::Get().tableChapter->configs[0].list_quest)
		save.chapter.AddScoreForQuest(quest.quest_id, quest.config_count.goal * 2 / 3, true);
	save.chapter.AddScoreForQuest(11, 16, true);
	save.chapter.AddScoreForQuest(12, 55, true);
	ChapterManager::TakeQuest(11);
	Show("quests", ChapterController::Open);
	// The quests are filled before they are taken, and the popup opens after both. This changes
	// the saved chapter for good, so the half-done picture above has to be taken first.
	auto chest = [] {
		CheatManager::Run("btnChapterSetFull");
		for (auto& quest : TableManager::Get().tableChapter->configs[0].list_quest) ChapterManager::TakeQuest(quest.quest_id);
		ChapterController::Open();
	};
	Show("quests-chest", chest);
	Show("quests-later", [this] {
		ChapterController::Open();
		player.Wait(.6);
		for (int page = 0; page < 4; ++page) player.Tap("btnNext");
	});
	// Scores rise with the id, from 40 to 320, to show different progress side by side.
	for (int id = 1; id <= 8; ++id) save.achievement.SetScore(id, 40 * id);
	AchievementManager::TakeStep(1, 0);
	Show("achievements", AchievementController::Open);
	save.dailyQuest.SetScore(1, 1500);
	save.dailyQuest.SetScore(2, 3);
	DailyQuestManager::Take(2);
	Show("today", DailyQuestController::Open);
	Show("achievement-banner", UIAchievementUnlock::ShowNext);
	CurrencyManager::CostGem(5);
	Take("today-notice", 1.2);
}

void Tour::ShowUpgrades() {
	auto show = [](int item) { UpgradeController::Open()->AutoSelectItem(item); };
	// Works on hotel 1 whatever the current one is. The coins are set before buying, and both the
	// next step and its price are used unchecked, so the item must still have a step to buy.
	auto order = [=](int item) {
		CurrencyManager::SetCoin(1, 1250);
		const UpgradeData& next = *UpgradeSteps(1, item).next;
		UpgradeShop::Buy(1, next, *UpgradeShop::PriceOf(1, next));
		show(item);
	};
	// With just 100 coins left, the tap on the upgrade button leads to the offer to pay in gems.
	auto payInGems = [=, this] {
		CurrencyManager::SetCoin(1, 100);
		show(1);
		player.Wait(.6);
		player.Tap("btnUpgrade");
	};
	Show("upgrade", [=] { show(4); });
	Show("upgrade-gems", payInGems);
	Show("upgrade-ordered", [=] { order(3); });
	auto showBeside = [this] {
		LevelGoalController::Open(13);
		player.Wait(1);
		// Item 3 of hotel 1 is the one ordered for the picture before, so this has to follow it.
		player.Find("upgradeSideBar").Get<UpgradeDetailController>()->Select(1, 3);
	};
	Show("goal-delivery", showBeside);
	Show(
		"upgrade-delivered", [=] { order(2); }, 5);
}

void Tour::PlayLevel(const std::string& what, int level) {
	LevelGoalController::Open(level);
	FollowTutorial(what);
	// The tutorial may already have pressed play. The button is tapped only if the goal popup is
	// still open, as otherwise it would not be there.
	if (PopupManager::Find<LevelGoalController>()) player.Tap("btnPlay");
	player.WaitUntil(GameUtils::InSceneGamePlay);
	Take(what + "-begins");
	// The level simply runs on for another 25 seconds and is left running, which lets the callers
	// open popups over it or call WinLevel.
	Take(what, 25);
}
void Tour::WinLevel(const std::string& what) {
	// Fixed results are written before the win is handled, so the popup shows these and not what
	// the level happened to earn. It needs a running level, as PlayLevel leaves it.
	GamePlayManager::dataCount = {.gold = 312, .likes = 9, .smiles = 6, .match_keys = 5};
	GamePlayManager::Instance()->HandleGameWin();
	Take(what, 8);
}
void Tour::ShowLevel() {
	GoToMap(9);
	ClearMap("map-9");
	PlayLevel("level", 10);
	Show("pause", [] { GamePlayManager::Instance()->PauseGame(true); });
	Show("quit", UILoseHeart::Open);
	Show("help", UIHelp::Open);
	Show("lost", UIGameLose::Open);
	Show("second-chance", [] { GamePlayManager::Instance()->CheckGameResult(); });
	WinLevel("won");
}

void Tour::ShowWayToNextHotel() {
	GoToMap(20);
	ClearMap("map-20"); // which leads to the pier, where the first look is his to choose
	UIDecorateController::Instance()->uiChooseItem->OnClickBtnYes();
	ClearMap("pier-begins");
	GoToMap(20);
	ClearMap("map-20-again");
	Take("bubble-over-town", 25);
	PlayLevel("captain", 21);
	Take("captain-later", 20);
	GamePlayManager::ReturnToMap();
	player.WaitUntil(GameUtils::InSceneMap);
	// Marks the tutorials as seen, except those whose key starts with mcomplete. They would
	// otherwise come up on the next visit to the map and stand in the way of the one about the
	// finished hotel.
	for (auto& tutorial : TableManager::Get().tableTutorialMap->configs)
		if (!tutorial.save_key.starts_with("mcomplete")) DataManager::Get().tutorial.SetInt(tutorial.save_key, 1);
	GoToMap(30);
	// Asked again and again by WaitUntil. It looks for the wanted popup before closing anything,
	// since the other order would close that one too.
	auto clear = [this] {
		if (player.Sees("UICompletedHotel(Clone)")) return true;
		PopupManager::CloseAllPopups();
		return false;
	};
	player.WaitUntil(clear, 60);
	FollowTutorial("next-hotel");
	Take("next-hotel", 5);
	PopupManager::CloseAllPopups();
}
void Tour::ShowLodge() {
	// Chooses no hotel: it takes the one that is current after ShowWayToNextHotel, and has to be
	// called right after it.
	GoToMap(7);
	ClearMap("lodge");
	Take("lodge-map");
	Show("lodge-upgrade", [] { UpgradeController::Open(); });
	PlayLevel("lodge-level", 8);
	WinLevel("lodge-won");
	GoToMap(15);
	ClearMap("lodge-15");
	PlayLevel("yeti", 16);
}
void Tour::ShowHotel(int hotel, const std::string& about, int levelsWon) {
	GamePlayManager::currentHotel = hotel;
	GoToMap(levelsWon);
	ClearMap(about);
	Take(about + "-map");
	PlayLevel(about + "-level", levelsWon + 1);
	Show(about + "-help", UIHelp::Open);
}

// Its help, its first board and a late one.
void Tour::ShowMiniGame(const MiniGameModel& model) {
	MiniGameController::InitGame(model, false);
	// The comma makes each round wait a second before it looks for the panel, giving it time to
	// appear or to go. Escape leaves the page just taken, and the loop ends when no panel is
	// found.
	for (int page = 1; player.Wait(1), PopupManager::Find<HelpPanel>(); ++page) {
		Take(model.game_name + "-help-" + std::to_string(page), .2);
		player.Hit(Key::Escape);
	}
	Take(model.game_name + "-begins", .5);
	IMiniGame& game = *IMiniGame::Instance();
	// Overwrites the run after the first board has been taken. Solving that board then leads on to
	// one of a late level, without playing those between.
	game.run = {.level = 12, .score = 120};
	// While blockTouch is on screen the game isn't ready for input, so the board is solved once it
	// has gone.
	player.WaitUntil([&] { return !player.Sees("blockTouch"); });
	game.SolveBoard();
	Take(model.game_name + "-solved", .6);
	player.Wait(2.5);
	if (player.Sees("btnHint") && !player.Sees("blockTouch")) player.Tap("btnHint"); // cards all lie face down
	Take(model.game_name, .5);
}
void Tour::ShowGamesRoom() {
	GamePlayManager::currentHotel = 2;
	GoToMap(9);
	ClearMap("games");
	Show("games-room", UIMiniGame::Open);
	Show("games-room-prizes", [] { UIMiniGame::Open()->OnClickBtnShop(); });
	Show("games-room-explained", [] { UIMiniGame::Open()->OnClickBtnInfor(); });
	Show("missing-rubies", [] { UIConvertRuby::Open(TableManager::Get().tableShopMiniGame->shop_data[0], [] {}); });
	// One ticket is used up first, so that there is one to buy.
	TicketMiniGameManager::Minus();
	Show("buy-ticket", UIBuyTicketMiniGame::Open);
	Show("pebbles", UIConvertStoneMiniGame::Open);
	Show("pebbles-whose", [this] {
		UIConvertStoneMiniGame::Open();
		player.Wait(.6);
		player.Tap("btnChooseHotel");
	});
	Show("helping-hand", [] { UIMiniGamePromote::Open(TableManager::Get().tableMiniGame->config[0]); });
	Show("shop-mini-games", ShopController::OpenMiniGamePacks);
	for (auto& model : TableManager::Get().tableMiniGame->config) ShowMiniGame(model);
	// The last game of the loop is still running, and the panels below are opened on it. Fetched
	// before the loop, this would be a game that has since been replaced.
	IMiniGame& game = *IMiniGame::Instance();
	Show("game-pause", [&] { game.OnClickBtnPause(); });
	Show("game-booster", [&] { BuyBoosterPanel::Open(game, BoostType::MiniGameReset); });
	Show("game-second-chance", [&] { game.DeclineGoOn(GoOn::MoreTime); });
	Show("game-finished", [&] { game.ShowGameFinish(); });
	Show("game-retry", [&] { PromoteRetryPanel::Open(game); });
	Show("game-thanks", [&] { PromoteWinPanel::Open(game); });
	MiniGameController::QuitGamePromote();
}

// Before, after each of its stages, and what is done there. The looks are mixed.
void Tour::ShowPier() {
	GamePlayManager::currentHotel = 3;
	GoToMap(15);
	ClearMap("pier");
	CurrencyManager::SetGem(60);
	CurrencyManager::SetCardDeco(75);
	// Loads the pier anew, so that it is built from the looks saved by then. It waits for the
	// controller as well as for popups to be gone, since the camera is reached through the loaded
	// scene.
	auto arrive = [this] {
		DecorateManager::LoadSceneDecorate();
		player.WaitUntil([] { return UIDecorateController::Instance() && PopupManager::IsNoActivePopup(); });
		DecorateController::Instance()->GetCamera()->Wheeled(-9); // all of it
	};
	auto choose = [](int item) { EventManager::Fire(DecorateDoItemEvent{item}); };
	arrive();
	Take("pier-0");
	Show("pier-list", UITaskDecorate::Open);
	Show("pier-missing", [] { UIRequireCard::Open(2); });
	Show("pier-help", UIDecorateInfor::Open);
	choose(1);
	Take("pier-first-look");
	for (int stage = 1; stage <= DecorateDataManager::GetNumStage(); ++stage) {
		// Deals out the three looks by remainder: item 7 gets 1, item 8 gets 2 and item 9 gets 0.
		for (auto& item : DecorateDataManager::GetItems(stage)) DecorateManager::UseSkin(item, item.item_id % 3);
		// Claims until there is nothing left to claim, so that no gift is still waiting when the
		// pier is loaded again.
		while (DecorateManager::ClaimGift()) {}
		arrive();
		Take("pier-" + std::to_string(stage));
	}
	choose(8);
	Take("pier-own-look");
	// Item 8 was given look 2 in the loop, so choosing 0 makes a visible change against the
	// picture before.
	UIDecorateController::Instance()->uiChooseItem->OnClickBtnChoose(0);
	Take("pier-new-look");
	Show("pier-finished", UITaskDecorate::Open);
	Show("pier-paint-left", UIDecorateConvert::OpenIfDue);
	GamePlayManager::ReturnToMap();
	player.Wait(4);
}

int main(int count, char** arguments) {
	// The program's own name counts too, so this asks for width, height and language. Further
	// arguments are ignored.
	if (count < 4) return 1;
	Tour tour({std::stof(arguments[1]), std::stof(arguments[2])}, arguments[3]);
	tour.ShowFirstLevel();
	tour.ShowWhatIsNew();
	tour.ShowLevel();
	tour.ShowMap();
	tour.ShowQuests();
	tour.ShowUpgrades();
	// Up to here no method of the tour has set currentHotel itself. From ShowHotel on they do,
	// which is why these earlier ones can't simply be moved behind it.
	tour.ShowWayToNextHotel();
	tour.ShowLodge();
	tour.ShowHotel(3, "castle", 11);
	tour.ShowHotel(4, "oasis", 11);
	tour.ShowHotel(5, "inn", 18);
	tour.ShowGamesRoom();
	tour.ShowPier();
	tour.ShowOffers();
	tour.ShowWardrobe();
	tour.SaveSheet();
}
