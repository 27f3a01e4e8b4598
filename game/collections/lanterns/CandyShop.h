#pragma once
#include "game/collections/lanterns/CandyPack.h"

// Sells sweets, and a scarf with which each of them counts twice. Whoever has lit all lanterns needs neither.
class CandyShop : public Component {
public:
	std::vector<Ref<CandyPack>> packs;
	FIELDS_OF(Component, packs)

	static std::vector<Offer> GetOffers();

	void Started() override;
	void Enabled() override { Init(); }
	void Init();

private:
	void Buy(size_t pack);
};
