/*
 * Fetches the list of posters and their template files, chooses which poster opens by itself, and
 * keeps buttons on the map for those that can be opened again. A new list goes through Replace,
 * which drops finished posters and starts the downloads; a poster whose file isn't there is passed
 * over. ShowByItself picks, opens and counts, whereas Open, which the map buttons use too, counts
 * nothing. Levels and shown ids are kept in this object only; limits by the day and finished ids
 * come from EventPopupDataManager.
 */
#include "game/contests/posters/EventPopupManager.h"
#include <filesystem>
#include "engine/App.h"
#include "engine/Assets.h"
#include "engine/Contains.h"
#include "engine/Template.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/Md5Utils.h"
#include "game/base/TimeUtils.h"
#include "game/contests/posters/EventPopupController.h"
#include "game/contests/posters/EventPopupDataManager.h"
#include "game/contests/posters/EventPopupMapButton.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/economy/IAPManager.h"
#include "game/economy/shop/EventBuy2Get1Manager.h"
#include "game/eventbus/EventManager.h"
#include "game/eventbus/ShopEvents.h"
#include "game/events/EventIntro.h"
#include "game/map/AskOnMap.h"
#include "game/map/MapButtons.h"
#include "game/net/APIConstants.h"
#include "game/net/APIHandler.h"
#include "game/player/DownloadManager.h"
#include "game/player/GameUtils.h"
#include "game/ui/PopupManager.h"

int EventPopupData::GetTimeShowToRemaining() const {
	return DateTimeUtils::SecondsUntil(params.time_show_to, TimeUtils::GetStableServerTime());
}
int EventPopupData::GetTimeCountDownRemaining() const {
	return DateTimeUtils::SecondsUntil(params.count_down, TimeUtils::GetStableServerTime());
}

// ---- files

static const std::string Folder = "event_popups";

static std::string PathOf(const std::string& url) {
	return App::DataFolder() + Folder + "/" + Md5Utils::CreateMD5Hash(url) + ".json";
}
static bool IsThere(const std::string& url) { return !url.empty() && std::filesystem::exists(PathOf(url)); }
static std::string PrepareTemplate(const std::string& url) {
	Assets::AddFolder(App::DataFolder() + Folder);
	return Md5Utils::CreateMD5Hash(url);
}
static void Discard(const std::string& url) {
	Log::Error("This poster can't be shown, and is fetched again: " + url);
	// Without its file IsThere says no, so Download asks for it again when Replace takes the next
	// list.
	std::filesystem::remove(PathOf(url));
	Templates::Forget();
}

void EventPopupManager::Download(const std::string& url) {
	if (url.empty() || IsThere(url) || onTheirWay.contains(url)) return;
	bool isWhole = url.find("://") != url.npos;
	if (isWhole && !url.starts_with("https://") && !APIConstants::IsOnThisMachine(url))
		return Log::Error("A poster is ignored: other machines are asked by https only: " + url);
	onTheirWay.insert(url);
	// An address such as "posters/cake.json" has no "://" and becomes API_URL +
	// "/posters/cake.json". The file name is still made from the address as the server wrote it,
	// which is how PathOf looks for it.
	DownloadManager::Download({.file_name = Md5Utils::CreateMD5Hash(url) + ".json",
								  .path_download = isWhole ? url : APIConstants::API_URL + "/" + url,
								  .path_save = Folder},
		{}, [this, url](bool arrived) {
			// Also after a failure, or Download would go on refusing this address as one that is
			// on its way.
			onTheirWay.erase(url);
			if (arrived) UpdateEventPopupButtons();
		});
}

// ---- the list

