/*
 * Fills the beach with swimmers one after another while a counter climbs to the full number of
 * players, then offers the way on to the hunt itself. The number of swimmers drawn is fixed and
 * the counter follows the config, so the two needn't agree. The intro sets the round's data before
 * it opens this.
 */
#include "game/collections/treasure/PopupFindingPlayers.h"
#include "engine/Template.h"
#include "game/collections/treasure/AvatarGenerator.h"
#include "game/collections/treasure/FindingTreasureManager.h"
#include "game/collections/treasure/PopupFindingTreasure.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

using namespace EventFindingTreasure;

void PopupFindingPlayers::Open() {
	PopupManager::Open<PopupFindingPlayers>("Prefabs/UI/EventFindingTreasurePopups/PopupFindingPlayers");
}

void PopupFindingPlayers::OnShow() {
	txtTotalPrize->text = std::to_string(FindingTreasureManager::GetConfigs().totalRewards);
	// Stays hidden until finish shows it, so it can't be tapped during the count.
	btnTapToContinue->object->SetActive(false);
	ShowAnimFindingPlayers();
	UIPopup::OnShow();
}
void PopupFindingPlayers::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnTapToContinue->OnTap([this] {
		OnHideAnimation();
		PopupFindingTreasure::Open();
	});
}
void PopupFindingPlayers::ShowAnimFindingPlayers() {
	constexpr float Takes = 1.4f;
	const char* rings[]{"coral", "teal", "gold", "lilac"};
	std::vector<Ref<EventHT::ItemInfor>> all{itemInforMe};
	for (int i = 0; i < AvatarGenerator::Neighbours; ++i) {
		// The four rings repeat: swimmer 3 gets lilac, swimmer 4 coral again.
		std::string ring = rings[static_cast<size_t>(i) % std::size(rings)];
		Object* swimmer =
			Templates::Open("prefabs/ui/eventfindingtreasurepopups/Swimmer", *crowd, R"({"ring": ")" + ring + "\"}");
		all.push_back(swimmer->Add<EventHT::ItemInfor>());
	}
	AvatarGenerator::SetAvatars(*crowd);
	EventHT::ItemInfor::ShowAll(all, Takes / static_cast<float>(all.size()));

	int players = FindingTreasureManager::GetConfigs().totalPlayers;
	auto count = [this, players](int now) { txtPlayerCount->text = std::to_string(now) + "/" + std::to_string(players); };
	auto finish = [this] {
		AudioManager::PlayAudio("Open_Small_Gift");
		btnTapToContinue->object->SetActive(true);
		Animate(this).ScaleTo(txtPlayerCount->object, 1.25f, .15f).ScaleTo(txtPlayerCount->object, 1, .15f).Real();
	};
	// The swimmers divide Takes among themselves; the counter runs .2 longer, 1.6 in all, and
	// evenly, so it doesn't end before the last of them has begun to show.
	Animate(this).Count(0, players, Takes + .2f, count).With(Ease::Linear).Done(finish).Real();
}
