/*
 * Loads the walk graph when the scene object is created, and turns world places into the units of
 * this object and back.
 */
#include "game/level/actors/PathController.h"
#include "engine/Assets.h"
#include "engine/Log.h"

void PathController::Created() {
	SingletonOnce::Created();
	if (auto text = Assets::Read(file)) FromJson(*text, graph, file);
}

Vec2 PathController::PlaceOf(int positionId) const {
	auto found = graph.points.find(positionId);
	if (found != graph.points.end()) return found->second;
	Log::Error(file + " has no point " + std::to_string(positionId));
	return {};
}
// Put applies the same matrix the other way round, so a place read here and put back is unchanged.
Vec2 PathController::PlaceOf(const Object& somebody) const { return object->ToWorld().Inverse() * somebody.WorldAt(); }
void PathController::Put(Object& somebody, Vec2 place) const { somebody.SetWorldAt(object->ToWorld() * place); }
