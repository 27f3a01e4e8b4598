/*
 * Warns once per level of what leaving would cost. Features register their things with Add;
 * CheckShowBubble asks each whether it is at stake and, if so, opens the warning inside the popup
 * that asked. Show then packs the suitcases and locks that popup until the receptionist has
 * arrived.
 */
#include "game/level/popups/UIEventMissOut.h"
#include "engine/Json.h"
#include "engine/Template.h"
#include "engine/Tween.h"
#include "game/level/GamePlayManager.h"
#include "game/ui/HintText.h"
#include "game/ui/PopupManager.h"

static std::multimap<int, MissedThing>& All() {
	static std::multimap<int, MissedThing> things;
	return things;
}
void UIEventMissOut::Add(const MissedThing& thing) { All().emplace(thing.order, thing); }

bool UIEventMissOut::CheckShowBubble() {
	auto* asking = PopupManager::Find<UIPopup>();
	// The order matters: exchange sets the flag only when a popup is there and the mode is normal.
	// From then on the level's one chance is used, even if nothing turns out to be at stake.
	if (!asking || GamePlayManager::currentMode != LevelModeType::Normal || std::exchange(isShowBefore, true)) return false;
	std::vector<std::pair<MissedThing, std::string>> things;
	for (auto& [order, thing] : All())
		if (auto text = thing.atStake()) things.emplace_back(thing, *text);
	if (things.empty()) return false;
	Object* warning = Templates::Open("Prefabs/UI/GamePlay/UIEventMissOut", *asking->object);
	if (warning) warning->Get<UIEventMissOut>()->Show(things, *asking);
	// False if the warning couldn't be opened, so the caller doesn't wait for a second answer.
	return warning;
}

void UIEventMissOut::Show(const std::vector<std::pair<MissedThing, std::string>>& things, UIPopup& asking) {
	const char* colours[]{"coral", "gold", "teal", "lilac"};
	size_t next = 0;
	for (auto& [thing, text] : things) {
		// Four colours go round: the fifth suitcase is coral again, as 4 % 4 is 0.
		Json look{{"colour", colours[next++ % std::size(colours)]}, {"icon", thing.iconNow ? thing.iconNow() : thing.icon},
			{"text", text}, {"size", text.empty() ? 50 : 36}};
		Object* suitcase = Templates::Open("prefabs/ui/gameplay/MissedThing", *insidePanel, look.dump());
		suitcase->name = thing.button;
		suitcase->Get<Button>()->OnTap([suitcase, term = thing.term] { HintText::Show(*suitcase, term); });
	}
	// Her place in the prefab is kept as the target, then she is moved 1000 to the left to run in
	// from there.
	Vec2 place = mainChar->at;
	mainChar->at.x -= 1000;
	rootBubble->alpha = 0;
	asking.LockButtons(); // a double tap isn't an answer
	auto arrive = [this, asking = Ref(&asking)] {
		asking->UnLockButtons();
		receptionist->Loop("Talk");
		Animate(this).FadeTo(rootBubble, 1, 0.3f).Real();
	};
	Animate(this).MoveTo(mainChar, place, 0.7f).With(Ease::BackOut).Done(arrive).Real();
}
