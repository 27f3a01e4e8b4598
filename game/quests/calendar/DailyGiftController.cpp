/*
 * Fills the items of the daily gift from its table and marks them as received, as today's or as
 * neither. OnShow asks DailyGiftManager for the claimable day and for the last claimed one. The
 * buttons show only when a day can be claimed, and btnClaim just closes the popup.
 */
#include "game/quests/calendar/DailyGiftController.h"
#include "game/quests/calendar/DailyGiftManager.h"
#include "game/quests/calendar/TableDailyGift.h"

void DailyGiftItem::Init(const DailyGiftData& data) {
	txtDay->text = "Day " + std::to_string(data.id);
	txtReward->text = std::to_string(data.rewards.empty() ? 0 : data.rewards[0].number) + " coins";
	if (!data.img.empty()) imgBG->sprite = data.img;
}
void DailyGiftItem::OnHightLight() { hightLight->SetActive(true); }
void DailyGiftItem::OnReceived() {
	imgReceived->SetActive(true);
	for (Object* part : {txtReward->object, txtDay->object, imgIcon->object}) part->alpha = .4f;
}

void DailyGiftController::OnShow() {
	UIPopup::OnShow();
	// When day 1 is due a new round begins, so the last claimed day is ignored and nothing is
	// marked as received.
	int today = DailyGiftManager::GetDayRewards(), last = today == 1 ? -1 : DailyGiftManager::GetLastIdxClaim();
	auto& rows = tableDailyGift->configs;
	for (size_t i = 0; i < days.size(); ++i) {
		days[i]->object->SetActive(i < rows.size());
		if (i >= rows.size()) continue;
		days[i]->Init(rows[i]);
		if (today == static_cast<int>(i) + 1)
			days[i]->OnHightLight();
		else if (rows[i].id <= last)
			days[i]->OnReceived();
	}
	for (auto& button : {btnClaim, btnClaimX2}) button->object->SetActive(today > 0);
}
void DailyGiftController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnClaim->OnTap([this] { OnHideAnimation(); });
}
