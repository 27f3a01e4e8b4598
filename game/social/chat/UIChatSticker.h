#pragma once
#include "engine/ui/ListView.h"
#include "game/social/chat/TableChat.h"
#include "game/ui/UIPopup.h"

// A row of the album.
class ChatStickerRow : public Component {
public:
	std::vector<Ref<Object>> slots;
	FIELDS_OF(Component, slots)
	void Created() override;
	void Init(const std::vector<ChatStickerData>& stickers, size_t first); // the slots behind the last one stay empty
};

// The neighbours' stickers, to look at. Only they send some.
class UIChatSticker : public UIPopup {
public:
	Ref<Object> tabs; // one for each category
	Ref<ListView> scrollView;
	FIELDS_OF(UIPopup, tabs, scrollView)

	static UIChatSticker* Open();
	void SetupButtonsEvent() override;

private:
	void OnCateSelect(size_t chosen);
};
