#pragma once
#include <string>
#include "engine/Fields.h"

// Others pass through as numbers.
ENUM(RESPONSE_ERROR_CODE, NONE, TOKEN_INVALID = 4, TEAM_EDITOR_LIMIT = 1003, TEAM_JOIN_EXCEED_LIMIT = 1004,
	TEAM_JOIN_LEVEL_REQUIRE = 1005)

// What every answer of the server may say. One that says more is a record derived from it; its fields are the members of "data":
//
//   struct APITesterDeviceResult : APIResultBase {
//       int t = 0;
//       FIELDS(t)
//   };
struct APIResultBase {
	static constexpr bool flat = false; // true: the fields don't lie in "data" but beside it
	int success = 0;
	std::optional<RESPONSE_ERROR_CODE> error_code;
	std::string status;
	JsonText data;
	std::string msg;     // a text for the player
	JsonText msg_params; // what belongs into its places
	FIELDS(success, error_code, status, data, msg, msg_params)

	virtual ~APIResultBase() = default;
	virtual bool IsSucessRequest() const { return success == 1; }
};

// An answer has come, and it is a yes.
inline bool IsSuccess(const APIResultBase* result) { return result && result->IsSucessRequest(); }
// It is a yes or a no. With an error code nobody has looked at the request.
inline bool IsDecided(const APIResultBase* result) { return result && (result->IsSucessRequest() || !result->error_code); }
