/*
 * Fills the ladder of leagues and stages the scene that tells the player how a regatta changed his
 * team's league. Init of the status panel turns the team's result into texts, pictures and the
 * showEffect flag, switches the panel on and starts a chain of tweens. That chain calls ShowEffect
 * when the trophy lands, and unlocks the close button as its last step.
 */
#include "game/social/teamquest/LeaguePanels.h"
#include "game/social/teamquest/TeamQuestManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/ui/AudioManager.h"

namespace Social {

void LeagueInfoItem::Init(int league, bool isCurrent) {
	std::string number = std::to_string(league);
	imgLeagueIcon->sprite = "league_" + number;
	txtLeagueName->Show("Social/league_short_name_" + number);
	imgHighlight->SetActive(isCurrent);
	yourTeam->SetActive(isCurrent);
	imgLeagueIcon->object->scale = isCurrent ? Vec2{.74f, .74f} : Vec2{.6f, .6f};
}
void UILeagueInfo::ShowLadder() {
	// While no team data is there, -1 matches no step, so the ladder shows without a highlight.
	int current = APITeamManager::myTeamData ? APITeamManager::myTeamData->team_info.league : -1;
	for (int league = 0; league < static_cast<int>(leagues.size()); ++league)
		leagues[static_cast<size_t>(league)]->Init(league, league == current);
	Show();
}

void UILeagueStatus::Created() {
	btnClose->OnTap([this] {
		object->SetActive(false);
		// The callback is taken out before it is called, so it runs once at most and may itself
		// set a new onClose.
		if (auto tell = std::exchange(onClose, {})) tell();
	});
}
void UILeagueStatus::Init(const MyTeamScore& team) {
	std::string league = std::to_string(TeamQuestManager::GetLeagueIdByRankingStatus(team));
	bool isUp = team.result == ToName(LeagueRankingStatus::UP), isDown = team.result == ToName(LeagueRankingStatus::DOWN);
	// A team that keeps its league gets the cheerful title and effect too; only the content text
	// differs from a rise.
	showEffect = !isDown;
	txtTitle->Show(isDown ? "Social/txt_league_down_title" : "Social/txt_league_up_title");
	txtContent->Show(isUp ? "Social/rank_up_content" : isDown ? "Social/rank_down_content" : "Social/rank_no_change");
	txtLeagueName->Show("Social/league_full_name_" + league);
	imgLeague->sprite = "league_full_" + league;
	object->SetActive(true);
	ShowLeagueAnim();
}

void UILeagueStatus::ShowLeagueAnim() {
	constexpr float idle = .3f;
	KillTweens(this);
	btnClose->locked = true;
	hats->SetActive(false);
	confetti->object->SetActive(false);
	auto appear = [](Tween& tween, Ref<Object> part) {
		tween.ScaleTo(part, 1.05f, .2f).ScaleTo(part, .98f, .15f).ScaleTo(part, 1, .1f);
	};
	for (auto& part : {txtTitle->object, txtContent->object, txtLeagueName->object, tapToContinue.Get()}) part->scale = {};
	Object* trophy = imgLeague->object;
	trophy->alpha = 0;
	trophy->scale = {4, 4};

	Tween sequence = Animate(this);
	sequence.Wait(idle);
	appear(sequence, txtTitle->object);
	appear(sequence, txtContent->object);
	// The fade is a tween of its own so that it runs while the trophy shrinks from 4 to 1. By the
	// times above, this starts after .3 + .45 + .45 = 1.2 seconds.
	sequence.Call([this, trophy] { Animate(this).FadeTo(trophy, 1, .2f).Real(); });
	sequence.ScaleTo(trophy, 1, .25f).With(Ease::QuadIn).Call([this] { ShowEffect(); });
	sequence.MoveBy(table, {0, -14}, .06f).MoveBy(table, {0, 14}, .16f); // it is heavy
	appear(sequence, txtLeagueName->object);
	sequence.Wait(idle);
	appear(sequence, tapToContinue);
	sequence.Call([this] { btnClose->locked = false; }).Real();
}
void UILeagueStatus::ShowEffect() {
	AudioManager::PlayAudio(showEffect ? "rank_up" : "Game_Lose");
	if (!showEffect) return;
	confetti->object->SetActive(true);
	hats->SetActive(true);
	float delay = 0;
	for (auto& hat : hats->Children()) { // the crew throws them into the air
		Object* thrown = hat.get();
		Vec2 place = thrown->at;
		// Both tweens of a hat last a second after the same delay, so it lands just as its turn is
		// complete; the third hat starts at .14 seconds.
		Animate(this).Wait(delay).MoveBy(thrown, {0, 330}, .5f).MoveTo(thrown, place, .5f).With(Ease::QuadIn).Real();
		Animate(this).Wait(delay).TurnBy(thrown, 360, 1).With(Ease::Linear).Real();
		delay += .07f;
	}
}
}
