#pragma once
#include "game/data/DataAchievement.h"
#include "game/data/DataChapter.h"
#include "game/data/DataChefRace.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataDailyQuest.h"
#include "game/data/DataDecorate.h"
#include "game/data/DataFailurePack.h"
#include "game/data/DataFashion.h"
#include "game/data/DataFindingTreasure.h"
#include "game/data/DataGoldenTicket.h"
#include "game/data/DataHalloween.h"
#include "game/data/DataHotel.h"
#include "game/data/DataMiniGame.h"
#include "game/data/DataOcean.h"
#include "game/data/DataTeamQuest.h"
#include "game/data/LadderStores.h"

// The owner of every save store: DataManager::Get().currency.FashionCard += 2.
class DataManager {
public:
	static DataManager& Get();

	DataMiniGame minigame{"minigame"};
	DataCurrency currency{"cr"};
	DataAchievement achievement{"achi"};
	DataItemBase download{"dl"}; // by file key, the version on the device; never synced
	DataCommon common{"common"};
	DataDailyQuest dailyQuest{"daily_quest"};
	DataItemBase level{"lvl"};
	DataItemBase tutorial{"tutorial"}; // by tutorial key, 1 once it's done
	DataItemBase starterPack{"starter_pack"};
	DataItemBase evtPopup{"evt_popup"};
	DataFashion fashion{"fashion"};
	DataWorldTour worldTour{"world_tour"};
	DataTulip tulip{"tulip"};
	DataChapter chapter{"chapter"};
	DataHalloween halloween{"halloween"};
	DataGoldenTicket goldenTicket{"gt"};
	DataFailurePack failurePack{"flp"};
	DataOcean ocean{"ocean"};
	DataTeamQuest teamQuest{"team_quest"};
	DataFindingTreasure findTreasure{"ft"};
	DataChefRace chefRace{"mr"};

	// All that are synced and reloaded, in the order in which the server gets them.
	const std::vector<DataItemBase*> listDataItem{&currency, &achievement, &common, &dailyQuest, &level, &tutorial, &starterPack,
		&evtPopup, &fashion, &worldTour, &tulip, &chapter, &halloween, &minigame, &goldenTicket, &failurePack, &ocean, &teamQuest,
		&findTreasure, &chefRace};

	// Made on first request. Whoever keeps one sees what a reload brings.
	std::shared_ptr<DataHotel> GetDataHotel(int id);
	std::shared_ptr<DataRegion> GetDataRegion(int regionId);
	std::shared_ptr<DataDecorate> GetDataDeco(int placeId);

	int CountUpgradeMade(int mapId); // one more; returns the new count
	void ResetUpgradeCount(int mapId) { currency.SetInt(DataKeyConst::KEY_UPGRADE + std::to_string(mapId), 0); }

	// After somebody wrote the save's entries anew: every store reads them again.
	void ReloadAll();
	void ResetDictDataHotel(); // only the hotels and decorations

private:
	std::map<int, std::shared_ptr<DataHotel>> dictDataHotels;
	std::map<int, std::shared_ptr<DataRegion>> dictDataRegions;
	std::map<int, std::shared_ptr<DataDecorate>> dictDataDecorates;
};
