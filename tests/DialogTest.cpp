/*
 * Drives the dialogs as a player would, by taps, keys and waiting, and checks what is on screen
 * and which callbacks ran. Callbacks made by Say write a word each into a shared log, so one
 * comparison shows their order and their number. Opening and closing take time, which is why the
 * helpers wait 0.6 seconds before the next step.
 */
#include <gtest/gtest.h>
#include "engine/Localisation.h"
#include "game/data/TableManager.h"
#include "game/map/UILanguage.h"
#include "game/map/UISetting.h"
#include "game/ui/AudioManager.h"
#include "game/ui/HintText.h"
#include "game/ui/PopupManager.h"
#include "game/ui/TipText.h"
#include "game/ui/UIUtils.h"
#include "tests/ScriptedPlayer.h"

// Message boxes, tips, the busy indicator, settings and languages.
struct DialogTest : testing::Test {
	ScriptedPlayer player;
	std::string log;
	// The word is captured by copy, as the callback may run long after the argument is gone; the
	// log belongs to the fixture and outlives the test body.
	std::function<void()> Say(const std::string& what) {
		return [this, what] { log += what + " "; };
	}
	void SetUp() override {
		player.WaitForMap();
		TableManager::Get().Init();
		// The expected texts are English, so the language is fixed here.
		Localisation::SetLanguage("en");
	}
	void TapAndWait(const std::string& name) {
		player.Tap(name);
		player.Wait(0.6);
	}
	void TapOutside() {
		player.TapAt({-900, 0});
		player.Wait(0.6);
	}
	// Each way out has its own callback, so the log tells which one was taken. The message is a
	// text key whose VERSION is filled in, giving "Version 7".
	MessageBoxData Question() {
		return {.title = "notice",
			.message = "content_about3",
			.msgI18n_params = {{"VERSION", "7"}},
			.yesText = "OK",
			.noText = "Setting/title",
			.chooseYes = Say("yes"),
			.chooseNo = Say("no"),
			.chooseClose = Say("close"),
			.chooseOutside = Say("outside")};
	}
	void Ask(const MessageBoxData& data) {
		UIUtils::ShowMsgBox(data);
		player.Wait(0.6);
	}
};

TEST_F(DialogTest, EveryWayOutOfABoxAnswersOnce) {
	for (std::string way : {"yes", "no", "close", "outside"}) {
		log.clear();
		Ask(Question());
		EXPECT_EQ(player.Read("txtMessage"), "Version 7");
		if (way == "outside")
			TapOutside();
		else
			TapAndWait(way == "yes" ? "btnYes" : way == "no" ? "btnNo" : "btnClose");
		EXPECT_EQ(log, way + " ");
		EXPECT_TRUE(PopupManager::IsNoActivePopup()) << way;
	}
	UIUtils::NoInternetConnection(Say("offline"));
	player.Wait(0.6);
	EXPECT_FALSE(player.Sees("btnNo"));
	log.clear();
	// This box has no second answer, and a tap beside it counts as the one it has.
	TapOutside();
	EXPECT_EQ(log, "offline ");
}

TEST_F(DialogTest, ABoxMayInsistOnAnAnswer) {
	MessageBoxData question = Question();
	// With both ways out hidden, neither a tap outside nor Escape does anything while there are
	// two answers. The top layer keeps the box in front of the settings opened after it.
	question.hideCloseBtn = question.hideOutSideBtn = question.uiTopLayer = true;
	question.closeAfterChooseNo = false;
	Ask(question);
	EXPECT_FALSE(player.Sees("btnClose"));
	TapOutside();
	player.Hit(Key::Escape);
	UISetting::Open(); // lies behind it
	player.Wait(0.6);
	TapAndWait("btnNo");
	// "No" runs its callback but leaves the box open, so it can be tapped again; "yes" still
	// closes it.
	TapAndWait("btnNo");
	EXPECT_EQ(log, "no no ");
	TapAndWait("btnYes");
	EXPECT_EQ(log, "no no yes ");
	TapAndWait("UISetting(Clone)/btnClose");
	EXPECT_TRUE(PopupManager::IsNoActivePopup());

	question.noText.clear(); // there is only one answer
	Ask(question);
	// With an empty noText Escape stands for "yes", even though the other ways out are hidden.
	player.Hit(Key::Escape);
	EXPECT_EQ(log, "no no yes yes ");
}

TEST_F(DialogTest, AnswersMayCloseBoxesOpenOthersAndFail) {
	MessageBoxData second = Question();
	second.chooseYes = [&] {
		log += "second ";
		PopupManager::CloseAllPopups();
	};
	MessageBoxData first = Question();
	first.chooseYes = [&] {
		// The new box is opened before the exception, and must survive it: the second tap lands on
		// its "yes" button. The exception must not escape from the tap either.
		UIUtils::ShowMsgBox(second);
		throw std::runtime_error("a mistake in the answer");
	};
	Ask(first);
	TapAndWait("btnYes");
	TapAndWait("btnYes");
	EXPECT_EQ(log, "second ");
	EXPECT_TRUE(PopupManager::IsNoActivePopup());
}

