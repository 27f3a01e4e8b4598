/*
 * Hands addresses to the desktop by starting xdg-open, then polls that program until it ends. Open
 * filters by scheme before it reaches Start, while OpenFile goes there directly. If the program
 * can't be started or reports a failure, the player gets the address in a message box.
 */
#include "game/services/support/Browser.h"
#include <spawn.h>
#include <sys/wait.h>
#include "game/net/APIConstants.h"
#include "game/ui/UIUtils.h"

constexpr auto Indicator = "Browser";

static void ShowAddress(const std::string& address) {
	UIUtils::ShowMsgBox(
		{.title = "notice", .message = "Support/no_browser", .msgI18n_params = {{"ADDRESS", address}}, .yesText = "OK"});
}

void Browser::Open(const std::string& url) {
	if (url.starts_with("https://") || url.starts_with("mailto:") || APIConstants::IsOnThisMachine(url))
		return Instance()->Start(url);
	Log::Error("An address that no browser gets: " + url);
}
void Browser::OpenFile(const std::string& path) { Instance()->Start(path); }

void Browser::Start(const std::string& address) {
	const char* command[] = {"xdg-open", address.c_str(), nullptr};
	pid_t program;
	// posix_spawnp returns 0 when it has started the program, so any other value means there is
	// nothing to watch.
	if (posix_spawnp(&program, command[0], nullptr, nullptr, const_cast<char**>(command), environ)) return ShowAddress(address);
	UIUtils::ShowLoadIndicator(5, {}, Indicator);
	Run(Watch(program, address));
}
// It may stay until the browser ends.
Routine Browser::Watch(pid_t program, std::string address) {
	// WNOHANG makes waitpid return 0 while the program runs, so the game goes on between two
	// looks. The last call also collects the ended process, which would otherwise stay as a
	// zombie.
	int status = 0;
	while (waitpid(program, &status, WNOHANG) == 0) co_await RealSeconds(0.2);
	UIUtils::HideLoadIndicator(Indicator);
	if (!WIFEXITED(status) || WEXITSTATUS(status)) ShowAddress(address);
}
