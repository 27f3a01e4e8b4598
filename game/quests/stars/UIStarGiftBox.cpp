/*
 * Draws the current hotel's star bar, plays the arrival of newly won stars and opens the gift they
 * reach. Init rebuilds the bar from StarGiftManager and the save, but holds back the stars in
 * newStars until the animation has counted them in. Only after that does OpenGift take a gift, and
 * the claim of its reward calls Init again, which brings up the next stage. Apart from this, Frame
 * measures how long the player has been idle and now and then points at the next box.
 */
#include "game/quests/stars/UIStarGiftBox.h"
#include "engine/Input.h"
#include "engine/Template.h"
#include "engine/Tween.h"
#include "engine/World.h"
#include "game/base/CurrentHotel.h"
#include "game/base/Dice.h"
#include "game/data/DataDecorate.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/eventbus/EventManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/LevelManager.h"
#include "game/map/UIMap.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/UIGameReward.h"
#include "game/quests/Progress.h"
#include "game/quests/stars/StarGiftManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/HintText.h"
#include "game/ui/MoveLine.h"

static int Hotel() { return HotelDataManager::currentHotel; }

void UIStarGiftBox::Started() {
	EventManager::Subscribe<&UIStarGiftBox::OnMapChange>(this);
	Init();
}

void UIStarGiftBox::Init() {
	HintText::Hide();
	auto& gifts = StarGiftManager::GetGifts(Hotel());
	object->SetActive(StarGiftManager::IsUnLock() && !gifts.empty());
	if (gifts.empty()) return;
	auto shown = StarGiftManager::GetStage(gifts, DataManager::Get().GetDataHotel(Hotel())->StarStage);
	isMaxStage = shown.empty();
	// The saved stage has run past the last gift, so the last stage stays on show.
	if (isMaxStage) shown = StarGiftManager::GetStage(gifts, gifts.back().stage);
	auto first = std::ranges::find(gifts, shown[0].gift_id, &StarGiftData::gift_id);
	// The bar begins where the stage before it ended. If that one ended at 10 and this one has
	// gifts at 15 and 20, the bar spans 10 stars and the box for 15 stands at half.
	starsBefore = first == gifts.begin() ? 0 : std::prev(first)->require_star;
	starsInStage = shown.back().require_star - starsBefore;

	progressItemRoot->DestroyChildren();
	for (auto& gift : shown) {
		bool isBig = &gift == &shown.back();
		auto* box =
			isBig ? boxBig.Get() : Templates::Open("prefabs/ui/quests/StarGift", *progressItemRoot)->Get<UIStartGiftItem>();
		if (!isBig)
			box->object->anchorMin.x = box->object->anchorMax.x =
				Progress{gift.require_star - starsBefore, starsInStage}.Fraction();
		box->Init(gift, StarGiftManager::IsClaimed(Hotel(), gift));
	}

	bool isNew = StarGiftManager::newStarIn == Hotel();
	// Stars won in another hotel are already in its save; only their arrival is dropped once a
	// different hotel is shown.
	if (!isNew) StarGiftManager::newStarIn = 0;
	// With 12 stars, 1 of them new, the bar still says 11, which is where the animation starts to
	// count.
	ShowStars(static_cast<float>(StarGiftManager::GetStars(Hotel()) - (isNew ? StarGiftManager::newStars : 0)));
	ShowDone(isMaxStage && !isNew);
}
void UIStarGiftBox::ShowStars(float stars) {
	txtCurrentStars->text = std::to_string(static_cast<int>(std::lround(stars)));
	// A stage that spans no stars would otherwise divide by zero.
	float part = (stars - static_cast<float>(starsBefore)) / static_cast<float>(std::max(starsInStage, 1));
	imgProgress->fill = std::clamp(part, 0.f, 1.f);
}
void UIStarGiftBox::ShowDone(bool isDone) {
	doneStarRoot->SetActive(isDone);
	txtCurrentStars->object->SetActive(!isDone);
}

// Small boxes in the order of the table, then the big one, so the required stars rise. ShowHint
// relies on this to find the nearest gift.
std::vector<UIStartGiftItem*> UIStarGiftBox::GetBoxes() const {
	std::vector<UIStartGiftItem*> boxes;
	for (auto& small : progressItemRoot->Children()) boxes.push_back(small->Get<UIStartGiftItem>());
	boxes.push_back(boxBig.Get());
	return boxes;
}

// ---- a new star

