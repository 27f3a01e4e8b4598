// The templates of core's popups. Features keep the paths of their own. They are written as tables from a server write them: templates
// are found whatever the case.
#pragma once

namespace UIConstants {
constexpr const char* UILoading = "prefabs/ui/loading/UILoading";
constexpr const char* UILoadIndicator = "Prefabs/UI/Map/UILoadIndicator";
constexpr const char* UITopBar = "prefabs/ui/map/UITopBar";
constexpr const char* UIFocus = "Prefabs/UI/Common/UIFocus";
constexpr const char* UIMsgBox = "Prefabs/UI/Map/UIMsgBox";
constexpr const char* UIComingSoon = "Prefabs/UI/Map/UIComingSoon";
constexpr const char* UILanguage = "Prefabs/UI/Map/UILanguage";
constexpr const char* UISetting = "Prefabs/UI/Map/UISetting";
}
