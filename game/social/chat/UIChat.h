#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ListView.h"
#include "engine/ui/Localised.h"
#include "game/eventbus/ChatEvents.h"
#include "game/eventbus/TeamEvents.h"
#include "game/social/teams/TeamBadgeItem.h"
#include "game/ui/UIPopup.h"

// The talk by the stove: a page of the boathouse, and alone in a popup on the map. The stove itself is the button that asks for hearts.
class UIChat : public Component {
public:
	Ref<ListView> scrollView;
	Ref<Object> emptyPanel, noAnswer;
	Ref<InputField> inputField;
	Ref<Button> btnChat, btnScroll, btnSticker, btnEditTeam;
	Ref<Object> btnChatDis;
	Ref<Text> txtChatBlock;
	Ref<Button> btnAskHeart; // glows
	Ref<Object> btnAskHeartDis;
	Ref<Localised> txtTimeAskHeart;
	Ref<Social::TeamBadgeItem> teamBadge;
	Ref<Text> txtTeamName;
	FIELDS_OF(Component, scrollView, emptyPanel, noAnswer, inputField, btnChat, btnScroll, btnSticker, btnEditTeam, btnChatDis,
		txtChatBlock, btnAskHeart, btnAskHeartDis, txtTimeAskHeart, teamBadge, txtTeamName)

	static inline bool asksAtOnce = false; // the next one that opens asks for hearts by itself, if the player may

	void Created() override;
	void Destroyed() override;
	void Frame(float seconds) override;

private:
	void OnGetCurrentMsg(ChatGetCurrentMsgEvent event);
	void OnNewMsg(ChatNewMsgEvent event);
	void OnAcceptItem(ChatAcceptItemEvent event);
	void OnRequestRemove(ChatHasRequestRemoveEvent event);
	void OnGetTime(ChatGetTimeEvent event);
	void OnGetMyTeam(Social::OnGetMyTeamEvent);
	void ShowTeam();

	void Send();
	void Delivered();
	void AskHeart();
	int Find(const MsgChatData& entry) const; // -1: it isn't there
	void Refresh();

	std::vector<std::shared_ptr<MsgChatData>> listCurrentChat;
	bool isKnown = false; // they have come
	double asksAgainAt = 0;
	static inline DateTime timeBlockChat;
	std::optional<DateTime> timeAskHeart; // from when the player may ask again, once that is known
	std::string sent;                     // until the server has it
	float elapsedFilterTime = 0;
	bool isTyping = false, isDone = false;
};

// The chat alone.
class UIChatPopup : public UIPopup {
public:
	static void OnClickBtnChat(); // its button on the map
	static bool HasRedDot();
	static void OnMap(); // what came before doesn't count there
	static void OnNewMsg(ChatNewMsgEvent event);
	static void OnRead(ChatNewMsgReadEvent); // here or in the boathouse
	void Created() override;

private:
	void OnGetMyTeam(Social::OnGetMyTeamEvent) { CloseWithoutTeam(); }
	void OnLeaveTeam(Social::OnLeaveTeamEvent) { CloseWithoutTeam(); }
	void CloseWithoutTeam();
	static inline bool hasNews = false;
};
