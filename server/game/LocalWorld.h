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
    std::string assets;                                          // the folder of files to serve, in the client's format
    std::string data;                                            // the folder for saved data
    std::uint16_t port = 0;                                      // 0 uses a free port
    std::function<void(game::MasterDatas& tables)> addRows = {}; // adds rows to the master tables of the game server
    std::string news = "[]";                                     // banners of the web service, in JSON
    bool hasLoginBonus = true;                                   // shown to the player on each new day
    bool armsNewPlayers = true;                                  // gives weapons to new players
    std::function<double()> clock = {};                          // for battles; see GameServerOptions
    std::optional<game::DateTime> date = {};                     // see GameServerOptions
    // For tests: returns the account of a player who connects directly to the game server, or nothing for other tokens.
    std::function<std::optional<std::string>(const std::string& token)> findGuest = {};
    // Returns the address at which the client finds the game server with this port, for tests that simulate a network.
    std::function<std::string(std::uint16_t port)> findGameHost = {};
    decltype(GameServerOptions::distort) distort = {}; // changes packets of the game server
};

// Runs all services that a player needs on this machine: accounts, web pages, files and the game server. The destructor
// stops them.
class LocalWorld {
public:
    explicit LocalWorld(const LocalWorldOptions& options); // throws std::runtime_error with one line for the user

    std::string GetUrl() const { return _server->host.GetUrl(); }
    std::string GetGameHost() const { return "127.0.0.1:" + std::to_string(_gameServer->GetPort()); }
    // Makes the game server close all connections soon, with a reason of engine::PeerStatus. Players can reconnect.
    void Disconnect(std::int32_t reason) { _disconnectReason = reason; }
    void CatchUp(); // blocks until the game server has handled everything received so far

private:
    std::optional<DatabaseGuard> _databases;
    std::optional<LocalServer> _server;
    std::optional<GameServer> _gameServer;
    std::atomic<std::int32_t> _disconnectReason = 0;
    std::atomic<std::uint32_t> _rounds = 0; // how often the game server has polled for requests
    std::atomic<bool> _isAwaited = false;
    std::jthread _thread; // the last member, as it runs the server
};

} // namespace server
