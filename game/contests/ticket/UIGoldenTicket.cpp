/*
 * Draws the line with a column for each stop and lets the train catch up on it. OnShow builds the
 * columns and places the train through progressBar's onMove; CheckPlayAnim then plays what is new,
 * and OpenCrossing moves the barrier if a stop was reached. Touches are blocked from the whistle
 * until the last of these steps, so every way through them has to end by lifting the block. Frame
 * keeps the two buttons up to date that lead to presents out of sight.
 */
#include "game/contests/ticket/UIGoldenTicket.h"
#include "engine/Template.h"
#include "engine/ui/Screen.h"
#include "game/contests/ticket/DataGoldenTicket.h"
#include "game/contests/ticket/TableGoldenTicket.h"
#include "game/contests/ticket/UIGoldenTicketPurchase.h"
#include "game/eventbus/EventManager.h"
#include "game/player/GameUtils.h"
#include "game/player/TopBarManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

using namespace GoldenTicket;

// Where a stop stands on the line. Behind every sixth there is room for a hotel.
static float PlaceOf(int level) {
	// The division rounds up to whole legs: stop 0 stands at 760, stop 6 at 2800 and stop 7 at
	// 3340, which is 300 for the stop and 240 for the hotel.
	constexpr int First = 760, Apart = 300, Leg = 6, Hotel = 240;
	return static_cast<float>(First + Apart * level + Hotel * ((level + Leg - 1) / Leg));
}
// Not clamped as in the progress bar: a level past the last one tells PlaceBarrier that no barrier
// is needed.
static int ShownLevel() { return dataGoldenTicket.AnimLevel; }

UIGoldenTicket* UIGoldenTicket::Open() {
	return GoldenTicketManager::IsOn() ? PopupManager::Open<UIGoldenTicket>("Prefabs/UI/GoldenTicket/UIGoldenTicket") : nullptr;
}

void UIGoldenTicket::OnShow() {
	for (auto& stop : GoldenTicketManager::Table().level_rewards) {
		Object* column = Templates::Open("prefabs/ui/goldenticket/TicketItemCol", *stops);
		column->at.x = PlaceOf(stop.level);
		column->Get<TicketItemCol>()->InitUI(stop);
	}
	Screen::Get().LayoutNow(); // how much of the line can be seen
	// Set before InitUI, which calls it at once.
	progressBar->onMove = [this](float place) { MoveTrain(place); };
	progressBar->InitUI();
	PlaceBarrier();
	Refresh();
	countdown->Start([] { return GoldenTicketManager::Season().TimeLeft(); }, [this] { Refresh(); });
	EventManager::Subscribe<&UIGoldenTicket::OnBuy>(this);
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(
		*this, {.items = {TopBarItem::Coin, TopBarItem::Gem, TopBarItem::Boost}, .hotelId = -2, .showAdd = true});
}
void UIGoldenTicket::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	for (auto& button : {btnBuy, btnBooth}) button->OnTap([] { UIGoldenTicketPurchase::Open(); });
	btnBack->OnTap([this] { Lead(false); });
	btnAhead->OnTap([this] { Lead(true); });
	btnInfo->OnTap([this] { OnClickBtnInfo(); });
	btnInfoChefStar->OnTap([this] { uiInfoChefStar->Show(); });
	CheckPlayAnim();
}

void UIGoldenTicket::Refresh() {
	// Once the time is up, the countdown's Refresh takes the offer away.
	bool isFirst = GoldenTicketManager::IsFirstClass(), isSold = !isFirst && GoldenTicketManager::HasTimeEvent();
	btnBuy->object->SetActive(isSold);
	btnBooth->usable = isSold;
	btnBuyDis->SetActive(isFirst);
	txtFinish->SetActive(!GoldenTicketManager::HasTimeEvent());
	carriage->SetActive(!isFirst);
	carriageFirst->SetActive(isFirst);
}
void UIGoldenTicket::OnBuy(BuyGoldenTicket) {
	Refresh();
	stops->EachBelow<TicketItemCol>([](auto& column) { column.golden->Unlock(); });
	AudioManager::PlayAudio("Open_Gift");
}

