/*
 * Shows how far the player is from the goal of the week, and claims his present once he has
 * reached it. OnShow copies the current event; Open and OpenIntro use that copy as soon as
 * PopupManager::Open returns. Closing and playing both go through AsksForName first, which puts
 * them off while a name is needed.
 */
#include "game/contests/tournament/UIQuest.h"
#include "game/contests/tournament/UILeader.h"
#include "game/map/UIMap.h"
#include "game/player/RewardBubble.h"
#include "game/players/MyProfile.h"
#include "game/players/UIUserProfile.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

namespace EventHT {
static UIQuest* OpenQuest() {
	// OnShow takes the current event without a test, so the popup must not open when there is
	// none.
	return APIManager::GetCurrentEvent() ? PopupManager::Open<UIQuest>("Prefabs/UI/EventHT/UIQuestHT") : nullptr;
}
UIPopup* UIQuest::Open() {
	auto* popup = OpenQuest();
	if (popup && APIManager::IsPresentDue(popup->eventModel.id)) popup->ShowGiftUnlock();
	return popup;
}
UIPopup* UIQuest::OpenIntro() {
	auto* popup = OpenQuest();
	if (popup) popup->uiInfor->Show(popup->eventModel);
	return popup;
}

void UIQuest::OnShow() {
	eventModel = *APIManager::GetCurrentEvent();
	std::string countBy = std::to_string(eventModel.count_by), goal = std::to_string(eventModel.join_require);
	judge->Show(eventModel.count_by);
	txtSays->Show("Event/says_" + countBy);
	txtContent->Show("Event/content_" + countBy, {{"GOAL", goal}});
	imgQuest->sprite = APIManager::GetIconEvent(eventModel);
	int score = APIManager::GetScore(eventModel.id);
	txtProcess->text = std::to_string(score) + "/" + goal;
	// With 30 of 40 points the bar fills to 0.75, and from the goal on it is full. A goal of 0
	// with a score of 0 gives 1 without dividing.
	float part = score < eventModel.join_require ? static_cast<float>(score) / static_cast<float>(eventModel.join_require) : 1;
	Animate(this).Count(0.f, part, .5f, [this](float fill) { imgProcess->fill = fill; }).Real();
	countdown->Start([] { return APIManager::Week().TimeLeft(); }, [this] { btnPlay->usable = false; });
	btnPlay->usable = APIManager::Week().TimeLeft() > 0;
	UIPopup::OnShow();
}
void UIQuest::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnPlay->OnTap([this] { OnClickBtnPlay(); });
	btnInfor->OnTap([this] { uiInfor->Show(eventModel); });
	btnReward->OnTap([this] {
		AudioManager::PlayButtonAudio();
		RewardBubble::Show(*btnReward->object, eventModel.join_reward);
	});
}

// On the list others see his name. Whatever he wanted waits until he has one.
bool UIQuest::AsksForName() {
	if (!MyProfile::NeedChangeName()) return false;
	UIUserProfile::AskForName();
	auto* profile = PopupManager::Find<UIUserProfile>();
	if (profile)
		profile->hideCallBack = [popup = Ref(this)] {
			// Hiding this popup in turn leads to the hideCallBack that a caller has set on it.
			if (popup) popup->OnHideAnimation();
		};
	// If the name popup can't be found, this is false and the caller goes on as if no name were
	// needed.
	return profile;
}
void UIQuest::OnClickBtnClose() {
	if (!AsksForName()) OnHideAnimation();
}
void UIQuest::OnClickBtnPlay() {
	if (AsksForName()) {
		// The tap on play isn't carried out after the name is given: the map only points at its
		// button.
		hideCallBack = [] {
			if (auto* map = UIMap::Instance()) map->PointAtPlay();
		};
		return;
	}
	OnHideAnimation();
	if (auto* map = UIMap::Instance()) map->OnClickBtnPlay();
}

void UIQuest::ShowGiftUnlock() {
	UIUtils::ShowLoadIndicator(5, {}, "EventHT");
	auto claimed = [popup = Ref(this)] {
		UIUtils::HideLoadIndicator("EventHT");
		if (!popup) return;
		// Set before closing, because closing may ask for a name first. Either way ends with this
		// popup being hidden, and then the list opens.
		popup->hideCallBack = UILeader::OpenCurrent;
		popup->OnClickBtnClose();
	};
	// After an error only the indicator goes; the popup stays open.
	APIManager::SetClaimUnlock(eventModel.id, claimed, [] { UIUtils::HideLoadIndicator("EventHT"); });
}
}
