#pragma once
#include <string>

// What the attribution service gets to know. It finds out which advertisement brought a player, and what he was worth. Nobody advertises
// this game, so there is none: what it would be told stands in analytics.log.
namespace Attribution {
// Where a player came from.
struct Source {
	std::string trackerName, network, campaign, adgroup, creative, clickLabel, trackerToken, costCurrency, costType;
};
void DoStart();
void OnChanged(const Source& source); // the service has found it out

void TrackEvent(const std::string& eventToken);
void TrackingAutoEvent(const std::string& event); // if table_event_tracking names it
void TrackBuyIAPEvent_AfterTax(
	double price, const std::string& currencyCode, const std::string& productId, const std::string& transactionId);
void TrackAdRevenue(double revenue, const std::string& network, const std::string& unit, const std::string& placement); // dollars
void TrackCheckIn(); // the player is still there, some days after he came
}
