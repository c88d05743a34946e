#pragma once

#include "server/game/CharacterStore.h"
#include "server/game/PeerHost.h"

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>

namespace game {
struct AuthReqParameter;
struct EventPacketBase;
} // namespace game

namespace server {

struct GameServerOptions {
    PeerHostOptions peer;
    std::string database; // a file
    std::int32_t networkVersion = 143, minimumNetworkVersion = 1;
    std::int32_t startMapId = 101;
    std::size_t mostPlayers = 60;
    // The account that a token belongs to; nothing for a bad one.
    std::function<std::optional<std::string>(const std::string& token)> findAccount;
};

// The game server of this machine, as far as the client needs one to run: it logs players in, keeps their characters,
// and answers pings.
class GameServer final : private PeerHandler {
public:
    explicit GameServer(const GameServerOptions& options);

    std::uint16_t GetPort() const { return _host.GetPort(); }
    void Service(std::int32_t milliseconds) { _host.Service(milliseconds); }
    void DisconnectAll(std::int32_t reason); // of engine::PeerStatus

private:
    bool OnConnect(ClientId client, const std::string& applicationName) override;
    void OnOperation(ClientId client, const engine::PeerMessage& operation) override;
    void OnDisconnect(ClientId client) override;

    void Answer(ClientId client, std::span<const std::uint8_t> request);
    void Login(ClientId client, const game::AuthReqParameter& credentials);
    void Send(ClientId client, const game::EventPacketBase& event);

    GameServerOptions _options;
    CharacterStore _characters;
    std::map<ClientId, std::string> _players; // the account of each that has logged in; empty before
    PeerHost _host;
};

} // namespace server
