#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

namespace Social {
// How many levels others must have won to get into the team. Nobody can ask for more than he has himself.
class RequiredLevelSelection : public Component {
public:
	Ref<Text> txtRequiredLevel;
	Ref<Button> btnNext, btnBack;
	FIELDS_OF(Component, txtRequiredLevel, btnNext, btnBack)

	int levelRequired = 0;
	void Show(int level);
	void Created() override;

private:
	void OnClickBtnNext();
	void OnClickBtnBack();
};
}
