/*
 * Puts the sprite into one of two images and shows only that one's root, so the same item can
 * change between both kinds of picture.
 */
#include "game/players/UserAvatarItem.h"
#include "engine/Object.h"

void UserAvatarItem::SetFbAvatar(const std::string& sprite, bool isFromAccount) {
	(isFromAccount ? fbAvatar : normalAvatar)->sprite = sprite;
	fbAvatarRoot->SetActive(isFromAccount);
	normalAvatarRoot->SetActive(!isFromAccount);
	if (frame) frame->SetActive(isFromAccount);
}
