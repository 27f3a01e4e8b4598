/*
 * Shows where the hunt stands and plays what the last levels changed. Init takes the jump from the
 * manager and lays out the scene as it was before it; if there is something to play, Play runs the
 * steps in a fixed order: the player, the crowd, those who slip, the counters, the rocks left
 * behind. They all read the same jump member, so it has to be set before the crowd is placed. The
 * last jump ends in the reward panel, any other in the continue button.
 */
#include "game/collections/treasure/PopupFindingTreasure.h"
#include "game/collections/treasure/AvatarGenerator.h"
#include "game/eventbus/CollectionEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/player/TopBarManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/HintText.h"
#include "game/ui/PopupManager.h"

using namespace EventFindingTreasure;

PopupFindingTreasure* PopupFindingTreasure::Open() {
	return PopupManager::Open<PopupFindingTreasure>("Prefabs/UI/EventFindingTreasurePopups/PopupFindingTreasure");
}

void PopupFindingTreasure::Created() { EventManager::Subscribe<&PopupFindingTreasure::OnScoreAdded>(this); }
void PopupFindingTreasure::OnShow() {
	UIPopup::OnShow();
	countdown->Start(FindingTreasureManager::GetRoundTimeLeft);
	SetTextInfo();
	Init();
}
void PopupFindingTreasure::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnTapToContinue->OnTap([this] { OnHideAnimation(); });
	btnInfo->OnTap([this] { uiInfo->Show(); });
	btnViewPlayersLeft->OnTap([this] {
		HintText::Show(
			*btnViewPlayersLeft->object, "FindTreasure/info_bubble_player_left", {{"VALUE", std::to_string(jump.after)}});
	});
}
void PopupFindingTreasure::OnScoreAdded(OnScoreAddedEvent) { Init(); }

void PopupFindingTreasure::SetTextInfo() {
	auto& config = FindingTreasureManager::GetConfigs();
	// Each text keeps the term it already has; only its number is filled in.
	auto show = [](Localised& text, int value) { text.Show(text.term, {{"VALUE", std::to_string(value)}}); };
	show(*txtInfoTotalPlayer, config.totalPlayers);
	show(*txtInfoTotalLevel, FindingTreasureManager::Chest);
	show(*txtInfoTotalReward, config.totalRewards);
	txtDesc->Show("FindTreasure/intro_content_2", {{"LEVEL", std::to_string(FindingTreasureManager::Chest)}});
	txtGrandPrize->text = std::to_string(config.totalRewards);
}
void PopupFindingTreasure::SetCounts(int level, int players) {
	txtLevelCount->text = std::to_string(level) + "/" + std::to_string(FindingTreasureManager::Chest);
	txtPlayerCount->text = std::to_string(players) + "/" + std::to_string(FindingTreasureManager::GetConfigs().totalPlayers);
}

void PopupFindingTreasure::Init() {
	if (FindingTreasureManager::IsOnChest()) // before the gems come: its counter waits for them
		TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Gem}, .updateText = false});
	// IsOnChest had to be asked before this: on the chest, taking the jump hands out the share and
	// ends the hunt.
	jump = FindingTreasureManager::TakeJump();
	SetCounts(jump.from, jump.before);
	winPanel->SetActive(!jump.isFall && !jump.IsLast());
	losePanel->SetActive(jump.isFall);
	// If he stands on rock 3, rocks 1 and 2 have already changed, without a show, and 3 can't be
	// tapped. The beach, item 0, has no button to lock and is left out.
	for (int rock = 1; rock < FindingTreasureManager::Chest; ++rock)
		if (rock < jump.from)
			landItems[rock]->Hide(false);
		else if (rock == jump.from)
			landItems[rock]->DisableBtnInfo();
	PlaceCrowd();
	if (jump.IsAny()) Play();
}

void PopupFindingTreasure::PlaceCrowd() {
	LandItem& land = *landItems[jump.from];
	AvatarGenerator::SetAvatars(*object);
	bufferGroup->SetActive(!jump.IsAny() && !jump.from);
	auto show = [](auto& crowd, auto& places, int number) {
		for (size_t i = 0; i < crowd.size(); ++i) {
			crowd[i]->object->SetActive(static_cast<int>(i) < number);
			crowd[i]->Stand(*places[i]);
		}
	};
	// The player is counted in after but stands apart: from 20 to 16, 15 neighbours stay and 4
	// will slip, as far as there are figures for them. Hidden figures get a place too, so a land
	// needs at least as many places as there are figures.
	show(alivePlayers, land.alivePositions, jump.after - 1);
	show(deadPlayers, land.waitPositions, jump.before - jump.after);
	userAvatarItem->Stand(*land.alivePositions.back());
}

