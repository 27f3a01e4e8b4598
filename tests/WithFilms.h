#pragma once
#include "game/services/AllAdsManager.h"
#include "game/services/PracticeFilms.h"

// While such a test runs there are films to watch for rewards.
struct WithFilms {
	WithFilms() { AllAdsManager::newService = PracticeFilms::Make; }
	~WithFilms() {
		AllAdsManager::newService = nullptr;
		PracticeFilms::next = FilmEnd::AsPlayed;
	}
};
