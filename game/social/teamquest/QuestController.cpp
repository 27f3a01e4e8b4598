/*
 * Shows the team quests, lets the player claim metres for them and leads him to where he can make
 * progress. The controller takes a sorted copy of the quests when it is created; rows read the
 * current score by quest id whenever they are filled, so a new score only needs a refresh. A claim
 * is answered later, and the static set claiming bridges the wait, whichever row shows the quest
 * by then.
 */
#include "game/social/teamquest/QuestController.h"
#include "engine/Contains.h"
#include "engine/Template.h"
#include "engine/Tween.h"
#include "game/base/GameAnalytics.h"
#include "game/economy/shop/ShopController.h"
#include "game/eventbus/EventManager.h"
#include "game/net/APIServerManager.h"
#include "game/quests/GoTo.h"
#include "game/services/CheatManager.h"
#include "game/social/teamquest/APITeamQuestManager.h"
#include "game/social/teamquest/UITeamQuest.h"
#include "game/social/teams/SocialManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"
#include "game/videos/UIWatchAds.h"

namespace Social {

void QuestController::Created() {
	TeamQuestManager::SortQuestsByCompletionPercent();
	// The sort works on the manager's own list; this copy keeps the order even if that list is
	// sorted again.
	questItems = TeamQuestManager::GetQuestList();
	scrollView->Show({.count = static_cast<int>(questItems.size()),
		.made = [](int) { return "prefabs/ui/socialui/quest_item"; },
		.fill = [this](int i, Object& row) { row.Get<TeamQuestItem>()->Init(questItems.at(static_cast<size_t>(i))); }});
	EventManager::Subscribe<&QuestController::OnAddMemberScore>(this);
}

static std::string IconOf(CountType type) {
	switch (type) {
	case CountType::EARN_SMILE: return "smile";
	case CountType::USE_BOOST: return "boost_gin";
	case CountType::WIN_LEVEL: return "achi_win";
	case CountType::SEND_HEART_CHAT: return "heart";
	case CountType::WATCH_ADS: return "film";
	case CountType::SPEND_GEM: return "gem";
	}
	return "gift";
}

void TeamQuestItem::Created() {
	auto* row = Get<QuestRow>();
	row->btnGo->OnTap([this] { Go(); });
	row->btnClaim->OnTap([this] { Claim(); });
	row->btnGift->OnTap([] { SocialManager::ShowErrorNotice("Social/txt_quest_text_tip"); });
}
void TeamQuestItem::Init(const QuestConfig& quest) {
	questConfig = quest;
	// done may be several goals: with goal 5, scoreEarned 20 and 12 done, the text is 12/5, the
	// step is Claim and the reward reads +40. With 3 done it is Go and +20, what one round would
	// bring.
	int done = TeamQuestManager::GetScore(quest.id), metres = TeamQuestManager::GetClaimable(quest);
	std::string score = std::to_string(quest.scoreEarned), goal = std::to_string(quest.goal);
	auto* row = Get<QuestRow>();
	row->Show({.icon = IconOf(quest.countType),
		.content = "Social/team_quest_" + std::to_string(quest.id),
		.parameters = {{"GOAL", goal}, {"SCORE", score}},
		.progress = {done, quest.goal},
		.step = metres > 0 ? QuestStep::Claim : QuestStep::Go});
	row->txtScore->text = std::to_string(done) + "/" + goal; // what is more counts for the next time
	row->imgReward->sprite = "metres";
	row->txtReward->text = "+" + (metres > 0 ? std::to_string(metres) : score);
	row->btnGift->object->SetActive(true);
	row->btnClaim->usable = !claiming.contains(quest.id);
	txtQuestId->text = CheatManager::IsEnableCheat() ? "ID: " + std::to_string(quest.id) : "";
}

void TeamQuestItem::Claim() {
	if (!TeamQuestManager::HasTimeEvent()) return SocialManager::ShowErrorNotice("Social/txt_event_end");
	if (!APIServerManager::CanReachServer()) return UIUtils::NoInternetConnection();
	claiming.insert(questConfig.id);
	Get<QuestRow>()->btnClaim->usable = false;
	// The row may be gone or filled with another quest before the answer comes, hence the Ref and
	// the copied id. claiming is cleared and the event tracked before that is checked, so the
	// quest doesn't stay locked for other rows; 0 metres count as a failure. The final Init reads
	// the score anew and frees the button.
	APITeamQuestManager::AddScore(questConfig.id, [row = Ref(this), id = questConfig.id](int metres) {
		claiming.erase(id);
		if (metres)
			GameAnalytics::TrackEvent("ClaimTeamQuestItem",
				{{"team_quest_event_id", std::to_string(APITeamQuestManager::Regatta().Id())}, {"quest_id", std::to_string(id)},
					{"score_add", std::to_string(metres)}});
		if (!row || row->questConfig.id != id) return;
		if (metres)
			row->ShowClaimEffect(metres);
		else
			SocialManager::ShowFailure();
		row->Init(row->questConfig);
	});
}
void TeamQuestItem::ShowClaimEffect(int metres) {
	auto* popup = PopupManager::Find<UITeamQuest>();
	if (!popup) return;
	Object& badge = *Get<QuestRow>()->btnGift->object;
	badge.Find("txtReward")->Get<Text>()->text = "+" + std::to_string(metres);
	// The copy hangs on the popup's root instead of the row, so its place must be set again in
	// world coordinates. It takes the text just written, ignores touches and destroys itself after
	// .7 seconds.
	Object* flying = Templates::Clone(badge, *popup->root);
	if (!flying) return;
	flying->touchable = false;
	flying->SetWorldAt(badge.WorldAt());
	Animate(flying).MoveBy(flying, {0, 100}, .7f).Done([flying] { flying->Destroy(); }).Real();
	AudioManager::PlayAudio("Clean_Done");
}

void TeamQuestItem::Go() {
	// Time may have run out while the list stayed open, so this is asked at the tap.
	if (!TeamQuestManager::HasTimeEvent()) return SocialManager::ShowErrorNotice("Social/txt_event_end");
	GameAnalytics::TrackEvent("ClickBtnGoTeamQuest", {{"questId", questConfig.id}});
	switch (questConfig.goActionType) {
	case GoActionType::OPEN_LEVEL_GOAL: return GoTo::Level();
	case GoActionType::OPEN_TEAM: return GoTo::Boathouse();
	case GoActionType::OPEN_WATCH_ADS: return UIWatchAds::OpenOnMap();
	case GoActionType::OPEN_SHOP: return ShopController::Open(SHOP_TAB::BOOST);
	}
}
}
