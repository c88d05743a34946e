#pragma once

#include <cstdint>

namespace engine {

// Colours in the engine are sRGB. Some file formats use linear light from 0 to 1. These functions convert a linear
// channel to sRGB.
float GetShownFromLight(float light);
float GetLightFromShown(float shown);
std::uint8_t GetByteFromLight(float light); // sRGB from 0 to 255; fast enough to be called per vertex

} // namespace engine
