/*
 * Describes the chat's table with its ready-made messages, its stickers by group and the pause
 * between messages; UIChat and the sticker rows read it through the shared `tableChat`.
 */
#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/OwnTable.h"

// A ready-made message.
struct ChatExampleMsg {
	int id = 0;
	std::string msg;
	FIELDS(id, msg)
};

// One sticker.
struct ChatStickerData {
	int id = 0;
	float pos_x = 0, pos_y = 0;
	int type = 0;
	std::string resource, anim_name;
	float scale = 0;
	FIELDS(id, pos_x, pos_y, type, resource, anim_name, scale)
};

// A group of stickers.
struct ChatStickerCateData {
	int id = 0;
	std::string name, icon, anim_name;
	int type = 0;
	float scale = 1, pos_x = 0, pos_y = 0;
	std::vector<ChatStickerData> items;
	FIELDS(id, name, icon, anim_name, type, scale, pos_x, pos_y, items)
};

// The team chat.
struct TableChat {
	// In seconds, counted from when the player's own message has come back, not from his tap.
	int time_block_chat = 5;
	std::vector<ChatExampleMsg> example_msg;
	std::vector<ChatStickerCateData> sticker_data;
	std::vector<GameRewardItem> reward_accept_heart;
	FIELDS(time_block_chat, example_msg, sticker_data, reward_accept_heart)
};
inline OwnTable<TableChat> tableChat("table_chat");
