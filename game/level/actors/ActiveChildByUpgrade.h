#pragma once
#include "engine/Object.h"

// Pieces that lie at a thing of the hotel: at most as many as its upgrade says.
class ActiveChildByUpgrade : public Component {
public:
	bool hideAllChildWhenStart = true; // there are none at first; otherwise all
	std::vector<Ref<Object>> listObject;
	FIELDS_OF(Component, hideAllChildWhenStart, listObject)

	// With a name only pieces count that are called so.
	bool HasPiece(const std::string& itemName = "") const { return Find(itemName); }
	bool TakePiece(const std::string& itemName = ""); // false: there is none
	void AddPiece();
	void Fill();
	bool IsFull() const { return !Place(); }
	size_t Quantity() const;

	void Enabled() override;

private:
	Object* Find(const std::string& itemName) const;
	Object* Place() const; // for the next one; none: it is full
};
