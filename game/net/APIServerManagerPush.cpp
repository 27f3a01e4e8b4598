#include <thread>
#include "game/net/APIConstants.h"
#include "game/net/APIHandler.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/net/SaveRequests.h"
#include "game/net/SaveTurns.h"

// One upload. The next one waits for its answer, so that nothing old arrives after something new.
struct APIServerManager::PushRun {
	bool isOver = false;
	std::vector<std::string> missing; // the categories that the server hasn't got yet
	std::string time;                 // when it got them

	// An answer to a run that was stopped only changes what nobody looks at any more.
	template <class Request> static void Send(const std::shared_ptr<PushRun>& run, const Request& request) {
		for (auto& [category, values] : request) run->missing.push_back(category);
		run->isOver = request.empty() || !CanReachServer();
		if (run->isOver) return;
		APIHandler::SendPost(request, [run](const APIUploadResult* result) {
			run->isOver = true;
			if (!IsSuccess(result)) return;
			run->missing.clear();
			run->time = result->last_time_sync;
		});
	}
};

void APIServerManager::StartPushRun(bool whole) {
	run = std::make_shared<PushRun>();
	if (whole || DataSyncUtils::IsNeedSync()) SaveTurns::Count();
	auto forced = DataSyncUtils::TakeCategoryForceSet();
	auto changes = DataSyncUtils::TakeChanges();
	if (whole) {
		DataLoginUtils::SyncForceLastDeviceId.Set(1); // until it has arrived, also if the game ends before
		return PushRun::Send(run, APISetClientDataForce{DataSyncUtils::GetAllPlayerDataDict()});
	}
	if (forced.empty()) return PushRun::Send(run, APIMergeClientData{std::move(changes)});
	// All in one request: who goes on with the save elsewhere never gets half of what belongs together.
	for (auto& [category, values] : changes) forced.push_back(category);
	PushRun::Send(run, APISetClientData{DataSyncUtils::GetPlayerData(forced)});
}
// What hasn't arrived, or perhaps not, is sent whole by the next run.
void APIServerManager::EndPushRun() {
	auto ended = std::exchange(run, nullptr);
	if (!ended || DataLoginUtils::SyncForceLastDeviceId.Get()) return;
	for (auto& category : ended->missing) DataSyncUtils::AddCategoryForceSet(category);
}

Routine APIServerManager::Push() {
	for (int tries = 0;;) {
		auto then = std::exchange(wholeUploadAsked, {});
		bool whole = then || DataLoginUtils::SyncForceLastDeviceId.Get();
		StartPushRun(whole);
		auto answered = [this] { return run->isOver; };
		co_await Until(answered);

		bool good = run->missing.empty();
		if (!run->time.empty()) {
			DataLoginUtils::SyncLastTime.Set(run->time);
			triedAtOnce = false;
		}
		if (good && whole) {
			DataLoginUtils::SyncForceLastDeviceId.Set(0);
			DataLoginUtils::SyncAllDatas.Set(0);
		}
		EndPushRun();
		if (good || tries > 0) SaveTurns::Settle(); // as with logins
		if (good) {
			tries = 0;
			Uploaded();
		}
		double next = World::Get().realTime + (good ? APIConstants::DEFAULT_TIME_SCHEDULE : APIConstants::RetryDelay(tries++));
		if (then) then(good);
		auto due = [this, next] {
			bool isNeeded = DataSyncUtils::IsNeedSync() || DataLoginUtils::SyncForceLastDeviceId.Get();
			return wholeUploadAsked || (isNeeded && World::Get().realTime >= next);
		};
		co_await Until(due);
		co_await EndOfFrame(); // with all that changes in this one
	}
}

void APIServerManager::DoSyncAfterSeconds() {
	Decide();
	if (!World::Get().routines.Running(push)) push = Run(Push());
}
void APIServerManager::StopSyncAfterSeconds() {
	World::Get().routines.Stop(std::exchange(push, 0));
	wholeUploadAsked = {};
	EndPushRun();
}
bool APIServerManager::HasUnsent() const { return run || DataSyncUtils::IsNeedSync(); }
void APIServerManager::SendTheRest() {
	if (!loggedIn) SaveTurns::HasPlayedAlone();
	if (!APIConstants::isShared || !loggedIn || !HasUnsent() || !World::Get().routines.Running(push)) return;
	auto over = std::make_shared<bool>();
	UploadAll([over](bool) { *over = true; });
	for (int i = 0; i < 1000 && !*over; ++i) {
		World::Get().Step(0);
		std::this_thread::sleep_for(std::chrono::milliseconds(1));
	}
}
void APIServerManager::UploadAll(std::function<void(bool good)> then) {
	if (!CanReachServer()) return then(false);
	if (!loggedIn) DoLogin(); // the next try may be far away
	wholeUploadAsked = std::move(then);
}
