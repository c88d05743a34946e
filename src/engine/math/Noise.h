#pragma once

namespace engine {

// Smooth gradient noise, about 0 to 1 and 0.5 at whole numbers. The same everywhere and always.
float PerlinNoise(float x, float y);

} // namespace engine
