/*
 * Splits one store into three typed groups, each under the store's key with its own suffix, and
 * handles defaults and reloading for them.
 */
#include "game/data/DataItemBase.h"

DataItemBase::DataItemBase(const std::string& k) : key(k), ints(k + "_i"), floats(k + "_f"), texts(k + "_s") {}

int DataItemBase::GetInt(const std::string& k, int v) {
	// The default is stored on the first read, so a later call with another default still gets the
	// first one.
	if (!ints.Has(k)) ints.SetUnreported(k, v);
	return ints.Get(k);
}
float DataItemBase::GetFloat(const std::string& k, float v) {
	if (!floats.Has(k)) floats.Set(k, v);
	return floats.Get(k);
}
std::string DataItemBase::GetString(const std::string& k, const std::string& v) {
	if (!texts.Has(k)) texts.Set(k, v);
	return texts.Get(k);
}
// The fourth text is unused here, as records are handled by derived stores.
void DataItemBase::LoadAll(
	const std::string& intValue, const std::string& floatValue, const std::string& stringValue, const std::string&) {
	auto load = [](auto& values, const std::string& json) {
		if (json.empty())
			values.Forget();
		else
			values.Load(json);
	};
	load(ints, intValue);
	load(floats, floatValue);
	load(texts, stringValue);
}
