/*
 * Shows the list of one week from copies of its event, prizes and rows. OpenCurrent first makes
 * sure that there is an event, that the player may take part and that the answers are there;
 * OpenKnown then chooses between the list and the quest popup. InitUI puts the player among the
 * rows with his newest score, sorts them and draws. With a prize, ShowReward claims it, by itself
 * after a while or as soon as he wants to close.
 */
#include "game/contests/tournament/UILeader.h"
#include "game/contests/LeaderItem.h"
#include "game/contests/tournament/UIQuest.h"
#include "game/map/UIMap.h"
#include "game/players/UserResourceManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

namespace EventHT {
static void OpenKnown(int event) {
	// Takes me without a test, so the week must have been loaded before. A player whose present is
	// still due goes to the quest popup even if he is on the list, since the present is claimed
	// there.
	if (APIManager::Of(event).me->is_unlocked && !APIManager::IsPresentDue(event))
		UILeader::Open(event);
	else
		UIQuest::Open();
}
void UILeader::OpenCurrent() {
	auto* current = APIManager::GetCurrentEvent();
	if (!current) return;
	if (!APIManager::IsUnlockEventCountBy())
		return void(UIUtils::ShowMsgBox({.title = "notice", .message = "Event/unlock_msg", .yesText = "OK"}));
	if (APIManager::Of(current->id).IsWhole()) return OpenKnown(current->id);
	APIManager::Board().Load(current->id, [event = current->id] { OpenKnown(event); });
}
UIPopup* UILeader::Open(int event, bool showReward) {
	// InitUI takes all four parts without a test, so a week that lacks one opens nothing.
	if (!APIManager::Of(event).IsWhole()) return nullptr;
	auto* popup = PopupManager::Open<UILeader>("Prefabs/UI/EventHT/UILeaderHT");
	if (popup) popup->InitUI(event, showReward);
	return popup;
}

void UILeader::InitUI(int event, bool showReward) {
	auto& week = APIManager::Of(event);
	eventModel = *week.event;
	rewardValues = *week.rewardValue;
	dataLeader = *week.leader;
	int user = DataLoginUtils::SyncUserId.Get();
	auto isMe = [user](const ItemLeaderData& row) { return row.user_id == user; };
	auto me = std::ranges::find_if(dataLeader, isMe);
	// A player the server left out gets a row of his own at the end. The insertion may move the
	// rows, so me has to be set anew.
	if (me == dataLeader.end()) me = dataLeader.insert(me, {user, 0});
	// Must come before the sorting, or his place would follow from an older score.
	me->score = APIManager::GetScore(event);
	// Equal scores keep their order. With 9, 7, 5 from the server and his own 7 appended, the list
	// becomes 9, 7, 7, 5, and indexOfMe is 2, behind the other 7.
	std::ranges::stable_sort(dataLeader, std::greater(), &ItemLeaderData::score);
	indexOfMe = static_cast<int>(std::ranges::find_if(dataLeader, isMe) - dataLeader.begin());

	std::vector<int> users;
	for (auto& row : dataLeader) users.push_back(row.user_id);
	UserResourceManager::FetchListMemberIds(users);
	for (size_t i = 0; i < avtTops.size(); ++i) {
		avtTops[i]->object->SetActive(i < users.size());
		if (i < users.size()) avtTops[i]->Show(users[i]);
	}
	scrollView->Show({.count = static_cast<int>(dataLeader.size()),
		.made = [](int) { return "prefabs/ui/contests/LeaderItem"; },
		.fill = [this](int index, Object& row) { Fill(index, row); },
		.own = indexOfMe});

	txtContent->Show("Event/content_leader_" + std::to_string(eventModel.count_by));
	btnInfor->object->SetActive(!showReward);
	auto finish = [this] {
		btnPlay->usable = false;
		txtTime->SetActive(true);
	};
	countdown->Start([event] { return APIManager::GetTimeRemainEvent(event); }, finish);
	if (APIManager::GetTimeRemainEvent(event) < 1) finish();
	hasPrize = showReward;
	// If he closes the popup before the 2.5 seconds are over, that claims the prize instead, and
	// the later call finds hasPrize cleared.
	if (hasPrize) showCallBack = [this] { Later(this, 2.5f, [this] { ShowReward(); }).Real(); };
}
void UILeader::Fill(int index, Object& row) const {
	auto& data = dataLeader[static_cast<size_t>(index)];
	int rank = index + 1;
	// Indexes start at 0, ranks at 1: index 3 is rank 4 and takes the first entry that holds 4,
	// such as 4 to 10. A rank outside all entries gets neither rewards nor a box.
	auto box = std::ranges::find_if(rewardValues, [rank](auto& each) { return each.rank_from <= rank && rank <= each.rank_to; });
	LeaderItem::Row shown{rank, data.user_id, data.score, APIManager::GetIconEvent(eventModel)};
	if (box != rewardValues.end()) {
		shown.rewards = box->reward_gift;
		shown.box = "prize-" + std::to_string(std::clamp(box->group_rank, 1, 6));
	}
	row.Get<LeaderItem>()->InitData(shown);
}
void UILeader::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnInfor->OnTap([this] { uiInfor->Show(eventModel); });
	btnPlay->OnTap([this] {
		OnHideAnimation();
		if (auto* map = UIMap::Instance()) map->OnClickBtnPlay();
	});
}

// The first tap claims and leaves the popup open. That clears hasPrize, so another tap closes it.
void UILeader::OnClickBtnClose() { hasPrize ? ShowReward() : OnHideAnimation(); }
void UILeader::ShowReward() {
	if (!std::exchange(hasPrize, false)) return;
	Object* row = scrollView->RowOf(indexOfMe);
	UIUtils::ShowLoadIndicator(5, {}, "EventHT");
	APIManager::SetClaimRewardEvent(
		eventModel.id, row ? row->Get<LeaderItem>()->btnReward->object : nullptr, [popup = Ref(this)](bool isClaimed) {
			// The popup may be gone when the answer comes. So the indicator is hidden in any case,
			// and the popup is held by a Ref and tested.
			UIUtils::HideLoadIndicator("EventHT");
			if (popup && isClaimed) popup->OnHideAnimation();
		});
}
}
