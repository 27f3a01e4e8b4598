#include "game/minigames/hub/UIMiniGame.h"
#include "engine/Template.h"
#include "game/base/ComponentExtensions.h"
#include "game/data/TableManager.h"
#include "game/minigames/hub/TicketMiniGameManager.h"
#include "game/minigames/hub/UIBuyTicketMiniGame.h"
#include "game/player/GameUtils.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

UIMiniGame* UIMiniGame::Open() { return PopupManager::Open<UIMiniGame>("Prefabs/UI/MiniGame/UIMiniGame"); }

void UIMiniGame::Created() {
	UIPopup::Created();
	for (auto& model : TableManager::Get().tableMiniGame->config) {
		listMiniGameItem.push_back(Templates::Open("prefabs/ui/minigame/MiniGameItem", *gridGame)->Get<MiniGameItem>());
		listMiniGameItem.back()->SetData(model);
	}
}
void UIMiniGame::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnAddTicket->OnTap([] {
		AudioManager::PlayButtonAudio();
		UIBuyTicketMiniGame::Open();
	});
	ComponentExtensions::InvokeRepeatingSafe(
		*this, [this] { UpdateTicketUi(); }, 0, .5f);
}
void UIMiniGame::UpdateTicketUi() {
	bool isFull = TicketMiniGameManager::IsFull();
	txtNumTicket->text = std::to_string(TicketMiniGameManager::GetHeart());
	btnAddTicket->object->SetActive(!isFull);
	int left = std::max(TicketMiniGameManager::GetTimeRecoverTimeLeft(), 0);
	txtTimeTicket->Show(
		isFull ? "MiniGame/tickets_full" : "MiniGame/next_ticket", {{"TIME", GameUtils::GetTimeString("%mm:%ss", left)}});
}
