#pragma once

#include "core/const/GameConstant.h"
#include "core/text/NgWordList.h"
#include "core/util/DateTime.h"
#include "data/master/MasterDatas.h"
#include "net/message/StatusMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "server/game/PeerHost.h"
#include "server/game/Services.h"
#include "server/game/Store.h"

#include <cstddef>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <type_traits>
#include <typeindex>
#include <vector>

namespace engine {
class Asset;
} // namespace engine

namespace server {

class Player;

// A position on a map.
struct Place : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::int32_t mapId = 0;
    game::Vector3Parameter position;
    float rotationY = 0;
    std::int32_t ownerId = 0, roomId = 0; // only in a house: the owner and the room
};

// Identifies one of the concurrent instances of a map. Players only see others on the same map and channel.
struct Channel {
    bool operator==(const Channel&) const = default;

    game::SoloMode mode = game::SoloMode::Multi;
    std::int32_t id = game::GameConstant::ChannelMinLimit; // player ID (Solo), guild ID (Bond), or channel number
    std::int32_t password = 0;
};

// Holds the state that services keep in memory for the lifetime of an object: one value of each type.
class ServiceStates {
public:
    template <class State>
    State& Get() {
        std::shared_ptr<void>& state = _serviceStates[typeid(State)];
        if (!state)
            state = std::make_shared<State>();
        return *static_cast<State*>(state.get());
    }

private:
    std::map<std::type_index, std::shared_ptr<void>> _serviceStates;
};

// The state shared by all request handlers of the game server.
class World {
public:
    // `assets`: the folder from which clients load their assets. Without it, the tables are empty.
    World(const std::string& database, const std::string& assets);

    Player* FindPlayer(std::int32_t characterId); // null when the character is offline
    Place GetStart() const;                       // for new characters
    Place GetPlace(std::int32_t characterId) const;
    Place GetHome(std::int32_t characterId) const; // where the player respawns
    Place GetEnd(std::int32_t mapPosId) const;     // a warp's destination; an empty place if there is none
    bool IsPlace(const Place& place) const;        // whether its map and coordinates are valid
    // Checks that a name is acceptable for other players, and has at most `longest` characters.
    bool IsName(const std::string& name, std::size_t longest) const;
    bool IsCharacterName(const std::string& name) const { return IsName(name, 16); }
    std::shared_ptr<engine::Asset> LoadAsset(const std::string& path) const; // null if it doesn't exist
    // The in-game time that clients use.
    game::DateTime GetTime() const {
        return game::DateTime(machineTime().ticks + inGameTimeOffset, game::DateTimeKind::Utc);
    }
    // The time for everything that is stored, as the in-game calendar can restart on another day. Convert an end time
    // with ToInGameTime before sending it to clients; 0, which means no end, stays 0.
    game::DateTime GetRealTime() const { return machineTime(); }
    game::DateTimePacket ToInGameTime(game::DateTimePacket lasting) const {
        lasting.ticksOfUniversalTime += lasting.ticksOfUniversalTime != 0 ? inGameTimeOffset : 0;
        return lasting;
    }
    // Makes an ID for a monster or another visible object. No character has the same one.
    std::int32_t MakeObjectId() { return _lastObject++; }

    const Services services;
    Store store;
    game::MasterDatas tables;
    std::map<ClientId, Player> players; // those who are logged in
    std::function<void(ClientId client, const game::EventPacketBase& event)> send;
    std::vector<std::function<void()>> last; // runs at the end of this request
    std::function<double()> clock;           // in seconds, for simulations such as battles
    std::function<game::DateTime()> machineTime = game::DateTime::GetUtcNow;
    std::int64_t inGameTimeOffset = 0; // how far the in-game time is ahead of the system clock, in ticks
    ServiceStates serviceStates;       // the last member, as the states may use all others

private:
    const std::string _assets;
    std::int32_t _lastObject = 1'000'000'000;
    game::NgWordList _ngWords;
    game::OkWordList _okWords;
};

// A player who is logged in. Persistent data is in the player's records: each handler reads what it needs, and stores
// what it changes.
class Player {
public:
    Player(World& ownWorld, ClientId ownClient, std::int32_t characterId)
        : world(ownWorld), client(ownClient), id(characterId), _place(world.GetPlace(characterId)) {}
    Player(const Player&) = delete;

    template <class Record>
    Record Get(Shelf<Record> shelf, std::int64_t number = 0) const { // a new record if there is none
        return world.store.Get(shelf, id, number);
    }
    template <class Record>
    std::map<std::int64_t, Record> GetAll(Shelf<Record> shelf) const { // by number
        return world.store.GetAll(shelf, id);
    }
    template <class Record>
    void Put(Shelf<Record> shelf, const std::type_identity_t<Record>& record, std::int64_t number = 0) const {
        world.store.Put(shelf, id, number, record);
    }
    std::int32_t GetPartnerId() const { return id + 1; }
    std::int32_t GetLeaderId() const { return partnerLeads ? GetPartnerId() : id; }
    std::int32_t GetFollowerId() const { return partnerLeads ? id : GetPartnerId(); }

    // Returns a service's state for this player, such as a card game. It is kept in memory until the logout.
    template <class State>
    State& GetServiceState() {
        return _serviceStates.Get<State>();
    }

    void Send(const game::EventPacketBase& event) const { world.send(client, event); }
    template <class Event>
    void SendLast(const Event& event) const { // after all other responses to the request
        world.last.push_back([this, event] { Send(event); });
    }
    void Announce(const char* japanese, const char* english) const; // as a line that scrolls across the field
    void SendAround(const game::EventPacketBase& event) const;      // to the other players who see this one
    std::vector<Player*> GetOthers() const;                         // the players who see this one

    const Place& GetPlace() const { return _place; }
    void SetPlace(const Place& place);
    // Prevents players from arriving inside each other: later ones are placed at the sides, then in rows in front.
    void StandBesideOthers();
    const Channel& GetChannel() const { return _channel; }
    void SetChannel(const Channel& channel); // the player sees no others until the client enters the map again
    void Start();                            // runs the login hooks once
    // Warps the player immediately. A client that is already between maps is notified when it arrives.
    void GoTo(const Place& place);
    // Requests the client to reload the map. The player stays on it until the client leaves it. That can take long, as
    // the client first lets the player finish with open menus and dialogs.
    void ReloadMap();
    void EnterField(); // from now on, the player sees other players on the map
    void LeaveField();
    bool IsInField() const { return _isInField; }              // false during a warp
    bool IsWarping() const { return !_isInField && _hasExit; } // sent to another map; the client may not know it yet

    World& world;
    const ClientId client;
    const std::int32_t id; // of the player's main character
    bool partnerLeads = false;
    bool isJapanese = true; // the player's language

private:
    ServiceStates _serviceStates;
    Place _place;
    Channel _channel;
    bool _isStarted = false;
    bool _isInField = false;
    bool _hasExit = true; // the client was told to leave the map, and accepts no other warp until it asks to enter
};

constexpr Shelf<Place> placeShelf{"place"}; // the player's current position
constexpr Shelf<Place> homeShelf{"home"};

} // namespace server
