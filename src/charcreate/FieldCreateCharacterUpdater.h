#pragma once

#include "charcreate/CreateCharacterUpdater.h"
#include "data/player/HumanAvatarData.h"
#include "net/EventPacketQueue.h"
#include "net/NetworkCommandBuffer.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace game {

class FieldNetworkReceiver;
class SaveData;
enum class CharacterCreateType;
struct ServerDestination;
struct UniqueItemData;

// Changes an appearance or name while the player is in the field, over the field's connection. If the connection is
// lost, this class logs in and enters the field again, and the owner must restart the field afterwards. While this
// runs, nothing else may receive events. Events that this class doesn't handle are kept for the field.
class FieldCreateCharacterUpdater final : public ICreateCharacterUpdater {
public:
    // `useItem`: the item that the server consumes for the change; null if the change is free.
    FieldCreateCharacterUpdater(std::int32_t startFieldId, CharacterCreateType bootType,
                                std::shared_ptr<const UniqueItemData> useItem, FieldNetworkReceiver& receiver,
                                EventPacketQueue& fieldEvents, NetworkClient& networkClient,
                                const Authenticate& authenticate, const SaveData& saveData,
                                const GameConfigData& gameConfigData);
    ~FieldCreateCharacterUpdater() override;

    void Start(std::string name, const HumanAvatarData& humanAvatar) override;
    void Update() override;
    bool IsRun() const override { return _step != Step::None; }
    bool HasLoggedIn() const override { return _hasLoggedIn; }

private:
    enum class Step { None = 0, Login = 1, EnterField = 2, WaitPacket = 3 };

    void SendLogin(const ServerDestination& server);
    void SendCoordinate();
    void SendUseItem();
    void UpdateLogin();
    void UpdateEnterField();
    void UpdateWaitPacket();
    bool Receive(); // returns false if the connection is lost
    void OnLocation(const std::string& host);
    void OnReply(bool success);
    void Finish(bool success);

    std::int32_t _startFieldId;
    CharacterCreateType _bootType;
    std::shared_ptr<const UniqueItemData> _useItem;
    FieldNetworkReceiver& _receiver;
    EventPacketQueue& _fieldEvents;
    NetworkClient& _networkClient;
    const Authenticate& _authenticate;
    const SaveData& _saveData;
    const GameConfigData& _gameConfigData;

    Step _step = Step::None;
    std::unique_ptr<NetworkControllerLogin> _netLogin; // null unless logging in
    EventPacketQueue _receiveEventList;
    std::optional<NetworkCommandBuffer> _sendBuffer;
    std::string _name;
    HumanAvatarData _humanAvatar;
    std::int32_t _waitedReplies = 0; // outstanding responses for the new appearance and name
    bool _recvInventory = true;      // false while waiting for the server to consume the item that pays for the change
    bool _hasLoggedIn = false;
};

} // namespace game
