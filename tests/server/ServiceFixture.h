/*
 * Runs the services of the game server in the test process, on a World whose clock, calendar and
 * outgoing events are replaced by members of the fixture. A test logs characters in, passes
 * serialized requests to the services with Ask, and reads what was sent to each client with
 * Receive. LogIn, LogOut, Update and Ask finish by running the callbacks that were queued in
 * world.last. Time stands still until a test changes `seconds` or `now`.
 */
#pragma once

#include "TempFolder.h"
#include "core/util/DateTime.h"
#include "net/EventPacketQueue.h"
#include "net/ServerTime.h"
#include "net/message/social/ChatMessages.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "server/game/World.h"

#include <algorithm>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include <gtest/gtest.h>

namespace game {

// Calls the services of the game server directly, without connections, so a request takes less than a millisecond.
// Without assets, the tables are empty: fill them before the first LogIn.
class ServiceFixture : public testing::Test {
protected:
    using Amounts = std::map<std::int32_t, std::int32_t>; // by item ID

    explicit ServiceFixture(const std::string& assets = "") : world(folder / "characters.db", assets) {
        world.clock = [this] { return seconds; };
        // Changing `now` moves the calendar but not the clock. With `seconds` at 90, the default
        // calendar shows 12:01:30.
        world.machineTime = [this] {
            return ServerTime::ServerTimeToUtcTime(
                DateTime(now.ticks + static_cast<std::int64_t>(seconds * DateTime::TicksPerSecond)));
        };
        world.send = [this](server::ClientId client, const EventPacketBase& event) {
            if (const auto* const line = dynamic_cast<const AnnounceEvent*>(&event)) {
                // These two bytes begin the UTF-8 form of U+3040 to U+307F, so each Japanese
                // announcement must contain at least one of those characters, and no other
                // announcement may.
                const bool isJapanese = line->Message.find("\xE3\x81") != std::string::npos; // has hiragana
                EXPECT_EQ(isJapanese, world.players.at(client).isJapanese) << line->Message;
            }
            // Events are kept as bytes, so Receive decodes them from the form that a client would
            // get.
            const auto bytes = std::make_shared<const std::vector<std::uint8_t>>(server::ToBytes(event));
            _heard[client].push_back({bytes, 0, static_cast<std::int32_t>(bytes->size())});
        };
        world.store.Begin();
    }
    ~ServiceFixture() override { world.store.End(false); }

    // Creates the character at the first login.
    server::Player& LogIn(const std::string& name) {
        if (!world.store.FindCharacter(name))
            world.store.AddCharacter(name, name, HumanAvatarPacket());
        // A new ID for each login gives a returning character an empty list of events.
        const server::ClientId client = ++_lastClient;
        server::Player& player =
            world.players.try_emplace(client, world, client, world.store.FindCharacter(name).value()).first->second;
        server::MakeWallet(player);
        player.Start();
        player.EnterField();
        RunLast();
        return player;
    }
    // The callbacks run before the player is erased, as they may still refer to it. The reference
    // that LogIn returned dangles afterwards.
    void LogOut(server::Player& player) {
        server::Services::Run(world.services.logout, player);
        player.LeaveField();
        RunLast();
        world.players.erase(player.client);
    }
    // Makes one leap and one round of ticks: Update(60) calls each tick once, not 600 times.
    void Update(double step = 0.1) {
        seconds += step;
        for (const auto tick : world.services.tick)
            tick(world);
        RunLast();
    }

    template <class Request>
    void Ask(server::Player& player, const Request& request) {
        world.services.HandleRequest(player, server::ToBytes(request));
        RunLast();
    }
    // Returns the last event of this type that responds to the request.
    template <class Event, class Request>
    Event Ask(server::Player& player, const Request& request) {
        // Drops older events of this type, so that an answer to an earlier request can't be taken
        // for this one.
        Receive<Event>(player);
        Ask(player, request);
        const std::vector<Event> events = Receive<Event>(player);
        EXPECT_FALSE(events.empty());
        return events.empty() ? Event() : events.back();
    }
    // Returns the events of this type since the last call.
    template <class Event>
    std::vector<Event> Receive(const server::Player& player) {
        std::vector<Event> events;
        // The predicate decodes each match before it is removed. Events of other types stay for
        // later calls.
        std::erase_if(_heard[player.client], [&](const SerializedEventBytes& event) {
            if (event.GetEventCode() != Event::Code)
                return false;
            event.Decode(events.emplace_back());
            return true;
        });
        return events;
    }

    // Adds an item to the bag, or to another place, and returns its unique ID.
    static std::int64_t Give(const server::Player& player, std::int32_t itemId, std::int32_t count = 1,
                             server::Shelf<ItemDataPacketParameter> place = server::bagShelf) {
        ItemDataPacketParameter item;
        // A new number makes a separate stack, even for an item that the player already has. Count
        // adds such stacks up.
        item.itemUniqueId = player.world.store.MakeNumber();
        item.itemId = itemId;
        item.itemStack = count;
        item.buildup = 1;
        player.Put(place, item, item.itemUniqueId);
        return item.itemUniqueId;
    }
    static Amounts Count(const server::Player& player,
                         server::Shelf<ItemDataPacketParameter> place = server::bagShelf) {
        Amounts amounts;
        for (const auto& [uniqueId, item] : player.GetAll(place))
            amounts[item.itemId] += item.itemStack;
        return amounts;
    }
    static void ChangeStatus(const server::Player& player, std::int32_t characterId,
                             const std::function<void(PlayerStatusPacket& status)>& change) {
        // This is a copy: the change takes effect only with the Put below.
        PlayerStatusPacket status = player.Get(server::statusShelf, characterId);
        change(status);
        player.Put(server::statusShelf, status, characterId);
    }
    template <class Change>
    static void ChangeWallet(const server::Player& player, Change change) {
        TradePacketParameter wallet = player.Get(server::walletShelf);
        change(wallet);
        player.Put(server::walletShelf, wallet);
    }

    // Declared before `world`, so the folder exists when the database is opened and is destroyed
    // after it.
    TempFolder folder;
    server::World world;
    DateTime now{2026, 7, 15, 12}; // the server's calendar when `seconds` is 0; a Wednesday
    double seconds = 0;

private:
    void RunLast() {
        // The list is emptied before the callbacks run. One that queues another leaves it for the
        // next RunLast, instead of changing the list in the loop.
        for (const auto& run : std::exchange(world.last, {}))
            run();
    }

    std::map<server::ClientId, std::vector<SerializedEventBytes>> _heard;
    server::ClientId _lastClient = 0;
};

} // namespace game
