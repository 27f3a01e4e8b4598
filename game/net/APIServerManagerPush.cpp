#include <set>
#include "game/base/Dice.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/net/APIConstants.h"
#include "game/net/APIHandler.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/net/SaveRequests.h"

// All that is sent at once. The next run waits until all of it is answered, so that nothing old arrives after something new.
struct APIServerManager::PushRun {
	int unanswered = 0;
	std::set<std::string> missing; // the categories that the server hasn't got yet
	std::string time;              // of the last upload that it has got

	// An answer to a run that was stopped only changes what nobody looks at any more.
	template <class Request> static void Send(const std::shared_ptr<PushRun>& run, const Request& request) {
		if (request.empty()) return;
		std::vector<std::string> names;
		for (auto& [name, value] : request) names.push_back(name);
		run->missing.insert(names.begin(), names.end());
		if (!CanReachServer()) return;
		++run->unanswered;
		auto answered = [run, names](const APIUploadResult& result) {
			--run->unanswered;
			if (!result.IsSucessRequest()) return;
			for (auto& name : names) run->missing.erase(name);
			run->time = std::max(run->time, result.last_time_sync);
		};
		APIHandler::SendPost(request, answered, [run](int64_t, const std::string&) { --run->unanswered; });
	}
};

// One that may have arrived without an answer is sent again with the same mark.
static void MarkUpload() {
	auto& mark = DataManager::Get().currency.UploadMark;
	if (mark == DataLoginUtils::SyncMark.Get()) mark = Dice::Between(1, INT32_MAX);
}

void APIServerManager::StartPushRun(bool whole) {
	run = std::make_shared<PushRun>();
	if (whole || DataSyncUtils::IsNeedSync()) MarkUpload();
	auto forced = DataSyncUtils::TakeCategoryForceSet();
	auto changes = DataSyncUtils::TakeChanges();
	if (whole) {
		DataLoginUtils::SyncForceLastDeviceId.Set(1); // until it has arrived, also if the game ends before
		return PushRun::Send(run, APISetClientDataForce{DataSyncUtils::GetAllPlayerDataDict()});
	}
	for (auto& category : forced) changes.erase(category);
	PushRun::Send(run, APISetClientData{DataSyncUtils::GetPlayerData(forced)});
	PushRun::Send(run, APIMergeClientData{std::move(changes)});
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
		auto answered = [this] { return !run->unanswered; };
		co_await Until(answered);

		bool good = run->missing.empty();
		if (good) DataLoginUtils::SyncMark.Set(DataManager::Get().currency.UploadMark);
		if (!run->time.empty()) {
			DataLoginUtils::SyncLastTime.Set(run->time);
			triedAtOnce = false;
		}
		if (good && whole) {
			DataLoginUtils::SyncForceLastDeviceId.Set(0);
			DataLoginUtils::SyncAllDatas.Set(0);
		}
		EndPushRun();
		if (good) tries = 0;
		double next = World::Get().realTime + (good ? APIConstants::DEFAULT_TIME_SCHEDULE : APIConstants::RetryDelay(tries++));
		if (then) then(good);
		auto due = [this, next] { return wholeUploadAsked || World::Get().realTime >= next; };
		co_await Until(due);
	}
}

void APIServerManager::DoSyncAfterSeconds() {
	if (!World::Get().routines.Running(push)) push = Run(Push());
}
void APIServerManager::StopSyncAfterSeconds() {
	World::Get().routines.Stop(std::exchange(push, 0));
	wholeUploadAsked = {};
	EndPushRun();
}
void APIServerManager::UploadAll(std::function<void(bool good)> then) {
	if (!CanReachServer()) return then(false);
	if (!loggedIn) DoLogin(); // the next try may be far away
	wholeUploadAsked = std::move(then);
}
