/*
 * Lets a test play the part of the clients: requests go to the services as bytes, and the events
 * that come back are stored by client until Receive takes them out. The world reads its time from
 * `seconds` and `date`, so a test decides when time passes. Callbacks in world.last run at the end
 * of LogIn, LogOut, Ask and Update, and their events can be received right after these calls.
 */
#pragma once

#include "TempFolder.h"
#include "net/EventPacketQueue.h"
#include "net/ServerTime.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "server/game/World.h"

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include <gtest/gtest.h>

namespace game {

// Calls the game server's services directly, without a network, so a test takes milliseconds. The master tables are
// empty: each test adds the rows that it needs.
class ServiceTest : public testing::Test {
protected:
    ServiceTest() {
        world.clock = [this] { return seconds; };
        // The calendar follows the clock: after Update(3600), it shows 13:00 on the same day.
        world.machineTime = [this] {
            return ServerTime::ServerTimeToUtcTime(
                DateTime(date.ticks + static_cast<std::int64_t>(seconds * DateTime::TicksPerSecond)));
        };
        world.send = [this](server::ClientId client, const EventPacketBase& event) {
            _events[client].push_back(std::make_shared<std::vector<std::uint8_t>>(server::ToBytes(event)));
        };
        world.store.Begin();
    }
    ~ServiceTest() override { world.store.End(false); }

    // Creates the character at the first login.
    server::Player& LogIn(const std::string& name) {
        if (!world.store.FindCharacter(name))
            world.store.AddCharacter(name, name, HumanAvatarPacket());
        const server::ClientId client = ++_lastClient;
        // The player is built in place from the stored character, which the lines above have
        // created if it was missing.
        server::Player& player =
            world.players.try_emplace(client, world, client, world.store.FindCharacter(name).value()).first->second;
        server::MakeWallet(player);
        player.Start();
        player.EnterField();
        RunLast();
        return player;
    }
    void LogOut(server::Player& player) {
        server::Services::Run(world.services.logout, player);
        player.LeaveField();
        // Must come before the erase, as the queued callbacks may still use the player.
        RunLast();
        world.players.erase(player.client);
    }

    template <class Request>
    void Ask(server::Player& player, const Request& request) {
        world.services.HandleRequest(player, server::ToBytes(request));
        RunLast();
    }
    // Returns the events of this type that the player has received since the last call.
    template <class Event>
    std::vector<Event> Receive(const server::Player& player) {
        std::vector<Event> events;
        // Only events of the wanted type are decoded and removed; the others wait for a call with
        // their own type.
        std::erase_if(_events[player.client], [&](const auto& bytes) {
            const SerializedEventBytes event{bytes, 0, static_cast<std::int32_t>(bytes->size())};
            if (event.GetEventCode() != Event::Code)
                return false;
            event.Decode(events.emplace_back());
            return true;
        });
        return events;
    }
    void Update(double step = 0.1) {
        seconds += step;
        // Each tick runs once, however long the step is.
        for (const auto tick : world.services.tick)
            tick(world);
        RunLast();
    }

    static void ChangeStatus(const server::Player& player, std::int32_t characterId,
                             const std::function<void(PlayerStatusPacket& status)>& change) {
        // Works on a copy, which must be put back to have an effect.
        PlayerStatusPacket status = player.Get(server::statusShelf, characterId);
        change(status);
        player.Put(server::statusShelf, status, characterId);
    }

    DateTime date{2026, 5, 6, 12}; // the server's calendar when `seconds` is 0; a Wednesday
    double seconds = 0;
    // Must stay above `world`, which opens its database in this folder.
    TempFolder folder;
    server::World world{folder / "characters.db", ""};

private:
    void RunLast() {
        // Takes the whole list first, so a callback may queue another one, which then waits for
        // the next call.
        for (const auto& run : std::exchange(world.last, {}))
            run();
    }

    std::map<server::ClientId, std::vector<std::shared_ptr<const std::vector<std::uint8_t>>>> _events;
    server::ClientId _lastClient = 0;
};

} // namespace game
