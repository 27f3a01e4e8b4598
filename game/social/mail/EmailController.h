#pragma once
#include "engine/ui/ListView.h"
#include "game/social/mail/EmailDetailController.h"
#include "game/ui/UIPopup.h"

// The hotel's letter rack: on the left the player's letters, on the right the one that is open.
class EmailController : public UIPopup {
public:
	Ref<EmailDetailController> emailDetail;
	Ref<ListView> scrollEmail;
	Ref<Button> btnClaimAll, btnDeleteAll;
	FIELDS_OF(UIPopup, emailDetail, scrollEmail, btnClaimAll, btnDeleteAll)

	static void Open(); // says so if there is no connection
	void OnSelect(int emailId);

	void SetupButtonsEvent() override;

private:
	void Init();
	void InitScrollView();
	EmailData* Find(int emailId);
	void OnClickBtnClaimAll();
	void OnClickBtnDeleteAll();

	std::vector<EmailData> listCurrentEmailData; // all that the server listed, also what isn't shown
	std::vector<int> shown;
	int selected = 0;
};
