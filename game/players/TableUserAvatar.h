#pragma once
#include "game/data/OwnTable.h"

// A picture that players can choose for themselves.
struct UserAvatarData {
	int id = 0;
	std::string img;
	FIELDS(id, img)
};

// Pictures for players.
struct TableUserAvatar {
	std::vector<UserAvatarData> data;
	FIELDS(data)
};
inline OwnTable<TableUserAvatar> tableUserAvatar("table_user_avatar", &TableUserAvatar::data);
