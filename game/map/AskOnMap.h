#pragma once
#include "game/net/APIHandler.h"

// What the map shows, and the server didn't answer, is asked again after the usual wait, while the map stands. The next arrival asks
// anyway, and so does the next login.
void AskLater(int triesBefore, std::function<void(int tries)> ask);

// Asks the server, again and again if need be:
//
//   AskOnMap(APIGetListEmail{}, [](const APIResultBase& result) { ... });
template <class Request>
void AskOnMap(const Request& request, std::function<void(const typename Request::Result&)> then, int triesBefore = 0) {
	auto again = [=](int tries) { AskOnMap(request, then, tries); };
	APIHandler::SendPost(
		request, [=](const typename Request::Result* result) { result ? then(*result) : AskLater(triesBefore, again); });
}
