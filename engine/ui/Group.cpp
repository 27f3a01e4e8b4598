/*
 * Hands a partial alpha to the screen as a fade, then resets it so that what lies below doesn't
 * fade twice.
 */
#include "engine/ui/Group.h"
#include "engine/ui/Screen.h"

void Group::Show(View& view) {
	if (view.alpha <= 0 || view.alpha >= 1) return;
	view.enclosure = Screen::Get().AddFade(view);
	view.alpha = 1;
}
