#pragma once
#include "engine/ui/Image.h"
#include "game/base/SingletonOnce.h"

// Where guests leave their bags.
class ShelfController : public SingletonOnce<ShelfController> {
public:
	std::vector<Ref<Image>> listItem; // a place for each bag
	FIELDS_OF(Component, listItem)

	bool CusSetDownItem(const std::string& bag); // false: there is no place
	bool HasItem() const;
	std::string CheckAndTakeItem(); // the first one; empty: there is none
	void Enabled() override;

private:
	std::vector<std::string> bags; // by place; empty: none lies there
};
