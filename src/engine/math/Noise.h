#pragma once

namespace engine {

// Perlin noise, from about 0 to 1, and 0.5 at integer coordinates. Deterministic on all platforms.
float PerlinNoise(float x, float y);

} // namespace engine
