/*
 * Runs the leaderboard popup of an endless event: two boards, the player's own reward track, the
 * final prizes and the way into a level. OpenCurrent makes sure that the first data is there
 * before Open and InitUI build the popup. SetDataRewardMe then redraws the track, claims own
 * rewards one by one and, when none is left to claim, lets ShowReward fetch the final prizes.
 * Server replies hold a Ref to the popup and check it, as it may be closed by then.
 */
#include "game/contests/endless/UILeader.h"
#include "game/data/MapTables.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/map/MapController.h"
#include "game/map/navi/NaviController.h"
#include "game/net/APIServerManager.h"
#include "game/player/HotelDataManager.h"
#include "game/player/RewardBubble.h"
#include "game/player/TopBarManager.h"
#include "game/player/UIGameReward.h"
#include "game/players/UIUserProfile.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

namespace EventEndless {
void UILeader::OpenCurrent() {
	auto* current = APIManager::GetCurrentEvent();
	if (!current) return;
	if (!APIServerManager::CanReachServer()) return UIUtils::NoInternetConnection();
	int event = current->id;
	auto open = [event] {
		Open(event);
		UIUserProfile::AskForName(); // the board shows him to the others
	};
	// The popup needs the player's standing and the first page of the best board. If either is
	// missing, both opening and asking for the name wait for the load.
	if (!APIManager::GetMeData(event) || !APIManager::GetLeaderCache(event, APIManager::bestRank, 0))
		return APIManager::Board().Load(event, open);
	open();
	APIManager::GetNewMeData(event); // others may have overtaken him
}
UILeader* UILeader::Open(int event, bool showReward) {
	auto* popup = PopupManager::Open<UILeader>("Prefabs/UI/Endless/UILeaderEndless");
	if (popup) popup->InitUI(event, showReward);
	return popup;
}

void UILeader::InitUI(int newEvent, bool showReward) {
	event = newEvent;
	showRewardEnd = showReward;
	auto* about = APIManager::GetModelEventInfor(event);
	int countBy = about ? about->count_by : 0;
	txtContent->Show("Endless/content_" + std::to_string(countBy));
	rewardMeData = APIManager::GetRewardsMe(countBy);
	btnInfor->object->SetActive(!showReward);
	uiReward->SetActive(false);
	countdown->Start([event = event] { return APIManager::GetTimeRemainEvent(event); }, [this] { ShowTime(); });
	ShowTime();
	scrollLeaderBest->InitUI(event);
	// The second board is filled when a tab is first chosen, not on opening, so its first page is
	// requested only then. The lambda's own flag keeps later choices from filling it again.
	boards->onChoose = [this, isNew = true]() mutable {
		if (std::exchange(isNew, false)) scrollLeaderTotal->InitUI(event);
	};
	APIManager::standingChanged.Add<&UILeader::OnStandingChanged>(this);
	SetDataRewardMe();
}
void UILeader::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnPlay->OnTap([this] { OnClickBtnPlay(); });
	btnInfor->OnTap([this] { uiInfor->Show(); });
	btnBoxMe->OnTap([this] {
		AudioManager::PlayButtonAudio();
		auto* me = APIManager::GetMeData(event);
		// level_me counts the rewards taken, so it is also the index of the next one. Once all are
		// taken, a tap shows no bubble.
		size_t next = static_cast<size_t>(me ? me->level_me : 0);
		if (next < rewardMeData.size()) RewardBubble::Show(*btnBoxMe->object, rewardMeData[next].rewards);
	});
	btnClaim->OnTap([this] { OnClickBtnClaim(); });
	btnOke->OnTap([this] {
		uiReward->SetActive(false);
		TopBarManager::GiveBack(*this);
	});
}
void UILeader::ShowTime() {
	bool isOver = APIManager::GetTimeRemainEvent(event) < 1;
	btnPlay->usable = !isOver;
	txtTime->SetActive(isOver);
	txtNote->SetActive(!isOver);
	txtNoteEnd->SetActive(isOver);
}
void UILeader::OnStandingChanged() {
	scrollLeaderBest->ShowMe();
	if (boards->chosen == APIManager::totalRank) scrollLeaderTotal->ShowMe();
	SetDataRewardMe();
}

// ---- for himself

void UILeader::SetDataRewardMe() {
	auto* me = APIManager::GetMeData(event);
	// After two rewards next is 2, the third entry, which is claimed below as number 3. A negative
	// level counts as 0.
	size_t count = rewardMeData.size(), next = static_cast<size_t>(me ? std::max(me->level_me, 0) : 0);
	bool isAll = next >= count;
	iconDone->SetActive(isAll && count > 0);
	imgProcess->object->Parent()->SetActive(count > 0);
	btnBoxMe->object->SetActive(!isAll);
	txtInforBox->object->SetActive(count > 0);
	// When all rewards are taken the last goal stays on show; an empty list gives goal 0.
	int total = me ? me->total_score : 0, goal = count ? rewardMeData[std::min(next, count - 1)].goal : 0;
	txtInforBox->Show("Endless/txt_require_goal", {{"GOAL", std::to_string(goal)}});
	txtScoreMe->text = std::to_string(total) + " / " + std::to_string(goal);
	// A goal below 1 fills the bar and avoids dividing by zero. Otherwise 150 of 200 fills 0.75,
	// and 250 of 200 stops at 1.
	float part = goal < 1 ? 1 : std::min(static_cast<float>(total) / static_cast<float>(goal), 1.f);
	Animate(this).Count(imgProcess->fill, part, .5f, [this](float fill) { imgProcess->fill = fill; }).Real();
	// A change of standing can call this while a claim is under way. The display above is
	// refreshed, but the same reward isn't claimed twice.
	if (isClaiming) return;
	// The final prizes come after the own rewards, so that the two don't appear over each other.
	if (isAll || total < goal) return ShowReward();
	isClaiming = true;
	// Running the whole method again claims several reached goals in turn. With goals 100, 300 and
	// 600 and a total of 500, it claims the first, then the second, and then goes on to
	// ShowReward. This relies on level_me having risen before the callback.
	auto goOn = [popup = Ref(this)] {
		if (!popup) return;
		popup->isClaiming = false;
		popup->SetDataRewardMe();
	};
	// isClaiming stays set here, which keeps this popup from claiming again.
	auto fail = [popup = Ref(this)] { // the next opening asks again; the prizes don't wait for it
		if (popup) popup->ShowReward();
	};
	APIManager::SetClaimRewardMe(event, static_cast<int>(next) + 1, btnBoxMe->object, goOn, fail);
}

