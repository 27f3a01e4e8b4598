/*
 * Pairs tabs with pages by their index; a tap goes to Choose, which calls onChoose if the number
 * has changed.
 */
#include "game/ui/Tabs.h"
#include "engine/ui/Button.h"
#include "game/ui/AudioManager.h"

void Tabs::Created() {
	for (int i = 0; i < static_cast<int>(tabs.size()); ++i)
		tabs[i]->Get<Button>()->OnTap([this, i] {
			AudioManager::PlayButtonAudio();
			Choose(i);
		});
	// Shows the first choice without calling onChoose.
	Show();
}
void Tabs::Choose(int number) {
	if (std::exchange(chosen, number) == number) return;
	Show();
	if (onChoose) onChoose();
}
void Tabs::Show() {
	for (int i = 0; i < static_cast<int>(tabs.size()); ++i) tabs[i]->Set(i == chosen);
	for (int i = 0; i < static_cast<int>(pages.size()); ++i) pages[i]->SetActive(i == chosen);
}
