/*
 * Handles the requests to obtain, improve, dress, activate and ride mounts, and lets the active
 * mount gain levels and find items. Requests that change one mount pass through ChangeRide, which
 * loads a copy, lets a handler alter it and stores it only if the handler succeeds. The shelf
 * holds all mounts and the player's status repeats the active one, so changes go through KeepRide,
 * which updates both. Finds take another path: the server's tick starts them unasked, they live in
 * RideFind instead of the store, and TakeFind hands them over later.
 */
#include "server/game/Rides.h"

#include "data/master/map/MasterMapData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/ride/MasterRideLevelUpData.h"
#include "data/player/SaveData.h"
#include "net/message/activity/RideMessages.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "world/tables/Ids.h"

#include <algorithm>

namespace server {
namespace {

using game::CharacterRideEvent, game::CharacterRideParameter, game::CharacterRideReq;
using RideCode = game::CharacterRideOperationCode;
using RideResult = game::CharacterRideOperationResult;

constexpr Shelf<CharacterRideParameter> rideShelf{"rides"}; // the player's mounts, by mount ID

// Null for an unknown mount ID. ChangeRide tests this before it calls a handler, so the handlers
// can dereference the result without a check of their own.
const game::RideCharacterData* FindKind(const Player& player, std::int32_t rideId) {
    return player.world.tables.masterRideCharacterData->GetById(rideId);
}

// Builds the list anew from the mount's level, so Level must be set first. Every row up to that
// level counts: with rows for the levels 1, 10 and 20, a mount of level 12 gets the skills of the
// first two. Without a table for the kind, the list stays empty.
void SetPassives(CharacterRideParameter& ride, const game::RideCharacterData& kind, const game::MasterDatas& tables) {
    ride.HavePassiveSkills.clear();
    if (const auto* const passives = tables.masterRidePassiveBuffData->GetById(kind.passiveTableId))
        for (const game::RidePassiveBuffLevelData& row : passives->levels)
            if (row.needLevel <= ride.Level)
                ride.HavePassiveSkills.insert(ride.HavePassiveSkills.end(), row.passiveSkillIds.begin(),
                                              row.passiveSkillIds.end());
}

// Stores the mount, also in the player's status if it is the active one.
void KeepRide(const Player& player, const CharacterRideParameter& ride) {
    player.Put(rideShelf, ride, ride.MountId);
    // An inactive mount is removed from the status only if the status still shows this very mount.
    // Otherwise, storing some other mount would clear the active one.
    game::PlayerStatusPacket status = player.Get(statusShelf, player.id);
    if (ride.IsActive)
        status.ridingCharacterParam = ride;
    else if (status.ridingCharacterParam && status.ridingCharacterParam->MountId == ride.MountId)
        status.ridingCharacterParam.reset();
    else
        return;
    player.Put(statusShelf, status, player.id);
}

// At most one mount is active, and only the active one can be ridden.
void SetRiding(const Player& player, CharacterRideParameter& ride, bool isActive, bool isRiding) {
    // The bindings are copies, so switching off another mount has no effect until KeepRide stores
    // it.
    for (auto [id, other] : player.GetAll(rideShelf))
        if (other.IsActive && id != ride.MountId) {
            other.IsActive = other.IsRiding = false;
            KeepRide(player, other);
        }
    ride.IsActive = isActive;
    ride.IsRiding = isRiding;
    KeepRide(player, ride);
}

// Every failure except a full bag becomes NotFoundItem, whatever was lacking.
RideResult ToRideResult(Exchange::Result result) {
    return result == Exchange::Result::Success     ? RideResult::Success
           : result == Exchange::Result::BagIsFull ? RideResult::BagIsFulll
                                                   : RideResult::NotFoundItem;
}

// Charges the cost in the tables, whatever the client has offered. The client expects its new balance after the
// response.
RideResult Pay(Player& player, std::int32_t gold, const std::vector<game::RideLimitBreakItemCostData>& items) {
    Exchange exchange(player);
    // The whole cost is collected before Finish decides, so gold and items share one result. The
    // gold is 0 where a change only costs items.
    exchange.wallet.gold -= gold;
    for (const game::RideLimitBreakItemCostData& item : items)
        exchange.TakeAny(item.itemId, item.itemCount);
    const RideResult result = ToRideResult(exchange.Finish());
    if (result == RideResult::Success)
        player.SendLast(exchange.MakeAnswer(game::TradeType::CharacterRide));
    return result;
}

// Request handlers. A changed mount is stored only after a success.

RideResult MakeFriends(Player& player, const CharacterRideReq&, CharacterRideParameter& ride) {
    // ChangeRide has just created this mount with nothing but its ID. The level has to be set
    // before SetPassives reads it. The first look is worn and also listed as open, so that SetLook
    // can return to it later.
    const game::RideCharacterData& kind = *FindKind(player, ride.MountId);
    ride.Level = 1;
    ride.NowLookId = kind.openLookId;
    ride.OpenLookIds = {kind.openLookId};
    SetPassives(ride, kind, player.world.tables);
    return Pay(player, 0, {{kind.itemId, kind.itemCount}});
}

RideResult BreakRideLimit(Player& player, const CharacterRideReq&, CharacterRideParameter& ride) {
    // The price list and the kind both limit the count. With LimitBreak 2 and maxLimitBreak 3, the
    // third break is possible if it has a price, but the next request asks for 4 and is refused
    // before anything is charged.
    const std::int32_t count = ride.LimitBreak + 1;
    const auto* const costs = player.world.tables.masterRideLimitBreakData->GetById(ride.MountId);
    const game::RideLimitBreakLevelData* const cost = costs ? costs->GetByLimitBreakCount(count) : nullptr;
    if (!cost || count > FindKind(player, ride.MountId)->maxLimitBreak)
        return RideResult::LimitBreakCountOver;
    ride.LimitBreak = static_cast<std::uint8_t>(count);
    return Pay(player, cost->money, cost->itemCosts);
}

RideResult GetLook(Player& player, const CharacterRideReq& request, CharacterRideParameter& ride) {
    const game::RideOpenLookData* const look =
        player.world.tables.masterRideOpenLookData->GetById(request.RideCharacterLookId);
    // The client names the look, so it must exist and belong to this mount. Otherwise a mount
    // could open the looks of another kind.
    if (!look || look->rideMasterId != ride.MountId)
        return RideResult::NotFoundLookCharacter;
    // Checked before Pay, so that nobody is charged twice for a look and the list stays free of
    // duplicates.
    if (std::ranges::count(ride.OpenLookIds, look->id) != 0)
        return RideResult::AlreadyOpenCharacter;
    ride.OpenLookIds.push_back(look->id);
    return Pay(player, 0, {{look->itemId, look->itemCount}});
}

RideResult SetLook(Player&, const CharacterRideReq& request, CharacterRideParameter& ride) {
    // Changing the look is free, but only among those that MakeFriends or GetLook has opened.
    if (std::ranges::count(ride.OpenLookIds, request.RideCharacterLookId) == 0)
        return RideResult::NotFoundLookCharacter;
    ride.NowLookId = request.RideCharacterLookId;
    return RideResult::Success;
}

// Activate and Mount are toggles: the second request deactivates the mount, or dismounts the player.
RideResult Activate(Player& player, const CharacterRideReq&, CharacterRideParameter& ride) {
    // Riding ends in both directions: a newly activated mount starts without its rider, and an
    // inactive one can't have any.
    SetRiding(player, ride, !ride.IsActive, false);
    return RideResult::Success;
}
RideResult Mount(Player& player, const CharacterRideReq&, CharacterRideParameter& ride) {
    // Only getting on needs permission; getting off works everywhere. The mount stays active after
    // that, so it still gains experience.
    if (!ride.IsRiding && !MayRide(player))
        return RideResult::Failure;
    SetRiding(player, ride, true, !ride.IsRiding);
    return RideResult::Success;
}

// The handler is a template argument, so each operation gets a plain function that can be
// registered, with the same checks, storage and answer around it.
template <RideResult (*change)(Player&, const CharacterRideReq&, CharacterRideParameter&)>
void ChangeRide(Player& player, const CharacterRideReq& request) {
    CharacterRideEvent answer;
    answer.Operation = request.Operation;
    const bool isNew = request.Operation == RideCode::OpenRideCharacter;
    auto ride = player.world.store.Find(rideShelf, player.id, request.RideCharacter);
    // An unknown mount is refused first, even when the player wants to open it. After that,
    // opening needs a mount that the player lacks, and every other operation needs one that the
    // player has.
    if (!FindKind(player, request.RideCharacter) || (!ride && !isNew)) {
        answer.Result = RideResult::NotFoundCharacter;
    } else if (ride && isNew) {
        answer.Result = RideResult::AlreadyOpenCharacter;
    } else {
        if (!ride)
            ride.emplace().MountId = request.RideCharacter;
        answer.Result = change(player, request, *ride);
    }
    // After a failure, the altered copy is dropped, for example the raised LimitBreak of a player
    // who can't pay.
    if (answer.Result == RideResult::Success) {
        KeepRide(player, *ride);
        answer.RideCharacters = {*ride};
        answer.RideCharacterObjectId = player.id;
    }
    player.Send(answer);
    // A new look only matters to other players while the mount is ridden, whereas toggling the
    // active mount can also end a ride that they see.
    const bool isSeen = request.Operation == RideCode::StartRiding || request.Operation == RideCode::SetActive ||
                        (request.Operation == RideCode::SetLookRideCharacter && ride && ride->IsRiding);
    if (answer.Result == RideResult::Success && isSeen)
        RefreshForOthers(player);
}

void ListRides(Player& player, const CharacterRideReq& request) {
    CharacterRideEvent answer;
    answer.Operation = request.Operation;
    answer.Result = RideResult::Success;
    for (const auto& [id, ride] : player.GetAll(rideShelf))
        answer.RideCharacters.push_back(ride);
    player.Send(answer);
}

// Returns false if the mount can't gain experience.
bool GrowRide(const Player& player, CharacterRideParameter& ride, std::int32_t experience) {
    const game::MasterDatas& tables = player.world.tables;
    // The row for the highest level is the rarity plus the limit breaks: a mount of rarity 3 with
    // two breaks uses row 5. This changes only the object passed in, so the caller has to store
    // it.
    const game::RideCharacterData* const kind = FindKind(player, ride.MountId);
    const auto* const levels = kind ? tables.masterRideLevelUpData->GetById(kind->levelupTableId) : nullptr;
    const auto* const rank = kind ? tables.masterRideRarityData->GetById(kind->rarity + ride.LimitBreak) : nullptr;
    return ride.IsActive && levels && rank && GainLevels(ride, experience, rank->maxLevel, *levels);
}

bool CanGrowRides(const Player& player) {
    // Tries a gain of 0 experience. The lambda takes the entry by value, so the question leaves
    // the stored mounts as they are.
    return std::ranges::any_of(player.GetAll(rideShelf), [&](auto entry) { return GrowRide(player, entry.second, 0); });
}

void GrowRides(Player& player, std::int32_t experience) {
    for (auto [id, ride] : player.GetAll(rideShelf)) {
        const std::int32_t before = ride.Level;
        if (!GrowRide(player, ride, experience))
            continue;
        // The passives follow from the level, so they are rebuilt before the mount is stored. It
        // is stored even without a new level, as its experience can have changed.
        SetPassives(ride, *FindKind(player, ride.MountId), player.world.tables);
        KeepRide(player, ride);
        if (ride.Level == before)
            continue;
        game::LevelUpEvent event;
        event.objectType = game::ObjectType::Pet;
        event.LevelUpRideParameter = ride;
        // All passives of the mount, not just those of the new level.
        event.learnSkillIds = ride.HavePassiveSkills;
        player.SendLast(event);
    }
}

// Items that mounts find while they are ridden. Mounts keep their finds for a while, and some want a treat in exchange.

constexpr double firstFind = 30, nextFind = 120; // seconds of riding
// Shorter than nextFind, so a find has expired before the tick can replace it.
constexpr std::int32_t secondsToTake = 60;

// Both times are readings of world.clock(). As `next` starts at 0, the first tick in the field
// already looks at the mount.
struct RideFind {
    std::int32_t rideId = 0; // the current mount; 0 for none
    double next = 0, end = 0;
    const game::QuestRewardData* found = nullptr; // null once the player has collected the item
};

void SendRideFind(const Player& player, const RideFind& find) {
    // The caller must make sure that `found` isn't null. If the mount wants nothing in exchange,
    // the cost in the event keeps its default.
    const Bargain bargain = MakeBargain(*find.found);
    CharacterRideEvent event;
    event.Operation = RideCode::RideCharacterHarvestInfo;
    event.Result = RideResult::MountHarvestInfo;
    event.RideHarvestRewardItems = bargain.get.itemDatas;
    if (!bargain.lose.itemDatas.empty())
        event.RideHarvestCostItems = bargain.lose.itemDatas[0];
    // The client gets the limit as universal time, while the server checks it against
    // RideFind::end on its own clock. Both lie 60 seconds ahead.
    event.RideHarvestTimeLimit.ticksOfUniversalTime =
        player.world.GetTime().ticks + secondsToTake * game::DateTime::TicksPerSecond;
    player.Send(event);
}

void LookForFinds(World& world) {
    for (auto& [client, player] : world.players) {
        RideFind& find = player.GetServiceState<RideFind>();
        if (!player.IsInField() || world.clock() < find.next)
            continue;
        const auto ride = player.Get(statusShelf, player.id).ridingCharacterParam;
        const std::int32_t rideId = ride && ride->IsRiding ? ride->MountId : 0;
        // Remembers the mount and compares it with the one at the previous check. A mount first
        // seen at 100 seconds is checked again at 130, which makes a find and sets the next check
        // to 250. Another mount starts with 30 seconds again. Without a mount, the check repeats
        // after a second.
        const bool isSame = std::exchange(find.rideId, rideId) == rideId;
        find.next = world.clock() + (rideId == 0 ? 1 : isSame ? nextFind : firstFind);
        if (rideId == 0 || !isSame)
            continue;
        // The reward row of a mount lies at a fixed offset from its ID. Without such a row,
        // nothing is offered, and TakeFind answers with Failure.
        find.found = world.tables.masterQuestRewardData->GetById(world::rideFinds + rideId);
        find.end = world.clock() + secondsToTake;
        if (find.found)
            SendRideFind(player, find);
    }
}

void TakeFind(Player& player, const CharacterRideReq& request) {
    RideFind& find = player.GetServiceState<RideFind>();
    CharacterRideEvent answer;
    answer.Operation = request.Operation;
    // An expired find is cleared, so the first late request gets HarvestTimeLimit and a repeated
    // one gets Failure.
    if (!find.found || player.world.clock() > find.end) {
        answer.Result = find.found ? RideResult::HarvestTimeLimit : RideResult::Failure;
        find.found = nullptr;
        return player.Send(answer);
    }
    const Bargain bargain = MakeBargain(*find.found);
    Exchange exchange(player);
    exchange.Give(bargain.get);
    exchange.Take(bargain.lose);
    answer.Result = ToRideResult(exchange.Finish());
    if (answer.Result == RideResult::NotFoundItem)
        answer.Result = RideResult::NotFoundRideHarvestCostItem;
    player.Send(answer);
    // After a failure, keep the find, so that the player can free a slot or get the item that the mount wants in
    // exchange.
    if (answer.Result != RideResult::Success)
        return;
    // Without this, the player could collect the same find again until its time is over.
    find.found = nullptr;
    exchange.SendUpdate(game::TradeType::RideHarvest);
}

} // namespace

// Mounts aren't allowed indoors, nor on maps without a waypoint, such as halls.
bool MayRide(Player& player) {
    const game::MapData* const map =
        player.world.tables.masterMapData->GetById(game::FieldData::GetDisplayId(player.GetPlace().mapId));
    // A map that isn't in the table counts as country, so missing data doesn't keep the player
    // from riding.
    const bool isCountry =
        !map || (map->mapSettingData.dayNightCycleFlags != 0 && !map->mapSettingData.waypointName.empty());
    if (player.GetPlace().roomId == 0 && isCountry)
        return true;
    // This is more than a test: a player who is riding where it isn't allowed gets dismounted, in
    // the shelf and in the status. The mount stays active.
    if (auto ride = player.Get(statusShelf, player.id).ridingCharacterParam; ride && ride->IsRiding) {
        ride->IsRiding = false;
        KeepRide(player, *ride);
    }
    return false;
}

void AddRides(Services& services) {
    services.On(&CharacterRideReq::Operation, RideCode::StartRiding, ChangeRide<Mount>);
    services.On(&CharacterRideReq::Operation, RideCode::GetCharacterList, ListRides);
    services.On(&CharacterRideReq::Operation, RideCode::OpenRideCharacter, ChangeRide<MakeFriends>);
    services.On(&CharacterRideReq::Operation, RideCode::LimitBreak, ChangeRide<BreakRideLimit>);
    services.On(&CharacterRideReq::Operation, RideCode::OpenLookRideCharacter, ChangeRide<GetLook>);
    services.On(&CharacterRideReq::Operation, RideCode::SetLookRideCharacter, ChangeRide<SetLook>);
    services.On(&CharacterRideReq::Operation, RideCode::GetHarvestItem, TakeFind);
    services.On(&CharacterRideReq::Operation, RideCode::SetActive, ChangeRide<Activate>);
    // Both functions rely on GrowRide, so the answer whether a mount can gain experience agrees
    // with what happens when it does.
    services.gainExperience.push_back(GrowRides);
    services.canGainExperience.push_back(CanGrowRides);
    services.tick.push_back(LookForFinds);
}

} // namespace server