bool UIStarGiftBox::ShowWhatIsNew() {
	auto* bar = Instance();
	auto* map = UIMap::Instance();
	if (!bar || !map || !bar->object->Active()) return false;
	if (!StarGiftManager::newStarIn) return bar->OpenGift();
	map->ShowPreventTouch();
	// newStarIn is cleared only at the end. An Init during the flight still shows the old number,
	// and ShowHint keeps quiet until then.
	bar->PlayAnimAddStar([bar, map] {
		map->HidePreventTouch();
		StarGiftManager::newStarIn = 0;
		bar->OpenGift();
	});
	return true;
}
void UIStarGiftBox::PlayAnimAddStar(std::function<void()> onFinish) {
	star->SetActive(true);
	star->SetWorldAt(UIMap::Instance()->btnPlay2->object->WorldAt());
	AudioManager::PlayAudio("Clean_Done");
	Animate(this).TurnBy(star, 360, .6f).Real();
	// Runs when the star has landed. The new total is already in the save, so the count goes from
	// the total less newStars up to it, and the done mark waits until the last star has been
	// counted.
	auto arrive = [this, onFinish = std::move(onFinish)] {
		star->SetActive(false);
		AudioManager::PlayAudio("Open_Small_Gift");
		Animate(this).ScaleTo(currentStarRoot, 1.3f, .3f).ScaleTo(currentStarRoot, 1, .3f).Real();
		auto stars = static_cast<float>(StarGiftManager::GetStars(Hotel()));
		auto count = [this](float now) { ShowStars(now); };
		Animate(this)
			.Count(stars - static_cast<float>(StarGiftManager::newStars), stars, 1, count)
			.Call([this] { ShowDone(isMaxStage); })
			.Wait(.2f)
			.Done(onFinish)
			.Real();
	};
	MoveLine(*star, currentStarRoot->WorldAt(), .6f, 2).Done(arrive).Real();
}

bool UIStarGiftBox::OpenGift() {
	int hotel = Hotel();
	const StarGiftData* gift = StarGiftManager::TakeGift(hotel);
	if (!gift) return false;
	// The reward comes out of its box, or out of the star icon if no box on the bar holds this
	// gift.
	Ref<Object> from = currentStarRoot;
	for (auto* box : GetBoxes()) {
		if (box->data.gift_id != gift->gift_id) continue;
		box->SetComplete(true);
		from = box->object;
	}
	// The next stage is drawn on the claim, so the box just completed stays visible until then.
	// The bar may be gone by that time, hence the check.
	auto showNextStage = [bar = Ref(this)] {
		if (bar) bar->Init();
	};
	std::string number = std::to_string(gift->require_star);
	UIGameReward::Open({.rewards = gift->reward, .onClaim = showNextStage, .from = from},
		{{"change_type", "STAR_GIFT_BOX"}, {"des", number}, {"detail", std::to_string(hotel)}});
	GameAnalytics::TrackEvent("STAR_GIFT_BOX_CLAIM",
		{{"hotel_id", hotel}, {"stage", gift->stage}, {"require_star", gift->require_star}, {"gift_id", gift->gift_id}});
	return true;
}

// ---- who looks at the map for a while is told how many are missing

void UIStarGiftBox::Frame(float) {
	// A touch, an open popup or a running tutorial starts the wait anew.
	bool isBusy = Input::GetPointer().down || !PopupManager::IsNoActivePopup() || TutorialMapManager::IsRunning();
	quiet = isBusy ? 0 : quiet + World::Get().realStep;
	if (quiet < untilHint) return;
	quiet = 0;
	// The time of the hint itself is added to the pause: one shown for 8 seconds and a pause of 9
	// make 17 quiet seconds until the next try. Without a hint only the pause counts.
	untilHint = static_cast<float>(ShowHint() + Dice::Between(7, 11));
}
// Who is after paint for the pier needn't be asked to go on.
static bool NextLevelBringsPaint() {
	auto level = GamePlayDataManager::GetLevelData(Hotel(), LevelManager::GetNextLevelPlay(Hotel()));
	return level && level->card_deco > 0 && !DataDecorate::isFull;
}
int UIStarGiftBox::ShowHint() {
	// No hint when nothing is left to win, while a new star has yet to arrive, or when the next
	// level has its own attraction.
	if (isMaxStage || StarGiftManager::newStarIn || NextLevelBringsPaint()) return 0;
	int stars = StarGiftManager::GetStars(Hotel());
	auto boxes = GetBoxes();
	// With 12 stars and boxes at 10, 15 and 20 this finds the one at 15, and 3 are missing.
	auto next = std::ranges::find_if(boxes, [stars](auto* box) { return box->data.require_star > stars; });
	if (next == boxes.end()) return 0;
	int missing = (*next)->data.require_star - stars, seconds = Dice::Between(5, 10);
	HintText::Show(*(*next)->object, missing == 1 ? "star_giftbox_content" : "star_giftbox_content2",
		{{"NUM", std::to_string(missing)}}, static_cast<float>(seconds));
	return seconds;
}
