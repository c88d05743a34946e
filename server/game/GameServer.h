#pragma once

#include "server/game/PeerHost.h"
#include "server/game/World.h"

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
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
    std::string database; // path of the database file
    std::string assets;   // the folder of the sample world; without it, the master tables are empty
    std::function<void(game::MasterDatas& tables)> addRows; // called once at startup, to extend the master tables
    std::int32_t networkVersion = 143, minimumNetworkVersion = 1;
    std::size_t mostPlayers = 60;
    // Returns the account that a session token belongs to, or nothing for an invalid token.
    std::function<std::optional<std::string>(const std::string& token)> findAccount;
    bool hasLoginBonus = true, armsNewPlayers = true;
    std::function<double()> clock;           // in seconds, called on the server's thread; empty for the system clock
    std::optional<game::DateTime> date = {}; // the start of the in-game calendar; empty for the current time
    // Replaces the packets sent for an event, for tests. Called on the server's thread.
    std::function<std::vector<std::vector<std::uint8_t>>(const std::vector<std::uint8_t>& event)> distort = {};
};

// A minimal game server for clients on this machine. Creates characters and logs players in. Its services handle all
// other requests.
class GameServer final : private PeerHandler {
public:
    explicit GameServer(const GameServerOptions& options);
    ~GameServer(); // logs all players out

    std::uint16_t GetPort() const { return _host.GetPort(); }
    // Handles messages from clients, and updates the world. Waits for messages up to the given time, or less while
    // players are logged in.
    void Service(std::int32_t milliseconds);
    void Wake() { _host.Wake(); }            // thread-safe
    void DisconnectAll(std::int32_t reason); // of engine::PeerStatus
    // The in-game time that clients use. Thread-safe, and callable after the server is destroyed.
    std::function<game::DateTime()> GetCalendar() const {
        return
            [now = _world.machineTime, later = _world.inGameTimeOffset] { return game::DateTime(now().ticks + later); };
    }
    // The real time, as opposed to the in-game time: that of the system clock, or of `GameServerOptions::clock` if set.
    // Daily limits depend on it.
    std::function<game::DateTime()> GetRealCalendar() const { return _world.machineTime; }

    // Returns the number of gems of an account's character. Thread-safe while the server runs.
    static std::int32_t CountGems(const std::string& database, const std::string& account);

private:
    bool OnConnect(ClientId client, const std::string& applicationName) override;
    void OnOperation(ClientId client, const engine::PeerMessage& operation) override;
    void OnDisconnect(ClientId client) override;

    // Runs a request handler as a transaction: its events are sent once its changes are stored. When it fails, rolls
    // everything back, logs the error under this name and returns false.
    bool Run(const std::string& name, const std::function<void()>& answer, std::optional<ClientId> asker = {});
    void RunLast();
    std::optional<std::string> FindAccount(ClientId client, const std::string& token);
    void HandleRequest(ClientId client, std::span<const std::uint8_t> request);
    void Login(ClientId client, const game::AuthReqParameter& credentials, bool isJapanese);
    void Logout(ClientId client);
    void Send(ClientId client, const game::EventPacketBase& event);
    void SendBytes(ClientId client, const std::vector<std::uint8_t>& event);
    void SendAway(ClientId client);
    void Explain(ClientId client, DatabaseError::Reason failure); // notifies the player of the database error

    GameServerOptions _options;
    World _world;
    std::map<ClientId, bool> _clients; // and whether the client has sent the token of a valid account
    std::vector<std::map<ClientId, Player>::node_type> _lost; // players whose logout couldn't be stored
    // Events and disconnections caused by the current handler, by client. They run once its changes are stored.
    std::vector<std::pair<ClientId, std::function<void()>>> _told;
    PeerHost _host;
};

} // namespace server
