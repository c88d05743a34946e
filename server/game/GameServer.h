#pragma once

#include "server/game/PeerHost.h"
#include "server/game/World.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <set>
#include <span>
#include <string>
#include <utility>
#include <vector>

namespace game {
struct AuthReqParameter;
} // namespace game

namespace server {

struct GameServerOptions {
    PeerHostOptions peer;
    std::string database; // a file
    std::string assets;   // the folder with the sample world; without it, the master tables are empty
    std::function<void(game::MasterDatas& tables)> addRows; // adds rows to the master tables
    std::int32_t networkVersion = 143, minimumNetworkVersion = 1;
    std::size_t mostPlayers = 60;
    // The account that a token belongs to; nothing for a bad one.
    std::function<std::optional<std::string>(const std::string& token)> findAccount;
    bool hasLoginBonus = true, armsNewPlayers = true;
    std::function<double()> clock;           // in seconds, on the server's thread; the machine's if there is none
    std::optional<game::DateTime> date = {}; // when the players' time begins; else now
    // Replaces what is sent for an event, for tests; called on the server's thread.
    std::function<std::vector<std::vector<std::uint8_t>>(const std::vector<std::uint8_t>& event)> distort = {};
};

// The game server of this machine, as small as the game allows. It creates characters and logs their players in; all
// that these ask for is answered by its services.
class GameServer final : private PeerHandler {
public:
    explicit GameServer(const GameServerOptions& options);

    std::uint16_t GetPort() const { return _host.GetPort(); }
    void Service(std::int32_t milliseconds); // waits for clients at most so long, and less while anybody plays
    void Wake() { _host.Wake(); }            // from other threads
    void DisconnectAll(std::int32_t reason); // of engine::PeerStatus
    // The time that the players' games go by. It can be asked for on any thread, and after the server's end.
    std::function<game::DateTime()> GetCalendar() const {
        return [now = _world.machineTime, later = _world.playedLater] { return game::DateTime(now().ticks + later); };
    }
    // The time by which it is counted what players may have once a day.
    std::function<game::DateTime()> GetLastingCalendar() const { return _world.machineTime; }

    // How many gems an account's character has. Can be called on any thread while the server runs.
    static std::int32_t CountGems(const std::string& database, const std::string& account);

private:
    bool OnConnect(ClientId client, const std::string& applicationName) override;
    void OnOperation(ClientId client, const engine::PeerMessage& operation) override;
    void OnDisconnect(ClientId client) override;

    // Runs an answer as a whole: its events go out once its changes are stored. Returns false when it failed, and then
    // nothing remains of it. This is reported by the name.
    bool Run(const std::string& name, const std::function<void()>& answer, std::optional<ClientId> asker = {});
    void RunLast();
    void Answer(ClientId client, std::span<const std::uint8_t> request);
    void Login(ClientId client, const game::AuthReqParameter& credentials, bool isJapanese);
    void Logout(ClientId client);
    void Send(ClientId client, const game::EventPacketBase& event);
    void SendBytes(ClientId client, const std::vector<std::uint8_t>& event);
    void SendAway(ClientId client);
    void Explain(ClientId client, DatabaseError::Reason failure); // to the player

    GameServerOptions _options;
    World _world;
    std::set<ClientId> _clients;
    std::vector<std::pair<ClientId, std::function<void()>>> _told; // what the running answer sends
    PeerHost _host;
};

} // namespace server
