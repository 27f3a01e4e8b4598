// What the bus says about balances, boosters and hearts.
#pragma once

enum class BoostType;

struct BoostChangeEvent {};
struct BoostUnlimitChangeEvent {}; // unlimited-booster time was added or set
// During a level: one booster's unlimited time began or ran out.
struct BoostUnlimitGPChangeEvent {
	BoostType boostType{};
	bool hasUnlimit = false;
};
struct CoinChangeEvent {};
struct GemChangeEvent {};
struct HeartChangeEvent {}; // also for the own hearts of the tulip and world-tour events
struct UnLimitHeartEvent {};
struct CardDecoChangeEvent {};
struct FashionCardChangeEvent {};
struct RubyChangeEvent {};
struct StoneChangeEvent {};
struct TicketMiniGameChangeEvent {};
