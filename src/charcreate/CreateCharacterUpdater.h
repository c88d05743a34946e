#pragma once

#include "net/NetworkControllers.h"

#include <functional>
#include <memory>
#include <string>

namespace game {

class Authenticate;
class GameConfigData;
class HumanAvatarData;
class NetworkClient;

// Sends a character's new name and appearance to the server. Calls one of its callbacks at the end.
class ICreateCharacterUpdater {
public:
    virtual ~ICreateCharacterUpdater() = default;
    virtual void Start(std::string name, const HumanAvatarData& humanAvatar) = 0;
    virtual void Update() = 0; // once a frame
    virtual bool IsRun() const = 0;
    // Returns whether a new login was needed. Then the field has missed events of the server, and must reconnect.
    virtual bool HasLoggedIn() const { return false; }

    std::function<void()> completeCallback, errorCallback;
};

// Creates the account's first character, over a separate connection.
class CreateCharacterUpdater final : public ICreateCharacterUpdater {
public:
    CreateCharacterUpdater(NetworkClient& networkClient, const Authenticate& authenticate,
                           const GameConfigData& gameConfigData)
        : _networkClient(networkClient), _authenticate(authenticate), _gameConfigData(gameConfigData) {}

    void Start(std::string name, const HumanAvatarData& humanAvatar) override;
    void Update() override;
    bool IsRun() const override { return _createCharacter || _characterList; }

private:
    void UpdateCheck();

    NetworkClient& _networkClient;
    const Authenticate& _authenticate;
    const GameConfigData& _gameConfigData;
    std::unique_ptr<NetworkControllerCreateCharacter> _createCharacter;
    // Checks after a failure whether the character exists.
    std::unique_ptr<NetworkControllerCharacterList> _characterList;
};

} // namespace game
