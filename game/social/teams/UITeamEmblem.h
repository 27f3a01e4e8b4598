#pragma once
#include "game/social/teams/TeamBadgeItem.h"
#include "game/ui/UIPopup.h"

namespace Social {
// A frame, an icon or a colour to choose from, shown as the emblem would look with it.
class EmblemItem : public Component {
public:
	Ref<TeamBadgeItem> teamBadgeItem;
	Ref<Object> chosen, locked;
	FIELDS_OF(Component, teamBadgeItem, chosen, locked)

	TeamAvatarData Changed(TeamAvatarData emblem) const;
	int TeamAvatarData::*part = nullptr;
	int id = 0;
};
class ColorItem : public Component {
public:
	Ref<Image> imgColor;
	Ref<Object> chosen;
	FIELDS_OF(Component, imgColor, chosen)

	ColorName color{};
};

// Where an emblem is put together. What isn't open yet can be tried on, but not taken.
class UITeamEmblem : public UIPopup {
public:
	Ref<TeamBadgeItem> preview;
	Ref<Object> frames, icons, colours;
	Ref<Button> btnApply, btnApplyDis;
	FIELDS_OF(UIPopup, preview, frames, icons, colours, btnApply, btnApplyDis)

	static UITeamEmblem* Open();
	void SetupButtonsEvent() override;

private:
	template <class Config> void Offer(const std::vector<Config>& all, int TeamAvatarData::*part, Object& place);
	void OfferColours();
	void Refresh();
	void OnClickBtnApply();
	void OnClickBtnApplyDis();
};
}
