#pragma once
#include "game/base/SingletonPersistent.h"
#include "game/ui/UIPopup.h"

// Opens popups by the path of their template, one above the other:
//
//   if (auto* box = PopupManager::Open<MsgBoxController>(UIConstants::UIMsgBox)) box->SetData(data);
//
// They stay up while scenes change. The same template may be open several times; a suffix tells the copies apart.
class PopupManager : public SingletonPersistent<PopupManager> {
public:
	// None, and a line in the log, if the template is missing or has no popup.
	static UIPopup* OpenPopup(const std::string& path, const std::string& suffixName = "");
	template <class T> static T* Open(const std::string& path, const std::string& suffixName = "") {
		UIPopup* popup = OpenPopup(path, suffixName);
		T* found = dynamic_cast<T*>(popup);
		if (popup && !found) popup->Release();
		return found;
	}

	static void ClosePopups(const std::string& path, const std::string& suffixName = ""); // all of them
	static void CloseAllPopups();                                                         // at once, without a word to anybody

	// The latest one under its path and suffix, or none.
	static UIPopup* GetActivePopup(const std::string& key);
	static bool IsActivePopup(const std::string& key) {
		UIPopup* popup = GetActivePopup(key);
		return popup && popup->object->Active();
	}
	static bool IsNoActivePopup();

	static int GetSortingLayer(int delta); // the next number in front of all popups
	static Object& UiCanvas();             // what popups, tips and the top bar hang on; it outlives scenes

	void Created() override;

private:
	static std::vector<Ref<UIPopup>>& OpenOnes();
	Ref<Object> uiCanvas;
	std::vector<Ref<UIPopup>> popups;
};
