/*
 * Builds the games room: one item per game of the table, the prizes in a second tab, and the
 * ticket count with its countdown. Games are made with the popup, prizes only when their tab is
 * first chosen. The ticket display is refreshed by a repeating call and only reads the stock.
 */
#include "game/minigames/hub/UIMiniGame.h"
#include "engine/Template.h"
#include "game/base/ComponentExtensions.h"
#include "game/base/GameAnalytics.h"
#include "game/map/tutorial/TutorialGetPosition.h"
#include "game/minigames/MiniGameTables.h"
#include "game/minigames/hub/MiniShopItem.h"
#include "game/minigames/hub/TicketMiniGameManager.h"
#include "game/minigames/hub/UIBuyTicketMiniGame.h"
#include "game/player/GameUtils.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

UIMiniGame* UIMiniGame::Open() { return PopupManager::Open<UIMiniGame>("Prefabs/UI/MiniGame/UIMiniGame"); }

void UIMiniGame::Created() {
	UIPopup::Created();
	for (auto& model : tableMiniGame->config) {
		listMiniGameItem.push_back(Templates::Open("prefabs/ui/minigame/MiniGameItem", *gridGame)->Get<MiniGameItem>());
		listMiniGameItem.back()->SetData(model);
	}
	Get<Tabs>()->onChoose = [this] { InitShop(); };
}
void UIMiniGame::InitShop() {
	// Tab 1 is the prize counter, the one OnClickBtnShop chooses. Each visit is reported, but the
	// prizes are made only once.
	if (Get<Tabs>()->chosen != 1) return;
	GameAnalytics::TrackEvent("ClickBtnShopMiniGame");
	if (!gridShop->Children().empty()) return;
	for (auto& prize : tableShopMiniGame->shop_data)
		Templates::Open("prefabs/ui/minigame/MiniShopItem", *gridShop)->Get<MiniShopItem>()->InitData(prize);
}
void UIMiniGame::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnAddTicket->OnTap([] {
		AudioManager::PlayButtonAudio();
		UIBuyTicketMiniGame::Open();
	});
	btnInfor->OnTap([this] { OnClickBtnInfor(); });
	// Begins without delay, so the texts are right from the start, then repeats every half second.
	ComponentExtensions::InvokeRepeatingSafe(
		*this, [this] { UpdateTicketUi(); }, 0, .5f);
}
void UIMiniGame::AddFocusTutToFirstGame() {
	// Marks the first item with a name under which the tutorial can find its position.
	if (!listMiniGameItem.empty()) listMiniGameItem[0]->object->Add<TutorialGetPosition>()->objectName = "focus_minigame_item";
}
void UIMiniGame::OnClickBallShotGame() {
	// Takes the same way as a real tap, so download and ticket checks apply here too.
	if (!listMiniGameItem.empty()) listMiniGameItem[0]->OnClickBtnPlay();
}

void UIMiniGame::UpdateTicketUi() {
	bool isFull = TicketMiniGameManager::IsFull();
	txtNumTicket->text = std::to_string(TicketMiniGameManager::GetHeart());
	btnAddTicket->object->SetActive(!isFull);
	// The time can run out before the new ticket is counted, so it is kept from going below zero.
	int left = std::max(TicketMiniGameManager::GetTimeRecoverTimeLeft(), 0);
	txtTimeTicket->Show(
		isFull ? "MiniGame/tickets_full" : "MiniGame/next_ticket", {{"TIME", GameUtils::GetTimeString("%mm:%ss", left)}});
}
