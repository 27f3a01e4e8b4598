/*
 * Each frame, hides the picture while an active clone of its guest is found.
 */
#include "game/level/actors/GuestPicture.h"
#include "game/level/actors/CustomerManager.h"

void GuestPicture::Frame(float) {
	Object* own = CustomerManager::Instance()->object->Find(guest + "(Clone)");
	object->alpha = own && own->Active() ? 0.f : 1.f;
}
