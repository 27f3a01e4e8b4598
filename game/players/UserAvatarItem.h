#pragma once
#include "engine/ui/Image.h"

// Somebody's picture: round, like those that come with the game, or the square one of an account in its frame.
class UserAvatarItem : public Component {
public:
	Ref<Image> normalAvatar, fbAvatar;
	Ref<Object> normalAvatarRoot, fbAvatarRoot;
	Ref<Object> frame; // may be missing
	FIELDS_OF(Component, normalAvatar, fbAvatar, normalAvatarRoot, fbAvatarRoot, frame)

	void SetAvatar(const std::string& sprite) { SetFbAvatar(sprite, false); }
	void SetFbAvatar(const std::string& sprite, bool isFromAccount);
};
