#pragma once

// Lets every feature add what it brings: its components for templates, and its entries in the ordered registries (boot steps,
// reward kinds, map buttons ...). Once, however often it is called.
void RegisterFeatures();