void EventPopupManager::FetchEventPopupData() {
	if (!DataLoginUtils::SyncUserId.Get()) return;
	// Each question takes the next number. If 2 is asked before 1 is answered, the answer to 1 is
	// dropped. ResetAll raises the number too, so a late answer can't refill the list it has
	// emptied.
	AskOnMap(APIEventPopupGet{}, [this, asked = ++question](const APIResultBase& result) {
		if (!result.IsSucessRequest() || asked != question) return;
		Guarded(object, "posters", [&] {
			std::vector<EventPopupData> datas;
			FromJson(result.data.text, datas, "posters");
			Replace(std::move(datas));
		});
	});
}
// Pointers into the old list, such as FindEventPopups gives out, are invalid after this. Finished
// posters go before the downloads start, so nothing is fetched for them.
void EventPopupManager::Replace(std::vector<EventPopupData> datas) {
	std::erase_if(datas, [this](auto& data) { // the server hasn't heard it
		bool isDone = EventPopupDataManager::IsDone(data.id);
		if (isDone) SendEventPopupCallBack(data.id, R"({"action":"ignored_users"})");
		return isDone;
	});
	listEventPopupDatas = std::move(datas);
	for (auto& data : listEventPopupDatas) {
		if (!data.show_condition.empty())
			Guarded(object, "GetParams", [&] { FromJson(data.show_condition, data.params, "show_condition"); });
		if (data.type == EVENT_POPUP_TYPE::DOWNLOAD) Download(data.asset_url);
		Download(data.params.button_url);
	}
	UpdateEventPopupButtons(); // the map may have looked before
}
void EventPopupManager::ResetAll() {
	++question;
	listEventPopupDatas.clear();
	EventPopupMapButton::RemoveOthers({});
}

// ---- which one opens

void EventPopupManager::IncreateMapCount() {
	for (auto& data : listEventPopupDatas) ++eventPopupMapCount[data.id];
}

template <class Map> static int ValueAt(const Map& map, int id) {
	auto found = map.find(id);
	return found == map.end() ? 0 : found->second;
}
// An entry in eventPopupMapCount comes with the first level begun or the first counted opening.
// Until then a poster with show_map_count_first_open needs no levels.
bool EventPopupManager::MustPlay(const EventPopupData& data) const {
	return !data.params.show_map_count_first_open || eventPopupMapCount.contains(data.id);
}
bool EventPopupManager::HasPlayedEnough(const EventPopupData& data) const {
	if (!MustPlay(data)) return true;
	auto& rules = data.params;
	int played = ValueAt(eventPopupMapCount, data.id);
	auto& steps = rules.show_map_count_list;
	size_t step = static_cast<size_t>(ValueAt(eventPopupShowIndex, data.id));
	// Both rules must hold. With show_map_count_list {2, 5} a poster needs 2 levels at step 0 and
	// 5 at step 1; from step 2 on the index stops at the last entry, so it stays at 5.
	return played >= rules.show_map_count && (steps.empty() || played >= steps[std::min(step, steps.size() - 1)]);
}

static bool Paid(const EventPopupDataParams& rules) {
	if (rules.purchase_spent_min == -1 || rules.purchase_spent_max == -1) return true;
	float spent = DataManager::Get().currency.TotalMoneySpent;
	return spent >= rules.purchase_spent_min && spent <= rules.purchase_spent_max;
}
static bool IsAmong(const std::vector<std::string>& names, const std::string& own) {
	auto isSame = [](char a, char b) { return tolower(static_cast<unsigned char>(a)) == tolower(static_cast<unsigned char>(b)); };
	return names.empty() || std::ranges::any_of(names, [&](auto& name) { return std::ranges::equal(name, own, isSame); });
}
static bool HasUnclaimedPack(const EventPopupData& data) {
	return std::ranges::any_of(
		data.params.iap_pack_sale_ids, [&](int pack) { return !EventBuy2Get1Manager::IsClaimReward(data.id, pack); });
}
// Whoever sees the poster or its button counts on it.
static void RunOffer(const EventPopupData& data) {
	if (HasUnclaimedPack(data))
		EventBuy2Get1Manager::Instance()->Run({data.id, data.params.iap_pack_sale_ids, data.params.count_down});
}
bool EventPopupManager::IsOtherOneOver(const EventPopupData& data) const {
	int id = data.params.show_if_event_id_expried;
	auto other = std::ranges::find(listEventPopupDatas, id, &EventPopupData::id);
	// A poster that has left the list counts as over. With -1 there is no other one, and the
	// missing key alone decides in CanShow.
	return id != -1 && (other == listEventPopupDatas.end() || other->GetTimeShowToRemaining() <= 0);
}
static bool IsUnlimited(const EventPopupDataParams& rules) {
	return !rules.show_after_seconds && !rules.show_limit_per_day && !rules.show_map_count && rules.show_map_count_list.empty();
}

