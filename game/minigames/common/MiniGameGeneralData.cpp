/*
 * Reads a game's general.json, drops entries that can't work, and turns the prices and video
 * limits into offers for more time and a second chance.
 */
#include "game/minigames/common/MiniGameGeneralData.h"
#include "engine/Log.h"
#include "game/level/HotelFiles.h"

MiniGameGeneralData MiniGameGeneralData::Read(const std::string& folder) {
	MiniGameGeneralData data;
	std::string file = folder + "/general.json";
	// Older files are tried until one has at least one usable stage, or no older one is left.
	do {
		HotelFiles::Read(file, data);
		data.MakeSound(file);
	} while (data.reward_datas.empty() && Assets::UseOlder(file));
	return data;
}
void MiniGameGeneralData::MakeSound(const std::string& file) {
	for (auto* prices : {&price_nsc, &price_nmt})
		if (std::erase_if(*prices, [](int price) { return price < 1; })) Log::Error(file + ": a price is below 1");
	int last = 0;
	// Goals must rise from above 0: of 100, 80, 200 the 80 is dropped, and 200 is then compared
	// with 100.
	auto isOutOfOrder = [&](auto& stage) { return stage.goal_score <= last || (last = stage.goal_score, false); };
	if (std::erase_if(reward_datas, isOutOfOrder)) Log::Error(file + ": a stage isn't above the one before it");
	time_add_nmt = std::clamp(time_add_nmt, 1, 100);
}

static GoOnOffer Offer(const std::vector<int>& prices, int videos, const std::string& place, const std::string& report) {
	return {.prices = prices,
		.videos = videos,
		.purchase = "BUY_" + report,
		.videoPlace = place,
		.report = "WATCH_" + report + "_CLICK"};
}
GoOnOffer MiniGameGeneralData::MoreTime(const std::string& game, const std::string& inReports) const {
	return Offer(price_nmt, limit_ads_nmt, game + "NMT", "NMT_" + inReports);
}
GoOnOffer MiniGameGeneralData::SecondChance(const std::string& game, const std::string& inReports) const {
	// If limit_ads_nsc is given it wins over limit_watch_ads, even when it is 0.
	return Offer(price_nsc, limit_ads_nsc.value_or(limit_watch_ads), game + "NSC", "NSC_" + inReports);
}
