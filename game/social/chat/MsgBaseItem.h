#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Localised.h"
#include "game/players/Face.h"
#include "game/social/chat/MsgChatData.h"

// A row of the chat. The same object shows one entry after the other, so each fills all that it has.
class MsgBaseItem : public Component {
public:
	Ref<Face> face; // of whom the entry is about
	Ref<Text> txtTime;
	FIELDS_OF(Component, face, txtTime)

	static const char* TemplateOf(const MsgChatData& entry);
	virtual void Init(const std::shared_ptr<MsgChatData>& entry);

protected:
	std::shared_ptr<MsgChatData> msgChatData;
};

// Words. Those of others can be translated.
class MsgChatItem : public MsgBaseItem {
public:
	Ref<Text> txtMsg;
	Ref<Button> btnTranslate;
	FIELDS_OF(MsgBaseItem, txtMsg, btnTranslate)
	void Created() override;
	void Init(const std::shared_ptr<MsgChatData>& entry) override;

private:
	void Translate();
};

class MsgChatStickerItem : public MsgBaseItem {
public:
	Ref<Image> imgSticker;
	FIELDS_OF(MsgBaseItem, imgSticker)
	void Init(const std::shared_ptr<MsgChatData>& entry) override;
};

// Somebody has no heart left, or lacks a card.
class MsgAskHeartItem : public MsgBaseItem {
public:
	Ref<Image> imgProgress;
	Ref<Text> txtProgress;
	Ref<Icon> imgCard; // what is asked for, if it isn't a heart
	Ref<Button> btnHelp;
	Ref<Object> btnHelpDis;
	FIELDS_OF(MsgBaseItem, imgProgress, txtProgress, imgCard, btnHelp, btnHelpDis)
	void Created() override;
	void Init(const std::shared_ptr<MsgChatData>& entry) override;
	void Frame(float) override; // a request runs out while one looks
	void PlayAnim();            // what the help has brought

private:
	void Help();
};

// What happened in the team: one quiet line.
class MsgNoticeItem : public MsgBaseItem {
public:
	Ref<Localised> txtNotice;
	Ref<Icon> imgGift;
	Ref<Face> received; // who was helped
	FIELDS_OF(MsgBaseItem, txtNotice, imgGift, received)
	void Init(const std::shared_ptr<MsgChatData>& entry) override;
};
// The same about the team's league, with its borders before and after.
class MsgChangeLeagueItem : public MsgNoticeItem {
public:
	Ref<Image> imgBefore, imgAfter;
	Ref<Object> change; // hidden if the team stays
	FIELDS_OF(MsgNoticeItem, imgBefore, imgAfter, change)
	void Init(const std::shared_ptr<MsgChatData>& entry) override;
};
