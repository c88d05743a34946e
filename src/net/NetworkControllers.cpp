/*
 * Supplies the requests and response handling for three exchanges that OpeningController runs:
 * logging in, querying the character and creating one. Each public method stores its arguments,
 * resets the old results and then calls Start; SendRequest follows in an Update once the peer is
 * connected, and TakeResponse once the awaited event is first in receiveEventList. Authenticate
 * and GameConfigData are kept as pointers, so both objects must stay alive until the request has
 * been sent.
 */
#include "net/NetworkControllers.h"

#include "core/const/NetworkVersionConstant.h"
#include "data/player/GameConfigData.h"
#include "net/NetworkClient.h"
#include "net/PeerConnection.h"
#include "net/auth/Authenticate.h"

#include <utility>

namespace game {
namespace {

AuthReqParameter MakeCredentials(const Authenticate& authenticate) {
    AuthReqParameter credentials;
    credentials.Method = authenticate.GetAuthMethod();
    credentials.Identifier = authenticate.GetAuthToken();
    credentials.Origin = authenticate.GetTorvaneAuthOrigin();
    credentials.Platform = authenticate.GetPlatform();
    return credentials;
}

} // namespace

void NetworkControllerLogin::StartLogin(NetworkClient& networkClient, const ServerDestination& serverDestination,
                                        const Authenticate& authenticate, const GameConfigData& gameConfigData) {
    _authenticate = &authenticate;
    _gameConfigData = &gameConfigData;
    // Clear the old result before starting, so that a failed login can't be mistaken for the
    // earlier successful one.
    loginEvent.reset();
    Start(networkClient, &serverDestination);
}

void NetworkControllerLogin::SendRequest() {
    PeerConnection& peer = *GetClient().peer;
    const GameConfigData& config = *_gameConfigData;
    // Stays empty if the network version check fails or the version is 0, so that the request
    // carries no resource version rather than a zero.
    std::optional<IntegerParameter> resourceVersion;
    if (config.IsNetworkVersionLater(NetworkVersionConstant::ResourceVersionSupportVer) &&
        config.GetClientResourceVersion() != 0)
        resourceVersion.emplace().Value = config.GetClientResourceVersion();
    // The order of the cases matters: a language other than 0 selects LoginReq2 whatever the
    // network version is. LoginReq has neither version, so resourceVersion is dropped there. The
    // table in PendingRequests.cpp expects a LoginEvent for all three types.
    if (config.GetGameServerLanguage() != 0) {
        LoginReq2 request;
        request.AuthParam = MakeCredentials(*_authenticate);
        request.ClientNetworkVersion = config.GetClientNetworkVersion();
        request.ShopLanguage = static_cast<ShopLanguageEnum>(config.GetGameServerLanguage());
        request.ClientResourceVersion = resourceVersion;
        peer.Send(request);
    } else if (config.IsNetworkVersionLater(NetworkVersionConstant::SendNetworkVer)) {
        LoginReq_2 request;
        request.AuthParam = MakeCredentials(*_authenticate);
        request.ClientNetworkVersion = config.GetClientNetworkVersion();
        request.ClientResourceVersion = resourceVersion;
        peer.Send(request);
    } else {
        LoginReq request;
        request.AuthParam = MakeCredentials(*_authenticate);
        peer.Send(request);
    }
}

void NetworkControllerLogin::TakeResponse() {
    bool error = false;
    loginEvent = receiveEventList.PopEventPacket<LoginEvent>(error);
}

void NetworkControllerCharacterList::StartCharacterCreateCheck(NetworkClient& networkClient,
                                                               const Authenticate& authenticate,
                                                               const GameConfigData& gameConfigData) {
    _authenticate = &authenticate;
    // Reset before Start, which finishes at once if GetGameServerForRandom returns null. The
    // caller then reads a failure instead of an earlier answer.
    networkSuccess = characterCreated = false;
    hintMapId = minimumNetworkVersion = 0;
    originalId.clear();
    Start(networkClient, gameConfigData.GetGameServerForRandom());
}

void NetworkControllerCharacterList::SendRequest() {
    CharacterListReq request;
    request.AuthParam = MakeCredentials(*_authenticate);
    GetClient().peer->Send(request);
}

void NetworkControllerCharacterList::TakeResponse() {
    bool error = false;
    const auto answer = receiveEventList.PopEventPacket<CharacterListEvent>(error);
    // Without an answer, networkSuccess stays false and the other results keep the values they
    // were reset to.
    if (!answer)
        return;
    networkSuccess = true;
    characterCreated = answer->result;
    hintMapId = answer->mapId;
    minimumNetworkVersion = answer->minimumNetworkVersion;
    originalId = answer->originalId;
}

void NetworkControllerCreateCharacter::StartCreateCharacter(NetworkClient& networkClient,
                                                            const Authenticate& authenticate,
                                                            const GameConfigData& gameConfigData, std::string userName,
                                                            const HumanAvatarData& humanAvatar) {
    _authenticate = &authenticate;
    _gameConfigData = &gameConfigData;
    // The request is only built in a later frame, so the name and the avatar are stored in the
    // controller instead of being referenced.
    _userName = std::move(userName);
    _humanAvatar = humanAvatar;
    networkSuccess = successToCreate = false;
    Start(networkClient, gameConfigData.GetGameServerForRandom());
}

void NetworkControllerCreateCharacter::SendRequest() {
    CreateCharacterReq request;
    request.AuthParam = MakeCredentials(*_authenticate);
    request.playerName = _userName;
    request.humanAvatar = _humanAvatar.ToPacket(*_gameConfigData);
    GetClient().peer->Send(request);
}

void NetworkControllerCreateCharacter::TakeResponse() {
    bool error = false;
    const auto answer = receiveEventList.PopEventPacket<CreateCharacterEvent>(error);
    networkSuccess = answer.has_value();
    // Test the optional before reading it. As a result, successToCreate can only be true if
    // networkSuccess is true too.
    successToCreate = answer && answer->result;
}

} // namespace game
