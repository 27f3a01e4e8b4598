/*
 * Fetches what a contest's board shows and finds ended events with a prize for the player. Load
 * puts one fetch behind a loading indicator. AskForPrizes collects the candidates, and
 * PreparePrize fetches them one after the other until one succeeds, then sets eventWithPrize and
 * has the map ask for the result popup.
 */
#include "game/contests/ContestBoard.h"
#include "engine/Contains.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "game/map/MapController.h"
#include "game/net/APIHandler.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/net/ServerClaim.h"
#include "game/ui/UIUtils.h"

namespace {
struct APIGetReward {
	using Result = APIResultBase;
	std::string protocol, user_id = std::to_string(DataLoginUtils::SyncUserId.Get());
	FIELDS(user_id)
};
}

std::function<void(bool)> ContestBoard::WaitForAll(int answers, std::function<void(bool)> then) {
	// The counter and the verdict are shared pointers because the function gets copied to several
	// requests. With 3 answers, `then` runs at the third one, and one bad answer makes the verdict
	// false.
	return [then = std::move(then), open = std::make_shared<int>(answers), isGood = std::make_shared<bool>(true)](bool good) {
		*isGood = *isGood && good;
		if (--*open == 0) then(*isGood);
	};
}
void ContestBoard::Load(int event, const std::function<void()>& then) const {
	if (!APIServerManager::CanReachServer()) return UIUtils::NoInternetConnection();
	auto isOver = std::make_shared<bool>(false);
	auto hear = [isOver, then](bool isGood) {
		// The answer and the indicator's own callback both end up here. Whichever is first counts,
		// and the later one is dropped, so `then` can't run after the failure message.
		if (std::exchange(*isOver, true)) return;
		UIUtils::HideLoadIndicator("Board");
		isGood ? then() : UIUtils::NoInternetConnection();
	};
	UIUtils::ShowLoadIndicator(
		5, [hear] { hear(false); }, "Board");
	about.fetch(event, hear);
}

static std::vector<int> ReadNumbers(const std::string& text) {
	std::vector<int> numbers;
	Guarded(nullptr, "events", [&] {
		// Takes numbers as well as numbers written as strings, such as 7 and "7".
		for (auto& item : ParseJson(text, "events"))
			numbers.push_back(item.is_string() ? std::stoi(item.get<std::string>()) : item.get<int>());
	});
	return numbers;
}
void ContestBoard::AskForPrizes() {
	eventWithPrize = -1;
	APIHandler::SendPost(
		APIGetReward{about.prizes}, [this, user = DataLoginUtils::SyncUserId.Get()](const APIResultBase* result) {
			// The user is remembered when the request is sent, so an answer that arrives after a
			// change of player is ignored.
			if (!IsSuccess(result) || user != DataLoginUtils::SyncUserId.Get()) return;
			std::vector<int> events = ReadNumbers(result->data.text);
			// Claims still open on this device are added behind the server's list, without
			// duplicates.
			for (auto& what : ServerClaim::Open(about.claim))
				if (int event = std::atoi(what.c_str()); !Contains(events, event)) events.push_back(event);
			PreparePrize(events);
		});
}
// The first one of which everything can be had.
void ContestBoard::PreparePrize(std::vector<int> events) {
	if (events.empty()) return;
	int event = events.front();
	events.erase(events.begin());
	// With events 4 and 7, a failed fetch of 4 calls this again with just 7. An empty list ends
	// the search and leaves eventWithPrize at -1.
	about.fetch(event, [=, this](bool isGood) {
		if (!isGood) return PreparePrize(events);
		eventWithPrize = event;
		MapController::AskAgain(about.result);
	});
}
