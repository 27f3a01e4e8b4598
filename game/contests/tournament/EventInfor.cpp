/*
 * Fills the texts, the icon and the judge from the one number of what counts, then plays his
 * entrance as a single chain of steps in real time. The rules start at no size and the closing tap
 * is locked, until the end of the chain starts ShowAll and hands its result to HoldBack.
 */
#include "game/contests/tournament/EventInfor.h"
#include "game/contests/tournament/APIManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/UIUtils.h"

namespace EventHT {
void Judge::Show(int countBy) {
	static const char* const judges[]{"businessman", "tourist", "girl", "bather", "lady", "granny-gloves", "captain"};
	// The numbers start at 1, so 3 takes judges[2], the girl. A number outside 1 to 7 leaves the
	// drawing as it was.
	if (countBy >= 1 && countBy <= std::ssize(judges)) Get<Skeleton>()->drawing = judges[countBy - 1];
}

void EventInfor::Show(const EventModel& event) {
	std::string countBy = std::to_string(event.count_by);
	iconEventType->sprite = APIManager::GetIconEvent(event);
	txtSays->Show("Event/says_" + countBy);
	txtCounts->Show("Event/content_leader_" + countBy);
	mainChar->Show(event.count_by);

	AudioManager::PlayButtonAudio();
	object->SetActive(true);
	btnBlur->locked = true;
	for (auto& row : listEventInfor) row->object->scale = {};
	Object* judge = mainChar->object;
	auto* figure = mainChar->Get<Skeleton>();
	// Read before he is moved away, because the walk has to end here.
	Vec2 place = judge->at;
	judge->at.x -= 800; // from beyond the widest screen
	auto look = [figure](bool back) { return [=] { figure->mirrored = !back; }; };
	auto speak = [this, figure] {
		figure->Loop("Talk");
		UIUtils::HoldBack(*btnBlur, ItemInfor::ShowAll(listEventInfor, timeDelayShowItemInfor));
	};
	figure->mirrored = true;
	figure->Loop("Walk");
	Animate(this)
		.MoveTo(judge, place, 1.2f)
		.With(Ease::Linear)
		.Call([figure] { figure->Loop("Idle"); })
		.Wait(.15f)
		.Call(look(true))
		.Wait(.35f)
		.Call(look(false))
		.Wait(.25f)
		.Done(speak)
		.Real();
}
}
