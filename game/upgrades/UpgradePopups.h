#pragma once

namespace UpgradePopups {
constexpr const char* UIUpgrade = "prefabs/ui/upgrade/UIUpgrade";
constexpr const char* UIUpgradeConvert = "prefabs/ui/upgrade/UIUpgradeConvert";
constexpr const char* UIUpgradeClaim = "prefabs/ui/upgrade/UIUpgradeClaim";
}
