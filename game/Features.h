#pragma once

// What each feature adds to the game: its components for templates, and its entries in the ordered registries (boot steps, reward
// kinds, map buttons ...). A new feature has one such function in its folder, named here and called in Features.cpp.
void RegisterFeatures();

void RegisterBoot();
void RegisterCore();
void RegisterLevel();
void RegisterLevelUi();
void RegisterLevelPopups();
void RegisterMap();
void RegisterMapTutorial();
void RegisterNavi();
void RegisterTutorial();
void RegisterUpgrades();
