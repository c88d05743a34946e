#pragma once

#include <string>

namespace game {

// Formats a double with up to `digits` significant digits: 0.5, 12, 1.5E-07.
std::string WriteDouble(double value, int digits);

} // namespace game
