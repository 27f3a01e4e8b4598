// Hotels, what a level offers besides, tutorials, bundles and languages.
#pragma once
#include "game/base/FaceType.h"
#include "game/base/GameRewardItem.h"
#include "game/data/ModelDownload.h"
#include "game/data/UnlockData.h"

// One hotel of the map.
struct MapData {
	int hotel_id = 0, region_id = 0, type = 0;
	std::string name;
	int required_key = 0, default_unlock = 0;
	std::string prefix_multi;
	int total_level = 0, total_level_gp = 80;
	std::string icon_url;
	std::vector<GameRewardItem> rewards;
	int coming_soon = 0;
	FIELDS(hotel_id, region_id, type, name, required_key, default_unlock, prefix_multi, total_level, total_level_gp, icon_url,
		rewards, coming_soon)
};

// One step of a tutorial: what it lights up, says and waits for. Up to three things can be lit.
struct TutorialStep {
	std::string obj_focus;        // what carries a TutorialGetPosition of this name
	int w_focus = 0, h_focus = 0; // how far the light reaches; 0: around the whole thing
	std::string action_name;      // what a tap there does
	int enable_focus2 = 0, w_focus2 = 0, h_focus2 = 0;
	std::string obj_focus2, action_name2;
	int enable_focus3 = 0, w_focus3 = 0, h_focus3 = 0;
	std::string obj_focus3, action_name3;
	int allow_tap_bg = 0; // a tap beside them goes on too
	std::string bg_action_name;

	int is_circle = 1, is_hand = 0, hand_dir = 0; // the line around them; the hand, and its UIFocusHandDirection
	int check_hold = 0;                           // the finger must rest on the first one
	float delay_focus = 0;                        // seconds until they are lit
	int show_blur = 1, delay_show_blur = 0;       // everything else is dark; only from then on
	int auto_next_step = 0;
	float delay_show = 0;   // it goes on by itself after so many seconds
	int force_save_key = 0; // the player has seen enough: the tutorial doesn't come again

	int show_bubble = 0, show_tap = 0; // somebody says "Tutorial/<key_multi>"; a finger says that a tap anywhere goes on
	std::string key_multi;
	FaceType face_type{};
	FIELDS(obj_focus, w_focus, h_focus, action_name, enable_focus2, w_focus2, h_focus2, obj_focus2, action_name2, enable_focus3,
		w_focus3, h_focus3, obj_focus3, action_name3, allow_tap_bg, bg_action_name, is_circle, is_hand, hand_dir, check_hold,
		delay_focus, show_blur, delay_show_blur, auto_next_step, delay_show, force_save_key, show_bubble, show_tap, key_multi,
		face_type)
};

ENUM(TUTORIAL_LOCATION, MAP = 0, LEVEL_GOAL = 1, UPGRADE = 2, DECO = 3, STAR_GIFT_BOX = 4)

// One tutorial on the map.
struct TutorialData {
	std::string save_key, save_key2;                    // under which it is remembered that the player has seen it
	TUTORIAL_LOCATION location{};                       // where it begins,
	int hotel_id = 0, level_show = 0, check_unlock = 0; // at this level; 1: or any time later, in any hotel
	int hotel_id2 = 0;
	std::vector<TutorialStep> steps;
	FIELDS(save_key, save_key2, location, hotel_id, level_show, check_unlock, hotel_id2, steps)
};

// A language that players can choose.
struct LanguageData {
	int id = 0;
	std::string name, display;
	int hide = 0;
	FIELDS(id, name, display, hide)
};

namespace GamePlay {
// One range of such levels: guests come sooner and wait shorter.
struct StageReplayData {
	int stage = 0, levelFrom = 0, levelTo = 0, minusTimeInitCus = 0, minusTimeHappy = 0;
	FIELDS(stage, levelFrom, levelTo, minusTimeInitCus, minusTimeHappy)
};

// How levels above the last one are made from earlier ones.
struct ReplayLevelData {
	int startLevelData = 0;
	std::vector<GamePlay::StageReplayData> stageData;
	FIELDS(startLevelData, stageData)
};

// One such offer.
struct RewardPackData {
	std::string contentReward, packName;
	std::vector<GameRewardItem> rewards;
	FIELDS(contentReward, packName, rewards)
};

// What is offered for which reasons.
struct ModelSecondChancePack {
	int packId = 0;
	std::vector<int> reasonLoses;
	std::vector<GamePlay::RewardPackData> rewardDatas;
	FIELDS(packId, reasonLoses, rewardDatas)
};

// The offer to go on after a loss.
struct SecondChanceConfig {
	UnlockData unlockData;
	int priceDefault = 90, priceAddNextTime = 100;
	std::vector<GamePlay::ModelSecondChancePack> dataPacks;
	FIELDS(unlockData, priceDefault, priceAddNextTime, dataPacks)
};
}

// One bundle: where its built-in and its downloaded copy lie.
struct AssetBundleConfig {
	std::string bundleName; // also the name of what is taken from it
	std::string fileName, localPath, downloadPath;
	int isCommon = 0; // 1: loaded at the start
	int hotelId = 0;
	std::string key_bundle;
	FIELDS(bundleName, fileName, localPath, downloadPath, isCommon, hotelId, key_bundle)
};

// Art, sounds and templates that come in bundles.
struct TableBundleUI {
	std::vector<AssetBundleConfig> ui, atlas, audio, mapBg;
	FIELDS(ui, atlas, audio, mapBg)
};

// Which sounds loop, and which count as music.
struct TableAudio {
	std::vector<std::string> audio_loop, music;
	FIELDS(audio_loop, music)
};

// The hotels, in the order of the map.
struct TableMap {
	std::vector<MapData> datas;
	FIELDS(datas)
};

// The second chance.
struct TableSecondChance {
	GamePlay::SecondChanceConfig datas;
	FIELDS(datas)
};

// Levels above the last one.
struct TableReplay {
	std::vector<GamePlay::ReplayLevelData> datas;
	FIELDS(datas)
};

// Downloadable hotels.
struct TableBundleGamePlay {
	std::vector<ModelDownload> configs;
	FIELDS(configs)
};

// Downloadable decorations.
struct TableBundleDecorate {
	std::vector<ModelDownload> configs;
	FIELDS(configs)
};

// The tutorials on the map.
struct TableTutorialMap {
	int unlockAt = 0;
	std::vector<TutorialData> configs;
	FIELDS(unlockAt, configs)
};

// The languages.
struct TableLanguage {
	std::vector<LanguageData> configs;
	FIELDS(configs)
};
