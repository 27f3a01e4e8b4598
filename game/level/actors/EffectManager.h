#pragma once
#include <functional>
#include "engine/Object.h"

ENUM(EffectType, AddCoin, AddLike, AddSmile, ThankYou)

// What a guest gives rises above it, and flies to the goal if the level counts it.
namespace EffectManager {
void CreatAnim(EffectType type, Object& at, int number = 0);
// The same for what it brought along, which then flies there.
void CreatAnimBrought(const std::string& sprite, Object& at, int number, Object& to, std::function<void()> onArrive);
void CreatAnimFastCook(Object& at);  // work took no time
void CreatAnimGenie(Object& button); // he shows himself
void CreatAnimUsingMusic();          // notes fly through the hotel: the time stands still
// The goal's icon on the level's top bar, and what happens when something reaches it.
void SetGoal(Object* icon, std::function<void()> onArrive);
}
