#include "engine/ui/Mask.h"
#include "engine/ui/Screen.h"

void Mask::Show(View&, View& below) { below.frame = Screen::Get().AddClip(below, object->Corner(), object->Size()); }
