/*
 * Runs the memory board on screen: taps go through OnClickCard to Turn, which asks CardBoard for
 * the outcome and starts the matching animation. EndTurn follows after a delay and either turns
 * the two cards back or sends them to the basket. Item cards and board cards share their index.
 * Boosters and SolveBoard call Turn directly with what Hint gives them.
 */
#include "game/minigames/cardgame/GamePlayController.h"
#include "engine/Template.h"
#include "game/minigames/common/MiniGameGeneralData.h"
#include "game/minigames/common/MiniGameLevels.h"
#include "game/ui/AudioManager.h"
#include "game/ui/MoveLine.h"

using namespace CardGame;

void GamePlayController::Created() {
	IMiniGame::Created();
	levels = MiniGameLevels::Read<ModelLevel>("minigames/lostandfound");
	MiniGameGeneralData general = MiniGameGeneralData::Read("minigames/lostandfound");
	rules = {.bestScore = "best_score_card",
		.helpSeen = "tut_card",
		.help = "prefabs/minigames/lostandfound/Help",
		.levelTerm = "MiniGame/card_level",
		.stages = general.reward_datas,
		.moreTime = general.MoreTime("MemoryCard", "MEMORY_CARD"),
		.secondChance = general.SecondChance("MemoryCard", "MEMORY_CARD"),
		.claimReport = "ClaimMemoryCard",
		.claimDetail = "claim mini game card"};
	timeAdded = general.time_add_nmt;
	clock->red = .45f;
}

// ---- a board

bool GamePlayController::PrepareDataLevel() {
	// Levels count from 1; false says that there is none left.
	if (run.level > static_cast<int>(levels.size())) return false;
	currentLevel = levels[run.level - 1];
	ResetCurrentLevel();
	return true;
}
void GamePlayController::ResetCurrentLevel() {
	// A turn end of the last board would otherwise act on the cards dealt now.
	turnEnd.Kill();
	pressed = -1;
	board.Deal(currentLevel);
	// Item cards are kept from board to board, and more are made only when a board needs them.
	while (static_cast<int>(listItemCard.size()) < board.Count()) {
		auto* card = Templates::Open("prefabs/minigames/lostandfound/Card", *myGrid->object)->Get<ItemCard>();
		card->Get<Button>()->OnTap([this, number = static_cast<int>(listItemCard.size())] { OnClickCard(number); });
		listItemCard.push_back(card);
	}
	myGrid->columns = currentLevel.num_row;
	// An img_size of 100 gives a scale of .5.
	float scale = static_cast<float>(currentLevel.img_size) / 200;
	myGrid->object->scale = {scale, scale};
	for (int i = 0; i < static_cast<int>(listItemCard.size()); ++i) {
		bool isUsed = i < board.Count();
		listItemCard[i]->object->SetActive(isUsed);
		// The delays spread over .4 s whatever the number of cards: card 10 of 20 waits .2 s.
		if (isUsed) listItemCard[i]->Deal(board.CardId(i), .4f * static_cast<float>(i) / static_cast<float>(board.Count()));
	}
	AudioManager::PlayAudio("Cards_Dealt");
	clock->Start(static_cast<float>(currentLevel.time));
}
void GamePlayController::TakeMoreTime() {
	// Whole seconds, and at least one: 20 percent of 15 s are 3 s, so the bar starts at a fifth.
	int seconds = std::max(timeAdded * currentLevel.time / 100, 1);
	clock->Start(static_cast<float>(currentLevel.time), static_cast<float>(seconds) / static_cast<float>(currentLevel.time));
}

// ---- cards

void GamePlayController::OnClickCard(int card) {
	if (listItemCard[card]->isActive || board.IsShown(card)) return;
	// Only the latest press is kept; EndTurn plays it.
	if (board.Turned().size() == 2) {
		pressed = card;
		return;
	}
	AudioManager::PlayButtonAudio();
	Turn(card);
}
// The card must be one that Open accepts, as both places in Turned are read below unless it was
// the first.
void GamePlayController::Turn(int card) {
	auto turn = board.Open(card);
	listItemCard[card]->ShowCardId();
	if (turn == CardBoard::Turn::First) return;
	ItemCard &a = *listItemCard[board.Turned()[0]], &b = *listItemCard[board.Turned()[1]];
	if (turn == CardBoard::Turn::Wrong) {
		a.Shake();
		b.Shake();
		turnEnd = Later(this, 1, [this] { EndTurn(); }).Real();
		return;
	}
	a.HopTo(b);
	b.HopTo(a);
	bool isSolved = turn == CardBoard::Turn::Solved;
	clock->After(.2f, [isSolved] { AudioManager::PlayAudio(isSolved ? "Tube_Resolved" : "Pair_Found"); });
	if (!isSolved) {
		turnEnd = Later(this, .6f, [this] { EndTurn(); }).Real();
		return;
	}
	AddScore(currentLevel.score_add);
	Play("Win");
	// Runs on the board's clock, so it waits while something covers the game and is dropped by
	// Forget.
	clock->After(.6f, [this] { EndTurn(); });
	FinishBoard(.6f);
}
void GamePlayController::EndTurn() {
	// A copy, because EndTurn of the board empties the list that Turned refers to.
	std::vector<int> turned = board.Turned();
	board.EndTurn();
	for (int card : turned) {
		if (board.IsShown(card))
			Take(*listItemCard[card]);
		else
			listItemCard[card]->HideCardId();
	}
	// Cleared before the card is tried, so an old press can't come back. It is lost if something
	// covers the game by then.
	int next = std::exchange(pressed, -1);
	if (next >= 0 && !IsCovered()) OnClickCard(next);
}
void GamePlayController::Take(ItemCard& card) {
	// A copy flies, so the card itself can fade and be dealt again while the copy is still on its
	// way.
	Ref<Object> lost = Templates::Clone(*card.imgLost->object, *flying);
	lost->scale = myGrid->object->scale;
	lost->SetWorldAt(card.imgLost->object->WorldAt());
	card.HideCard();
	Animate(lost.Get()).ScaleTo(lost, .6f, .5f).Real();
	MoveLine(*lost, basket->ToWorld() * Vec2{0, 100}, .5f, 2)
		.Done([this, lost] {
			lost->Destroy();
			basket->scale = {1.1f, .88f};
			Animate(this).ScaleTo(basket, 1, .3f).With(Ease::BackOut).Real();
		})
		.Real();
	imgFound->sprite = card.imgLost->sprite;
	imgFound->object->SetActive(true);
	person->Loop("Hand_left_middle", 1);
}

// ---- help

bool GamePlayController::UseBooster(BoostType) {
	// Two cards, or one if the player has turned the other. The answer is false when two cards lie
	// open already or none is hidden.
	std::vector<int> pair = board.Hint();
	for (int card : pair) Turn(card);
	return !pair.empty();
}
void GamePlayController::SolveBoard() {
	while (!board.IsSolved()) {
		// Hint gives nothing while two cards lie open, so the pending end of the turn is brought
		// forward before the next pair.
		turnEnd.Complete();
		for (int card : board.Hint()) Turn(card);
	}
}
