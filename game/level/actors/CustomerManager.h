#pragma once
#include <map>
#include "game/base/SingletonOnce.h"
#include "game/level/actors/CustomerController.h"

// Everybody in the hotel: makes the waiter, the receptionist and the guests, who are used again, and keeps the guests' lines.
// Its object's units are those of the walk graph.
class CustomerManager : public SingletonOnce<CustomerManager> {
public:
	std::vector<std::string> listCustomerName;                  // of templates in prefabs/guests
	int cusStart = -1, mainCharStart = -1, receptionStart = -1; // position ids
	FIELDS_OF(Component, listCustomerName, cusStart, mainCharStart, receptionStart)

	void CreateCus();  // none comes while its line is full
	void HideAllCus(); // the level is over

	// ---- lines: the first one is served first
	void AddCustomerToDicOrder(const std::string& dicName, CustomerController& guest);
	void RemoveCustomerFromDicOrder(const std::string& dicName, CustomerController& guest);
	void RefreshLine(const std::string& dicName); // somebody in it doesn't wait any more

	// Each finds the first one who can be served now, if there is any.
	CustomerController* GetFirstCusCheckIn(const std::string& dicName) const;
	CustomerController* GetFirstCusCheckOut(const std::string& dicName) const;
	CustomerController* GetFirstCusOrderInDic(const std::string& dicName) const;
	CustomerController* GetCusInRoomId(int roomPositionId) const; // who has a wish in this room

	void Enabled() override;

private:
	void MakeStaff(const char* name, int start);
	CustomerController* TakeFromPool();
	bool IsFull(const FoodInfor& food) const;
	CustomerController* First(const std::string& dicName, const std::function<bool(CustomerController&)>& matches) const;

	std::vector<Ref<CustomerController>> listCustomer;
	std::map<std::string, std::vector<Ref<CustomerController>>> dicCusOrder;
	size_t countCreatCus = 0; // the next one's template
	bool hasStaff = false;
};
