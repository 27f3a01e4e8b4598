/*
 * Joins the reef board to the lady's string. The board's callbacks are set before it is shown; a
 * clam with treasure then sends its pearls flying to the string, which starts out with the number
 * already found.
 */
#include "game/collections/pearls/GameBoardController.h"
#include "engine/ui/Screen.h"
#include "game/collections/pearls/GameBoardManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/MoveLine.h"

using namespace EventOcean::GameTab;

void Necklace::Show(int number) {
	for (int i = 0; i < std::ssize(pearls); ++i) pearls[static_cast<size_t>(i)]->SetActive(i < number);
}
void Necklace::PutOn(int first, int number, Vec2 from) {
	// With first 3 and number 2, the pearls at 3 and 4 set off after 0 and .25 seconds. Places
	// beyond the string are left out.
	for (int i = std::max(first, 0); i < std::min(first + number, static_cast<int>(std::ssize(pearls))); ++i) {
		Ref<Object> pearl = pearls[static_cast<size_t>(i)];
		Vec2 home = pearl->at, place = pearl->WorldAt();
		Later(this, .25f * static_cast<float>(i - first), [=] {
			pearl->SetActive(true);
			pearl->SetWorldAt(from);
			MoveLine(*pearl, place)
				.Done([=] {
					pearl->at = home;
					AudioManager::PlayAudio("Room_Clean");
				})
				.Real();
		}).Real();
	}
}

void GameBoardController::Started() {
	board->sceneryOf = [](int stage) { return "prefabs/ui/eventocean/Reef" + std::to_string(stage % 2 + 1); }; // there are two
	board->onTreasure = [this](TileItem& clam) {
		int number = clam.reward.number;
		// GetPearls already includes this clam's pearls: with 5 found and 2 from here, the first
		// new one is at 3.
		necklace->PutOn(GameBoardManager::GetPearls() - number, number, Screen::MiddleOf(*clam.imgIcon->object));
	};
	board->onFinished = [this](std::function<void()> openPresent) { // when the last one is on the string
		Later(this, .8f, std::move(openPresent)).Real();
	};
	board->Show(GameBoardManager::Board());
	necklace->Show(GameBoardManager::GetPearls());
}
