#pragma once

// When players are asked for a rating. It begins with a present, and comes back after some won levels until they have answered.
class UISupport {
public:
	static bool CanShowRate();
	static bool CanAutoShowRateReward();
	static void SetKeyRate(); // he wants to rate: nobody asks again
	static void SetKeyClaimRate();
	static void CountShowRate(); // he is asked, and the levels count anew
	static void CountPlayRate(); // a level was won
};
