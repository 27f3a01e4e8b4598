#pragma once
#include "game/level/actors/StaffController.h"

class CustomerController;

// The receptionist, who talks with guests and gives them their keys. Her template is prefabs/level/receptionist.
class ReceptionistController : public StaffController {
public:
	static ReceptionistController* Instance() { return instance.Get(); } // of the running level

	// Talks with a guest who wants a room: all rooms show whether they are free. If she is busy elsewhere, a machine does the talking.
	void HandleCheckInCustomer(CustomerController& guest);
	void SetAnimTalkWithCus(); // for two seconds, unless she gets something to do
	void FinishTalkWithCus();

	void OnPauseGame() override;
	void OnUnPause() override;
	void Enabled() override;
	void Disabled() override;

protected:
	void TakeTurn(int positionId) override;

private:
	Tween tFinishTalk;
	static inline Ref<ReceptionistController> instance;
};