// One failed condition refuses the poster, and a rule that the server left out is passed. This
// does more than ask: on the way it hands the product to IAPManager and may start the offer of the
// packs.
bool EventPopupManager::CanShow(const EventPopupData& data) {
	auto& rules = data.params;
	bool hasUnlock = rules.unlock_hotel_id != -1 && rules.unlock_lvl != -1;
	if (hasUnlock && !GameUtils::IsFeatureUnlocked({.level = rules.unlock_lvl, .hotel = rules.unlock_hotel_id})) return false;
	if (!rules.ab_test.empty() && rules.ab_test != TableManager::Get().tableGlobal->evtPopupABTest) return false;
	if (!HasPlayedEnough(data) || EventPopupDataManager::IsReachLimitShow(data)) return false;
	if (!rules.product_id.empty()) IAPManager::Instance()->IntializeNewProduct(rules.product_id);
	if (!Paid(rules) || !IsAmong(rules.target_contries_code, DataLoginUtils::PlayerCountryCode.Get()) ||
		!IsAmong(rules.target_contries, DataLoginUtils::PlayerCountry.Get()))
		return false;
	if (!rules.iap_pack_sale_ids.empty() && !HasUnclaimedPack(data)) return false;
	RunOffer(data);
	if (!rules.time_show_to.empty() && data.GetTimeShowToRemaining() <= 0) return false;
	bool lacksKey = !rules.show_if_has_key.empty() && !DataManager::Get().evtPopup.GetInt(rules.show_if_has_key);
	if (lacksKey && !IsOtherOneOver(data)) return false;
	// With no rule about how often it may open, the poster would come at each chance, so it gets
	// one turn in each run of the game.
	if (IsUnlimited(rules) && listShowEventIds.contains(data.id)) return false;
	return data.check_type == EventPopupData::NotToday ? !EventPopupDataManager::SameDayShown(data.id)
													   : !EventPopupDataManager::IsDontShowEventId(data.id);
}

bool EventPopupManager::IsForced(const EventPopupData& data) const {
	return data.force_view == 1 && !listShowEventIds.contains(data.id);
}
std::vector<const EventPopupData*> EventPopupManager::FindEventPopups() {
	std::vector<const EventPopupData*> found;
	for (auto& data : listEventPopupDatas) {
		if (!IsThere(data.asset_url)) continue;
		if (IsForced(data) || CanShow(data)) found.push_back(&data);
		// A forced poster ends the search and so becomes the last one, which is the one
		// ShowByItself opens. Of 3, 5 and 8 with 5 forced, 3 may be found as well, but 8 isn't
		// looked at.
		if (IsForced(data)) break;
	}
	return found;
}

void EventPopupManager::CountAsShown(const EventPopupData& data) {
	// Asked before the id goes into listShowEventIds, because afterwards this poster is no longer
	// forced. A forced opening uses up neither the levels played nor the day's limit.
	bool isCounted = !IsForced(data);
	listShowEventIds.insert(data.id);
	if (!isCounted) return;
	// Asked before the next line makes an entry in eventPopupMapCount. An opening that needed no
	// levels leaves the step at 0, so the one after it starts with the first number of the list.
	if (MustPlay(data)) ++eventPopupShowIndex[data.id];
	eventPopupMapCount[data.id] = 0;
	EventPopupDataManager::CountEventPopupShownTimes(data);
}

