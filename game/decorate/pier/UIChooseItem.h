#pragma once
#include "engine/Tween.h"
#include "engine/ui/Toggle.h"
#include "game/decorate/pier/DecorateRecords.h"
#include "game/player/PriceButton.h"
#include "game/services/VideoButton.h"

// The choice between three looks for a thing of the pier. Each is tried on at once. The first one is free, and does the thing; later the
// other two cost gems or some videos.
class UIChooseItem : public Component {
public:
	Ref<Object> root;
	std::vector<Ref<Toggle>> listBtnChoose;
	Ref<Button> btnYes, btnCancel;
	Ref<PriceButton> btnGem;
	Ref<VideoButton> btnAds;
	FIELDS_OF(Component, root, listBtnChoose, btnYes, btnCancel, btnGem, btnAds)

	bool Show(int itemId); // false: there is no such thing
	bool IsOpen() const { return isOpen; }
	void OnClickBtnChoose(int indexChoose); // from 0
	void OnClickBtnYes();
	void OnClickBtnCancel();

	void Started() override;

private:
	void CheckShowBtn();
	void Track(const char* what) const;
	void OnChosen(); // it is saved
	void Hide();

	Decorate::ItemInfor itemInfor;
	int chosen = 0;
	bool isOpen = false;
	float startPos = 0;
	Tween sliding;
};