// ---- prizes

static void Show(GameRewardArrow& row, Object& empty, Localised& title, int board, int rank) {
	auto* band = APIManager::GetBand(board, rank);
	bool hasAny = band && !band->rewards.empty();
	row.SetUIData(hasAny ? band->rewards : std::vector<GameRewardItem>(), false);
	empty.SetActive(!hasAny);
	title.Show("Endless/txt_your_rank", {{"RANK", std::to_string(rank)}});
}
// He has closed the board, and has them already.
static void ShowAsPresent(const MeData& me) {
	std::vector<GameRewardItem> prizes;
	// Both boards' prizes go into one list; a rank without a band adds nothing.
	for (auto [board, rank] : {std::pair(APIManager::bestRank, me.best_rank), {APIManager::totalRank, me.total_rank}})
		if (auto* band = APIManager::GetBand(board, rank))
			prizes.insert(prizes.end(), band->rewards.begin(), band->rewards.end());
	UIGameReward::Open({.rewards = prizes, .headerText1 = "Endless/title", .addReward = false});
}
void UILeader::ShowReward() {
	// SetDataRewardMe comes here on each refresh; clearing the flag lets the prizes be requested
	// once per popup.
	if (!std::exchange(showRewardEnd, false)) return;
	// Its counters stay as they are until the prizes arrive there.
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Coin, TopBarItem::Gem, TopBarItem::Boost}, .updateText = false});
	UIUtils::ShowLoadIndicator(5, {}, "Endless");
	APIManager::SetClaimRewardEvent(event, [popup = Ref(this)](const MeData* me) {
		UIUtils::HideLoadIndicator("Endless");
		if (!popup && me) ShowAsPresent(*me);
		if (!popup) return;
		// The top bar was taken over above, so it must be given back on failure too. On success
		// the claim or OK button does that.
		if (!me) return TopBarManager::GiveBack(*popup);
		Show(*popup->rewardBest, *popup->txtBestRewardEmpty, *popup->txtBestRank, APIManager::bestRank, me->best_rank);
		Show(*popup->rewardTotal, *popup->txtTotalRewardEmpty, *popup->txtTotalRank, APIManager::totalRank, me->total_rank);
		// Show has just switched the two "empty" texts, so they tell whether either board gave
		// something. Only then is there a claim button, otherwise just OK.
		bool hasAny = !popup->txtBestRewardEmpty->Active() || !popup->txtTotalRewardEmpty->Active();
		popup->btnClaim->object->SetActive(hasAny);
		popup->btnOke->object->SetActive(!hasAny);
		popup->uiReward->SetActive(true);
		AudioManager::PlayAudio("Open_Gift");
	});
}
void UILeader::OnClickBtnClaim() {
	// A second tap would send the rewards flying again and start another timer.
	btnClaim->locked = true;
	rewardBest->FlyToTopbar();
	rewardTotal->FlyToTopbar();
	// The panel stays for 1.5 seconds while the rewards fly to the top bar.
	Later(this, 1.5f, [this] {
		uiReward->SetActive(false);
		TopBarManager::GiveBack(*this);
	}).Real();
}

// ---- into the night

void UILeader::OnClickBtnPlay() {
	if (!APIServerManager::CanReachServer()) return UIUtils::NoInternetConnection();
	int hotel = APIManager::GetHotelToPlay(event);
	// Hotel 0 means that none is known yet, so the data is loaded and the tap repeated. The reply
	// checks the hotel before repeating, so a second 0 ends in a notice and not in an endless
	// round of loads.
	if (hotel == 0)
		return APIManager::Board().Load(event, [popup = Ref(this)] {
			if (!popup) return;
			APIManager::GetHotelToPlay(popup->event) ? popup->OnClickBtnPlay() : UIUtils::UnExpectedErrorNotice();
		});
	if (!HotelDataManager::IsDownloaded(hotel)) return NaviController::OfferDownload(hotel);
	// The board makes way for the town.
	auto arrive = [popup = Ref(this)] {
		// If the goal popup can't open, the visit to the hotel is undone at once and the board
		// stays visible.
		if (!LevelGoalController::Open(1, LevelModeType::Endless)) return MapController::Instance()->GoBack();
		// The board is only hidden, so it keeps its lists and returns when the goal popup closes.
		if (popup) popup->object->SetActive(false);
		PopupManager::Find<LevelGoalController>()->hideCallBack = [popup] {
			if (popup) popup->object->SetActive(true);
			MapController::Instance()->GoBack();
		};
	};
	if (auto* map = MapController::Instance()) map->Visit(hotel, arrive);
}
}
