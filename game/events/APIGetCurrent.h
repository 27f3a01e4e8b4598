#pragma once
#include "game/net/APIResultBase.h"
#include "game/net/DataLoginUtils.h"

namespace EventHalloween {
// One run of an event, in moments of the server's clock. It may still be shown when it is no longer played.
struct EventModel {
	std::string time_from, time_to, time_show_from, time_show_to;
	int id = 0; // another one each time
	FIELDS(time_from, time_to, time_show_from, time_show_to, id)
};

struct APIGetCurrentResult : APIResultBase {
	EventModel eventData;
	void EachField(FieldVisitor& visitor) { eventData.EachField(visitor); }
	bool IsNone() const { return data.text.empty() || data.text == "null" || data.text == "{}" || data.text == "[]"; }
};
// Which run of an event there is now.
struct APIGetCurrent {
	static constexpr const char* protocol = "event/get_current_with_type";
	using Result = APIGetCurrentResult;
	explicit APIGetCurrent(std::string type) : event_type(std::move(type)) {}
	std::string user_id = std::to_string(DataLoginUtils::SyncUserId.Get()), event_type;
	FIELDS(user_id, event_type)
};
}
