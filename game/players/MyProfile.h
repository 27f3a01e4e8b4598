#pragma once
#include <functional>
#include <string>

// The name and the picture by which others know the player.
class MyProfile {
public:
	static bool NeedChangeName();                        // he has settled no name yet, and an account has brought none
	static std::string NameIn(const std::string& typed); // without the blanks around it. Empty: that is no name.

	// Later: the server can't be reached. The change counts here at once, and the server hears of it after the player's next login.
	enum class Answer { Accepted, Refused, Later };
	static void Change(const std::string& name, int avatarId, std::function<void(Answer)> onEnd);
	static void SendWaiting();
	static void Settle(); // he has a name, and isn't asked again
};
