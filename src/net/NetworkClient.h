#pragma once

namespace game {

// Holds the connection to the game server for the whole run.
class NetworkClient {
public:
    void Destroy() {}

    // Until there is a server to ask: whether this run's account has a character.
    bool hasCharacter = false;
};

} // namespace game
