#pragma once

// What players see as the game's version, and servers ask for. Every release has a new one.
constexpr const char* AppVersion = "1.0.0";