// ---- what has happened since

void PopupFindingTreasure::Play() {
	btnTapToContinue->object->SetActive(false);
	preventTouch->object->SetActive(true);
	auto jumpAhead = [this] {
		AudioManager::PlayAudio("FindingTreasure_Jump");
		userAvatarItem->Jump(*landItems[jump.to]->alivePositions.back());
	};
	// Each Wait gives the step before it time to be seen. In all that is 3.9 seconds for a plain
	// win, 5.6 onto the chest, and 3.4 for a fall, where the player doesn't jump ahead.
	Tween play = Animate(this);
	play.Wait(.8f);
	if (!jump.isFall) play.Call(jumpAhead).Wait(.5f);
	play.Call([this] { CrowdJumps(); }).Wait(.9f);
	play.Call([this] { CrowdSlips(); }).Wait(.6f);
	play.Call([this] { CountOn(); }).Wait(.8f);
	play.Call([this] { LeaveRocks(); }).Wait(jump.IsLast() ? 2.f : .3f);
	play.Done([this] { Finish(); }).Real();
}
void PopupFindingTreasure::CrowdJumps() {
	AudioManager::PlayAudio("FindingTreasure_Jump");
	auto& places = landItems[jump.to]->alivePositions;
	// From the back: of ten, the last hops after .03 and the first after .3.
	for (size_t i = alivePlayers.size(); i-- > 0;) {
		auto hop = [who = alivePlayers[i], place = places[i]] { who->Jump(*place); };
		Later(this, .03f * static_cast<float>(alivePlayers.size() - i), hop).Real();
	}
}
void PopupFindingTreasure::CrowdSlips() {
	if (!jump.isFall && jump.after >= jump.before) return;
	AudioManager::PlayAudio("FindingTreasure_Drop");
	auto& places = landItems[jump.to]->deadPositions;
	for (size_t i = 0; i < deadPlayers.size(); ++i) {
		auto slip = [who = deadPlayers[i], place = places[i]] { who->FallIn(*place); };
		Later(this, .08f * static_cast<float>(i + 1), slip).Real();
	}
	// He made no jump of his own, so he goes straight from his old place to the last one in the
	// water.
	if (jump.isFall) userAvatarItem->FallIn(*places.back());
	Later(this, .45f, [] { AudioManager::PlayAudio("FindingTreasure_Fall"); }).Real();
}
void PopupFindingTreasure::CountOn() {
	// Until here the jump counts as new: if the popup is gone before this step, it is played again
	// next time.
	FindingTreasureManager::SetSeen(jump);
	for (auto& text : {txtLevelCount, txtPlayerCount})
		Animate(this).ScaleTo(text->object, 1.2f, .2f).Wait(.5f).ScaleTo(text->object, 1, .1f).Real();
	auto count = [this](float part) {
		auto between = [part](int from, int to) {
			// Works upwards and downwards: halfway from 20 players to 16 it gives 18, and from
			// level 3 to 4 it gives 4 from the middle on.
			return from + static_cast<int>(std::lround(part * static_cast<float>(to - from)));
		};
		SetCounts(between(jump.from, jump.to), between(jump.before, jump.after));
	};
	Animate(this).Wait(.2f).Then(.5f, count).With(Ease::Linear).Real();
}
void PopupFindingTreasure::LeaveRocks() {
	// Several levels can be played as one jump: from 1 to 4, rocks 1, 2 and 3 go. From 0 it starts
	// at 1, because the beach has no button, which Hide needs.
	for (int rock = std::max(jump.from, 1); rock < jump.to; ++rock) landItems[rock]->Hide(true);
	if (jump.to > 1 && !jump.IsLast()) AudioManager::PlayAudio("FindingTreasure_Stone_Falling");
}
void PopupFindingTreasure::Finish() {
	preventTouch->object->SetActive(false);
	if (jump.IsLast()) return rewardPanel->Initialize(jump);
	btnTapToContinue->object->SetActive(true);
}
