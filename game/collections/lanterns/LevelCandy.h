#pragma once

// Who brings a sweet in a hotel's level, and with which order. The sweets of the level itself are counted by the APIManager.
namespace LevelCandy {
void Listen(); // to all levels
}
