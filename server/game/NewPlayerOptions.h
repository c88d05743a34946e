#pragma once

namespace server {

// Options for new players, stored in World::serviceStates.
struct NewPlayerOptions {
    bool areArmed = true; // new players receive weapons
};

} // namespace server
