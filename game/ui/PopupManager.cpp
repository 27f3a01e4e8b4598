/*
 * Opens popups from templates onto one canvas under the singleton and keeps a list of them.
 * Opening copies the template, gives the popup its key, lists it and then shows it. Closing
 * destroys the object, which leaves an empty reference in the list until OpenOnes sweeps it out,
 * so the other methods reach the list through OpenOnes.
 */
#include "game/ui/PopupManager.h"
#include "engine/Template.h"
#include "engine/ui/FullScreen.h"

static int sortingOrder = 2; // only ever grows

void PopupManager::Created() {
	SingletonPersistent::Created();
	uiCanvas = object->NewChild("uiCanvas");
	uiCanvas->Add<FullScreen>();
}
Object& PopupManager::UiCanvas() { return *Instance()->uiCanvas; }
int PopupManager::GetSortingLayer(int delta) { return sortingOrder += delta; }

std::vector<Ref<UIPopup>>& PopupManager::OpenOnes() {
	auto& popups = Instance()->popups;
	std::erase_if(popups, [](auto& popup) { return !popup; });
	return popups;
}

static std::string KeyOf(std::string path) { // as templates are found, whatever the case
	for (char& c : path) c = static_cast<char>(tolower(static_cast<unsigned char>(c)));
	return path;
}

UIPopup* PopupManager::OpenPopup(const std::string& path, const std::string& suffixName) {
	Object* copy = Templates::Open(path, UiCanvas());
	UIPopup* popup = copy ? copy->Get<UIPopup>() : nullptr;
	if (!popup) {
		Log::Error("LoadPopup : " + path + " NULL");
		if (copy) copy->Destroy();
		return nullptr;
	}
	popup->key = KeyOf(path + suffixName);
	// Listed before OnShow, so that what runs in there already finds it as open.
	OpenOnes().push_back(popup);
	popup->OnShow();
	return popup;
}

void PopupManager::ClosePopups(const std::string& path, const std::string& suffixName) {
	while (UIPopup* popup = GetActivePopup(path + suffixName)) popup->Release();
}
void PopupManager::CloseAllPopups() {
	// Walks a copy, since the list may change while its popups are destroyed.
	for (auto& popup : std::vector(OpenOnes())) popup->object->Destroy();
}

UIPopup* PopupManager::GetActivePopup(const std::string& key) {
	auto& popups = OpenOnes();
	auto found =
		std::find_if(popups.rbegin(), popups.rend(), [wanted = KeyOf(key)](auto& popup) { return popup->key == wanted; });
	return found == popups.rend() ? nullptr : found->Get();
}
bool PopupManager::IsNoActivePopup() {
	auto& popups = OpenOnes();
	auto& held = Instance()->held;
	return std::none_of(popups.begin(), popups.end(), [](auto& popup) { return popup->object->Active(); }) &&
		std::none_of(held.begin(), held.end(), [](auto& shown) { return shown && shown->object->Live(); });
}
void PopupManager::Hold(Component& shown) {
	auto& held = Instance()->held;
	// Drops the dead ones and an earlier entry of the same component, so holding it twice lists it
	// once.
	std::erase_if(held, [&](auto& other) { return !other || other == &shown; });
	held.push_back(&shown);
}
