#pragma once

#include <string>
#include <vector>

namespace world {

// A note as an instrument plays it, with what it sounds on after its length. Drums take no note of the pitch's octave.
// Throws std::runtime_error for an unknown instrument.
std::vector<float> PlayNote(const std::string& instrument, float frequency, float length);

} // namespace world
