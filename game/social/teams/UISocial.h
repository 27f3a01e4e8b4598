#pragma once
#include "engine/ui/Localised.h"
#include "game/economy/piggy/UIPiggyBankInfor.h"
#include "game/social/teams/MenuBarController.h"
#include "game/ui/UIPopup.h"

namespace Social {
// The boathouse, where teams meet.
class UISocial : public UIPopup {
public:
	Ref<Object> menuBar, loadingData, noInternet; // one of them is shown
	Ref<Button> btnInfo;
	Ref<UIPiggyBankInfor> uiInfo;
	FIELDS_OF(UIPopup, menuBar, loadingData, noInternet, btnInfo, uiInfo)

	// What its button on the map does. For who hasn't won enough levels it is the introduction; none without a connection.
	static UIPopup* OnClickBtnSocial();
	void OnClickBtnInfo();

	void Created() override;
	void SetupButtonsEvent() override;

private:
	void CheckShowElements();
	void OnGetMyTeam(OnGetMyTeamEvent event);
	void OnJoinTeam(OnJoinTeamEvent event);
	void OnCreateTeam(OnCreateTeamEvent event);
};

// The same house before teams are open: what will be there, and who rows best.
class UISocialIntro : public UIPopup {
public:
	Ref<Button> btnInfo;
	Ref<UIPiggyBankInfor> uiInfo;
	FIELDS_OF(UIPopup, btnInfo, uiInfo)
	void SetupButtonsEvent() override;
};

// Its first page.
class IntroductionModule : public Component {
public:
	Ref<Localised> txtAvailableLevel, txtLevelUnlock;
	FIELDS_OF(Component, txtAvailableLevel, txtLevelUnlock)
	void Created() override;
};
}
