#pragma once
#include <cstdint>
#include <string>

// What the store says about a product.
struct IAPData {
	std::string productId;
	int64_t localizedPrice = 0;  // in hundredths of the currency's unit
	std::string isoCurrencyCode; // "USD"; empty while the price isn't known

	// As players read it: "$1.99". With a sale, what it would cost without those per cent. Empty if nobody can say.
	std::string GetPrice(int sale = 0) const;
};
