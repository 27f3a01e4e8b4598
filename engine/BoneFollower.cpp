/*
 * Places its object at a bone of the nearest figure above it, and shrinks it to nothing while the
 * outfit has the piece named in `unless`.
 */
#include "engine/BoneFollower.h"
#include "engine/Skeleton.h"

void BoneFollower::Arrange(float Vec2::*axis) {
	if (axis != &Vec2::y) return;
	for (Object* above = object->Parent(); above; above = above->Parent())
		if (auto* figure = above->Get<Skeleton>()) {
			object->scale = !unless.empty() && figure->OutfitHas(unless) ? Vec2() : scale;
			return object->SetWorldAt(above->ToWorld() * (figure->PlaceOf(bone) + offset));
		}
}
