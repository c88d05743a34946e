/*
 * Keeps the visible monsters of all maps and channels as Symbols in one list in the world's
 * service states. Entering a map spawns its monsters if the channel has none there, and shows them
 * to the player. Battles reach them through FindSymbol, SetFighting and Chase, while the tick
 * removes abandoned monsters and brings defeated ones back. The field `returns` connects these
 * steps: 0 means visible, and any other value is the clock time after which the monster reappears.
 */
#include "data/master/MasterEnemyData.h"
#include "engine/math/Vector.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "server/game/ActivityWarps.h"
#include "server/game/battle/Battles.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <limits>

// The monsters that walk around on the maps. Each channel has its own while players are on it.

namespace server {
namespace {

using Symbols = std::vector<Symbol>;

constexpr double absence = 25; // seconds until a defeated monster respawns
// The distance from a monster's spawn point, in metres, within which players can touch the monster. Only the client
// knows where the monster is.
constexpr float encounter = 12;

// Map and channel must both match, as every channel has its own monsters on the same map.
void SendAround(const World& world, const Symbol& symbol, const game::EventPacketBase& event) {
    for (const auto& [client, player] : world.players)
        if (player.IsInField() && player.GetPlace().mapId == symbol.place.mapId &&
            player.GetChannel() == symbol.channel)
            player.Send(event);
}

// The encounter's first monster represents the whole group on the map. The symbol must have an
// encounter.
const MonsterKind* GetFirst(const Symbol& symbol) { return FindMonster(symbol.encounter->monsters.at(0)); }

// Relies on SpawnMonsters, which only adds symbols whose first monster is known.
game::FieldEntrantEvent MakeEntrant(const Symbol& symbol) {
    const MonsterKind& kind = *GetFirst(symbol);
    game::FieldEntrantEvent event;
    event.objectId = symbol.id;
    event.objectType = game::ObjectType::FieldEnemy;
    event.position = symbol.place.position;
    event.rotationY = symbol.place.rotationY;
    event.hitPoint = event.maxHitPoint = kind.strength.maxHitPoint;
    event.avatarLook.avatarType = game::EntrantAvatarType::Enemy;
    event.avatarLook.monster.monsterId = kind.id;
    event.isBattle = symbol.isFighting;
    event.ableToEnterBattle = true;
    event.fieldAIId = game::FieldEntrantMoveMode::RambleInClient;
    event.Level = kind.level;
    return event;
}

void SpawnMonsters(World& world, Symbols& symbols, const Place& place, const Channel& channel) {
    for (const world::SpawnPoint& spawnPoint : world::GetSpawnPoints()) {
        Symbol symbol;
        symbol.encounter = FindEncounter(spawnPoint.encounter);
        // The order matters: GetFirst uses the encounter, so that must be tested first.
        if (spawnPoint.mapId != place.mapId || !symbol.encounter || !GetFirst(symbol) ||
            !world.tables.masterEnemyData->GetById(GetFirst(symbol)->id))
            continue;
        symbol.id = world.MakeObjectId();
        symbol.place.mapId = spawnPoint.mapId;
        symbol.place.position = engine::Vector3(spawnPoint.x, 0.02f, spawnPoint.z);
        // Turns each monster 70 degrees further than the previous one, so they don't all face the
        // same way: 0, 70, up to 350, then 420 % 360 = 60.
        symbol.place.rotationY = static_cast<float>(symbols.size() * 70 % 360);
        symbol.channel = channel;
        symbols.push_back(symbol);
    }
}

bool IsWith(const Symbol& symbol, const Player& player) {
    return symbol.place.mapId == player.GetPlace().mapId && symbol.channel == player.GetChannel();
}

void ShowMonsters(Player& player) {
    auto& symbols = player.world.serviceStates.Get<Symbols>();
    const auto isHere = [&](const Symbol& symbol) { return IsWith(symbol, player); };
    // Defeated monsters count as present too, so entering the map again doesn't replace them
    // early.
    if (std::ranges::none_of(symbols, isHere))
        SpawnMonsters(player.world, symbols, player.GetPlace(), player.GetChannel());
    for (const Symbol& symbol : symbols)
        if (isHere(symbol) && symbol.returns == 0)
            player.Send(MakeEntrant(symbol));
}

void ReturnMonsters(World& world) {
    auto& symbols = world.serviceStates.Get<Symbols>();
    // Without players, the monsters are forgotten, including the defeated ones, and the next
    // visitor gets a complete new set. Those in a battle stay, as it still refers to them.
    std::erase_if(symbols, [&](const Symbol& symbol) {
        // Monsters of a running activity are kept, even while all players of the group are disconnected.
        return !symbol.isFighting && !IsActivityRunning(world, symbol.channel) &&
               std::ranges::none_of(world.players, [&](const auto& entry) {
                   return entry.second.IsInField() && IsWith(symbol, entry.second);
               });
    });
    for (Symbol& symbol : symbols)
        if (symbol.returns != 0 && world.clock() > symbol.returns) {
            // Must be 0 before others can find the monster again. An infinite time is never
            // reached, so those monsters stay away.
            symbol.returns = 0;
            SendAround(world, symbol, MakeEntrant(symbol));
        }
}

} // namespace

// Returns null for defeated monsters as well as unknown IDs. The pointer leads into the list, so
// don't keep it: spawning or removing monsters can make it invalid.
Symbol* FindSymbol(World& world, std::int32_t id) {
    auto& symbols = world.serviceStates.Get<Symbols>();
    const auto found = std::ranges::find(symbols, id, &Symbol::id);
    return found == symbols.end() || found->returns != 0 ? nullptr : &*found;
}

Symbol* FindSymbol(const Player& player, std::int32_t id) {
    Symbol* const symbol = FindSymbol(player.world, id);
    if (!symbol || !player.IsInField() || !IsWith(*symbol, player))
        return nullptr;
    // Measured from the spawn point and without height: 6 m in x and 8 m in z are 10 m, which is
    // within reach.
    const engine::Vector3 way = engine::Vector3(symbol->place.position) - engine::Vector3(player.GetPlace().position);
    return Length(engine::Vector2{way.x, way.z}) < encounter ? symbol : nullptr;
}

void SetFighting(World& world, Symbol& symbol, bool isFighting) {
    symbol.isFighting = isFighting;
    game::EntrantBattleChangedEvent change;
    change.objectId = symbol.id;
    change.objectType = game::ObjectType::FieldEnemy;
    change.isBattle = isFighting;
    SendAround(world, symbol, change);
}

// Takes a defeated monster off the map without deleting its symbol, so that it can reappear with
// the same ID.
void Chase(World& world, Symbol& symbol) {
    // Otherwise ReturnMonsters would keep the symbol even after all players have left.
    symbol.isFighting = false;
    // On a group's map, defeated monsters don't respawn: the group sees which are left, and isn't drawn into a battle
    // once it has won.
    const bool isGroups = symbol.place.mapId >= world::LanternPath && symbol.place.mapId <= world::PicnicMeadow;
    // At clock 100 this becomes 125, and the first tick after that shows the monster again.
    // Infinity isn't 0 either, so it hides the monster in the same way.
    symbol.returns = isGroups ? std::numeric_limits<double>::infinity() : world.clock() + absence;
    game::FieldLeavingEvent event;
    event.objectId = symbol.id;
    event.objectType = game::ObjectType::FieldEnemy;
    SendAround(world, symbol, event);
}

void AddMonsters(Services& services) {
    services.enterField.push_back(ShowMonsters);
    services.tick.push_back(ReturnMonsters);
}

} // namespace server
