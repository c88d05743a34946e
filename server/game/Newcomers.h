#pragma once

namespace server {

// Options for new players, stored in World::memories.
struct Newcomers {
    bool areArmed = true; // gives them weapons
};

} // namespace server
