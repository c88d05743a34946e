#pragma once

#include "world/tools/Model.h"

namespace world {

// The material of all that is in rooms, where the lamps are lit by day, too.
constexpr const char* indoorPaint = R"({"shader": "field/Solid", "properties": {"_Lamp": [1, 0.72, 0.45, 0.45]}})";

Model MakeCasino(); // what is in its hall

} // namespace world
