/*
 * Runs the bubble of somebody who waits as a chain of timed moods: each mood is a linear tween
 * that fills the bar and, at its end, begins the next one, until the last calls OnMissOrder. Open
 * starts the chain; the rocket sets it back to Happy and holds it still. The handlers for the
 * rocket, held time and stage changes are connected in Enabled and must be taken off again in
 * Disabled. Derived classes give the durations through Timer and PatienceUpgrade and can extend
 * Begin.
 */
#include "game/level/actors/OrderBubble.h"
#include "game/eventbus/EventManager.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeManager.h"
#include "game/level/actors/EffectManager.h"
#include "game/player/GameUtils.h"
#include "game/ui/AudioManager.h"

constexpr float BarBesideHeart = 13;

void OrderBubble::Enabled() {
	GamePlayManager::onUsingRocket.Add<&OrderBubble::OnUsingRocket>(this);
	GamePlayManager::onRocketTimeOver.Add<&OrderBubble::OnUsingRocketTimeOver>(this);
	GamePlayManager::onTimeGoesOn.Add<&OrderBubble::UnPauseTween>(this);
	EventManager::Subscribe<&OrderBubble::OnChangeStageEndless>(this);
}
void OrderBubble::Disabled() {
	GamePlayManager::onUsingRocket.Remove<&OrderBubble::OnUsingRocket>(this);
	GamePlayManager::onRocketTimeOver.Remove<&OrderBubble::OnUsingRocketTimeOver>(this);
	GamePlayManager::onTimeGoesOn.Remove<&OrderBubble::UnPauseTween>(this);
	EventManager::Unsubscribe<&OrderBubble::OnChangeStageEndless>(this);
	// The callbacks of the patience tween capture this, so it must not run on once the bubble is
	// switched off.
	patience.Kill();
	look.Kill();
}

void OrderBubble::Open(const FoodInfor& food) {
	// Only the address is kept, so the food has to outlive its order. It is set before Begin,
	// because PatienceUpgrade reads it there.
	foodInfor = &food;
	imgFood->sprite = APIManager::GetNameFoodCustom(food);
	object->SetActive(true);
	Begin(BubbleStatus::Happy);
	// An order that opens during a rocket is frozen at once and keeps its full Happy time for
	// later.
	Freeze(GamePlayManager::isRocketActive);
	AudioManager::PlayAudio("Bubble_Food");
}
void OrderBubble::ShowHeart(bool on) {
	heart->SetActive(on);
	bar->at.x = on ? BarBesideHeart : 0;
}
void OrderBubble::ScaleTo(float size) {
	object->scale = {};
	look.Kill();
	look = Animate(this).ScaleTo(object, size, .35f).With(Ease::BackOut).Real();
}
void OrderBubble::HideUI() { object->SetActive(false); }

void OrderBubble::Pay(int coins) {
	if (GamePlayManager::hasGameResult || GamePlayManager::finishCountTime) return;
	GamePlayManager::Instance()->AddCoin(coins);
	// With doubleIncome, 5 coins are shown flying as 10, while AddCoin above is given the plain 5.
	EffectManager::CreatAnim(EffectType::AddCoin, *object, GamePlayManager::boostData.doubleIncome ? coins * 2 : coins);
	if (status != BubbleStatus::Happy || !GameUtils::IsFeatureUnlocked(GamePlayDataManager::generalData.unlockLike)) return;
	GamePlayManager::Instance()->AddLike();
	EffectManager::CreatAnim(EffectType::AddLike, *object);
}

// ---- patience

float OrderBubble::SecondsOf(BubbleStatus mood) const {
	auto& timer = Timer();
	if (mood == BubbleStatus::Sad) return timer.timeSad;
	if (mood == BubbleStatus::Angry) return timer.timeAngry;
	auto upgrade = UpgradeManager::GetUpgradeData(PatienceUpgrade());
	return timer.timeHappy + (upgrade ? upgrade->bonusPatience : 0);
}

void OrderBubble::Begin(BubbleStatus mood) {
	status = mood;
	auto& general = GamePlayDataManager::generalData;
	if (mood == BubbleStatus::Happy) Colour(general.colorBgHappy, general.colorFillHappy);
	if (mood == BubbleStatus::Sad) Colour(general.colorBgSad, general.colorFillSad);
	if (mood == BubbleStatus::Angry) Colour(general.colorBgAngry, general.colorFillAngry);
	// A rocket can restart the mood midway. Without this the old tween would reach its end too and
	// push the mood on a second time.
	patience.Kill();
	length = SecondsOf(mood);
	patience = Animate(this).Count(0.f, 1.f, length, [this](float part) { Fill(part); }).With(Ease::Linear).Real();
	// Happy leads to Sad and Sad to Angry; the end of Angry starts nothing new. Begin is virtual,
	// so a derived class hears of each change.
	patience.Done([this] {
		if (status == BubbleStatus::Angry) return OnMissOrder();
		Begin(status == BubbleStatus::Happy ? BubbleStatus::Sad : BubbleStatus::Angry);
	});
	// A mood that begins while time is held stands still until onTimeGoesOn calls UnPauseTween.
	if (GamePlayManager::isTimeHeld) patience.Pause();
}
void OrderBubble::Fill(float part) {
	imgProcess->fill = part;
	if (status != BubbleStatus::Angry || part < .4f) return;
	auto& general = GamePlayDataManager::generalData;
	// Tenths of the bar alternate: .65 leaves .15, so 1, which is odd and gives the Angry colours;
	// .75 gives 2 and the Out colours. Because fmod starts over at .5, the first Out stretch is
	// longer, from .4 to .6.
	bool blinks = static_cast<int>(std::fmod(part, .5f) * 10) % 2 == 0;
	blinks ? Colour(general.colorBgOut, general.colorFillOut) : Colour(general.colorBgAngry, general.colorFillAngry);
}
void OrderBubble::Colour(const std::string& ground, const std::string& filling) {
	FromText("#" + ground, imgBg->colour);
	FromText("#" + filling, imgProcess->colour);
}

void OrderBubble::OnChangeStageEndless(GamePlay::ChangeStageEndlessEvent) {
	// The running tween goes on from where it is, only faster: a mood begun with 10 seconds that
	// now lasts 5 runs at speed 2. The floor of .1 keeps a duration of zero from dividing.
	patience.Speed(length / std::max(SecondsOf(status), .1f));
}
void OrderBubble::PauseTween() { patience.Pause(); }
void OrderBubble::UnPauseTween() {
	// Two things can hold the bar, the rocket's ice and held time, and it moves on only when both
	// are gone.
	if (!frozen && !GamePlayManager::isTimeHeld) patience.Play();
}

// ---- the rocket stops the time, and everybody is happy again

void OrderBubble::Freeze(bool on) {
	// Set before UnPauseTween is called below, which does nothing while this is true.
	frozen = on;
	imgIce->object->SetActive(on);
	bar->SetActive(!on);
	on ? PauseTween() : UnPauseTween();
}
void OrderBubble::OnUsingRocket() {
	Begin(BubbleStatus::Happy);
	// Begin makes a new tween that runs, so the freeze has to come after it.
	Freeze(true);
}
void OrderBubble::OnUsingRocketTimeOver() {
	Begin(BubbleStatus::Happy);
	Freeze(false);
}
