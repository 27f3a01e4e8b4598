#pragma once
#include <functional>

namespace InternetManager {
// The device is connected to some network. That is no promise that a server answers.
bool HasInternet();
// Tests put their own in its place; none brings the real one back.
void SetCheck(std::function<bool()> check);
}
