#pragma once

#include <string>

namespace game {

// A double with up to that many significant digits: 0.5, 12, 1.5E-07.
std::string WriteDouble(double value, int digits);

} // namespace game
