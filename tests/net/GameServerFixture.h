#pragma once

#include "TempFolder.h"
#include "app/auth/Authenticate.h"
#include "data/player/GameConfigData.h"
#include "net/NetworkClient.h"
#include "net/NetworkControllers.h"
#include "server/game/GameServer.h"

#include <atomic>
#include <chrono>
#include <optional>
#include <string>
#include <thread>

#include <gtest/gtest.h>

namespace game {

// A game server on a thread of its own, which knows the accounts "mira" and "tom" by their tokens.
class RunningServer {
public:
    explicit RunningServer(const TempFolder& folder, server::GameServerOptions options = {}) {
        options.peer.port = 0;
        options.database = folder / "characters.db";
        options.findAccount = [](const std::string& token) -> std::optional<std::string> {
            return token.starts_with("token of ") ? std::optional(token.substr(9)) : std::nullopt;
        };
        _server.emplace(options);
        _thread = std::thread([this] {
            while (!_stop) {
                _server->Service(5);
                if (const int reason = _reason.exchange(0))
                    _server->DisconnectAll(reason);
            }
        });
    }
    ~RunningServer() {
        _stop = true;
        _thread.join();
    }

    std::uint16_t GetPort() const { return _server->GetPort(); }
    std::string GetHost() const { return "127.0.0.1:" + std::to_string(_server->GetPort()); }
    void DisconnectAll(int reason) { _reason = reason; }

private:
    std::optional<server::GameServer> _server;
    std::atomic<bool> _stop = false;
    std::atomic<int> _reason = 0;
    std::thread _thread;
};

// A player's side.
struct NetworkPlayer {
    explicit NetworkPlayer(const std::string& name) {
        authenticate.authId = name;
        authenticate.authToken = "token of " + name;
    }

    // Updates until the condition holds; false when it doesn't in time.
    template <class Update, class Condition>
    static bool WaitFor(Update update, Condition condition, std::chrono::seconds longest = std::chrono::seconds(15)) {
        const auto end = std::chrono::steady_clock::now() + longest;
        for (update(); !condition(); update()) {
            if (std::chrono::steady_clock::now() > end)
                return false;
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return true;
    }
    static bool Finish(OpeningController& controller) {
        return WaitFor([&] { controller.Update(); }, [&] { return controller.IsFinished(); });
    }

    NetworkClient client;
    Authenticate authenticate;
    GameConfigData config;
};

} // namespace game
