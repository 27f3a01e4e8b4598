// The templates of core's popups. Features keep the paths of their own.
#pragma once

namespace UIConstants {
constexpr const char* UILoading = "prefabs/ui/loading/UILoading";
constexpr const char* UILoadIndicator = "prefabs/ui/map/UILoadIndicator";
constexpr const char* UITopBar = "prefabs/ui/map/UITopBar";
constexpr const char* UIFocus = "prefabs/ui/common/UIFocus";
constexpr const char* UIMsgBox = "prefabs/ui/map/UIMsgBox";
constexpr const char* UIComingSoon = "prefabs/ui/map/UIComingSoon";
constexpr const char* UILanguage = "prefabs/ui/map/UILanguage";
constexpr const char* UISetting = "prefabs/ui/map/UISetting";
}
