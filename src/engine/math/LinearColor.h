#pragma once

#include <cstdint>

namespace engine {

// Colours are here as a screen shows them (sRGB). Some files have them as amounts of light, from 0 to 1: half of that
// looks much brighter than half the colour.
float GetShownFromLight(float light);
float GetLightFromShown(float shown);
std::uint8_t GetByteFromLight(float light); // as shown, from 0 to 255; quick enough for each vertex of a model

} // namespace engine
