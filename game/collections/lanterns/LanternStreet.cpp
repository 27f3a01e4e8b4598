#include "game/collections/lanterns/LanternStreet.h"
#include "game/ui/AudioManager.h"

void LanternStreet::Show(int lanterns, bool walks) {
	for (int i = 0; i < std::ssize(corners); ++i) corners[static_cast<size_t>(i)]->Find("lit")->SetActive(walks || i < lanterns);
	procession->SetActive(walks);
}

void LanternStreet::Light(int lantern) {
	if (lantern < 0 || lantern >= std::ssize(corners)) return;
	Object* lit = corners[static_cast<size_t>(lantern)]->Find("lit");
	lit->SetActive(true);
	lit->alpha = 0;
	AudioManager::PlayAudio("Open_Gift");
	Animate(this).FadeTo(lit, 1, .4f).Real();
}
Image* LanternStreet::LanternOf(int corner) const {
	if (corner < 0 || corner >= std::ssize(corners)) return nullptr;
	return corners[static_cast<size_t>(corner)]->Find("lantern")->Get<Image>();
}

// They come along from the right, and stop in the middle.
void LanternStreet::Walk(std::function<void()> then) {
	constexpr float Way = 900, Seconds = 3.2f;
	procession->SetActive(true);
	Vec2 home = procession->at;
	procession->at.x += Way;
	Animate(this).MoveTo(procession, home, Seconds).With(Ease::Linear).Wait(.6f).Done(std::move(then)).Real();
}
