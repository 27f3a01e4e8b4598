/*
 * Clips its object's children by adding the object's rectangle to the Screen's enclosures, inside
 * the one already around it.
 */
#include "engine/ui/Mask.h"
#include "engine/ui/Screen.h"

void Mask::ShowBelow(View& view) { view.enclosure = Screen::Get().AddClip(view, object->Corner(), object->Size()); }
