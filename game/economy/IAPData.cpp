/*
 * Turns a price in hundredths into the text that players read. The currency code is looked up for
 * its symbol, the amount is raised to what it would be without the sale, and its digits are
 * grouped by commas. All sums use whole numbers, so no float can shift a cent.
 */
#include "game/economy/IAPData.h"

struct Currency {
	const char *symbol, *codes;
};
constexpr Currency Currencies[]{{"$", "ARS AUD BND CAD CLP COP MXN NZD SGD USD"}, {"$b", "BOB"}, {"R$", "BRL"}, {"BZ$", "BZD"},
	{"RD$", "DOP"}, {"HK$", "HKD"}, {"J$", "JMD"}, {"TT$", "TTD"}, {"NT$", "TWD"}, {"$U", "UYU"}, {"Z$", "ZWL"}, {"৳", "BDT"},
	{"¥", "CNY JPY"}, {"₡", "CRC"}, {"€", "EUR"}, {"£", "GBP"}, {"₪", "ILS"}, {"៛", "KHR"}, {"₩", "KRW"}, {"₭", "LAK"},
	{"₮", "MNT"}, {"฿", "THB"}, {"₴", "UAH"}, {"₫", "VND"}, {"Lek", "ALL"}, {"man.", "AZN"}, {"KM", "BAM"}, {"fr.", "CHF"},
	{"Din.", "CSD RSD"}, {"Kč", "CZK"}, {"kr.", "DKK ISK"}, {"kr", "EEK NOK SEK"}, {"Lari", "GEL"}, {"Q", "GTQ"}, {"L.", "HNL"},
	{"kn", "HRK"}, {"Ft", "HUF"}, {"Rp", "IDR"}, {"S", "KES"}, {"Lt", "LTL"}, {"Ls", "LVL"}, {"RM", "MYR"}, {"N", "NIO"},
	{"B/.", "PAB"}, {"S/.", "PEN"}, {"PhP", "PHP"}, {"Rs", "PKR"}, {"zł", "PLN"}, {"Gs", "PYG"}, {"lei", "RON"}, {"m.", "TMT"},
	{"TL", "TRY"}, {"so'm", "UZS"}, {"Bs. F.", "VEF"}, {"R", "ZAR"}, {"DZD", "DZD"}, {"ETB", "ETB"}, {"MOP", "MOP"},
	{"RWF", "RWF"}, {"XOF", "XOF"}, {"лв.", "BGN"}, {"р.", "BYR RUB"}, {"сом", "KGS"}, {"Т", "KZT"}, {"ден.", "MKD"},
	{"т.р.", "TJS"}, {"դր.", "AMD"}, {"रु", "INR NPR"}, {"රු.", "LKR"}, {"ރ.", "MVR"},
	// Arabic letters, most with a mark for the direction of what follows.
	{"\u060B ", "AFN"}, {"\u0631\u064A\u0627\u0644 ", "IRR"}, {"\u062F.\u0625.\u200F", "AED"}, {"\u062F.\u0628.\u200F ", "BHD"},
	{"\u062C.\u0645.\u200F ", "EGP"}, {"\u062F.\u0639.\u200F ", "IQD"}, {"\u062F.\u0627.\u200F ", "JOD"},
	{"\u062F.\u0643.\u200F ", "KWD"}, {"\u0644.\u0644.\u200F ", "LBP"}, {"\u062F.\u0644.\u200F ", "LYD"},
	{"\u062F.\u0645.\u200F ", "MAD"}, {"\u0631.\u0639.\u200F ", "OMR"}, {"\u0631.\u0642.\u200F ", "QAR"},
	{"\u0631.\u0633.\u200F ", "SAR"}, {"\u0644.\u0633.\u200F ", "SYP"}, {"\u062F.\u062A.\u200F ", "TND"},
	{"\u0631.\u064A.\u200F ", "YER"}};

// A code that isn't in the list serves as its own symbol. The size check keeps a part of a code,
// such as "US", from matching "USD".
static std::string SymbolOf(const std::string& code) {
	for (auto& currency : Currencies)
		if (code.size() == 3 && std::string_view(currency.codes).find(code) != std::string_view::npos) return currency.symbol;
	return code;
}

// Digits(5, 2) gives "05". The min keeps the unsigned difference from wrapping round when the text
// is already longer than asked.
static std::string Digits(int64_t number, size_t atLeast) {
	std::string text = std::to_string(number);
	return std::string(atLeast - std::min(atLeast, text.size()), '0') + text;
}
// Works from the right, so that earlier places stay valid: "1234567" gets a comma at 4, then at 1,
// and becomes "1,234,567".
static std::string Grouped(std::string digits) {
	for (size_t at = digits.size(); at > 3;) digits.insert(at -= 3, ",");
	return digits;
}

std::string IAPData::GetPrice(int sale) const {
	if (isoCurrencyCode.empty() || sale >= 100) return "";
	// What is still paid, in per cent. It is at least 1 here, since a sale of 100 or more has
	// returned, so the division below is never by zero.
	int64_t part = 100 - std::max(sale, 0);
	// Adding half of the divisor rounds to the nearest: 19900 with a part of 50 gives (39800 + 50)
	// / 100 = 398, so $1.99 at half price was $3.98.
	auto divided = [part](int64_t number) { return (2 * number + part) / (2 * part); };
	// Dividing hundredths by per cent already gives whole units: 500 with a sale of 50 becomes 10.
	if (localizedPrice % 100 == 0) return SymbolOf(isoCurrencyCode) + Grouped(Digits(divided(localizedPrice), 2));
	int64_t hundredths = divided(localizedPrice * 100);
	return SymbolOf(isoCurrencyCode) + Grouped(Digits(hundredths / 100, 1)) + "." + Digits(hundredths % 100, 2);
}
