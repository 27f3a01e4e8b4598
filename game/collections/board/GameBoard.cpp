/*
 * Shows one stage of a HiddenBoard and plays out what a tap does. HiddenBoard::Turn has paid,
 * saved and rewarded before the first animation starts, so the chain from Pay to EndTurn only
 * shows what has already happened. EndTurn then leads back to Init through GoOn, or to the stage's
 * present, whose claim calls GoOn. Touches stay blocked from the tap until Init lifts the block.
 */
#include "game/collections/board/GameBoard.h"
#include "engine/Contains.h"
#include "engine/Template.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Screen.h"
#include "game/player/FlyingReward.h"
#include "game/player/RewardKinds.h"
#include "game/player/UIGameReward.h"
#include "game/ui/AudioManager.h"
#include "game/ui/MoveLine.h"

void GameBoard::Show(const HiddenBoard& newBoard) {
	// The old pointer is null only at the first call, so the buttons get their handlers once. The
	// board isn't copied and must outlive this component.
	if (!std::exchange(board, &newBoard)) {
		btnBack->OnTap([this] { GoTo(currentStageIndex - 1); });
		btnNext->OnTap([this] { GoTo(currentStageIndex + 1); });
	}
	// With 3 stages, an unlocked 5 becomes 2, the last index. There must be at least one stage.
	currentStageIndex = std::clamp<int>(board->unlocked(), 0, static_cast<int>(board->stages().size()) - 1);
	Init();
}
void GameBoard::GoTo(int stage) {
	if (stage < 0 || stage >= std::ssize(board->stages())) return;
	currentStageIndex = stage;
	Init();
}

void GameBoard::Init() {
	auto stages = board->stages();
	auto& stage = stages[static_cast<size_t>(currentStageIndex)];
	scoreBoard->Init(*board, currentStageIndex);
	btnBack->usable = currentStageIndex > 0;
	btnNext->usable = currentStageIndex + 1 < std::ssize(stages);
	nextWaits->SetActive(btnNext->usable && board->IsFinished(currentStageIndex) && !board->IsFinished(currentStageIndex + 1));

	auto order = board->Tiles(currentStageIndex);
	// Tiles are added but never removed: after a stage of 9, one of 6 hides the last three.
	while (tileList.size() < order.size()) {
		auto* added = Templates::Open(tile, *tileGrid)->Get<TileItem>();
		added->Get<Button>()->OnTap([this, added] { OnClickTile(*added); });
		tileList.push_back(added);
	}
	for (size_t place = 0; place < tileList.size(); ++place) {
		tileList[place]->object->SetActive(place < order.size());
		if (place < order.size()) tileList[place]->Init(*board, currentStageIndex, static_cast<int>(place), order[place]);
	}
	tileGrid->Get<Grid>()->columns = std::max(stage.columns, 1);

	bool isCompleted = board->HasFlipAllTiles(), isOpen = board->IsOpen(currentStageIndex);
	ScoreBoard::ShowNumber(*txtInstructions, std::max(stage.price, 1));
	txtEventCompleted->SetActive(isCompleted);
	txtInstructions->object->SetActive(!isCompleted && isOpen);
	txtLockedStage->SetActive(!isCompleted && !isOpen);
	preventTouch->object->SetActive(false);
	ShowScenery();
	if (onStage) onStage(currentStageIndex);
	// Catches a stage that is complete but not yet marked, for instance because a newer table
	// wants fewer treasures. Otherwise Finish returns false and nothing happens.
	auto finish = [this] {
		if (!board->Finish(currentStageIndex)) return;
		preventTouch->object->SetActive(true);
		EndStage(*scoreBoard->stageRewards->object);
	};
	Later(this, .6f, finish).Real(); // when the popup is there
}

