/*
 * Fills the sticker album: a tab for each category of tableChat, and below them the stickers of
 * the chosen one in rows of four. A tap on a tab chooses the category and rebuilds the list, whose
 * rows pick their own part of the stickers by the index of their first one. A tap on a sticker
 * only closes the album.
 */
#include "game/social/chat/UIChatSticker.h"
#include "engine/Json.h"
#include "engine/Template.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Toggle.h"
#include "game/social/chat/TableChat.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

static constexpr size_t InRow = 4;

UIChatSticker* UIChatSticker::Open() { return PopupManager::Open<UIChatSticker>("Prefabs/UI/Map/UIChatSticker"); }

void ChatStickerRow::Created() {
	for (auto& slot : slots)
		slot->Get<Button>()->OnTap([] {
			AudioManager::PlayButtonAudio();
			if (auto* album = PopupManager::Find<UIChatSticker>()) album->OnHideAnimation();
		});
}
void ChatStickerRow::Init(const std::vector<ChatStickerData>& stickers, size_t first) {
	for (size_t i = 0; i < slots.size(); ++i) {
		// With 9 stickers the third row starts at 8: its first slot is filled, the other three are
		// switched off.
		bool isThere = first + i < stickers.size();
		slots[i]->SetActive(isThere);
		if (!isThere) continue;
		auto* picture = slots[i]->GetBelow<Icon>();
		picture->sprite = stickers[first + i].resource;
		picture->object->at = {stickers[first + i].pos_x, stickers[first + i].pos_y};
	}
}

void UIChatSticker::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	auto& categories = tableChat->sticker_data;
	for (size_t i = 0; i < categories.size(); ++i)
		Templates::Open("prefabs/ui/chat/StickerTab", *tabs, Json{{"icon", categories[i].icon}}.dump())
			->Get<Button>()
			->OnTap([this, i] {
				AudioManager::PlayButtonAudio();
				OnCateSelect(i);
			});
	if (!categories.empty()) OnCateSelect(0);
}
void UIChatSticker::OnCateSelect(size_t chosen) {
	for (size_t i = 0; i < tabs->Children().size(); ++i) tabs->Children()[i]->Get<Toggle>()->Set(i == chosen);
	// The fill function keeps this reference, so the category's items must stay where they are
	// while the list can still ask for rows.
	auto& stickers = tableChat->sticker_data[chosen].items;
	// Rounds up, so that a last row that isn't full is counted too: 8 stickers give 2 rows, 9 give
	// 3.
	scrollView->Show({.count = static_cast<int>((stickers.size() + InRow - 1) / InRow),
		.made = [](int) { return "prefabs/ui/chat/StickerRow"; },
		.fill = [&stickers](int i, Object& row) { row.Get<ChatStickerRow>()->Init(stickers, static_cast<size_t>(i) * InRow); }});
}
