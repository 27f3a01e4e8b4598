// Everything that bake can make. Each kind of content has a file of its own, with one function that looks at what lies in
// content/ and answers with the steps to do; files are read when a step runs. A new kind is named here and in Main.cpp.
#pragma once
#include <set>
#include "tools/bake/Content.h"
#include "tools/bake/Step.h"

std::vector<Step> Atlases(const Content& content);
std::vector<Step> Boards(const Content& content);
std::vector<Step> People(const Content& content);
std::vector<Step> Sounds(const Content& content);
std::vector<Step> Tables(const Content& content);
std::vector<Step> Templates(const Content& content);
std::vector<Step> Texts(const Content& content);
std::vector<Step> Ways(const Content& content);

// All sprites but the pieces of people.
std::set<std::string> SpriteNames(const Content& content);
// The drawings of everybody, also of those who come to a single hotel.
std::vector<std::string> Drawings(const Content& content);
