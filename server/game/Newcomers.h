#pragma once

namespace server {

// Options for new players, stored in World::memories.
struct Newcomers {
    bool areArmed = true; // new players receive weapons
};

} // namespace server
