#pragma once

#include "server/LocalServer.h"
#include "server/game/GameServer.h"
#include "server/storage/DatabaseGuard.h"

#include <atomic>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <thread>

namespace server {

struct LocalWorldOptions {
    std::string assets;                                          // the folder of files to serve, as the game loads them
    std::string data;                                            // the folder for what is remembered
    std::uint16_t port = 0;                                      // takes a free one
    std::function<void(game::MasterDatas& tables)> addRows = {}; // adds rows to the master tables of the game server
    std::string news = "[]";                                     // banners of the web service, in JSON
    bool hasLoginBonus = true;                                   // which greets the player on each new day
    bool armsNewPlayers = true;                                  // so that nobody meets monsters with bare hands
    std::function<double()> clock = {};                          // the time that battles go by; see GameServerOptions
    std::optional<game::DateTime> date = {};                     // see GameServerOptions
    // Accounts of others who come to the game server by themselves, for tests.
    std::function<std::optional<std::string>(const std::string& token)> findGuest = {};
    // How the network is, for tests: where the game finds the game server of this port, and how other answers come.
    std::function<std::string(std::uint16_t port)> findWay = {};
    std::function<Misbehaviour(const std::string& path)> misbehave = {};
    decltype(GameServerOptions::distort) distort = {}; // what the game server sends
};

// All that a player needs, on this machine: accounts, pages, files and the game server. They run until it goes.
class LocalWorld {
public:
    explicit LocalWorld(const LocalWorldOptions& options); // throws std::runtime_error with one line for the user

    std::string GetUrl() const { return _server->host.GetUrl(); }
    std::string GetGameHost() const { return "127.0.0.1:" + std::to_string(_gameServer->GetPort()); }
    // The game server closes all connections soon, for a reason of engine::PeerStatus. Players may come back.
    void Disconnect(std::int32_t reason) { _disconnectReason = reason; }
    void CatchUp(); // waits until the game server has answered what has reached it by now

private:
    std::optional<DatabaseGuard> _databases;
    std::optional<LocalServer> _server;
    std::optional<GameServer> _gameServer;
    std::atomic<std::int32_t> _disconnectReason = 0;
    std::atomic<std::uint32_t> _rounds = 0; // how often the game server has looked for requests
    std::atomic<bool> _isAwaited = false;
    std::jthread _thread; // the last, as it runs the server
};

} // namespace server
