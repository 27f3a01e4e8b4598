/*
 * Shows a mini-game's help one page at a time: the next buttons, the close button and a tap
 * outside all lead to Turn, which hides the panel when no page is left.
 */
#include "game/minigames/common/HelpPanel.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

void HelpPanel::Open(const std::string& path) { PopupManager::Open<HelpPanel>(path); }

void HelpPanel::Created() {
	for (auto& page : pages) {
		page->SetActive(page == pages[shown]);
		page->Find("btnNext")->Get<Button>()->OnTap([this] { Turn(); });
	}
}
void HelpPanel::Turn() {
	if (shown + 1 >= pages.size()) return OnHideAnimation();
	AudioManager::PlayButtonAudio();
	pages[shown]->SetActive(false);
	Ref<Object> next = pages[++shown];
	next->SetActive(true);
	next->scale = {.9f, .9f};
	Animate(this).ScaleTo(next, 1, .2f).With(Ease::BackOut).Real();
}
