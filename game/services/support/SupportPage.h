#pragma once
#include "engine/Http.h"
#include "game/base/SingletonPersistent.h"

// Help: tells the support service who asks, and opens the page that it answers in the browser. The game's own server has one, too.
class SupportPage : public SingletonPersistent<SupportPage> {
public:
	void Open();

	// What is told about the player. Nobody can play in his name with it.
	struct UserInfo {
		int user_id = 0;
		std::string user_name, user_email, os, device_id, device_name, installed_version;
		float money_spent = 0;
		std::string fb_id;
		int gem = 0, buy_inapp = 0, map = 0, level = 0;
		std::string no_ad;
		int count_reward_ad = 0, count_inter_ad = 0;
		float revenue_ad = 0;
		FIELDS(user_id, user_name, user_email, os, device_id, device_name, installed_version, money_spent, fb_id, gem, buy_inapp,
			map, level, no_ad, count_reward_ad, count_inter_ad, revenue_ad)
	};
	static UserInfo GetUserInfo();

private:
	void Hear(const HttpAnswer& answer);
	std::shared_ptr<HttpCall> call; // under way
};
