#pragma once

#include <string>
#include <vector>

namespace world {

// Synthesises a note, including its decay after `length` seconds. Drums ignore the octave. Throws std::runtime_error
// for an unknown instrument.
std::vector<float> PlayNote(const std::string& instrument, float frequency, float length);

} // namespace world