void GameBoard::ShowScenery() {
	// shownScenery starts at -1, so the first call builds the scenery; later ones do so only for
	// another stage.
	if (std::exchange(shownScenery, currentStageIndex) == currentStageIndex) return;
	scenery->DestroyChildren();
	Templates::Open(sceneryOf(currentStageIndex), *scenery);
}

void GameBoard::OnClickTile(TileItem& chosen) {
	auto turned = board->Turn(currentStageIndex, chosen.tileIndex);
	if (turned == HiddenBoard::Turned::Nothing) return;
	if (turned == HiddenBoard::Turned::TooFew) return board->onTooFew();
	preventTouch->object->SetActive(true);
	Pay(chosen);
	// The first wait lets the thrown icon land, the second covers both halves of the flip, and the
	// third leaves time to see the reward.
	Animate(this)
		.Wait(.6f)
		.Call([this, &chosen] {
			if (onPaid) onPaid();
			chosen.Flip();
		})
		.Wait(2 * TileItem::FlipTime)
		.Call([this, &chosen] { ShowReward(chosen); })
		.Wait(.9f)
		.Call([this, &chosen, turned] { EndTurn(chosen, turned == HiddenBoard::Turned::Stage); })
		.Real();
}
void GameBoard::Pay(const TileItem& chosen) {
	auto& kind = RewardKinds::Of(board->currency);
	auto* purse = TopBarCounter::Latest(kind.counter);
	// If no counter shows the currency, nothing flies; the price is paid all the same.
	if (purse) Throw(kind.icon, Screen::MiddleOf(*purse->imgIcon->object), Screen::MiddleOf(*chosen.object));
}
void GameBoard::Throw(const std::string& sprite, Vec2 from, Vec2 to, std::function<void()> arrive) {
	fly->sprite = sprite;
	fly->object->SetActive(true);
	fly->object->SetWorldAt(from);
	// The image is hidden before arrive runs, so arrive may throw it again.
	auto vanish = [this, arrive = std::move(arrive)] {
		fly->object->SetActive(false);
		if (arrive) arrive();
	};
	MoveLine(*fly->object, to).Done(vanish).Real();
}
void GameBoard::ShowReward(TileItem& chosen) {
	if (chosen.reward.type == board->treasure && onTreasure) return onTreasure(chosen);
	if (chosen.reward.IsShown()) FlyingReward::Rise(chosen.reward, *chosen.imgIcon->object, {}, .5f, 90);
}
void GameBoard::EndTurn(TileItem& chosen, bool isFinished) {
	// The reward's change is told only after its animation; Turn already told that of the price.
	if (auto tell = RewardKinds::Of(chosen.reward.type).changed) tell();
	if (isFinished) return EndStage(*chosen.object);
	scoreBoard->Refresh();
	GoOn();
}
void GameBoard::EndStage(Object& from) {
	scoreBoard->Refresh();
	// Holds the object by reference, so it must still exist when onFinished calls this.
	auto present = [this, &from] { ShowPresent(from); };
	onFinished ? onFinished(present) : present();
}
void GameBoard::GoOn() {
	Init();
	if (onTurned) onTurned();
}
void GameBoard::ShowPresent(Object& from) {
	AudioManager::PlayAudio("Open_Small_Gift");
	TopBarConfig bar{{TopBarItem::Gem, TopBarItem::Boost, RewardKinds::Of(board->currency).counter}};
	const auto rewards = board->stages()[static_cast<size_t>(currentStageIndex)].present;
	// Adds the counters of the present's rewards that the bar lacks, each once.
	for (auto& reward : rewards)
		if (auto counter = RewardKinds::Of(reward.type).counter; !Contains(bar.items, counter)) bar.items.push_back(counter);
	// The board may be gone by the time the player claims.
	auto goOn = [board = Ref(this)] {
		if (board) board->GoOn();
	};
	// HiddenBoard::Finish has already saved the present, so the window must not add it again.
	UIGameReward::Open({.rewards = rewards, .onClaim = goOn, .addReward = false, .customizeTopBar = bar, .from = &from});
}
