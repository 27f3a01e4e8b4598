#pragma once
#include "engine/Tween.h"
#include "game/level/actors/OrderAuto.h"
#include "game/level/actors/StaffItem.h"

// A song that the audience can want: its item, which is also the name of its clip, and how the band moves to it.
struct MusicShowInfor {
	std::string showName, animName;
	FIELDS(showName, animName)
};

// A stage. In some levels its audience wants a number of songs, one after the other, and at last something else. The receptionist lets
// the band begin.
class MusicShowController : public StaffItem {
public:
	std::vector<MusicShowInfor> listShow;
	std::string goToOrderIfFinishShow;              // the last item
	int idGoToAfterReceptionDone = -1;              // where she goes back to if nothing else is to be done
	int timeDurationMin = 20, timeDurationMax = 25; // seconds of a song; the second one is left out
	std::string animViewerStart = "Idle", animViewerOrder = "Wait", animViewerOrderDone = "Happy";
	Ref<OrderAuto> orderAuto;
	Ref<Object> skeletonMain, viewer; // the figures of the band, and of the audience
	Ref<Object> objectActiveWhenShow;
	FIELDS_OF(StaffItem, listShow, goToOrderIfFinishShow, idGoToAfterReceptionDone, timeDurationMin, timeDurationMax,
		animViewerStart, animViewerOrder, animViewerOrderDone, orderAuto, skeletonMain, viewer, objectActiveWhenShow)
	CharType ServedBy() const override { return CharType::Reception; }
	std::optional<std::string> ItemRequired() const override;

	void OnMissOrder();

	void OnStartLevel();
	void OnTimeGoesOn();
	void OnPauseGame();
	void OnUnPause();
	void Enabled() override;
	void Disabled() override;

protected:
	void DoWork() override;
	void GoBack() override;

private:
	void CallMusicShowOrder();
	void OnOrderDone();
	void EndShow();
	void After(float seconds, std::function<void()> step);
	void SetSpeed(float speed);

	const MusicShowInfor* currentMusicShowInfor = nullptr; // none: something else is wanted
	int countShow = 0;                                     // wishes so far
	Tween next;
};
