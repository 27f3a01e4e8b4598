#pragma once
#include "engine/ui/ScrollView.h"
#include "game/player/GameRewardArrow.h"
#include "game/quests/QuestRow.h"
#include "game/quests/chapters/TableChapter.h"
#include "game/ui/UIPopup.h"

// The quests, a page for each chapter: its chest, and what leads to it.
class ChapterController : public UIPopup {
public:
	Ref<ScrollView> scrollView;
	Ref<Button> btnBack, btnNext, btnChest;
	Ref<Localised> chapterTitle;
	Ref<Image> imgChest, imgChapterProgress;
	Ref<Text> txtQuests;
	Ref<GameRewardArrow> rewardArrow;
	std::vector<Ref<Object>> chestSteps; // can be claimed, claimed, not all quests are, a later chapter
	FIELDS_OF(UIPopup, scrollView, btnBack, btnNext, btnChest, chapterTitle, imgChest, imgChapterProgress, txtQuests, rewardArrow,
		chestSteps)

	static ChapterController* Open(); // at the present chapter
	void OnClickFirstCompletedQuest();

	void Created() override;
	void Destroyed() override;
	void OnShow() override;
	void SetupButtonsEvent() override;

private:
	void ShowPage(int newChapter);
	void Refresh();
	void ShowChest();
	void ShowQuest(const QuestItem& quest, QuestRow& row) const;
	void Claim(int quest, QuestRow& row);
	void ClaimChapter();

	int chapter = 0; // from 0
	std::vector<Ref<QuestRow>> rows;
};
