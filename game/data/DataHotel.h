#pragma once
#include "game/data/DataUpgrade.h"
#include "game/data/SavedFields.h"

// The progress in one hotel. Its level, its coins and whether it is open stand in the currency store.
class DataHotel : public DataItemBase {
public:
	explicit DataHotel(int hotelId);

	const int mapId;
	DataUpgrade upgrade;
	DataItemBase dataLevelStage;

	int Level();
	void SetLevel(int level);
	bool UnLock();
	void SetUnLock(int unlock);

	SavedText TimeReward{*this, "tw"}; // of the hotel's coin reward on the map
	SavedInt StarGift{*this, "star_c", 0};
	SavedInt StarStage{*this, "star_stage", 0};
	SavedInt StarClaimIndex{*this, "star_claimidx", 0};

	// 1: it has been shown.
	SavedInt ShowCompleted{*this, "sh_completed", 0}; // that all levels are won
	SavedInt ShowNewHotel{*this, "sh_new_ht", 0};     // that a hotel was added behind this one, the last until then
	SavedInt RewardUnlock{*this, "reward_unlock", 0}; // the present for who comes here for the first time

	// Lost levels since the last reset, in all and for each reason.
	SavedInt LoseTimeTotal{*this, "ltt", 0};
	int GetLoseTimeByType(int loseBy) { return GetInt("lst" + std::to_string(loseBy), 0); }
	void AddLoseTimeByType(int loseBy);
	void ResetLoseTimeByIdType(int idType);
	void ResetAllLoseTime();

	void LoadAll(const std::string& intValue = "", const std::string& floatValue = "", const std::string& stringValue = "",
		const std::string& objectValue = "") override;
};

// The progress in one region of the map.
class DataRegion : public DataItemBase {
public:
	explicit DataRegion(int regionId) : DataItemBase("reg_" + std::to_string(regionId)) {}
	SavedInt Coins{*this, "pc", 0};
};
