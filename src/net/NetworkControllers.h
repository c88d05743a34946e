/*
 * Declares three single exchanges based on OpeningController, which differ in the request they
 * send, the event code they wait for and the results they store. The caller starts one, calls
 * Update once a frame until IsFinished returns true, and then reads the public members. Until then
 * these only hold their reset values, so they say nothing about the outcome.
 */
#pragma once

#include "data/player/HumanAvatarData.h"
#include "net/OpeningController.h"
#include "net/message/ConnectionMessages.h"

#include <cstdint>
#include <optional>
#include <string>

namespace game {

class Authenticate;
class GameConfigData;

// Logs in on a new connection. NetworkControllerForField then uses the same connection.
class NetworkControllerLogin final : public OpeningController {
public:
    void StartLogin(NetworkClient& networkClient, const ServerDestination& serverDestination,
                    const Authenticate& authenticate, const GameConfigData& gameConfigData);

    // Empty while the login is running, and still empty afterwards if it failed without a valid
    // response.
    std::optional<LoginEvent> loginEvent;

private:
    void SendRequest() override;
    EventCode GetResponseCode() const override { return EventCode::Login; }
    void TakeResponse() override;

    const Authenticate* _authenticate = nullptr;
    const GameConfigData* _gameConfigData = nullptr;
};

// Queries whether the account has a character.
class NetworkControllerCharacterList final : public OpeningController {
public:
    void StartCharacterCreateCheck(NetworkClient& networkClient, const Authenticate& authenticate,
                                   const GameConfigData& gameConfigData);

    // Whether a valid response arrived. Check this first: if it is false, characterCreated is
    // false as well, but that doesn't mean that the account has no character.
    bool networkSuccess = false;
    bool characterCreated = false;
    std::int32_t hintMapId = 0; // the character's current map
    std::int32_t minimumNetworkVersion = 0;
    std::string originalId;

private:
    void SendRequest() override;
    EventCode GetResponseCode() const override { return EventCode::CharacterList; }
    void TakeResponse() override;

    const Authenticate* _authenticate = nullptr;
};

// Creates the account's character.
class NetworkControllerCreateCharacter final : public OpeningController {
public:
    void StartCreateCharacter(NetworkClient& networkClient, const Authenticate& authenticate,
                              const GameConfigData& gameConfigData, std::string userName,
                              const HumanAvatarData& humanAvatar);

    // True with successToCreate false means that the server answered but refused; both false means
    // that no valid answer arrived.
    bool networkSuccess = false;
    bool successToCreate = false;

private:
    void SendRequest() override;
    EventCode GetResponseCode() const override { return EventCode::CreateCharacter; }
    void TakeResponse() override;

    const Authenticate* _authenticate = nullptr;
    const GameConfigData* _gameConfigData = nullptr;
    std::string _userName;
    HumanAvatarData _humanAvatar;
};

} // namespace game
