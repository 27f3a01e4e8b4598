/*
 * Looks the guest up afresh on each call, keeping nothing.
 */
#include "game/level/actors/LineItem.h"
#include "game/level/actors/CustomerManager.h"

CustomerController* LineItem::Guest() const { return CustomerManager::Instance()->GetFirstCusOrderInDic(nameCodeManagerCus); }
