/*
 * Keeps the owned and worn outfits in a record of their own. Setters change the record first and
 * then call Changed, which saves it and marks the field for the server. The field names passed
 * along must match those in DataFashionModel.
 */
#include "game/decorate/outfits/DataFashion.h"
#include "engine/Contains.h"
#include "game/data/Deeds.h"

// The server gets single fields of the record.
template <class T> void DataFashion::Changed(const char* field, const T& value) {
	Deeds::Count();
	model.Save();
	// The value is captured by copy, so the JSON shows it as it was at this change, even if it is
	// made later.
	DataSyncUtils::AddChangedKey(GetObjectKey(), field, [value] { return ToJson(value); });
}

void DataFashion::SetCurrentWaiter(int id) {
	model.Get().us.wid = id;
	Changed("us", model.Get().us);
}
void DataFashion::SetCurrentReceptionist(int id) {
	model.Get().us.rid = id;
	Changed("us", model.Get().us);
}
// The worn outfit counts as owned: in a new save waiter outfit 1 passes though the list is empty.
bool DataFashion::CheckIsOwnWaiter(int id) { return id == FashionUsingModel().wid || Contains(model.Get().ownWaiter, id); }
bool DataFashion::CheckIsOwnReceptionist(int id) {
	return id == FashionUsingModel().rid || Contains(model.Get().ownReceptionist, id);
}
void DataFashion::SetOwnWaiter(int id) {
	if (CheckIsOwnWaiter(id)) return;
	model.Get().ownWaiter.push_back(id);
	Changed("ow", model.Get().ownWaiter);
}
void DataFashion::SetOwnReceptionist(int id) {
	if (CheckIsOwnReceptionist(id)) return;
	model.Get().ownReceptionist.push_back(id);
	Changed("or", model.Get().ownReceptionist);
}
void DataFashion::AddListFashionShowed(int fashionId) {
	if (!Contains(shown.Get(), fashionId)) shown.Add(fashionId);
}

void DataFashion::LoadAll(
	const std::string& ints, const std::string& floats, const std::string& texts, const std::string& objects) {
	DataItemBase::LoadAll(ints, floats, texts, objects);
	// Empty text holds no record to parse.
	if (objects.empty())
		model.Forget();
	else
		model.Load(objects);
}
