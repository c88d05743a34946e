/*
 * Shows each player the loot on the current map and hands it over. On entering a field, ShowFinds
 * builds the list of finds from the fixed spots and the player's stored chests, giving each a
 * fresh object ID. Open and Take look finds up in that list by ID and type. Only the times of
 * taking and the chests are stored, so the list itself can be rebuilt at any arrival.
 */
#include "server/game/Loot.h"

#include "engine/math/Matrix.h"
#include "engine/math/Vector.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/TradeMessages.h"
#include "server/game/Boxes.h"
#include "server/game/Inventory.h"
#include "server/game/Missions.h"
#include "world/supply/Spots.h"

#include <algorithm>

// Loot on the maps: plants to pick, forgotten chests, and chests left by monsters. Each player has their own.

namespace server {
namespace {

using game::ObjectType, game::TradeType, world::Spot, world::spots;

// Five minutes.
constexpr std::int64_t regrowth = 300 * game::DateTime::TicksPerSecond;
constexpr Shelf<game::DateTimePacket> takenShelf{"taken finds"}; // when each find was taken, by spot number

// A chest left by a monster. It remains after a disconnect, until the player has taken its contents or changes the map.
// They then go to the reward box, or stay in the chest if there is no room.
struct LeftChest : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    Place place;
    game::TradePacketParameter contents;
    std::int32_t monster = 0;
};
PACKET_MEMBERS(LeftChest, {0, &Self::place}, {1, &Self::contents}, {2, &Self::monster})

constexpr Shelf<LeftChest> chestShelf{"left chests"};
constexpr std::size_t mostChests = 100; // the oldest one then disappears

// Something the player can see and take now. It has either a spot or a chest ID, which decides
// what Take has to store.
struct Find {
    std::int32_t id = 0;
    TradeType type{};
    game::RareClass rank{};
    Place place;
    game::TradePacketParameter contents;
    const Spot* spot = nullptr; // null for a monster's chest
    std::int64_t chest = 0;     // the ID of a monster's chest
};

// The player's finds on the current map, kept in memory only. Their IDs lose their meaning when
// ShowFinds starts a new list.
struct Finds {
    std::vector<Find> here;
};

ObjectType GetObjectType(TradeType type) {
    return type == TradeType::Harvest    ? ObjectType::Harvest
           : type == TradeType::Treasure ? ObjectType::Treasure
                                         : ObjectType::DropChest;
}

// The object ID made here is the one that the client later sends back as the trade ID.
std::int32_t Add(Player& player, Find find) {
    find.id = player.world.MakeObjectId();
    game::FieldEntrantEvent event;
    event.objectId = find.id;
    event.objectType = GetObjectType(find.type);
    event.position = find.place.position;
    event.rotationY = find.place.rotationY;
    event.rareRank = find.rank;
    player.Send(event);
    player.GetServiceState<Finds>().here.push_back(find);
    return find.id;
}

std::int32_t Add(Player& player, std::int64_t number, const LeftChest& chest) {
    Find find;
    find.type = TradeType::DropChest;
    find.rank = game::RareClass::Normal;
    find.place = chest.place;
    find.contents = chest.contents;
    find.chest = number;
    return Add(player, find);
}

void ShowFinds(Player& player) {
    Finds& finds = player.GetServiceState<Finds>();
    // The finds of the previous map must go, or they could still be taken from here.
    finds.here.clear();
    for (const Spot& spot : spots) {
        // The position in the spots array is the key of the stored time. Inserting or reordering
        // spots would therefore assign the stored times to other finds.
        const std::int64_t taken = player.Get(takenShelf, &spot - spots).ticksOfUniversalTime;
        const std::int64_t now = player.world.GetRealTime().ticks;
        // A plant picked at second 1000 stays away up to and including second 1300. Without the
        // second condition, a clock set back by a day would hide it for a day longer.
        const bool isBack = now > taken + regrowth || now < taken; // or the system clock was set back
        if (spot.mapId != player.GetPlace().mapId || !isBack)
            continue;
        Find find;
        find.type = spot.type;
        find.rank = spot.rank;
        find.spot = &spot;
        find.place.mapId = spot.mapId;
        find.place.position = engine::Vector3(spot.x, spot.y + 0.02f, spot.z);
        find.contents.gold = spot.gold;
        auto& item = find.contents.itemDatas.emplace_back();
        item.itemId = spot.item;
        item.itemStack = spot.count;
        Add(player, find);
    }
    for (const auto& [number, chest] : player.GetAll(chestShelf))
        if (chest.place.mapId == player.GetPlace().mapId)
            Add(player, number, chest);
        else if (PutLeftoversIntoRewardBox(player, chest.contents, game::TemporaryRewardBoxType::NormalEnemy,
                                           {chest.place.mapId, chest.monster}))
            player.world.store.Remove(chestShelf, player.id, number);
}

// Returns a pointer into the list, which is valid only until a find is added or removed. The type
// has to match too, so a chest can't be taken as a harvest.
Find* Look(Player& player, TradeType type, std::int32_t id) {
    auto& here = player.GetServiceState<Finds>().here;
    const auto found = std::ranges::find_if(here, [&](const Find& find) { return find.id == id && find.type == type; });
    return found == here.end() ? nullptr : &*found;
}

// Only shows the contents. Nothing is reserved, so Take looks the find up again.
void Open(Player& player, const game::TradeReq& request) {
    game::TradeEvent answer;
    answer.tradeType = request.tradeType;
    answer.tradeId = request.tradeId;
    answer.tradeSubId = request.tradeSubId;
    if (const Find* const find = Look(player, request.tradeType, request.tradeId))
        answer.tradeGet = find->contents;
    else
        answer.responseCode = game::TradeEventResponseCode::NotFoundHarvestId;
    player.Send(answer);
}

void Take(Player& player, const game::InventoryUpdateReq& request) {
    Exchange exchange(player);
    const Find* const find = Look(player, request.tradeType, request.tradeId);
    if (find)
        exchange.Give(find->contents);
    else
        exchange.Fail(Exchange::Result::Failure);
    // The update is sent on failure as well, so the client gets an answer in either case.
    const Exchange::Result result = exchange.Finish();
    exchange.SendUpdate(request.tradeType, request.tradeId, request.tradeSubId);
    // After a failure, such as a full bag, the find stays where it is and can be tried again.
    // Beyond this point the find isn't null, because a missing one was turned into a failure
    // above.
    if (result != Exchange::Result::Success)
        return;
    if (request.tradeType == TradeType::Harvest)
        CountForMissions(player, game::MissionAchievementMissionCategory::HarvestCount);
    game::FieldLeavingEvent event;
    event.objectId = request.tradeId;
    event.objectType = GetObjectType(request.tradeType);
    player.Send(event);
    Finds& finds = player.GetServiceState<Finds>();
    // A spot comes back later, so its time is noted, while a monster's chest is gone for good.
    if (find->spot) {
        game::DateTimePacket now;
        now.ticksOfUniversalTime = player.world.GetRealTime().ticks;
        player.Put(takenShelf, now, find->spot - spots);
    } else {
        player.world.store.Remove(chestShelf, player.id, find->chest);
    }
    // Has to come last, because the find used above points into this list.
    std::erase_if(finds.here, [&](const Find& each) { return each.id == request.tradeId; });
}

} // namespace

