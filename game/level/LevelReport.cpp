/*
 * Flattens the goals, counts and boosters of the running level into named texts for analytics. One
 * list of pairs feeds one loop, so another value needs just one more pair.
 */
#include "game/level/LevelReport.h"
#include "game/level/GamePlayManager.h"

AnalyticsData LevelReport() {
	const LevelData& level = GamePlayManager::Instance()->currentLevelData;
	const LevelDataCount& count = GamePlayManager::dataCount;
	const UsingBoostData& boosts = GamePlayManager::boostData;
	AnalyticsData report;
	// The pairs hold int, so a booster's bool becomes 0 or 1: doubled income is reported as "1". A
	// goal that isn't set is still sent, as "0".
	for (auto& [name, value] : std::initializer_list<std::pair<const char*, int>>{// its goals and rules
			 {"goal_coin", level.gold}, {"goal_like", level.likes}, {"goal_key", level.keys}, {"goal_smile", level.smiles},
			 {"goal_match_key", level.match_keys}, {"lv_trash", level.no_trash}, {"lv_banished", level.no_banished},
			 {"lv_expire", level.no_expire},
			 // what was reached
			 {"coin_earn", count.gold}, {"like", count.likes}, {"smile", count.smiles}, {"match_key", count.match_keys},
			 {"key", count.keys},
			 // what helped
			 {"buy_nsc", count.countUsingNSC}, {"music_show", count.countUsingMusicShow},
			 {"magic_wand", count.countUsingMagicWand}, {"boost_x2_coin", boosts.doubleIncome},
			 {"flash_speed", boosts.superStaff}, {"supper_staff", boosts.superMachines}})
		report[name] = std::to_string(value);
	return report;
}
