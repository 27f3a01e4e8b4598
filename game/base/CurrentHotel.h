#pragma once

namespace HotelDataManager {
inline int currentHotel = 1; // chosen for play: the map shows it
}
