#pragma once
#include "game/base/SingletonOnce.h"
#include "game/base/Steps.h"
#include "game/map/AutoPopup.h"

// The scene between the levels: the town around the hotel that the player has chosen. Here popups open by themselves when the player
// arrives, each after the one before was closed.
class MapController : public SingletonOnce<MapController> {
public:
	Ref<Object> mapRoot;
	FIELDS_OF(Component, mapRoot)

	// `show` is asked when its turn comes: it opens its popup if there is a reason for it now, and says whether it did.
	static void AddAutoPopup(AutoPopup popup, std::function<bool()> show);
	static void AskAgain(AutoPopup popup); // as the next one, if the player is here and it had its turn already
	void Drop(AutoPopup popup);            // it isn't asked any more in this visit

	// Nothing is open, and nothing more is about to open but the next level's goal. They run again and again while it is so, for what
	// must not change under the player's hands; they may ask for popups again.
	static inline Steps<> quiet;

	// Goes to another hotel; the callback comes when the player is there. Nothing happens if it is the present one.
	void OnChooseHotel(int hotelId, int regionId, std::function<void()> mapChangeCallBack = {});
	// For one level in another hotel, behind the indicator. After it the player is back where he came from; who thinks better of it goes
	// back at once.
	void Visit(int hotelId, std::function<void()> arrive);
	void GoBack();

	void Created() override;
	void Started() override;

private:
	void ShowTown();
	Routine Reveal(Ref<Object> next, std::string art, std::function<void()> then);
	void ShowNextPopup();
	void OnPopup(const std::string& place);
	void CountWindow();

	Ref<Object> town;
	std::string townArt;        // its atlas
	std::vector<AutoPopup> due; // the next one first
	int windows = 0;            // that have opened since the player arrived
};
