// What the bus says about the collection and ladder events.
#pragma once

namespace EventHalloween {
// The bus keeps one subscriber list for each type, so an empty struct is enough to reach the right
// handlers. They learn only that something happened, and must read the new amount elsewhere.
struct CandyAddEvent {};
struct CandyChangeEvent {};
struct PumpkinChangeEvent {};
}

namespace EventOcean {
struct ClaimMissionEvent {};
struct EventEnded {};
struct ExchangeItemChangeEvent {
	int rewardAmount = 0, rewardType = 0;
};
struct FishCardChangeEvent {};
struct IapItemChangeEvent {};
struct MissionDataChangeEvent {
	int missionId = 0;
};
struct PearlChangeEvent {};
struct SeashellChangeEvent {};
}

namespace EventTulip {
struct HeartTulipChangeEvent {};
struct UnLimitHeartTulipEvent {};
}

namespace EventWT {
struct HeartWTChangeEvent {};
struct UnLimitHeartWTEvent {};
}

namespace EventFindingTreasure {
struct OnScoreAddedEvent {};
}
