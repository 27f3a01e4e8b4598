#pragma once
#include <string>
#include <string_view>

// The form in which tables and levels are shipped: packaging against curious eyes, never protection. The same text always gives
// the same result. Password and salt are settings of the build; bake uses this very code.
namespace FileCipher {
std::string Encrypt(std::string_view text);   // gives Base64
std::string Decrypt(std::string_view base64); // throws when the text is damaged or was made with another password
}
