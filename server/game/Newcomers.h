#pragma once

namespace server {

// How players begin whom this world doesn't know yet; one of its memories.
struct Newcomers {
    bool areArmed = true; // so that none of them meets monsters with bare hands
};

} // namespace server
