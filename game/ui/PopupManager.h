#pragma once
#include "game/base/SingletonPersistent.h"
#include "game/ui/UIPopup.h"

// Opens popups one above the other. Each class has a function of its own for that, which takes what it needs and knows its template:
//
//   UIShop* UIShop::Open() { return PopupManager::Open<UIShop>("Prefabs/UI/Map/UIShop"); }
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

	// The latest one of that class, or none: PopupManager::Find<UIShop>()
	template <class T> static T* Find() {
		auto& popups = OpenOnes();
		for (auto popup = popups.rbegin(); popup != popups.rend(); ++popup)
			if (T* found = dynamic_cast<T*>(popup->Get())) return found;
		return nullptr;
	}
	static UIPopup* GetActivePopup(const std::string& key); // the same by path and suffix
	static bool IsNoActivePopup();
	// For what isn't a popup but mustn't be disturbed either, such as a flying star or a film: while it lives and is switched on,
	// IsNoActivePopup is false.
	static void Hold(Component& shown);

	static int GetSortingLayer(int delta); // the next number in front of all popups
	static Object& UiCanvas();             // what popups, tips and the top bar hang on; it outlives scenes

	void Created() override;

private:
	static std::vector<Ref<UIPopup>>& OpenOnes();
	Ref<Object> uiCanvas;
	std::vector<Ref<UIPopup>> popups;
	std::vector<Ref<Component>> held;
};
