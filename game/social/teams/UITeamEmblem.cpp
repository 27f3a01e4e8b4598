/*
 * Lets the player put an emblem together from frames, icons and colours. Each tap writes straight
 * into the shared TeamAvatarManager::emblem, and Refresh then redraws the preview, the samples and
 * the buttons from it. Applying therefore only fires an event without values and closes the popup,
 * as the choice is already in its place.
 */
#include "game/social/teams/UITeamEmblem.h"
#include "engine/Template.h"
#include "game/eventbus/EventManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/TableSocial.h"
#include "game/social/teams/TeamAvatarManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

namespace Social {

static TeamAvatarData& Emblem() { return TeamAvatarManager::emblem; }

// The emblem comes by value, so the caller's stays as it is. With part at icon and id 7, the
// result is the same emblem with icon 7. part must be set before, as Offer does.
TeamAvatarData EmblemItem::Changed(TeamAvatarData emblem) const {
	emblem.*part = id;
	return emblem;
}

UITeamEmblem* UITeamEmblem::Open() { return PopupManager::Open<UITeamEmblem>("Prefabs/UI/SocialUI/UITeamEmblem"); }

void UITeamEmblem::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	Offer(SocialManager::TableConfigs().frames, &TeamAvatarData::frame, *frames);
	Offer(SocialManager::TableConfigs().icons, &TeamAvatarData::icon, *icons);
	OfferColours();
	btnApply->OnTap([this] { OnClickBtnApply(); });
	btnApplyDis->OnTap([this] { OnClickBtnApplyDis(); });
	Refresh();
}

// part has two uses: it picks the prefab, and it tells each item which field its id belongs to. A
// locked item gets its mark but can still be tapped.
template <class Config> void UITeamEmblem::Offer(const std::vector<Config>& all, int TeamAvatarData::*part, Object& place) {
	bool isFrame = part == &TeamAvatarData::frame;
	for (auto& config : all) {
		auto* item =
			Templates::Open(isFrame ? "prefabs/ui/socialui/EmblemFrameItem" : "prefabs/ui/socialui/EmblemIconItem", place)
				->Get<EmblemItem>();
		item->part = part, item->id = config.id;
		item->locked->SetActive(!GameUtils::IsFeatureUnlocked(config.unlockLv));
		item->Get<Button>()->OnTap([this, item] {
			AudioManager::PlayButtonAudio();
			Emblem() = item->Changed(Emblem());
			Refresh();
		});
	}
}
void UITeamEmblem::OfferColours() {
	for (int shade = 3; shade >= 0; --shade) // a row from light to dark for each
		for (int hue = 0; hue < ColorCount / 4; ++hue) {
			auto* item = Templates::Open("prefabs/ui/socialui/ColorItem", *colours)->Get<ColorItem>();
			// The colours are numbered in groups of four shades for each hue, so hue 2 with shade
			// 3 is 2 * 4 + 3 = 11. As the shades are the outer loop, the first items made are 3,
			// 7, 11 and so on.
			item->color = static_cast<ColorName>(hue * 4 + shade);
			item->imgColor->colour = ColorByName(item->color);
			item->Get<Button>()->OnTap([this, item] {
				AudioManager::PlayButtonAudio();
				Emblem().icon_color = item->color;
				Refresh();
			});
		}
}

void UITeamEmblem::Refresh() {
	// Without a team there is no league to read, so the preview takes 0.
	int league = SocialManager::IsJoinTeam() ? APITeamManager::myTeamData->team_info.league : 0;
	preview->SetTeamBadge({.avatar = Emblem(), .league = league});
	object->EachBelow<EmblemItem>([](EmblemItem& item) {
		// A sample is the current emblem with only its own part replaced, so a tap on one item
		// changes how the others look, and all are redrawn.
		item.teamBadgeItem->SetTeamBadge({.avatar = item.Changed(Emblem())});
		item.chosen->SetActive(Emblem().*item.part == item.id);
	});
	object->EachBelow<ColorItem>([](ColorItem& item) { item.chosen->SetActive(item.color == Emblem().icon_color); });
	// Exactly one of the two buttons is shown; btnApplyDis stands in to explain what is still
	// missing.
	bool canApply = TeamAvatarManager::CanApplyTeamEmblem(Emblem());
	btnApply->object->SetActive(canApply);
	btnApplyDis->object->SetActive(!canApply);
}

void UITeamEmblem::OnClickBtnApply() {
	AudioManager::PlayButtonAudio();
	EventManager::Fire(OnTeamEmblemDataFilled{});
	OnHideAnimation();
}
void UITeamEmblem::OnClickBtnApplyDis() {
	auto* frame = TeamAvatarManager::WhatOpensFrame(Emblem());
	// The frame comes first: if both parts are locked, the tip names only what opens the frame.
	// Without a rule for either there is no tip.
	auto* rule = frame ? frame : TeamAvatarManager::WhatOpensIcon(Emblem());
	if (!rule) return;
	UIUtils::ShowTipPopup({.message = frame ? "Social/choose_locked_frame_notice" : "Social/choose_locked_icon_notice",
		.msgI18n_params = {
			{"LEVEL", std::to_string(rule->level)}, {"HOTEL_NAME", HotelDataManager::GetHotelNameI18n(rule->hotel)}}});
}

}
