#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TouchBlocker.h"
#include "game/services/AdService.h"

// Says that an advertisement would run here, and counts down. Then it can be closed; a video that the player chose can be left earlier,
// without the reward. It isn't a popup: a level that begins closes those, and this must always tell how it ended.
class PracticeFilm : public TouchBlocker {
public:
	Ref<Image> imgTime;
	Ref<Text> txtTime;
	Ref<Object> counting, ended;
	Ref<Button> btnLeave, btnClose;
	FIELDS_OF(TouchBlocker, imgTime, txtTime, counting, ended, btnLeave, btnClose)

	static PracticeFilm* Open(AdFormat format);
	std::function<void()> onEnded; // it could be closed from now on
	std::function<void()> onClosed;

	void Started() override;
	void Frame(float) override;

private:
	void Close();
	double seconds = 0, begun = 0;
};

// How the next film ends; testers choose it.
ENUM(FilmEnd, AsPlayed, NoneReady, Fails)

// Stands in for those who have advertisements: films of its own, in which nothing is advertised.
class PracticeFilms : public AdService {
public:
	using AdService::AdService;
	static std::unique_ptr<AdService> Make(Tell tell) { return std::make_unique<PracticeFilms>(std::move(tell)); }
	static inline FilmEnd next = FilmEnd::AsPlayed;

	void Init() override;
	void Load(AdFormat format, const std::string& unit) override;
	bool IsReady(AdFormat format) const override;
	void Show(AdFormat format, const std::string& placement) override;

private:
	void TellLater(float seconds, AdNotice notice, AdFormat format, const AdInfo& info = {});
	std::map<AdFormat, std::string> loaded; // their units
};
