#pragma once
#include "engine/Object.h"

// Shows a special guest who steps out of a picture: empty while that one is in the hotel. {"GuestPicture": "ghost-lord"}
class GuestPicture : public Component {
public:
	std::string guest; // its template in prefabs/guests
	FIELDS_OF(Component, guest)
	void Frame(float) override;
};
