/*
 * Shows one street: its lanterns, the people at the corners, and their procession once it is
 * finished. Show sets a state at once, while Light and Walk animate the way to it. People and
 * procession are switched in opposite directions, so nobody is seen twice.
 */
#include "game/collections/lanterns/LanternStreet.h"
#include "engine/Skeleton.h"
#include "game/ui/AudioManager.h"

static void Move(Object& procession, const char* how) {
	procession.EachBelow<Skeleton>([how](auto& person) { person.Loop(how); });
}

// Whoever stood at the corners joins in, or goes back to bed.
void LanternStreet::Gather(bool walks) {
	procession->SetActive(walks);
	for (auto& corner : corners) corner->Find("who")->SetActive(!walks);
}
void LanternStreet::Show(int lanterns, bool walks) {
	// Corners light up in order: with 2 lanterns these are 0 and 1. A street that walks has all of
	// them lit, whatever the count.
	for (int i = 0; i < std::ssize(corners); ++i) corners[static_cast<size_t>(i)]->Find("lit")->SetActive(walks || i < lanterns);
	Gather(walks);
	Move(*procession, "Idle");
	if (finale) finale->SetActive(walks);
}

void LanternStreet::Light(int corner) {
	if (corner < 0 || corner >= std::ssize(corners)) return;
	Object* lit = corners[static_cast<size_t>(corner)]->Find("lit");
	lit->SetActive(true);
	// Switched on but invisible, so that the fade has something to bring in.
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
	Gather(true);
	Move(*procession, "Walk");
	Vec2 home = procession->at;
	// The place it stands at is the goal, so it is kept before the shift to the right.
	procession->at.x += Way;
	auto arrive = [this, then = std::move(then)] { Arrive(then); };
	Animate(this).MoveTo(procession, home, Seconds).With(Ease::Linear).Done(arrive).Real();
}
void LanternStreet::Arrive(std::function<void()> then) {
	Move(*procession, "Idle");
	Tween end = Animate(this);
	end.Wait(.6f);
	if (finale) end.Call([this] { finale->SetActive(true); });
	// Words take turns of two seconds each, after a pause of 0.6: with two of them the
	// continuation comes after 4.6 seconds.
	for (auto& word : words) end.Call([word] { word->SetActive(true); }).Wait(2).Call([word] { word->SetActive(false); });
	end.Call(std::move(then)).Real();
}
