#include "game/collections/worldtour/TourGift.h"
#include "engine/Json.h"
#include "engine/Template.h"
#include "engine/Tween.h"
#include "game/player/GameUtils.h"

void TourGift::SetUIData(const std::vector<GameRewardItem>& items) {
	const char* part = items.size() > 1 ? "prefabs/ui/worldtour/SmallGift" : "prefabs/ui/worldtour/LargeGift";
	for (auto& reward : items) {
		Json arguments{{"icon", GameUtils::GetRewardIcon(reward)}, {"text", GameUtils::GetRewardText(reward)}};
		Templates::Open(part, *rewards, arguments.dump());
	}
}
void TourGift::Show(bool isThere, bool isTaken, bool isBuckled) {
	now->SetActive(isThere && !isTaken);
	taken->SetActive(isTaken);
	if (buckle) buckle->SetActive(isBuckled);
	Get<Button>()->locked = isTaken || !(isThere || isBuckled);
}
void TourGift::OpenBuckle() {
	buckle->SetActive(true);
	Animate(this).ScaleTo(buckle, 1.25f, .15f).TurnTo(buckle, 35, .2f).MoveBy(buckle, {0, -160}, .3f).With(Ease::QuadIn).Real();
	Animate(this).Wait(.35f).FadeTo(buckle, 0, .3f).Done([this] { buckle->SetActive(false); }).Real();
}
