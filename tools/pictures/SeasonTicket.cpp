/*
 * Photographs the golden ticket season: its popup at many stops, the offers around it, and the
 * steam won in a real level flying to the map. The season comes from a TestServer, and the first
 * popup opens by itself after the login. Progress is then written into the shared save, where the
 * popup finds both the total and the point from which its animation starts. The last part buys the
 * ticket while the popup is open, and ends with what was left behind.
 */
#include "game/contests/ticket/DataGoldenTicket.h"
#include "game/contests/ticket/GoldenTicketManager.h"
#include "game/contests/ticket/TicketPurchaseSuccess.h"
#include "game/contests/ticket/UIGoldenTicket.h"
#include "game/contests/ticket/UIGoldenTicketEnd.h"
#include "game/contests/ticket/UIGoldenTicketPurchase.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/economy/shop/ShopController.h"
#include "game/eventbus/EventManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/level/popups/UIEventMissOut.h"
#include "game/level/popups/UILoseHeart.h"
#include "game/map/MapController.h"
#include "game/net/APIServerManager.h"
#include "game/player/GameUtils.h"
#include "tests/TestServer.h"
#include "tools/pictures/Photographer.h"

using namespace GoldenTicket;

static const Pictures seasonTicket("season-ticket", 1, 25, [](Photographer& player) {
	TestServer server;
	server.RunOnly({"golden_pass"});
	APIServerManager::Instance()->DoLogin();
	player.PlayUntil([] { return GoldenTicketManager::Season().IsOn(); });
	player.WaitFor("UIGoldenTicket(Clone)");
	player.Take("ticket-intro");
	player.LookAround();
	player.Take("ticket-map", 1);

	auto& save = dataGoldenTicket;
	// Puts the train at a stop without a ride: AnimLevel is already one past the stop, so goTo(6,
	// 120) sets 120 steam and AnimLevel 7, and the popup has nothing left to animate.
	auto goTo = [&](int stop, int steam) {
		save.TotalScores = steam;
		save.AnimLevel = stop + 1;
		save.AnimCurrentScore = 0;
	};
	player.Show("ticket-stop-0", UIGoldenTicket::Open);
	player.Show("ticket-steam", [] { UIGoldenTicket::Open()->uiInfoChefStar->Show(); });
	player.Show(
		"ticket-hint", [] { UIGoldenTicket::Open()->stops->Children()[0]->Get<TicketItemCol>()->golden->Get<Button>()->Tap(); });
	player.Show("ticket-offer", UIGoldenTicketPurchase::Open);
	player.Show("ticket-before-level", [] { LevelGoalController::Open(25); });
	player.Show("ticket-shop", [] { ShopController::Open(); });
	player.Tap("btnPlay2");
	player.WaitFor("UILevelGoal(Clone)");
	player.Wait(1);
	player.Tap("UILevelGoal(Clone)/btnPlay");
	player.WaitUntil([] { return GamePlayManager::inGame; }, 30);
	player.Wait(2);
	player.Show("ticket-quit", [] {
		UILoseHeart::Open();
		// Called after the popup is open, as the bubble is shown on it.
		UIEventMissOut::CheckShowBubble();
	});
	GamePlayManager::Instance()->HandleGameWin();
	player.WaitFor("UIGameWin(Clone)");
	player.Take("ticket-won", 4.5);
	player.Wait(2);
	player.Hit(Key::Escape);
	player.WaitUntil(GameUtils::InSceneMap);
	player.WaitFor("txtReward");
	// Taken soon after the reward text appears, while the steam is still in the air.
	player.Take("ticket-steam-flies", .4);
	player.Wait(3);
	player.LookAround();
	save.TotalScores = 0;
	save.TotalScores = 70;
	UIGoldenTicket::Open();
	// This and the next three pictures are of one ride. Each Take waits its time and another .1,
	// so they come about 1.5, 4.2, 5.4 and 7.5 seconds after opening.
	player.Take("ticket-drives", 1.4);
	player.Take("ticket-crossing-opens", 2.6);
	player.Take("ticket-crossing-closes", 1.1);
	player.Take("ticket-stop-3", 2);
	player.LookAround();
	// Goes along the stops twice, first without the ticket and then with it.
	for (int first : {0, 1}) {
		save.BuyGoldenTicket = first;
		std::string end = first ? "-first-class" : "";
		for (auto [stop, steam] : {std::pair(6, 120), {9, 210}, {13, 340}, {20, 640}, {27, 1020}, {30, 1200}}) {
			goTo(stop, steam);
			// Claims the free rewards before the stop: for stop 6 the levels 0 to 4. They are not
			// taken back, so the second round starts with the levels 0 to 28 claimed.
			for (int level = 0; level < stop - 1; ++level) save.ClaimFree.Add(level);
			player.Show("ticket-stop-" + std::to_string(stop) + end, UIGoldenTicket::Open);
		}
	}
	goTo(3, 60);
	save.BuyGoldenTicket = 0;
	UIGoldenTicket::Open();
	player.Wait(1);
	// The flag is set before the event is fired, so that listeners find the ticket bought. The
	// popup has to be open by then to show its locks opening.
	save.BuyGoldenTicket = 1;
	EventManager::Fire(BuyGoldenTicket{TicketType::GOLDEN});
	player.Take("ticket-locks-open", .45);
	player.LookAround();
	player.Show("ticket-aboard", TicketPurchaseSuccess::Open);
	// Takes back the claims made in the loop, so that there are free rewards left behind to show.
	save.ClaimFree.Set({});
	DataManager::Get().common.GoldenTicketEventId = 999;
	player.Show("ticket-left-behind", UIGoldenTicketEnd::Open);
});
