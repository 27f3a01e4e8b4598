#pragma once
#include <set>
#include "game/base/SingletonPersistent.h"
#include "game/contests/posters/EventPopupData.h"

class UIPopup;

// The posters: popups that the server hangs up now and then, and takes down again. Their templates are fetched from there, so a new one
// needs no new version of the game. Each opens by itself when its conditions say so; then it has a button on the map.
class EventPopupManager : public SingletonPersistent<EventPopupManager> {
public:
	void FetchEventPopupData();
	void ResetAll();
	const std::vector<EventPopupData>& GetAll() const { return listEventPopupDatas; }

	// An automatic popup. If several could open the last one does; the others have their buttons.
	bool ShowByItself();
	UIPopup* Open(const EventPopupData& data); // none if its file is damaged; it is fetched again
	void IncreateMapCount();                   // a level begins

	std::vector<const EventPopupData*> GetListCanShowButton() const;
	void UpdateEventPopupButtons(); // on the map

	void SendEventPopupCallBack(int id, const std::string& jsonData) const;
	// The player has bought or claimed what it offers: it goes for good. `key` is its set_key_action_success.
	void Finish(int id, const std::string& key);

private:
	void Replace(std::vector<EventPopupData> datas);
	void Download(const std::string& url);
	std::vector<const EventPopupData*> FindEventPopups();
	bool CanShow(const EventPopupData& data);
	bool IsForced(const EventPopupData& data) const;
	bool MustPlay(const EventPopupData& data) const;
	bool HasPlayedEnough(const EventPopupData& data) const;
	bool IsOtherOneOver(const EventPopupData& data) const;
	void CountAsShown(const EventPopupData& data);

	// By the posters' ids, since the game was started.
	std::vector<EventPopupData> listEventPopupDatas;
	std::set<int> listShowEventIds;
	std::map<int, int> eventPopupMapCount, eventPopupShowIndex;
	std::set<std::string> onTheirWay; // files
	int question = 0;                 // only the last one's answer counts
};
