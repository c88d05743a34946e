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

// Somewhere in the world.
struct Place : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::int32_t mapId = 0;
    game::Vector3Parameter position;
    float rotationY = 0;
    std::int32_t ownerId = 0, roomId = 0; // only in a house: whose it is, and which room
};

// Players see each other when they are on the same map and channel.
struct Channel {
    bool operator==(const Channel&) const = default;

    game::SoloMode mode = game::SoloMode::Multi;
    std::int32_t id = game::GameConstant::ChannelMinLimit; // of a channel, or of whom it belongs to
    std::int32_t password = 0;
};

// What services remember of somebody or something for as long as that is there: one value of each type.
class Memories {
public:
    template <class Memory>
    Memory& Get() {
        std::shared_ptr<void>& memory = _memories[typeid(Memory)];
        if (!memory)
            memory = std::make_shared<Memory>();
        return *static_cast<Memory*>(memory.get());
    }

private:
    std::map<std::type_index, std::shared_ptr<void>> _memories;
};

// What every answer of the game server can use.
class World {
public:
    // The assets are the folder that the players' games load theirs from. Without it, the tables are empty.
    World(const std::string& database, const std::string& assets);

    Player* FindPlayer(std::int32_t characterId); // null when nobody plays that character now
    Place GetStart() const;                       // of new characters
    Place GetPlace(std::int32_t characterId) const;
    Place GetHome(std::int32_t characterId) const; // where the player revives
    Place GetEnd(std::int32_t mapPosId) const;     // where a way of the tables leads; nowhere when there is none
    bool IsPlace(const Place& place) const;        // on a map that there is; any, when there is no table of maps
    // Whether everybody may see this name, and it has at most so many characters.
    bool IsName(const std::string& name, std::size_t longest) const;
    bool IsCharacterName(const std::string& name) const { return IsName(name, 16); }
    std::shared_ptr<engine::Asset> LoadAsset(const std::string& path) const; // null when there is none
    // The time that the players' games go by.
    game::DateTime GetTime() const {
        return game::DateTime(machineTime().ticks + playedLater, game::DateTimeKind::Utc);
    }
    // The time for everything that has to last, as the next start may be on another day. When players are told an end
    // of that, it is converted by ToPlayed; 0, for none, stays.
    game::DateTime GetLastingTime() const { return machineTime(); }
    game::DateTimePacket ToPlayed(game::DateTimePacket lasting) const {
        lasting.ticksOfUniversalTime += lasting.ticksOfUniversalTime != 0 ? playedLater : 0;
        return lasting;
    }
    // An id for a monster or another thing that players see. No character has it.
    std::int32_t MakeObjectId() { return _lastObject++; }

    const Services services;
    Store store;
    game::MasterDatas tables;
    std::map<ClientId, Player> players; // who has logged in
    std::function<void(ClientId client, const game::EventPacketBase& event)> send;
    std::vector<std::function<void()>> last; // what is done at the end of this request
    std::function<double()> clock;           // seconds for what goes on by itself, such as battles
    std::function<game::DateTime()> machineTime = game::DateTime::GetUtcNow;
    std::int64_t playedLater = 0; // how far the players' time is ahead of this machine's, in ticks
    Memories memories;            // the last, as they may use all else

private:
    const std::string _assets;
    std::int32_t _lastObject = 1'000'000'000;
    game::NgWordList _ngWords;
    game::OkWordList _okWords;
};

// Somebody who has logged in. What has to last is in the player's records: each answer reads there what it needs, and
// puts back what it changes.
class Player {
public:
    Player(World& ownWorld, ClientId ownClient, std::int32_t characterId)
        : world(ownWorld), client(ownClient), id(characterId), _place(world.GetPlace(characterId)) {}
    Player(const Player&) = delete;

    template <class Record>
    Record Get(Shelf<Record> shelf, std::int64_t number = 0) const { // a new one where there is none
        return world.store.Get(shelf, id, number);
    }
    template <class Record>
    std::map<std::int64_t, Record> GetAll(Shelf<Record> shelf) const { // by their numbers
        return world.store.GetAll(shelf, id);
    }
    template <class Record>
    void Put(Shelf<Record> shelf, const std::type_identity_t<Record>& record, std::int64_t number = 0) const {
        world.store.Put(shelf, id, number, record);
    }
    std::int32_t GetPartnerId() const { return id + 1; }
    std::int32_t GetLeaderId() const { return partnerLeads ? GetPartnerId() : id; }
    std::int32_t GetFollowerId() const { return partnerLeads ? id : GetPartnerId(); }

    // What a service remembers of the player until the logout, such as a game of cards.
    template <class Memory>
    Memory& Remember() {
        return _memories.Get<Memory>();
    }

    void Send(const game::EventPacketBase& event) const { world.send(client, event); }
    template <class Event>
    void SendLast(const Event& event) const { // behind whatever else answers the request
        world.last.push_back([this, event] { Send(event); });
    }
    void Announce(const char* japanese, const char* english) const; // in a line that runs over the field
    void SendAround(const game::EventPacketBase& event) const;      // to the others who see the player
    std::vector<Player*> GetOthers() const;                         // those others

    const Place& GetPlace() const { return _place; }
    void SetPlace(const Place& place);
    // Nobody arrives inside somebody else: the next ones stand at their sides, and then in rows before them.
    void StandBesideOthers();
    const Channel& GetChannel() const { return _channel; }
    void SetChannel(const Channel& channel); // the player sees nobody until the game enters the map anew
    void Start();                            // tells the player's game what it has to know from the beginning
    // Takes the player to another map at once. A client that is on its way already learns of the change when it
    // arrives.
    void GoTo(const Place& place);
    // Lets the client reload the map. The player stays on it until the client leaves it, which can take long: it first
    // lets the player finish what is open.
    void EnterAnew();
    void EnterField(); // from here on, the player sees the others who are there
    void LeaveField();
    bool IsInField() const { return _isInField; }               // and not on the way there
    bool IsOnItsWay() const { return !_isInField && _hasExit; } // sent off, although its game may not have heard of it

    World& world;
    const ClientId client;
    const std::int32_t id; // of the player's own character
    bool partnerLeads = false;
    bool isJapanese = true; // what the player reads

private:
    Memories _memories;
    Place _place;
    Channel _channel;
    bool _isStarted = false;
    bool _isInField = false;
    bool _hasExit = true; // the client has been told to leave, and takes no further exit before it asks to be let in
};

constexpr Shelf<Place> placeShelf{"place"}; // where the player is
constexpr Shelf<Place> homeShelf{"home"};

} // namespace server
