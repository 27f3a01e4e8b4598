#pragma once
#include "game/data/OwnStore.h"
#include "game/data/SavedFields.h"

// The outfits that are worn.
struct FashionUsingModel {
	int wid = 1, rid = 2; // the waiter's, the receptionist's
	FIELDS(wid, rid)
};
// The outfits that were bought, and the worn ones.
struct DataFashionModel {
	std::vector<int> ownWaiter, ownReceptionist;
	FashionUsingModel us;
	void EachField(FieldVisitor& visitor) { visitor.All("ow, or, us", ownWaiter, ownReceptionist, us); } // "or" is a word of C++
};

// The staff's outfits. The first of each, 1 and 2, belong to everybody.
class DataFashion : public DataItemBase {
public:
	explicit DataFashion(const std::string& key) : DataItemBase(key), model(key) {}

	const DataFashionModel& GetDataFashionModel() { return model.Get(); }
	void SetCurrentWaiter(int id);
	void SetCurrentReceptionist(int id);
	bool CheckIsOwnWaiter(int id);
	bool CheckIsOwnReceptionist(int id);
	void SetOwnWaiter(int id);
	void SetOwnReceptionist(int id);

	// Those that the buy-outfit popup recommended already.
	std::vector<int> GetListFashionShowed() { return shown.Get(); }
	void AddListFashionShowed(int fashionId);

	void LoadAll(const std::string& intValue = "", const std::string& floatValue = "", const std::string& stringValue = "",
		const std::string& objectValue = "") override;
	void ClearObjectValues() override { model.Clear(); }
	std::string ObjectValueToJson() override { return ToJson(model.Get()); }

private:
	template <class T> void Changed(const char* field, const T& value);
	SavedRecord<DataFashionModel> model;
	SavedList shown{*this, "fs_show"};
};
inline OwnStore<DataFashion> dataFashion("fashion");
