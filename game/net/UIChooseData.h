#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Localised.h"
#include "game/net/ChooseDataModel.h"
#include "game/ui/UIPopup.h"

// One of the two saves.
class ChooseDataItem : public Component {
public:
	Ref<Text> txtDevice, txtTime, txtGem, txtCoin, txtLevel;
	Ref<Localised> txtHotel;
	Ref<Image> imgCoin, imgHotel;
	Ref<Object> device; // unknown for the server's
	Ref<Button> btnChoose;
	FIELDS_OF(Component, txtDevice, txtTime, txtGem, txtCoin, txtLevel, txtHotel, imgCoin, imgHotel, device, btnChoose)

	void Show(const ChooseDataModel& model);
};

// The player has gone on with his account on two devices, and says which save he keeps. Who picks the one that is behind types a
// number first: the other one will be overwritten. There is no way around an answer.
class UIChooseData : public UIPopup {
public:
	Ref<ChooseDataItem> serverData, localData;
	Ref<Object> choice, uiConfirm;
	Ref<Localised> txtContentConfirm;
	Ref<Button> btnCloseConfirm, btnConfirm;
	Ref<InputField> inputCode;
	FIELDS_OF(UIPopup, serverData, localData, choice, uiConfirm, txtContentConfirm, btnCloseConfirm, btnConfirm, inputCode)

	static UIChooseData* Open(const ChooseDataModel& server, const ChooseDataModel& local, DATA_SELECTION ahead);

	void SetupButtonsEvent() override;

private:
	void Choose(const std::function<void()>& chosen);
	void ShowUiConfirm(const std::function<void()>& chosen);
	void ValidCode();

	std::function<void()> waiting; // for the number
	int randomCode = 0;
};
