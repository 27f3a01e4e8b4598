#pragma once
#include <functional>
#include "game/net/APIHandler.h"
#include "game/net/Round.h"
#include "game/social/mail/EmailData.h"

// The player's letters outside their rack: fetches them whenever he comes to the map, carries out what nobody is to see, and takes what is
// in them. What a letter brings is noted in the save in the frame in which the player gets it; the server is asked, and told, as often as it
// takes until it has answered.
class EmailManager {
public:
	static inline std::vector<EmailData> listEmailData; // as the server listed them last
	static bool HasNewEmail() { return hasNewMail; }    // there is something in the post
	static bool HasUnreadEmail() { return hasUnReadMail; }

	// Who doesn't wait for the answer gets one for sure, if the map stands long enough.
	static void FetchNewEmailData(std::function<void(bool good)> then = {}, int triesBefore = 0);
	static void SendEmailRead(int emailId, std::function<void()> onSuccess = {});
	// What the server agrees to arrives, unless the player has left the map: then it can still be claimed. None: it didn't answer.
	static void Claim(const EmailData& gift, std::function<void(bool good)> then);
	static void ClaimAll(const std::vector<EmailData>& gifts, std::function<void(const std::vector<int>* claimed)> then);
	static void Confirm(const EmailData& forceSet, std::function<void(bool good)> then);

	static void SetUnasked(); // what a letter sets without asking, once the map is quiet: it begins anew

	static void Forget(); // there may be another player, or another save

	static inline Round round; // answers count as long as there is no other player or save

private:
	static void LookThrough();
	static void Obey(const EmailData& command);
	static void Report(const EmailData& forceSet);
	static void Take(const std::vector<EmailData>& gifts, const char* changeType);

	static inline bool hasNewMail = false, hasUnReadMail = false;
};
