/*
 * Introduces the weekend's event with a text, a countdown and a waiter who walks in, then passes
 * the player on to the leaderboard. The start button and a tap outside both go through
 * OnClickBtnClose.
 */
#include "game/contests/endless/UIEndlessIntro.h"
#include "engine/Skeleton.h"
#include "game/contests/endless/UILeader.h"
#include "game/players/UIUserProfile.h"
#include "game/ui/PopupManager.h"

namespace EventEndless {
UIPopup* UIEndlessIntro::Open() { return PopupManager::Open<UIEndlessIntro>("Prefabs/UI/Endless/UIEndlessIntro"); }

void UIEndlessIntro::OnShow() {
	auto* event = APIManager::GetCurrentEvent();
	// With no current event the text falls back to number 0.
	txtContent->Show("Endless/content_" + std::to_string(event ? event->count_by : 0));
	countdown->Start([] { return APIManager::Weekend().TimeLeft(); }, [this] { btnStart->object->SetActive(false); });
	// The waiter's place in the layout is his goal: he is set 420 aside and walks back to it.
	Vec2 place = waiter->at;
	waiter->at.x += 420;
	Animate(this)
		.Wait(.5f)
		.MoveTo(waiter, place, 3)
		.With(Ease::Linear)
		.Done([this] { waiter->Get<Skeleton>()->Loop("Talk"); })
		.Real();
	UIPopup::OnShow();
}
void UIEndlessIntro::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnStart->OnTap([this] { OnClickBtnClose(); });
}
void UIEndlessIntro::OnClickBtnClose() {
	OnHideAnimation();
	UIUserProfile::AskForName(); // the board shows him to the others
	// If the name popup is open, the board waits until it hides; otherwise it opens at once.
	if (auto* profile = PopupManager::Find<UIUserProfile>())
		profile->hideCallBack = UILeader::OpenCurrent;
	else
		UILeader::OpenCurrent();
}
}
