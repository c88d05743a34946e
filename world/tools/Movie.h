#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace world {

// A movie without sound, in the making: one picture after the other.
class Movie {
public:
    Movie(int width, int height, int picturesPerSecond); // both sizes even
    ~Movie();
    Movie(const Movie&) = delete;

    void Add(const std::vector<engine::Vector3>& pixels); // red, green and blue from 0 to 1, from the upper left
    std::vector<std::uint8_t> Finish();                   // the file

private:
    struct State;
    std::unique_ptr<State> _state;
};

} // namespace world
