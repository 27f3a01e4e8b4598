#include "game/collections/worldtour/UIWorldTour.h"
#include "game/collections/worldtour/EventManagers.h"
#include "game/economy/IAPManager.h"
#include "game/level/popups/BuyHeartController.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/map/MapController.h"
#include "game/map/navi/NaviController.h"
#include "game/player/HotelDataManager.h"
#include "game/player/RewardKinds.h"
#include "game/player/TopBarManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

using namespace EventWT;

UIWorldTour* UIWorldTour::Open() {
	return EventManagers::IsOn() ? PopupManager::Open<UIWorldTour>("Prefabs/UI/WorldTour/UIWorldTour") : nullptr;
}

void UIWorldTour::OnShow() {
	for (int i = 0; i < static_cast<int>(stops.size()); ++i) {
		stops[i]->object->SetActive(i < EventManagers::GetMaxLevel());
		if (i < EventManagers::GetMaxLevel()) stops[i]->InitData(i, *this);
	}
	suitcase->Show();
	Offer offer = EventManagers::GetOffers()[0];
	price->Show(offer.productId, offer.sale);
	countdown->Start([] { return EventManagers::Tour().TimeLeft(); }, [this] { Refresh(); });
	Refresh();
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Gem, TopBarItem::Boost}, .showAdd = true});
}
void UIWorldTour::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnPlay->OnTap([this] { OnClickBtnPlay(); });
	btnGetMore->OnTap([this] { OnClickBtnGetMore(); });
	btnBuy->OnTap([this] { OnClickBtnBuy(); });
	btnCloseBuy->OnTap([this] { uiBuy->HideBubble(); });
	btnInfor->OnTap([this] { OnClickBtnInfor(); });
	CheckPlayAnimLevelUp();
}

void UIWorldTour::Refresh() {
	int next = EventManagers::GetCurrentLevel();
	bool isOver = EventManagers::Tour().TimeLeft() < 1;
	bool isFinished = next > EventManagers::GetMaxLevel();
	txtLevel->Show("WorldTour/stop", {{"NUM", std::to_string(next)}});
	btnPlay->object->SetActive(!isOver && !isFinished);
	btnGetMore->object->SetActive(!isOver && !EventManagers::IsVipUser());
	txtEventEnd->SetActive(isOver);
	finished->SetActive(isFinished && !isOver);
	sitting->object->SetActive(isFinished);
	waiter->object->SetActive(!isFinished);
	for (int i = 0; i < EventManagers::GetMaxLevel(); ++i) stops[i]->Refresh();
}

// ---- on his way

void UIWorldTour::CheckPlayAnimLevelUp() {
	bool isNew = EventManagers::HasNewWin();
	EventManagers::ForgetWin();
	auto place = EventManagers::GetCurrentLevelPlay();
	fly->SetActive(place.has_value());
	if (!place) {
		if (isNew) ShutSuitcase();
		return;
	}
	for (auto& ride : fly->Children()) ride->SetActive(ride->name == std::to_string(place->hotelId));
	size_t next = static_cast<size_t>(EventManagers::GetCurrentLevel() - 1);
	if (isNew && next > 0) return TakeALift(*stops[next - 1]->fly, *stops[next]->fly);
	fly->SetWorldAt(stops[next]->fly->WorldAt());
	size_t last = std::min(next + 1, stops.size() - 1);
	LookAhead(stops[last]->fly->WorldAt() - stops[last - 1]->fly->WorldAt());
}
void UIWorldTour::LookAhead(Vec2 way) { fly->scale.x = std::copysign(fly->scale.x, way.x); }
void UIWorldTour::TakeALift(Object& from, Object& to) {
	auto placeOf = [this](const Object& place) {
		fly->SetWorldAt(place.WorldAt());
		return fly->at;
	};
	std::vector<Vec2> way{placeOf(from)};
	if (std::abs(placeOf(to).y - way[0].y) > 100)
		for (auto& corner : bend) way.push_back(placeOf(*corner));
	way.push_back(placeOf(to));
	fly->at = way[0];
	preventTouch->object->SetActive(true);
	Tween drive = Animate(this);
	drive.Wait(.5f).Call([] { AudioManager::PlayAudio("Man_Yeah"); });
	for (size_t i = 1; i < way.size(); ++i) {
		Vec2 ahead = way[i] - way[i - 1];
		drive.Call([this, ahead] { LookAhead(ahead); })
			.MoveTo(fly, way[i], Length(ahead) / 300)
			.With(way.size() == 2 ? Ease::QuadInOut : Ease::Linear);
	}
	drive.Done([this] { preventTouch->object->SetActive(false); }).Real();
}

