/*
 * Fills the popup with one row per visible language, cloned from a template row, and applies a
 * choice at once. Opening goes through Select too, so that the mark and the language in use agree.
 */
#include "game/map/UILanguage.h"
#include "engine/Localisation.h"
#include "engine/Template.h"
#include "game/data/TableManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

UILanguage* UILanguage::Open() { return PopupManager::Open<UILanguage>("Prefabs/UI/Map/UILanguage"); }

void UILanguage::OnShow() {
	UIPopup::OnShow();
	// The template row itself stays hidden; each copy is activated separately.
	languageItem->object->SetActive(false);
	LanguageItem* present = nullptr;
	for (const LanguageData& language : TableManager::Get().tableLanguage->configs) {
		if (language.hide) continue;
		Object* copy = Templates::Clone(*languageItem->object, *languageRoot);
		copy->name = language.name;
		copy->SetActive(true);
		auto* item = copy->Get<LanguageItem>();
		item->data = language;
		item->txtLanguage->text = Localisation::Term(language.display);
		item->btnSelect->OnTap([this, item] { Select(*item); });
		listLanguageItems.push_back(item);
		// The first visible language is the fallback, until the one in use turns up and replaces
		// it.
		if (!present || language.name == Localisation::Language()) present = item;
	}
	if (present) Select(*present);
}

void UILanguage::Select(LanguageItem& chosen) {
	// Going through all rows also clears the previous mark.
	for (auto& item : listLanguageItems) item->selectedObject->SetActive(item.Get() == &chosen);
	Localisation::SetLanguage(chosen.data.name);
	AudioManager::PlayButtonAudio();
}
