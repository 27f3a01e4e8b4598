#pragma once
#include "game/decorate/pier/DecorateRecords.h"

// What there is to do on the old pier: its things in their stages, and the gifts along the way.
namespace DecorateDataManager {
void LoadData(); // again, when newer files may have come. What can't be read changes nothing.

int GetNumStage(); // 0: no data
const std::vector<Decorate::ItemInfor>& GetItems(int stage);
const Decorate::ItemInfor* GetItemInfor(int id); // none: no such thing
std::vector<Decorate::ItemInfor> GetListItemInforToDo(int stage);
bool CheckItemIsLastInStage(int stage); // all of it is done
// They rise, and the last one lies where all of the stage's things are done. None: the stage has no things, or there is no such stage.
const std::vector<Decorate::ItemGiftData>& GetGifts(int stage);
int GetScoreBefore(int stage); // where its gifts begin
}
