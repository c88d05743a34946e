#pragma once

#include <cstdint>

namespace game {

// The account that the player is signed in with.
class Authenticate {
public:
    void Terminate() {}

    std::int64_t gameServerAuthId = 0;
};

} // namespace game