bool EventPopupManager::ShowByItself() {
	UpdateEventPopupButtons();
	auto found = FindEventPopups();
	return !found.empty() && EventIntro::Open(EventPopupMapButton::NameOf(found.back()->id), [&] {
		UIPopup* popup = Open(*found.back());
		// All that were found count, not just the open one, since being in listShowEventIds is
		// what lets them have a button. If nothing opened, no poster loses its turn.
		if (popup)
			for (auto* data : found) CountAsShown(*data);
		UpdateEventPopupButtons();
		return popup;
	});
}

UIPopup* EventPopupManager::Open(const EventPopupData& data) {
	if (!IsThere(data.asset_url)) return nullptr;
	auto* popup = PopupManager::Open<EventPopupController>(PrepareTemplate(data.asset_url));
	if (!popup) {
		Discard(data.asset_url);
		return nullptr;
	}
	RunOffer(data);
	popup->Init(data);
	return popup;
}

// ---- buttons

// Who has put one off for today finds it there, too.
std::vector<const EventPopupData*> EventPopupManager::GetListCanShowButton() const {
	std::vector<const EventPopupData*> found;
	for (auto& data : listEventPopupDatas) {
		bool isKnown = listShowEventIds.contains(data.id) || EventPopupDataManager::SameDayShown(data.id);
		// A poster with packs keeps its button while one of them is unclaimed, even without a
		// clock; any other needs a count_down that still runs.
		bool hasMore = data.params.iap_pack_sale_ids.empty() ? data.GetTimeCountDownRemaining() > 0 : HasUnclaimedPack(data);
		if (isKnown && hasMore && Paid(data.params)) found.push_back(&data);
	}
	return found;
}
void EventPopupManager::UpdateEventPopupButtons() {
	if (!GameUtils::InSceneMap()) return;
	auto posters = GetListCanShowButton();
	EventPopupMapButton::RemoveOthers(posters);
	for (auto* data : posters) {
		RunOffer(*data);
		const std::string& url = data->params.button_url;
		// This makes it harmless to call the method again and again: a button that exists is left
		// alone, and one whose file is missing waits until Download has it and calls here.
		if (!IsThere(url) || EventPopupMapButton::Find(data->id)) continue;
		MapSide side = data->params.button_align == 1 ? MapSide::Left : MapSide::Right;
		World::Get().root.EachBelow<MapButtons>([&](auto& column) {
			if (column.side != side) return;
			Object* shown = Templates::Open(PrepareTemplate(url), *column.object);
			auto* button = shown ? shown->Get<EventPopupMapButton>() : nullptr;
			if (!button) {
				if (shown) shown->Destroy();
				return Discard(url);
			}
			button->Init(*data);
			if (data->params.button_position == 1) shown->MoveTo(0);
		});
	}
}

// ---- what the player did

void EventPopupManager::SendEventPopupCallBack(int id, const std::string& jsonData) const {
	APIEventPopupCallback told;
	told.callback_data = jsonData;
	told.event_id = std::to_string(id);
	APIHandler::SendPost(told);
}
void EventPopupManager::Finish(int id, const std::string& key) {
	// Noted in the save before anything is sent. If the message is lost, Replace finds the poster
	// in the next list, sends the message once more and drops it.
	EventPopupDataManager::SetDone(id);
	if (!key.empty()) DataManager::Get().evtPopup.SetInt(key, 1);
	SendEventPopupCallBack(id, R"({"action":"ignored_users"})");
	// References to this poster's entry in the list end here. The event that follows lets its map
	// button destroy itself.
	std::erase_if(listEventPopupDatas, [id](auto& data) { return data.id == id; });
	EventManager::Fire(EventPopupBuyEvent{id});
}
