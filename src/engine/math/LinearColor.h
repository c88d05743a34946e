#pragma once

#include <cstdint>

namespace engine {

// Convert a channel between linear light, which some file formats use, and sRGB, which the engine uses. Both range from
// 0 to 1.
float GetShownFromLight(float light);
float GetLightFromShown(float shown);
std::uint8_t GetByteFromLight(float light); // sRGB from 0 to 255; fast enough to be called per vertex

} // namespace engine
