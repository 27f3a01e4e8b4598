#include "game/level/actors/OrderPanel.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeManager.h"
#include "game/level/actors/CustomerController.h"
#include "game/player/GameUtils.h"
#include "game/ui/AudioManager.h"

void OrderPanel::Enabled() {
	GamePlayManager::onUsingRocket.Add<&OrderPanel::OnUsingRocket>(this);
	GamePlayManager::onRocketTimeOver.Add<&OrderPanel::OnUsingRocketTimeOver>(this);
	GamePlayManager::onTimeGoesOn.Add<&OrderPanel::UnPauseTween>(this);
}
void OrderPanel::Disabled() {
	GamePlayManager::onUsingRocket.Remove<&OrderPanel::OnUsingRocket>(this);
	GamePlayManager::onRocketTimeOver.Remove<&OrderPanel::OnUsingRocketTimeOver>(this);
	GamePlayManager::onTimeGoesOn.Remove<&OrderPanel::UnPauseTween>(this);
	patience.Kill();
	look.Kill();
}

void OrderPanel::ShowOrder(CustomerController& guest, const FoodInfor& food, bool small) {
	owner = &guest;
	foodInfor = &food;
	hasJustRemoveSmile = false;
	bool inRoom = guest.status == CharacterStatus::InRoom;
	float side = inRoom && guest.Room()->object->WorldAt().x > guest.object->WorldAt().x ? -1 : 1; // where the bed is
	object->at = inRoom ? Vec2{besideGuest.x * side, besideGuest.y} : aboveGuest;
	imgBg->sprite = inRoom ? "order-side" : "order";
	imgBg->object->scale.x = side;
	imgFood->sprite = APIManager::GetNameFoodCustom(food);
	object->SetActive(true);
	isSmall = !small;
	ShowSmall(small);
	Begin(BubbleStatus::Happy);
	Freeze(GamePlayManager::isRocketActive);
	AudioManager::PlayAudio("Bubble_Food");
	if (!small) onShowOrder(*this);
}
void OrderPanel::ShowSmall(bool small) {
	if (std::exchange(isSmall, small) == small) return;
	bool paysWithSmile = foodInfor->cusStatus == CharacterStatus::CheckOut && owner->cusSmile &&
		GameUtils::IsFeatureUnlocked(GamePlayDataManager::generalData.unlockSmile);
	imgFood->object->SetActive(!small);
	heart->sprite = paysWithSmile ? "smile" : "heart";
	object->scale = {};
	look.Kill();
	look = Animate(this).ScaleTo(object, small ? .5f : 1, .35f).With(Ease::BackOut).Real();
}
void OrderPanel::HideUI() { object->SetActive(false); }

// ---- patience

float OrderPanel::SecondsOf(BubbleStatus mood) const {
	bool inRoom = owner->status == CharacterStatus::InRoom;
	auto& config = GamePlayDataManager::timeConfig;
	auto& timer = inRoom ? config.timeOrderFood : config.timeOrderRoom;
	if (mood == BubbleStatus::Sad) return timer.timeSad;
	if (mood == BubbleStatus::Angry) return timer.timeAngry;
	auto upgrade = UpgradeManager::GetUpgradeData(inRoom ? owner->Room()->Infor().roomName : foodInfor->bonusPatience);
	return timer.timeHappy + (upgrade ? upgrade->bonusPatience : 0);
}

void OrderPanel::Begin(BubbleStatus mood) {
	status = mood;
	auto& general = GamePlayDataManager::generalData;
	if (mood == BubbleStatus::Happy) Colour(general.colorBgHappy, general.colorFillHappy);
	if (mood == BubbleStatus::Sad) {
		Colour(general.colorBgSad, general.colorFillSad);
		if (foodInfor->cusStatus != CharacterStatus::CheckOut && std::exchange(owner->cusSmile, false)) hasJustRemoveSmile = true;
	}
	if (mood == BubbleStatus::Angry) {
		Colour(general.colorBgAngry, general.colorFillAngry);
		if (!owner->soundAngry.empty()) AudioManager::PlayAudio(owner->soundAngry);
	}
	owner->ShowMood();
	patience.Kill();
	patience = Animate(this).Count(0.f, 1.f, SecondsOf(mood), [this](float part) { Fill(part); }).With(Ease::Linear).Real();
	patience.Done([this] {
		if (status == BubbleStatus::Angry) return owner->SetStatusMissOrder();
		Begin(status == BubbleStatus::Happy ? BubbleStatus::Sad : BubbleStatus::Angry);
	});
	if (GamePlayManager::isTimeHeld) patience.Pause();
}
void OrderPanel::Fill(float part) {
	imgProcess->fill = part;
	if (status != BubbleStatus::Angry || part < .4f) return;
	auto& general = GamePlayDataManager::generalData;
	bool blinks = static_cast<int>(std::fmod(part, .5f) * 10) % 2 == 0;
	blinks ? Colour(general.colorBgOut, general.colorFillOut) : Colour(general.colorBgAngry, general.colorFillAngry);
}
void OrderPanel::Colour(const std::string& ground, const std::string& filling) {
	FromText("#" + ground, imgBg->colour);
	FromText("#" + filling, imgProcess->colour);
}

void OrderPanel::PauseTween() { patience.Pause(); }
void OrderPanel::UnPauseTween() {
	if (!frozen && !GamePlayManager::isTimeHeld) patience.Play();
}

// ---- the rocket stops the time, and everybody is happy again

void OrderPanel::Freeze(bool on) {
	frozen = on;
	imgIce->SetActive(on);
	bar->SetActive(!on);
	on ? PauseTween() : UnPauseTween();
}
void OrderPanel::OnUsingRocket() {
	if (std::exchange(hasJustRemoveSmile, false)) owner->cusSmile = true;
	if (!owner->soundAngry.empty()) AudioManager::StopSingleAudio(owner->soundAngry);
	Begin(BubbleStatus::Happy);
	Freeze(true);
}
void OrderPanel::OnUsingRocketTimeOver() {
	Begin(BubbleStatus::Happy);
	Freeze(false);
}
