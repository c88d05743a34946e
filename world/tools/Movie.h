#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace world {

// Encodes a movie without sound, frame by frame.
class Movie {
public:
    Movie(int width, int height, int picturesPerSecond); // width and height must be even
    ~Movie();
    Movie(const Movie&) = delete;

    void Add(const std::vector<engine::Vector3>& pixels); // RGB from 0 to 1, from the upper left
    std::vector<std::uint8_t> Finish();                   // returns the file's content

private:
    struct State;
    std::unique_ptr<State> _state;
};

} // namespace world
