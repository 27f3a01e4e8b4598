/*
 * Shows the popup for a won tour level and reports the win. OnShow fills in hotel name, goodbye
 * line, person and suitcase from the current hotel before the base class shows the popup. Closing
 * it, or failing to open it, leads back to the map.
 */
#include "game/collections/worldtour/UIWorldTourWin.h"
#include "engine/Localisation.h"
#include "game/collections/worldtour/EventManagers.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelReport.h"
#include "game/ui/PopupManager.h"

using namespace EventWT;

void UIWorldTourWin::Open() {
	if (!PopupManager::Open<UIWorldTourWin>("Prefabs/UI/WorldTour/UIWorldTourWin")) GamePlayManager::ReturnToMap();
}

// Each house has some things to say, and begins again when all were said.
static std::string GoodbyeFrom(int hotel) {
	auto term = [hotel](int line) { return "WorldTour/bye_" + std::to_string(hotel) + "_" + std::to_string(line); };
	// Lines are numbered from 1 and counted until a term is missing, so a gap in the numbering
	// hides those behind it.
	int lines = 0, visits = 0;
	while (Localisation::HasTerm(term(lines + 1))) ++lines;
	auto stops = EventManagers::GetLevels();
	for (int i = 0; i < EventManagers::GetCurrentLevel() - 1 && i < static_cast<int>(stops.size()); ++i)
		visits += stops[static_cast<size_t>(i)].hotelId == hotel;
	return term(lines > 0 ? std::max(visits - 1, 0) % lines + 1 : 1);
}

void UIWorldTourWin::OnShow() {
	int hotel = GamePlayManager::currentHotel;
	txtHotel->Show("hotel" + std::to_string(hotel));
	txtGoodbye->Show(GoodbyeFrom(hotel));
	// The children are named by hotel number, and the one that matches is shown.
	for (auto& person : goodbye->Children()) person->SetActive(person->name == std::to_string(hotel));
	suitcase->Show();
	suitcase->SmackOn(.7f);
	AnalyticsData report = LevelReport();
	report["coin"] = report["coin_earn"];
	report.erase("coin_earn");
	report["level_play"] = EventManagers::GetCurrentLevel();
	GameAnalytics::TrackEventGamePlayOld("GameWinWorldTour", report);
	UIPopup::OnShow();
}
void UIWorldTourWin::OnClickBtnClose() {
	OnHideAnimation();
	GamePlayManager::ReturnToMap();
}
