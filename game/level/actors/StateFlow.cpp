/*
 * Steps a thing through the list of states for its upgrade level, starting at the first one
 * whenever it is enabled. GoOn advances and Show applies the state, either by switching objects on
 * and off or by looping a movement of the figure. The figure's speed is kept aside, because a
 * pause sets it to 0.
 */
#include "game/level/actors/StateFlow.h"
#include "engine/Skeleton.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayManager.h"

void StateFlow::Enabled() {
	GamePlayManager::onGamePause.Add<&StateFlow::OnPauseGame>(this);
	GamePlayManager::onUnPause.Add<&StateFlow::OnUnPause>(this);
	current = 0;
	Show(0);
}
void StateFlow::Disabled() {
	GamePlayManager::onGamePause.Remove<&StateFlow::OnPauseGame>(this);
	GamePlayManager::onUnPause.Remove<&StateFlow::OnUnPause>(this);
}

const std::vector<std::string>& StateFlow::States() const {
	static const std::vector<std::string> none;
	if (flowDatas.empty()) return none;
	size_t level = static_cast<size_t>(std::max(APIManager::GetLevelUpgradeByConfigName(object->name), 1));
	// With two lists, levels 0 and 1 use the first one, and levels 2 and 5 the second.
	return flowDatas[std::min(level, flowDatas.size()) - 1];
}
void StateFlow::GoOn(float seconds) {
	if (States().empty()) return;
	// The level is read anew each time, so the remainder also keeps the index inside a list that
	// has become shorter.
	current = (current + 1) % States().size();
	Show(seconds);
}

void StateFlow::Show(float seconds) {
	if (States().empty()) return;
	const std::string& state = States()[current];
	// The lists of all levels are gone through, so that objects of a lower level vanish after an
	// upgrade.
	for (auto& states : flowDatas)
		for (auto& name : states)
			if (Object* looks = object->Find(name)) looks->SetActive(name == state);
	auto* figure = object->GetBelow<Skeleton>();
	if (!figure || object->Find(state)) return;
	figure->Loop(state);
	// A movement of 2 seconds that is to take 4 runs at speed 0.5.
	speed = seconds > 0 ? figure->Length(state) / seconds : 1;
	figure->speed = speed;
}
void StateFlow::OnPauseGame() {
	if (auto* figure = object->GetBelow<Skeleton>()) figure->speed = 0;
}
void StateFlow::OnUnPause() {
	if (auto* figure = object->GetBelow<Skeleton>()) figure->speed = speed;
}
