/*
 * One present at a stop: it shows whether it is locked, can be claimed or is taken, and claims it
 * when tapped. The state isn't kept here but asked from GoldenTicketManager and the saved
 * AnimLevel, so Refresh must be called after either changes.
 */
#include "game/contests/ticket/TicketItem.h"
#include "engine/Contains.h"
#include "engine/Tween.h"
#include "game/contests/ticket/DataGoldenTicket.h"
#include "game/map/MapButtons.h"
#include "game/player/GameUtils.h"
#include "game/quests/QuestReward.h"
#include "game/ui/AudioManager.h"
#include "game/ui/HintText.h"

using namespace GoldenTicket;

void TicketItem::Init(TicketType newType, const LevelConfig& stop) {
	ticketType = newType;
	levelId = stop.level;
	// The comparison serves as index: free is 0 and golden 1, so each stop needs both rewards.
	reward = stop.rewards[ticketType == TicketType::GOLDEN];
	txtNum->text = GameUtils::GetRewardText(reward);
	imgReward->sprite = GameUtils::GetRewardIcon(reward);
	Get<Button>()->OnTap([this] { OnTap(); });
	Refresh();
}

bool TicketItem::IsClaimed() const { return Contains(GoldenTicketManager::GetListClaim(ticketType), levelId); }
// The train must have been seen there.
bool TicketItem::CanClaim() const {
	// AnimLevel is the stop the train is heading for: at 5, the presents up to stop 4 can be
	// taken.
	bool isReached = levelId < dataGoldenTicket.AnimLevel;
	return isReached && !IsClaimed() && (ticketType == TicketType::FREE || GoldenTicketManager::IsFirstClass());
}
void TicketItem::Refresh() {
	imgHighlight->SetActive(CanClaim());
	imgTick->SetActive(IsClaimed());
	imgLock->SetActive(ticketType == TicketType::GOLDEN && !GoldenTicketManager::IsFirstClass());
}
void TicketItem::Unlock() {
	// Read before Refresh, which already hides the lock. It is then shown again so that there is
	// something to animate.
	bool wasLocked = imgLock->Active();
	Refresh();
	if (!wasLocked) return;
	imgLock->SetActive(true);
	Animate(this)
		.ScaleTo(imgLock, 1.4f, .2f)
		.TurnTo(imgLock, -30, .15f)
		.ScaleTo(imgLock, 0, .35f)
		.With(Ease::BackIn)
		.Done([this] { imgLock->SetActive(false); })
		.Real();
}

void TicketItem::OnTap() {
	if (IsClaimed()) return;
	if (!CanClaim()) {
		// A golden present without first class gets the lock hint even if its stop isn't reached
		// either.
		bool isSold = ticketType == TicketType::GOLDEN && !GoldenTicketManager::IsFirstClass();
		HintText::Show(*object, isSold ? "GoldenTicket/txt_gold_pass_lock_info" : "GoldenTicket/txt_free_pass_lock_info");
		return;
	}
	AudioManager::PlayButtonAudio();
	bool isFree = ticketType == TicketType::FREE;
	AnalyticsData report{{"event_id", std::to_string(GoldenTicketManager::Season().Id())}, {"level", std::to_string(levelId)},
		{"detail", isFree ? "Claim Reward Free Ticket" : "Claim Reward Golden Ticket"}};
	auto take = [this] { return GoldenTicketManager::Claim(ticketType, levelId); };
	if (QuestReward::Claim(take, {reward}, imgReward->object, report))
		GameAnalytics::TrackEvent(isFree ? "ClaimRewardFreeTicket" : "ClaimRewardGoldenTicket", report);
	Refresh();
	MapButtons::RefreshAll();
}
