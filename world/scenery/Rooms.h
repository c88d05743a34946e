#pragma once

#include "world/tools/Model.h"

namespace world {

// The material of everything in rooms, where the lamps are also lit by day.
constexpr const char* indoorPaint =
    R"({"shader": "field/Solid", "properties": {"_Lamp": [1, 0.72, 0.45, 0.45], "_Indoors": 1}})";

Model MakeCasino(); // the contents of the casino's hall

} // namespace world
