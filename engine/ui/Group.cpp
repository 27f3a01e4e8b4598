#include "engine/ui/Group.h"
#include "engine/ui/Screen.h"

void Group::Show(View& self, View& below) {
	if (self.alpha <= 0 || self.alpha >= 1) return;
	self.frame = below.frame = Screen::Get().AddFade(self);
	self.alpha = below.alpha = 1;
}
