#pragma once
#include <string>

namespace Md5Utils {
std::string CreateMD5Hash(const std::string& text); // 32 lower-case hexadecimal digits
}
