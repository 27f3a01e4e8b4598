/*
 * Turns the numbers of a team's emblem and league into sprite names for the badge's images.
 */
#include "game/social/teams/TeamBadgeItem.h"
#include "engine/Painter.h"

// Newer versions know more of them.
static std::string Known(const std::string& kind, int number, int first) {
	// Frame 12 gives "frame_12", or "frame_1" if there is no such sprite. Leagues fall back to 0
	// because they are counted from there.
	std::string sprite = kind + std::to_string(number);
	return Painter::Has(sprite) ? sprite : kind + std::to_string(first);
}

void Social::TeamBadgeItem::SetTeamBadge(const TeamData& data) {
	imgFrame->sprite = Known("frame_", data.avatar.frame, 1);
	imgIcon->sprite = imgShade->sprite = Known("icon_", data.avatar.icon, 1);
	imgIcon->colour = ColorByName(data.avatar.icon_color);
	if (imgLeagueBorder) imgLeagueBorder->sprite = Known("league_", data.league, 0);
}
