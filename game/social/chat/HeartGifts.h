#pragma once
#include <functional>
#include <vector>

struct GiftData;

// The hearts that others have given the player. They stay on the warm plate until he takes them, one by one, and each arrives once.
namespace HeartGifts {
void Get(std::function<void(bool good, std::vector<GiftData>)> then);
void Claim(int gift, std::function<void(bool good)> then); // only while there is room for it
void ClaimAgain();                                         // those whose answer got lost
}
