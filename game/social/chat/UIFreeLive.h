#pragma once
#include "engine/ui/ListView.h"
#include "game/players/Face.h"
#include "game/social/chat/ChatRequests.h"
#include "game/ui/UIPopup.h"

class UIFreeLive;

// A heart, and who has given it.
class FreeLiveItem : public Component {
public:
	Ref<Face> face;
	Ref<Button> btnClaim;
	FIELDS_OF(Component, face, btnClaim)
	void Created() override;
	void SetData(const GiftData& data);

private:
	GiftData gift;
};

// The warm plate of the stove, where the hearts lie that others have given the player.
class UIFreeLive : public UIPopup {
public:
	Ref<ListView> scrollView;
	Ref<Button> btnRequest;
	Ref<Text> txtNumHeart;
	Ref<Object> emptyPanel;
	FIELDS_OF(UIPopup, scrollView, btnRequest, txtNumHeart, emptyPanel)

	static UIFreeLive* Open(std::vector<GiftData> hearts);
	void ClaimGift(int gift, Object& from);
	void SetupButtonsEvent() override;
	void OnHideAnimation() override; // with the popup that it came from

private:
	void OnClickBtnRequest();
	void ShowList();
	std::vector<GiftData> listGift;
	int claiming = 0; // under way
};

// The third way to hearts, in the popup that sells them.
class FreeHeartButton : public Component {
public:
	Ref<Object> badge; // how many wait
	Ref<Text> txtNumFree;
	FIELDS_OF(Component, badge, txtNumFree)
	void Started() override;

private:
	void GetHeartFree();
	void OnClickBtnFreeHeart();
	std::vector<GiftData> listGift;
	bool isKnown = false, isUsable = false;
};

// For who is in no team yet: there are hearts for him, too.
class UIRecommendJoinTeam : public UIPopup {
public:
	Ref<Button> btnJoinTeam;
	FIELDS_OF(UIPopup, btnJoinTeam)
	static UIRecommendJoinTeam* Open();
	void SetupButtonsEvent() override;
};
