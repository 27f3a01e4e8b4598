#pragma once
#include "engine/ui/TouchBlocker.h"
#include "game/collections/treasure/LandItem.h"
#include "game/collections/treasure/PopupClaimReward.h"
#include "game/collections/treasure/Swimmer.h"
#include "game/player/Countdown.h"
#include "game/ui/UIPopup.h"

namespace EventFindingTreasure {
struct OnScoreAddedEvent;

// The water between the beach and the chest, with everybody who is still there. What the last levels meant is played when it opens.
class PopupFindingTreasure : public UIPopup {
public:
	std::vector<Ref<LandItem>> landItems;                // the beach, six rocks, and the chest
	std::vector<Ref<Swimmer>> alivePlayers, deadPlayers; // of the neighbours: some who stay, some who slip
	Ref<Swimmer> userAvatarItem;
	Ref<Object> bufferGroup; // all the others, before the first jump
	Ref<Object> winPanel, losePanel;
	Ref<Localised> txtDesc;
	Ref<Text> txtLevelCount, txtPlayerCount, txtGrandPrize;
	Ref<Countdown> countdown;
	Ref<Button> btnTapToContinue, btnInfo, btnViewPlayersLeft;
	Ref<TouchBlocker> preventTouch;
	Ref<UIPiggyBankInfor> uiInfo;
	Ref<Localised> txtInfoTotalPlayer, txtInfoTotalLevel, txtInfoTotalReward;
	Ref<PopupClaimReward> rewardPanel;
	FIELDS_OF(UIPopup, landItems, alivePlayers, deadPlayers, userAvatarItem, bufferGroup, winPanel, losePanel, txtDesc,
		txtLevelCount, txtPlayerCount, txtGrandPrize, countdown, btnTapToContinue, btnInfo, btnViewPlayersLeft, preventTouch,
		uiInfo, txtInfoTotalPlayer, txtInfoTotalLevel, txtInfoTotalReward, rewardPanel)

	static PopupFindingTreasure* Open();
	void Created() override;
	void OnShow() override;
	void SetupButtonsEvent() override;
	void OnScoreAdded(OnScoreAddedEvent); // a tester has moved the player on

private:
	void Init();
	void SetTextInfo();
	void SetCounts(int level, int players);
	void PlaceCrowd();
	void Play();
	void CrowdJumps();
	void CrowdSlips();
	void CountOn();
	void LeaveRocks();
	void Finish();

	Jump jump;
};
}