// It takes three attempts.
void UIWorldTour::ShutSuitcase() {
	constexpr float Higher = 48; // while it gapes
	suitcase->Open(true);
	finished->SetActive(false);
	preventTouch->object->SetActive(true);
	Object* he = sitting->object;
	he->at.y += Higher;
	Tween jumps = Animate(this);
	jumps.Wait(.6f);
	for (int attempt = 1; attempt <= 3; ++attempt) {
		jumps.MoveBy(he, {0, 36.f * attempt}, .22f).MoveBy(he, {0, -36.f * attempt}, .18f).With(Ease::QuadIn).Done([] {
			AudioManager::PlayAudio("Carpet_Flop");
		});
	}
	auto shut = [this, he] {
		he->at.y -= Higher;
		suitcase->Open(false);
		finished->SetActive(true);
		preventTouch->object->SetActive(false);
		AudioManager::PlayAudio("Open_Small_Gift");
	};
	jumps.Done(shut).Real();
}

// ---- to the next stop

void UIWorldTour::OnClickBtnPlay() {
	auto place = EventManagers::GetCurrentLevelPlay();
	if (!place || EventManagers::Tour().TimeLeft() < 1) return;
	if (!EventManagers::TravelHearts().CanPlay()) return void(BuyHeartController::Open(EventManagers::TravelHearts()));
	if (!HotelDataManager::IsDownloaded(place->hotelId)) return NaviController::OfferDownload(place->hotelId);
	MakeWay(true);
	auto arrive = [popup = Ref(this), level = place->level, stop = EventManagers::GetCurrentLevel()] {
		auto comeBack = [popup] {
			if (popup) popup->MakeWay(false);
			MapController::Instance()->GoBack();
		};
		if (!LevelGoalController::Open(level, LevelModeType::WorldTour, stop)) return comeBack();
		PopupManager::Find<LevelGoalController>()->hideCallBack = comeBack;
	};
	MapController::Instance()->Visit(place->hotelId, arrive);
}
// The player sees the town that is next, and its level's goal, until he plays or thinks better of it.
void UIWorldTour::MakeWay(bool on) {
	ground->hidesAll = !on;
	preventTouch->object->SetActive(on);
	scene->SetActive(true);
	Animate(this).FadeTo(scene, on ? 0.f : 1.f, .3f).Done([this, on] { scene->SetActive(!on); }).Real();
}

// ---- the second suitcase

void UIWorldTour::SetGemBoostAll() {
	int gems = 0, boosters = 0, cards = 0;
	for (int i = 0; i < EventManagers::GetMaxLevel(); ++i) {
		auto& stage = EventManagers::RewardsOf(i);
		for (auto* gifts : {&stage.reward_free, &stage.reward_buy})
			for (auto& gift : *gifts) {
				if (gift.type == RewardType::Gem) gems += gift.number;
				auto family = RewardKinds::Of(gift.type).family;
				if (family == RewardFamily::Helper) boosters += gift.number;
				if (family == RewardFamily::Card) cards += gift.number;
			}
	}
	auto show = [](Text& text, int number) {
		text.text = "x" + std::to_string(number);
		text.object->Parent()->SetActive(number > 0);
	};
	show(*txtTotalGem, gems);
	show(*txtTotalBoost, boosters);
	show(*txtTotalBoostCard, cards);
}
void UIWorldTour::OnClickBtnGetMore() {
	SetGemBoostAll();
	uiBuy->Show();
}
void UIWorldTour::OnClickBtnBuy() {
	auto unpack = [this] {
		uiBuy->object->SetActive(false);
		Refresh();
		for (int i = 0; i < EventManagers::GetMaxLevel(); ++i) stops[i]->UnlockVip();
		AudioManager::PlayAudio("Open_Gift");
	};
	IAPManager::Instance()->BuyProduct(EventManagers::GetOffers()[0], *this, unpack);
}
