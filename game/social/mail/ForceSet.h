#pragma once

struct EmailData;

// What a letter of those who run the server sets: balances, and how far the player has come in each hotel. So he gets back a lost save.
namespace ForceSet {
void Apply(const EmailData& letter); // all in this frame; then the map begins anew
}