// ---- presents further along the line

std::vector<Object*> UIGoldenTicket::WaitingOutOfSight(bool ahead) const {
	float left = scrollView->scrolled.x, right = left + scrollView->object->Size().x;
	std::vector<Object*> waiting;
	for (auto& column : stops->Children()) { // each frame: nothing is searched for below them
		if (ahead ? column->at.x < right : column->at.x > left) continue;
		auto& stop = *column->Get<TicketItemCol>();
		// A stop with both presents waiting goes in twice, since the buttons count presents.
		// Backwards each is put in front: stops 2 and 4 give 4, 2, with the nearest first as long
		// as the columns are in order.
		for (auto& item : {stop.golden, stop.free})
			if (item->imgHighlight->Active()) waiting.insert(ahead ? waiting.end() : waiting.begin(), stop.object);
	}
	return waiting;
}
void UIGoldenTicket::Lead(bool ahead) {
	auto waiting = WaitingOutOfSight(ahead);
	if (waiting.empty()) return;
	float from = scrollView->scrolled.x;
	scrollView->BringIntoView(*waiting[0]);
	// The view has jumped to its goal; that is kept as the target and the old position put back,
	// so that the ride can start from there.
	float to = std::exchange(scrollView->scrolled.x, from);
	// Otherwise two rides would both set the scroll position.
	ride.Kill();
	ride = Animate(this).Count(from, to, .3f, [this](float now) { scrollView->scrolled.x = now; }).Real();
}
void UIGoldenTicket::Frame(float) {
	auto show = [this](Button& button, Text& text, bool ahead) {
		size_t count = WaitingOutOfSight(ahead).size();
		button.object->SetActive(count > 0);
		text.text = std::to_string(count);
	};
	show(*btnBack, *txtBack, false);
	show(*btnAhead, *txtAhead, true);
}

// ---- the train

void UIGoldenTicket::MoveTrain(float place) {
	constexpr float DegreesPerUnit = 1.7f, Ahead = 160;
	int stop = static_cast<int>(place);
	// Place 2.5 is halfway between stop 2 at 1600 and stop 3 at 1900, so 1750. Going by the places
	// rather than a fixed distance also covers the gaps for hotels.
	float part = place - static_cast<float>(stop), from = PlaceOf(stop);
	train->at.x = from + (PlaceOf(stop + 1) - from) * part;
	scrollView->scrolled.x = std::max(0.f, train->at.x + Ahead - scrollView->object->Size().x / 2);
	for (auto& wheel : wheels) wheel->angle = -train->at.x * DegreesPerUnit;
	boiler->alpha = .2f + .8f * progressBar->imgFill->fill;
}
void UIGoldenTicket::PlaceBarrier() {
	constexpr float Before = 64; // the next stop, where the sign doesn't stand behind a head while the train waits for steam
	lockSlide->object->SetActive(ShownLevel() <= GoldenTicketManager::Table().maxLevel);
	lockSlide->object->at.x = PlaceOf(std::max(ShownLevel(), 1)) - Before;
}

void UIGoldenTicket::CheckPlayAnim() {
	if (!progressBar->IsBehind()) return;
	preventTouch->object->SetActive(true);
	AudioManager::PlayAudio("Train_Whistle");
	// The level is noted before Play moves it on; only a higher one afterwards opens the crossing.
	auto arrive = [this, before = ShownLevel()] {
		if (ShownLevel() > before) return OpenCrossing();
		preventTouch->object->SetActive(false);
	};
	progressBar->Play(arrive);
}
void UIGoldenTicket::OpenCrossing() {
	auto goOn = [this] { preventTouch->object->SetActive(false); };
	// Runs when the barrier is open: the signs and presents change, and the barrier moves to the
	// next stop. After the last stop it is hidden, so goOn is called directly instead of after its
	// animation.
	auto close = [this, goOn] {
		stops->EachBelow<TicketItemCol>([](auto& column) { column.Refresh(); });
		PlaceBarrier();
		if (!lockSlide->object->Active()) return goOn();
		lockSlide->PlayAnimShowLock(goOn);
	};
	lockSlide->PlayAnimHideLock(close);
}
