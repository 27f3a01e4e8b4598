/*
 * Plays the part of an advertisement service with a countdown on the screen. Load notes a unit for
 * a format after a short wait, and Show uses it up, so each film needs a Load of its own. What
 * happens is passed on through `tell`: shown and paid at once, rewarded when the time is up,
 * hidden when the film closes. The testers' choice in `next` can make loading or showing fail.
 */
#include "game/services/PracticeFilms.h"
#include "engine/Template.h"
#include "engine/Tween.h"
#include "engine/World.h"
#include "game/services/AllAdsManager.h"
#include "game/ui/PopupManager.h"

// ---- the film

PracticeFilm* PracticeFilm::Open(AdFormat format) {
	Object* copy = Templates::Open("prefabs/ui/ads/PracticeFilm", PopupManager::UiCanvas());
	if (!copy) return nullptr;
	auto* film = copy->Get<PracticeFilm>();
	film->seconds = format == AdFormat::Rewarded ? 15 : 5;
	film->begun = World::Get().realTime;
	film->btnLeave->object->SetActive(format == AdFormat::Rewarded);
	PopupManager::Hold(*film);
	return film;
}
void PracticeFilm::Started() {
	for (auto& button : {btnLeave, btnClose}) button->OnTap([this] { Close(); });
}
void PracticeFilm::Frame(float) {
	double left = begun + seconds - World::Get().realTime;
	// Fills up as time passes: with 6 of 15 seconds left it stands at 1 - 6/15 = 0.6. The clamp is
	// for the frames after the end, when `left` is negative.
	imgTime->fill = static_cast<float>(std::clamp(1 - left / seconds, 0., 1.));
	// Rounded up, so 4.2 seconds show as 5, and 0 appears only when the time is really over.
	txtTime->text = std::to_string(static_cast<int>(std::ceil(std::max(left, 0.))));
	// `ended` being visible marks that the end was handled. Without this check onEnded would run
	// again in each further frame.
	if (left > 0 || ended->Active()) return;
	for (auto& object : {counting, Ref(btnLeave->object)}) object->SetActive(false);
	for (auto& object : {ended, Ref(btnClose->object)}) object->SetActive(true);
	if (onEnded) onEnded();
}
void PracticeFilm::Close() {
	object->Destroy();
	// Emptied before it is called, so closing twice can't report the end twice.
	if (auto call = std::exchange(onClosed, {})) call();
}

// ---- who has them

void PracticeFilms::TellLater(float seconds, AdNotice notice, AdFormat format, const AdInfo& info) {
	Later(AllAdsManager::Instance(), seconds, [=, this] { tell(notice, format, info); }).Real();
}
void PracticeFilms::Init() { TellLater(.1f, AdNotice::Initialised, {}); }

void PracticeFilms::Load(AdFormat format, const std::string& unit) {
	if (next == FilmEnd::NoneReady) return TellLater(.2f, AdNotice::LoadFailed, format, {.error = "a tester wants none"});
	auto arrive = [=, this] {
		loaded[format] = unit;
		tell(AdNotice::Loaded, format, {});
	};
	Later(AllAdsManager::Instance(), .2f, arrive).Real();
}
// Asks `next` as well, so a film that was loaded before the tester chose NoneReady doesn't count
// either.
bool PracticeFilms::IsReady(AdFormat format) const { return next != FilmEnd::NoneReady && loaded.contains(format); }

void PracticeFilms::Show(AdFormat format, const std::string& placement) {
	// The unit must be read before the next line erases it.
	AdInfo info{.network = "practice", .unit = loaded[format], .placement = placement, .precision = "exact"};
	loaded.erase(format);
	auto* film = next == FilmEnd::Fails ? nullptr : PracticeFilm::Open(format);
	if (!film) return TellLater(0, AdNotice::DisplayFailed, format, {.error = "there is no film"});
	tell(AdNotice::Displayed, format, info);
	tell(AdNotice::RevenuePaid, format, info);
	film->onEnded = [=, this] { tell(AdNotice::Rewarded, format, info); };
	film->onClosed = [=, this] { tell(AdNotice::Hidden, format, info); };
}
