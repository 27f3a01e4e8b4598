#include "game/decorate/pier/PaintCounter.h"
#include "game/decorate/pier/DecorateManager.h"
#include "game/eventbus/EventManager.h"
#include "game/map/UIMap.h"
#include "game/player/FlyingReward.h"

void PaintCounter::Started() {
	EventManager::Subscribe<&PaintCounter::OnMapChange>(this);
	Refresh();
}
void PaintCounter::Refresh() { object->SetActive(DecorateManager::IsUnlocked() && !DataDecorate::isFull); }

bool PaintCounter::FlyNewOnes() {
	auto* map = UIMap::Instance();
	int pots = std::exchange(DataDecorate::newCards, 0);
	if (!map || !pots) return false;
	map->ShowPreventTouch();
	FlyingReward::ToTopBar(
		{.type = RewardType::CARD_DECO, .number = pots}, *map->btnPlay2->object, [map] { map->HidePreventTouch(); });
	return true;
}