// Returns the object ID of the new chest, or 0 if the player isn't in a field and sees it only
// later.
std::int32_t LeaveChest(Player& player, const game::TradePacketParameter& contents, std::int32_t monster) {
    LeftChest chest;
    chest.place = player.GetPlace();
    const engine::Quaternion turn = engine::Quaternion::Euler({0, chest.place.rotationY, 0});
    // Place the chest in front of the player, so that they don't overlap.
    chest.place.position = engine::Vector3(chest.place.position) + turn * engine::Vector3::Forward();
    chest.contents = contents;
    chest.monster = monster;
    const std::int64_t number = player.world.store.MakeNumber();
    player.Put(chestShelf, chest, number);
    // Counted with the new chest included, so the 101st pushes out the first. That is the oldest
    // as long as the numbers from MakeNumber rise and GetAll lists them in order.
    if (const auto all = player.GetAll(chestShelf); all.size() > mostChests)
        player.world.store.Remove(chestShelf, player.id, all.begin()->first);
    return player.IsInField() ? Add(player, number, chest) : 0; // otherwise, the chest is shown on arrival
}

void AddLoot(Services& services) {
    services.enterField.push_back(ShowFinds);
    // The same two handlers serve the three kinds of loot. They tell them apart by the trade type
    // in the request.
    for (const TradeType type : {TradeType::Harvest, TradeType::Treasure, TradeType::DropChest}) {
        services.On(&game::TradeReq::tradeType, type, Open);
        services.On(&game::InventoryUpdateReq::tradeType, type, Take);
    }
}

} // namespace server
