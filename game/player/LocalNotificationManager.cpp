/*
 * Collects reminders in memory and hands them through a file to a shell script that waits in the
 * background. PlanAll runs the planning steps, which add entries with SendNotification, then
 * writes the file and starts the script. CancelAll deletes the file, by which the script notices
 * that it should end. What is added outside of planning waits for the next PlanAll.
 */
#include "game/player/LocalNotificationManager.h"
#include <cstring>
#include <ctime>
#include <filesystem>
#include <spawn.h>
#include <sys/wait.h>
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Localisation.h"
#include "engine/Preferences.h"
#include "game/base/Dice.h"
#include "game/base/TimeUtils.h"
#include "game/data/TableManager.h"

namespace {
struct Reminder {
	int64_t time; // seconds since 1970
	std::string title, content;
};
}
static std::vector<Reminder> planned;

// Desktops show messages at once or never, so a small script waits for their time, also when the game has ended. It reads three lines
// for each: time, title and content. It ends when its list was deleted or replaced. What the device has slept through isn't shown.
static constexpr const char* Waiting = R"(
	exec 3<"$1" >/dev/null 2>&1 || exit
	current() { [ "$list" -ef /dev/fd/3 ]; }
	list=$1
	while read -r time && read -r title && read -r content; do
		while current && (( (left = time - EPOCHSECONDS) > 0 )); do
			sleep $(( left < 20 ? left : 20 ))
		done
		current || exit
		(( left < -3600 )) || notify-send --app-name="$0" --icon=applications-games -- "$title" "$content" || exit
	done <&3
)";

static std::string ListFile() { return App::DataFolder() + "reminders"; }
static bool HasDesktop() { return std::getenv("DBUS_SESSION_BUS_ADDRESS"); }

// The script reads by lines, so a break inside a text would shift everything after it.
static std::string Line(std::string text) {
	std::replace(text.begin(), text.end(), '\n', ' ');
	return text + "\n";
}

static void StartWaiting(const std::string& list) {
	// Behind the script come its $0, the name shown with each message, and its $1, the path of the
	// list. setsid gives it a session of its own, so it can outlast the game.
	const char* command[] = {"setsid", "--fork", "bash", "-c", Waiting, "Pebble Bay", list.c_str(), nullptr};
	pid_t child;
	// posix_spawnp returns its error number and doesn't report it through errno.
	if (int error = posix_spawnp(&child, command[0], nullptr, nullptr, const_cast<char**>(command), environ))
		return Log::Error("The desktop can't remind the player: " + std::string(strerror(error)));
	waitpid(child, nullptr, 0); // it ends at once, and leaves the script behind
}

void LocalNotificationManager::SendNotification(int64_t seconds, const std::string& title, const std::string& content) {
	// The script compares with the device's clock, so the delay becomes a point in time here.
	planned.push_back({time(nullptr) + seconds, title, content});
}
void LocalNotificationManager::PlanAll() {
	planning.Run();
	// The script waits for one entry after the other, so an early one behind a late one would be
	// held up.
	std::stable_sort(planned.begin(), planned.end(), [](auto& a, auto& b) { return a.time < b.time; });
	std::string list;
	// The exchange empties the plan, also where no desktop is found, or old reminders would return
	// in the next round.
	for (auto& [time, title, content] : std::exchange(planned, {}))
		list += std::to_string(time) + "\n" + Line(title) + Line(content);
	if (!HasDesktop()) return; // nobody could remind the player
	if (Files::Write(ListFile(), list)) StartWaiting(ListFile());
}
void LocalNotificationManager::CancelAll() {
	std::error_code ignored;
	std::filesystem::remove(ListFile(), ignored);
}

void LocalNotificationManager::SendWelcome() {
	static constexpr const char* Sent = "FIRST_OPEN_TEST_PUSH";
	// Without a desktop the mark isn't set, so the welcome stays due.
	if (Preferences::GetInt(Sent) || !HasDesktop()) return;
	SendNotification(10, Localisation::Term("welcome_title"), Localisation::Term("welcome_content"));
	Preferences::SetInt(Sent, 1);
}

void LocalNotificationManager::SendComeBacks() {
	const TableGlobal& table = *TableManager::Get().tableGlobal;
	const std::vector<std::string>& terms = table.comeBackPushMsg;
	const std::vector<int>& gaps = table.comeBackPushInteval;
	if (terms.empty() || gaps.empty()) return;
	DateTime now = TimeUtils::GetGameClockTime(), moment = now;
	for (int i = 0; i < table.comeBackNotifyCount; ++i) {
		// The first two reminders both use the first gap, and the last gap repeats. With 3 gaps,
		// six reminders use 0, 0, 1, 2, 2, 2.
		size_t gap = std::clamp(i - 1, 0, static_cast<int>(gaps.size()) - 1);
		// Each gap counts from the reminder before, after that was moved to daytime.
		moment = AtDaytime(moment + gaps[gap], 9);
		const std::string& term = Dice::Any(terms);
		SendNotification(moment - now, Localisation::Term(term + "_title"), Localisation::Term(term + "_content"));
	}
}

DateTime LocalNotificationManager::AtDaytime(DateTime moment, int morning) {
	DateTime day = moment.Date();
	// With 8 as the morning, 23:00 becomes 8:00 the next day, 3:00 becomes 8:00 the same day, and
	// 15:00 stays.
	if (moment.Split().hour >= 22) return day + 86400 + morning * 3600;
	return std::max(moment, day + morning * 3600);
}
