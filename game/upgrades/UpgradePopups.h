/*
 * Gathers the prefab paths of the three upgrade popups under short names.
 */
#pragma once

namespace UpgradePopups {
constexpr const char* UIUpgrade = "Prefabs/UI/Upgrade/UIUpgrade";
constexpr const char* UIUpgradeConvert = "Prefabs/UI/Upgrade/UIUpgradeConvert";
constexpr const char* UIUpgradeClaim = "Prefabs/UI/Upgrade/UIUpgradeClaim";
}
