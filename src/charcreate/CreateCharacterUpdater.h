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

// Takes a character's new name and look to the server. One of its callbacks is called at the end.
class ICreateCharacterUpdater {
public:
    virtual ~ICreateCharacterUpdater() = default;
    virtual void Start(std::string name, const HumanAvatarData& humanAvatar) = 0;
    virtual void Update() = 0; // once a frame
    virtual bool IsRun() const = 0;
    // Whether it has logged in again. Then the field has missed what the server told, and has to connect again.
    virtual bool HasLoggedIn() const { return false; }

    std::function<void()> completeCallback, errorCallback;
};

// For the account's first character, over a connection of its own.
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
    std::unique_ptr<NetworkControllerCharacterList> _characterList; // asks after a failure whether there is a character
};

} // namespace game
