#pragma once

#include "TempFolder.h"
#include "data/player/GameConfigData.h"
#include "net/GuestAccount.h"
#include "net/NetworkClient.h"
#include "net/NetworkCommandBuffer.h"
#include "net/NetworkControllers.h"
#include "net/PeerConnection.h"
#include "net/auth/AccountPlugin.h"
#include "net/auth/Authenticate.h"
#include "net/message/StatusMessages.h"
#include "server/game/GameServer.h"

#include <atomic>
#include <chrono>
#include <memory>
#include <optional>
#include <string>
#include <thread>
#include <vector>

#include <gtest/gtest.h>

namespace game {

// Runs a game server on its own thread. It knows the accounts "mira" and "tom" by their tokens.
class RunningServer {
public:
    explicit RunningServer(const TempFolder& folder, server::GameServerOptions options = {}) {
        options.database = folder / "characters.db";
        options.findAccount = FindGuestAccount;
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

class SignedInAccount final : public AccountPlugin {
public:
    explicit SignedInAccount(std::string name) : _name(std::move(name)) {}

    std::string GetId() const override { return _name; }
    std::string GetToken() const override { return "token of " + _name; }
    std::string GetAuthenticationType() const override { return "android"; }
    std::string GetAuthenticationState() const override { return "Mobile"; }
    void Login() override {}
    void CheckToken() override {}
    void RefreshToken() override {}
    void ShowMenu() override {}
    void CloseMenu() override {}

private:
    std::string _name;
};

// A player's connection. The device is signed in with one account at a time: that of the last player that was created
// or has called `TakeDevice()`.
struct NetworkPlayer {
    explicit NetworkPlayer(const std::string& playerName) : name(playerName) { TakeDevice(); }
    ~NetworkPlayer() { AccountPlugin::Set(nullptr); }

    void TakeDevice() const { AccountPlugin::Set(std::make_unique<SignedInAccount>(name)); }

    // Updates until the condition holds. Returns false on timeout.
    template <class Update, class Condition>
    static bool WaitFor(Update update, Condition condition, std::chrono::seconds longest = std::chrono::seconds(120)) {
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

    std::string name;
    NetworkClient client;
    Authenticate authenticate;
    GameConfigData config;
};

// A player who enters the field and records the server's events there.
struct FieldPlayer : NetworkPlayer {
    FieldPlayer(const RunningServer& server, const std::string& playerName)
        : FieldPlayer(server.GetHost(), playerName) {}
    FieldPlayer(const std::string& host, const std::string& playerName) : NetworkPlayer(playerName) {
        const ServerDestination destination{host};
        config.AddGameServer(destination);
        NetworkControllerCreateCharacter create;
        create.StartCreateCharacter(client, authenticate, config, playerName, {});
        EXPECT_TRUE(Finish(create)); // the server refuses this if the account already has a character
        LogIn(destination);
    }

    void LogIn(const ServerDestination& destination) {
        TakeDevice();
        NetworkControllerLogin login;
        login.StartLogin(client, destination, authenticate, config);
        EXPECT_TRUE(Finish(login));
        ASSERT_TRUE(login.loginEvent);
        EXPECT_EQ(login.loginEvent->result, LoginResponseCode::Success);
        EXPECT_TRUE(config.SetNetworkVersion(login.loginEvent->NetworkVersion));
        std::destroy_at(&requests); // discards the requests that the previous connection didn't send
        std::construct_at(&requests);
    }

    std::int32_t Enter() { // enters the village; returns the character's ID
        requests.SendEnterField(121);
        return Receive<StatusEvent>().at(0).playerStatuses[0].characterId;
    }
    // Sends the requests, and waits until the server has responded to all of them.
    void Finish() {
        requests.SendPing();
        const auto isAnswered = [&] {
            while (auto event = events.PopEvent()) {
                if (event->GetEventCode() == EventCode::Ping)
                    return true;
                heard.push_back(std::move(*event));
            }
            return client.IsDisconnected();
        };
        EXPECT_TRUE(WaitFor(
            [&] {
                requests.Send(*client.peer);
                client.peer->FlushSendBuffer();
                client.peer->ReceiveBuffer(events);
            },
            isAnswered));
    }
    using NetworkPlayer::Finish;

    // Returns the events of this type received since the last call.
    template <class Event>
    std::vector<Event> Receive() {
        Finish();
        std::vector<Event> events;
        std::erase_if(heard, [&](const SerializedEventBytes& event) {
            if (event.GetEventCode() != Event::Code)
                return false;
            event.Decode(events.emplace_back());
            return true;
        });
        return events;
    }

    NetworkCommandBuffer requests;
    std::vector<SerializedEventBytes> heard;
    EventPacketQueue events; // events received after the last response
};

} // namespace game
