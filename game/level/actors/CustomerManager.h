#pragma once
#include <map>
#include "game/base/SingletonOnce.h"
#include "game/level/actors/CustomerController.h"

// Everybody in the hotel: makes the waiter, the receptionist and the guests, who are used again, and keeps the guests' lines.
// Its object's units are those of the walk graph.
class CustomerManager : public SingletonOnce<CustomerManager> {
public:
	std::vector<std::string> listCustomerName;                  // of templates in prefabs/guests
	std::vector<std::string> specialCusNameList;                // the same, in the order in which special guests come
	int cusStart = -1, mainCharStart = -1, receptionStart = -1; // position ids
	FIELDS_OF(Component, listCustomerName, specialCusNameList, cusStart, mainCharStart, receptionStart)

	// None comes while its line, or what it would ride on, isn't free. True: one did.
	bool CreateCus(bool isSpecial = false);
	void HideAllCus(); // the level is over

	// ---- lines: the first one is served first
	void AddCustomerToDicOrder(const std::string& dicName, CustomerController& guest);
	void RemoveCustomerFromDicOrder(const std::string& dicName, CustomerController& guest);
	void RefreshLine(const std::string& dicName); // somebody in it doesn't wait any more
	bool IsFull(const FoodInfor& food) const;     // the line for it
	int CountWhoMayGetRoom() const;

	// Each finds the first one who can be served now, if there is any.
	CustomerController* GetFirstCusCheckIn(const std::string& dicName) const;
	CustomerController* GetFirstCusCheckOut(const std::string& dicName) const;
	CustomerController* GetFirstCusOrderInDic(const std::string& dicName) const;
	CustomerController* GetFirstCusOrderWithStatus(const std::string& dicName, CharacterStatus status) const;
	CustomerController* GetSpecialCusInPos(const std::string& dicName, int positionId) const; // who stands there
	CustomerController* GetCusInRoomId(int roomPositionId) const;                             // who has a wish in this room
	bool IsBeingLeft(int roomPositionId) const; // its guest has just been served, and goes or lies down in a moment

	void Enabled() override;

private:
	CustomerController* TakeFromPool(bool isSpecial);
	CustomerController* First(const std::string& dicName, const std::function<bool(CustomerController&)>& matches) const;

	std::vector<Ref<CustomerController>> listCustomer;
	std::map<std::string, std::vector<Ref<CustomerController>>> dicCusOrder;
	size_t countCreatCus = 0; // the next one's template
	bool hasStaff = false;
};
