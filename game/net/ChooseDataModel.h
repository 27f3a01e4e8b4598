#pragma once
#include <map>
#include <optional>
#include <string>
#include "engine/Fields.h"

enum class DATA_SELECTION { NONE, SERVER, CLIENT }; // which save is ahead

// What players are told of a save when they choose between two.
struct ChooseDataModel {
	int hotelId = 1, level = 1, coin = 0, gem = 0; // of the furthest hotel that is open
	std::string device, time;                      // who has it, and when it was last on the server
	std::function<void()> onChooseData;
};

// `playerData` is what a login tells of the server's save: {"cr_i": {...}}. Nothing of it gets into this device's own.
namespace ChooseData {
DATA_SELECTION GetDataSelection(const JsonText& playerData);
std::optional<std::map<std::string, int>> GetCurrency(const JsonText& playerData); // none: nobody can read it
ChooseDataModel GetLocalData();
ChooseDataModel GetServerData(const JsonText& playerData);
}
