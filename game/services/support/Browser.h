#pragma once
#include <string>
#include <sys/types.h>
#include "game/base/SingletonPersistent.h"

// Shows pages in the desktop's browser, and letters in its mail program.
class Browser : public SingletonPersistent<Browser> {
public:
	// https, mailto, and http on this machine. Other addresses aren't opened: tables that name them may come from elsewhere.
	static void Open(const std::string& url);
	static void OpenFile(const std::string& path); // a page that the game has written itself

private:
	void Start(const std::string& address);
	Routine Watch(pid_t program, std::string address);
};