TEST_F(DialogTest, TipsRiseInFrontOfEachOtherAndLeave) {
	World::Get().timeScale = 1;
	UIUtils::ShowTipPopup({.message = "no_internet"});
	UIUtils::ShowTipPopup({.message = "notice"});
	Object& button = *UISetting::Open()->object->Find("btnSound");
	TipText::Create(button, "OK");
	TipText::Create(button, "notice"); // takes the place of the first
	player.Wait(0.6);
	EXPECT_EQ(player.Read("UITipPopup(Clone)/txtMsg"), "Please note");
	EXPECT_EQ(player.Read("UITips(Clone)/txtMsg"), "Please note");
	player.Tap("btnSound"); // a tip is in nobody's way
	// About 1.8 seconds after they appeared, tips of both kinds are gone.
	player.Wait(1.2);
	EXPECT_FALSE(player.Sees("txtMsg"));
}

TEST_F(DialogTest, AHintLeavesByItselfAndAtATap) {
	UISetting::Open();
	player.Wait(0.6);
	Object &sound = player.Find("btnSound"), &music = player.Find("btnMusic");
	sound.Get<Button>()->OnTap([&] { HintText::Show(sound, "no_internet"); });
	music.Get<Button>()->OnTap([&] { HintText::Show(music, "notice"); });
	player.Tap("btnSound");
	// The hint on the second button takes the place of the first, so only one txtMsg is left to
	// read.
	player.Tap("btnMusic");
	EXPECT_EQ(player.Read("txtMsg"), "Please note");
	// This tap puts the open hint away and does not bring it up again, although the button's own
	// handler shows one.
	player.Tap("btnMusic");
	EXPECT_FALSE(player.Sees("txtMsg"));
	player.Tap("btnMusic");
	// The hint is still there after 2.8 seconds and gone after 3.1.
	player.Wait(2.8);
	EXPECT_TRUE(player.Sees("txtMsg"));
	player.Wait(0.3);
	EXPECT_FALSE(player.Sees("txtMsg"));
	player.Tap("btnMusic");
	TapAndWait("btnClose");
	EXPECT_FALSE(player.Sees("txtMsg"));
}

TEST_F(DialogTest, BusyIndicatorsEndOnTheirOwn) {
	UISetting::Open();
	// Times overlap: the first indicator runs out after 2 seconds, the second after 4. The one
	// named "Ads" is hidden by its name and leaves the other two running.
	UIUtils::ShowLoadIndicator(2, Say("first"));
	UIUtils::ShowLoadIndicator(4, Say("second"));
	UIUtils::ShowLoadIndicator(9, Say("video"), "Ads");
	UIUtils::HideLoadIndicator("Ads");
	player.Wait(1);
	// Taps are blocked from the start, but the wheel is invisible at first: its alpha is 0 after 1
	// second and 1 after 1.6.
	EXPECT_EQ(player.Find("wheel").alpha, 0);
	EXPECT_THROW(player.Tap("btnMusic"), std::runtime_error);
	player.Wait(0.6);
	EXPECT_EQ(player.Find("wheel").alpha, 1);
	player.Wait(0.6);
	EXPECT_EQ(log, "first ");
	// The second indicator still blocks the taps, although the first has run out.
	EXPECT_THROW(player.Tap("btnMusic"), std::runtime_error);
	player.Wait(2);
	EXPECT_EQ(log, "first second ");
	// At about 4.2 seconds taps get through again, which they would not if the 9 seconds of "Ads"
	// still counted.
	player.Tap("btnMusic");
	UIUtils::ShowLoadIndicator(1, Say("third"));
	UIUtils::ShowLoadIndicator(1, Say("fourth"));
	// One call without a name ends both indicators, and neither callback runs, even after their
	// second has passed.
	UIUtils::HideLoadIndicator();
	player.Tap("btnMusic");
	player.Wait(2);
	EXPECT_EQ(log, "first second ");
}

TEST_F(DialogTest, OpenDialogsFollowTheLanguage) {
	UISetting::Open();
	UIUtils::ShowMsgBox(Question());
	UILanguage::Open();
	player.Wait(0.6);
	EXPECT_TRUE(player.Sees("en/selectedObject"));
	// Three dialogs are open at once, and each has to change its texts, not just the one that was
	// tapped. The message keeps the 7 it was given.
	TapAndWait("de");
	EXPECT_FALSE(player.Sees("en/selectedObject"));
	EXPECT_EQ(player.Read("UILanguage(Clone)/txtTitle"), "Sprache");
	EXPECT_EQ(player.Read("UIMsgBox(Clone)/txtTitle"), "Bitte beachten");
	EXPECT_EQ(player.Read("UIMsgBox(Clone)/txtMessage"), "Version 7");
	EXPECT_EQ(player.Read("UISetting(Clone)/btnLanguage/txtLabel"), "Deutsch");
	TapAndWait("en");
	EXPECT_EQ(player.Read("UIMsgBox(Clone)/txtTitle"), "Please note");
}

TEST_F(DialogTest, SettingsAreKept) {
	// Half volume counts as on. The first tap switches the sound off, the second to full volume,
	// so 1 is expected later, not 0.5.
	AudioManager::SetSoundVolume(0.5f);
	UISetting::Open();
	player.Wait(0.6);
	EXPECT_TRUE(player.Sees("btnSound/whenOn"));
	player.Tap("btnSound");
	player.Tap("btnSound");
	player.Tap("btnMusic");
	player.Restart();
	EXPECT_EQ(AudioManager::GetSoundVolume(), 1);
	EXPECT_EQ(AudioManager::GetMusicVolume(), 0);
	UISetting::Open();
	EXPECT_TRUE(player.Sees("btnSound/whenOn"));
	EXPECT_TRUE(player.Sees("btnMusic/whenOff"));
}
