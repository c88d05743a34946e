#pragma once

namespace game {

class NetworkClient;

// Sends the requests of the character creation.
class CreateCharacterUpdater {
public:
    explicit CreateCharacterUpdater(NetworkClient& networkClient) : _networkClient(networkClient) {}

    void Create();

private:
    NetworkClient& _networkClient;
};

} // namespace game
