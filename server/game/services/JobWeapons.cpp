/*
 * Handles the requests with which a player gets, upgrades and discards job weapons and replaces
 * their abilities. The weapon itself is an item in the bag, while its abilities lie on a separate
 * shelf under the same unique ID, so both have to change together. A handler first checks the
 * request against an Exchange and the master tables, then settles the exchange, and only after
 * success writes the shelves and answers. Replacing an ability takes two requests: the first draws
 * and stores a candidate, the second settles the choice and the price.
 */
#include "server/game/JobWeapons.h"

#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobWeaponItemData.h"
#include "data/master/job/MasterJobWeaponPassiveData.h"
#include "data/master/job/MasterJobWeaponQuestData.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"

#include <algorithm>
#include <initializer_list>
#include <random>
#include <utility>

namespace server {
namespace {

using game::JobWeaponAbilityGroup, game::JobWeaponAbilityParameter, game::JobWeaponEvent, game::JobWeaponItemData,
    game::JobWeaponParameter, game::JobWeaponReq, game::JobWeaponResult;
using WeaponOperation = game::JobWeaponOperationCode;
using WeaponAbilities = std::vector<JobWeaponAbilityParameter>;

// An upgrade from level 1, 2 or 3 adds a drawn passive ability, and one from level 4 adds the
// job's own ability. Level 5 can't be upgraded.
constexpr std::int32_t firstLevel = 1, lastPassiveLevel = 3, lastLevel = 5;

// A drawn ability, kept until the player decides whether it replaces the old one. It is paid for in either case.
// Repeating the request returns the same ability, so an interruption loses nothing and gives no second draw.
struct DrawnAbility : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    // The position in the weapon's ability list that this draw would replace, not a position in
    // the list of draws.
    std::int32_t abilityIndex = 0;
    JobWeaponAbilityParameter ability;
};
PACKET_MEMBERS(DrawnAbility, {0, &Self::abilityIndex}, {1, &Self::ability})

struct DrawnAbilities : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    // Holds at most one draw for each pair of ability index and group, because StartReSelection
    // reuses a matching entry instead of adding a second one.
    std::vector<DrawnAbility> list; // the last ability is the one sent to the client most recently
};
PACKET_MEMBERS(DrawnAbilities, {0, &Self::list})

constexpr Shelf<DrawnAbilities> drawnShelf{"jobWeaponDrawn"}; // by the weapon's unique ID

// Null means that the item isn't a job weapon. The handlers rely on this to tell job weapons from
// other items.
const JobWeaponItemData* FindKind(const Player& player, std::int32_t itemId) {
    return player.world.tables.masterJobWeaponItemData->GetById(itemId);
}

// Returns the job weapon that the request names. Returns null if the player doesn't have it, or it isn't a job weapon.
const game::ItemDataPacketParameter* FindWeapon(const Player& player, const Exchange& exchange,
                                                const JobWeaponReq& request) {
    // The result points into the exchange's own bag, not into the stored one. Read everything
    // needed from it before the exchange takes the weapon.
    const auto item = exchange.bag.find(request.TargetWeapon ? request.TargetWeapon->uniqueId : 0);
    return item != exchange.bag.end() && FindKind(player, item->second.itemId) ? &item->second : nullptr;
}

// A weapon without stored abilities, such as one just received, yields an empty list.
WeaponAbilities GetAbilities(const Player& player, std::int64_t uniqueId) {
    return player.Get(jobWeaponShelf, uniqueId).abilities.value_or(WeaponAbilities());
}

// Overwrites the whole list, so callers read it with GetAbilities, change their copy and pass all
// of it back.
void PutAbilities(const Player& player, std::int64_t uniqueId, WeaponAbilities abilities) {
    JobWeaponParameter weapon;
    weapon.uniqueId = uniqueId;
    weapon.abilities = std::move(abilities);
    player.Put(jobWeaponShelf, weapon, uniqueId);
}

// Call this only once the exchange that removes the weapon has succeeded. Otherwise a refused
// upgrade would cost the player the abilities of a weapon that is still in the bag. Draws that
// were never confirmed go too, since they belong to the old unique ID.
void Forget(const Player& player, std::int64_t uniqueId) {
    player.world.store.Remove(jobWeaponShelf, player.id, uniqueId);
    player.world.store.Remove(drawnShelf, player.id, uniqueId);
}

// Missing gold and missing materials become the same answer, and a result without a counterpart
// here becomes a plain Failure.
JobWeaponResult ToResult(Exchange::Result result) {
    switch (result) {
        case Exchange::Result::Success:
            return JobWeaponResult::Success;
        case Exchange::Result::BagIsFull:
            return JobWeaponResult::BagIsFull;
        case Exchange::Result::ItemEquipped:
            return JobWeaponResult::Equipped;
        case Exchange::Result::ItemLocked:
            return JobWeaponResult::Locked;
        case Exchange::Result::NotEnoughMoney:
        case Exchange::Result::NotEnoughMaterial:
            return JobWeaponResult::NotHaveCost;
        default:
            return JobWeaponResult::Failure;
    }
}

// An item without slot data counts as having no core, and so does one whose slots all hold 0.
bool HasCore(const game::ItemDataPacketParameter& item) {
    return item.Slot && std::ranges::any_of(*item.Slot, [](const auto& slot) { return slot.JewelUID != 0; });
}

// With a unique ID of 0, as in the error responses, the answer names no weapon and the abilities
// are ignored.
void Answer(const Player& player, const JobWeaponReq& request, JobWeaponResult result, std::int32_t abilityIndex = 0,
            std::int64_t uniqueId = 0, WeaponAbilities abilities = {}) {
    JobWeaponEvent answer;
    answer.Operation = request.Operation;
    answer.Result = result;
    answer.AbilityIndex = abilityIndex;
    if (uniqueId != 0) {
        JobWeaponParameter& weapon = answer.TargetWeapons.emplace_back();
        weapon.uniqueId = uniqueId;
        weapon.abilities = std::move(abilities);
    }
    player.Send(answer);
}

// Finishes the exchange. On success, sends the changes to the bag and returns true. The caller then sends the response,
// which refers to the changed items. On failure, sends the error response and returns false.
bool Finish(Exchange& exchange, const Player& player, const JobWeaponReq& request) {
    const JobWeaponResult result = ToResult(exchange.Finish());
    if (result == JobWeaponResult::Success)
        exchange.SendUpdate(game::TradeType::JobWeapon);
    else
        Answer(player, request, result);
    return result == JobWeaponResult::Success;
}

using WeaponMaterials = std::initializer_list<std::pair<std::int32_t, std::int32_t>>;
// Nothing is tested here: a shortage shows only in the result of the exchange's Check or Finish,
// so one of them has to follow. Item ID 0 marks an unused cost column. For example, {{7, 3}, {0,
// 0}} takes three of item 7 and nothing else.
void Pay(Exchange& exchange, std::int32_t gold, WeaponMaterials materials) {
    exchange.wallet.gold -= gold;
    for (const auto& [itemId, count] : materials)
        if (itemId != 0)
            exchange.TakeAny(itemId, count);
}

// Returns true if the weapon has an ability of this category, apart from the one to be replaced.
bool IsKnown(const WeaponAbilities& abilities, std::int32_t categoryId, std::size_t replacedIndex) {
    // Only categories are compared, so the same category with another effect also counts as known.
    // An index equal to the size of the list leaves no ability out.
    for (std::size_t i = 0; i < abilities.size(); ++i)
        if (i != replacedIndex && abilities[i].abilityCategoryId == categoryId)
            return true;
    return false;
}

// Draws an ability that the weapon doesn't have yet. Returns nothing if there is none.
std::optional<JobWeaponAbilityParameter> DrawAbility(const game::MasterDatas& tables, std::int32_t jobId,
                                                     std::int32_t groupId, const WeaponAbilities& known,
                                                     std::size_t replacedIndex) {
    // A candidate has to pass three tests: the job has an effect row for it, it belongs to the
    // requested group, and the weapon doesn't know its category yet.
    std::vector<const game::JobWeaponPassiveEffectData*> possible;
    for (const game::JobWeaponPassiveData& ability : tables.masterJobWeaponPassiveData->records) {
        const auto* const effect = tables.masterJobWeaponPassiveEffectData->GetByJobIdAndCategoryId(jobId, ability.id);
        if (effect && static_cast<std::int32_t>(ability.groupId) == groupId &&
            !IsKnown(known, ability.id, replacedIndex))
            possible.push_back(effect);
    }
    if (possible.empty())
        return std::nullopt;
    // Seeded on the first call and then shared by all later draws, for every player.
    static std::minstd_rand dice{std::random_device{}()};
    const game::JobWeaponPassiveEffectData& drawn = *possible[dice() % possible.size()];
    JobWeaponAbilityParameter ability;
    ability.abilityGroupId = groupId;
    ability.abilityCategoryId = drawn.categoryId;
    // The category comes first, then one effect from its range: 10 to 12 gives 10, 11 or 12. The
    // distribution requires that the upper bound isn't below the lower one, so std::max turns a
    // range such as 10 to 0 into 10 to 10.
    ability.abilityEffectId =
        std::uniform_int_distribution(drawn.minPassiveId, std::max(drawn.minPassiveId, drawn.maxPassiveId))(dice);
    return ability;
}

// Used twice for one replacement: StartReSelection only checks whether the player could pay, and
// ConfirmReSelection really takes the price.
void PayForReSelection(Exchange& exchange, const game::JobWeaponReselectionMaterialData& cost) {
    Pay(exchange, cost.costZell, {{cost.costItemId1, cost.costItemNum1}, {cost.costItemId2, cost.costItemNum2}});
}

// The client names the wanted group in the first ability of the target weapon. A request without
// one gives 0. So does a request for the JobOnly group, because that ability comes only from the
// upgrade at level 4 and must not be drawn.
std::int32_t GetGroup(const JobWeaponReq& request) {
    const auto& weapon = request.TargetWeapon;
    const std::int32_t group =
        weapon && weapon->abilities && !weapon->abilities->empty() ? weapon->abilities->front().abilityGroupId : 0;
    const bool isOpen = group != static_cast<std::int32_t>(JobWeaponAbilityGroup::JobOnly);
    return isOpen ? group : 0;
}

// Gives a first-level weapon for a job that the character has learned, even if it isn't the
// current one. Having a weapon of that job in the bag, at whatever level, rules out a second, so a
// repeated request is refused.
void Receive(Player& player, const JobWeaponReq& request) {
    const JobWeaponItemData* const kind = FindKind(player, request.ItemMstId);
    const game::PlayerStatusPacket status = player.Get(statusShelf, player.id);
    Exchange exchange(player);
    // Weapons are compared by job and not by item ID, because each upgrade changes the item ID.
    const bool hasOne = kind && std::ranges::any_of(exchange.bag, [&](const auto& item) {
                            const JobWeaponItemData* const other = FindKind(player, item.second.itemId);
                            return other && other->equippedJobId == kind->equippedJobId;
                        });
    if (!kind || kind->level != firstLevel || hasOne)
        return Answer(player, request, JobWeaponResult::Failure);
    if (std::ranges::find(status.jobHistory, kind->equippedJobId, &game::JobHistoryParam::JobId) ==
        status.jobHistory.end())
        return Answer(player, request, JobWeaponResult::DisableJob);
    exchange.Give(kind->id, 1, 1);
    if (Finish(exchange, player, request))
        Answer(player, request, JobWeaponResult::Success);
}

// Returns the weapon's next upgrade as a new item with its own unique ID. Keeps the dye, the slots and other changes,
// but resets the buildup, the experience and the limit break.
game::ItemDataPacketParameter MakeNext(Player& player, const game::ItemDataPacketParameter& weapon,
                                       std::int32_t itemId) {
    game::ItemDataPacketParameter next = weapon;
    // The abilities are stored by unique ID, so the caller has to move them to this new one.
    next.itemUniqueId = player.world.store.MakeNumber();
    next.itemId = itemId;
    next.buildup = 1;
    next.Exp = next.LimitBreak = 0;
    next.obtainedTime.ticksOfUniversalTime = player.world.GetRealTime().ticks;
    return next;
}

// Replaces the weapon in the bag by its next level, adds one ability and takes the price. All
// checks and the draw come before the exchange is settled, so a refused request changes nothing
// that is stored.
void Build(Player& player, const JobWeaponReq& request) {
    const game::MasterDatas& tables = player.world.tables;
    Exchange exchange(player);
    const auto* const weapon = FindWeapon(player, exchange, request);
    if (!weapon)
        return Answer(player, request, JobWeaponResult::NotHaveTargetItem);
    // Copied now because the ID is still needed after the exchange has taken the weapon.
    const std::int64_t uniqueId = weapon->itemUniqueId;
    // Can't be null here, since FindWeapon returns only items that have such a row.
    const JobWeaponItemData& kind = *FindKind(player, weapon->itemId);
    const JobWeaponItemData* const next = FindKind(player, kind.buildedItemMstId);
    if (!next || kind.level >= lastLevel)
        return Answer(player, request, JobWeaponResult::NotFoundBuild);
    // The required buildup depends on the current level's row, not on that of the next weapon.
    if (weapon->buildup < kind.needBuildup)
        return Answer(player, request, JobWeaponResult::NotEnoughLevel);
    if (HasCore(*weapon))
        return Answer(player, request, JobWeaponResult::CoreEquipped);

    WeaponAbilities abilities = GetAbilities(player, uniqueId);
    // The position that the new ability will get, taken before it is added: 0 for a weapon without
    // abilities, 2 for one that has two. The client receives it as the ability index.
    std::int32_t learned = static_cast<std::int32_t>(abilities.size());
    if (kind.level <= lastPassiveLevel) {
        // Nothing is replaced in an upgrade, so the size of the list is passed as the index, which
        // matches no ability.
        const auto ability = DrawAbility(tables, kind.equippedJobId, GetGroup(request), abilities, abilities.size());
        if (!ability)
            return Answer(player, request, JobWeaponResult::NotFoundAbilityEffectId);
        abilities.push_back(*ability);
    } else if (const auto* const own = tables.masterJobWeaponUniqueAbilityData->GetById(kind.equippedJobId)) {
        // For the job's own ability, the answer carries its ID instead of a position in the list.
        // If the job has no such row, the weapon is still upgraded, but without a new ability.
        learned = own->jobWeaponUniqueAbilityId;
        JobWeaponAbilityParameter& ability = abilities.emplace_back();
        ability.abilityGroupId = static_cast<std::int32_t>(JobWeaponAbilityGroup::JobOnly);
        ability.abilityCategoryId = learned;
        // The effect is read from the next weapon's row, while the price and the job come from the
        // current one.
        ability.abilityEffectId = next->jobUniqueAbilityEffectId;
    }
    // The copy has to be made while the weapon pointer is still valid, so before Take.
    game::ItemDataPacketParameter built = MakeNext(player, *weapon, next->id);
    const std::int64_t builtId = built.itemUniqueId;
    exchange.Take(uniqueId);
    // The upgraded item goes into the bag directly because it keeps the old one's changes. The ID
    // was saved beforehand, since the item is moved from here.
    exchange.bag.emplace(builtId, std::move(built));
    Pay(exchange, kind.costZell,
        {{kind.costItemId1, kind.costItemNum1},
         {kind.costItemId2, kind.costItemNum2},
         {kind.costItemId3, kind.costItemNum3}});
    if (!Finish(exchange, player, request))
        return;
    // From here on the upgrade is paid for. The abilities are stored under the new ID first and
    // moved into the answer last, because the list is empty or unspecified after the move.
    Forget(player, uniqueId);
    PutAbilities(player, builtId, abilities);
    // Passes on the old and the new unique ID, because the upgraded weapon no longer has the one
    // it was known by.
    RenewTemplates(player, {{uniqueId, builtId}});
    Answer(player, request, JobWeaponResult::Success, learned, builtId, std::move(abilities));
}

// Removes the weapon, together with the materials that the player has collected for its next upgrade. The client shows
// both when it asks for confirmation.
void Discard(Player& player, const JobWeaponReq& request) {
    Exchange exchange(player);
    const auto* const weapon = FindWeapon(player, exchange, request);
    if (!weapon)
        return Answer(player, request, JobWeaponResult::NotHaveTargetItem);
    const JobWeaponItemData& kind = *FindKind(player, weapon->itemId);
    // Weapons of level 4 and 5 can't be discarded.
    if (kind.level > lastPassiveLevel)
        return Answer(player, request, JobWeaponResult::Failure);
    if (HasCore(*weapon))
        return Answer(player, request, JobWeaponResult::CoreEquipped);
    exchange.Take(weapon->itemUniqueId);
    // Takes no more than the next upgrade would cost, and no more than is free. With a cost of 10,
    // a player with 4 loses 4, and one with 25 loses 10. Having too few is therefore no error
    // here, unlike in Build.
    for (const auto& [itemId, count] : {std::pair{kind.costItemId1, kind.costItemNum1},
                                        {kind.costItemId2, kind.costItemNum2},
                                        {kind.costItemId3, kind.costItemNum3}})
        if (const std::int32_t free = exchange.CountFree(itemId); free > 0)
            exchange.TakeAny(itemId, std::min(free, count));
    if (!Finish(exchange, player, request))
        return;
    // Uses the ID from the request, since the weapon pointer can't be relied on after Take.
    Forget(player, request.TargetWeapon->uniqueId);
    Answer(player, request, JobWeaponResult::Success);
}

// Draws a candidate for one ability and shows it to the player. The weapon keeps its old ability
// and nothing is paid until ConfirmReSelection.
void StartReSelection(Player& player, const JobWeaponReq& request) {
    const game::MasterDatas& tables = player.world.tables;
    Exchange exchange(player);
    const auto* const weapon = FindWeapon(player, exchange, request);
    if (!weapon)
        return Answer(player, request, JobWeaponResult::NotHaveTargetItem);
    const std::int64_t uniqueId = weapon->itemUniqueId;
    const JobWeaponItemData& kind = *FindKind(player, weapon->itemId);
    const auto* const cost = tables.masterJobWeaponReselectionMaterialData->GetById(kind.id);
    const WeaponAbilities abilities = GetAbilities(player, uniqueId);
    // A negative index turns into a huge number in this cast, so the single comparison with the
    // size of the list refuses it as well.
    const auto index = static_cast<std::size_t>(request.AbilityIndex);
    // The ability of the job itself can't be replaced.
    if (!cost || index >= abilities.size() ||
        abilities[index].abilityGroupId == static_cast<std::int32_t>(JobWeaponAbilityGroup::JobOnly))
        return Answer(player, request, JobWeaponResult::Failure);
    // This exchange is only checked and never finished, so it takes nothing. The check comes
    // before the draw, so a player who can't pay doesn't get to see a result.
    PayForReSelection(exchange, *cost);
    if (const Exchange::Result result = exchange.Check(); result != Exchange::Result::Success)
        return Answer(player, request, ToResult(result));

    const std::int32_t group = GetGroup(request);
    DrawnAbilities drawn = player.Get(drawnShelf, uniqueId);
    // Another index or another group counts as a separate draw, so asking for either doesn't
    // discard this one.
    const auto before = std::ranges::find_if(drawn.list, [&](const DrawnAbility& other) {
        return other.abilityIndex == request.AbilityIndex && other.ability.abilityGroupId == group;
    });
    const bool isNew = before == drawn.list.end();
    // Moves the draw to the end and keeps the order of the others: from A, B, C, a repeated
    // request for A makes B, C, A. ConfirmReSelection looks only at the last entry.
    if (!isNew)
        std::rotate(before, before + 1, drawn.list.end());
    // If the weapon has gained an ability of the drawn category in the meantime, draw again.
    if (isNew || IsKnown(abilities, drawn.list.back().ability.abilityCategoryId, index)) {
        // The index of the old ability is left out of the comparison, so its own category may come
        // up again, perhaps with another effect.
        const auto ability = DrawAbility(tables, kind.equippedJobId, group, abilities, index);
        if (!ability)
            return Answer(player, request, JobWeaponResult::NotFoundAbilityEffectId);
        // A draw that has become unusable keeps its entry and only gets a new ability.
        if (isNew)
            drawn.list.emplace_back().abilityIndex = request.AbilityIndex;
        drawn.list.back().ability = *ability;
    }
    player.Put(drawnShelf, drawn, uniqueId);
    Answer(player, request, JobWeaponResult::Success, request.AbilityIndex, uniqueId, {drawn.list.back().ability});
}

// Applies the player's choice between the last drawn ability and the old one. Idempotent, in case the request is
// repeated.
void ConfirmReSelection(Player& player, const JobWeaponReq& request) {
    const std::int64_t uniqueId = request.TargetWeapon ? request.TargetWeapon->uniqueId : 0;
    Exchange exchange(player);
    const auto* const weapon = FindWeapon(player, exchange, request);
    WeaponAbilities abilities = GetAbilities(player, uniqueId);
    const auto index = static_cast<std::size_t>(request.AbilityIndex);
    // The conditional expression makes a copy, which this reference keeps alive. It is empty if
    // the request names no weapon or no abilities.
    const auto& wanted = request.TargetWeapon ? request.TargetWeapon->abilities : std::nullopt;
    if (!weapon || index >= abilities.size() || !wanted || wanted->empty())
        return Answer(player, request, JobWeaponResult::NotHaveTargetItem);
    DrawnAbilities drawn = player.Get(drawnShelf, uniqueId);
    // Only the last draw can be confirmed, and only for the index that it was made for.
    const bool isDrawn = !drawn.list.empty() && drawn.list.back().abilityIndex == request.AbilityIndex;
    const std::int32_t effect = wanted->front().abilityEffectId;
    // The client names its choice by effect ID. If the weapon has effect 11 and 25 was drawn, 25
    // replaces the ability, 11 keeps it, and 30 is refused. Without a waiting draw only 11 is
    // accepted.
    if (isDrawn && effect == drawn.list.back().ability.abilityEffectId)
        abilities[index] = drawn.list.back().ability;
    else if (effect != abilities[index].abilityEffectId)
        return Answer(player, request, JobWeaponResult::NotFoundAbilityEffectId);
    if (const auto* const cost = player.world.tables.masterJobWeaponReselectionMaterialData->GetById(weapon->itemId);
        isDrawn && cost) {
        // Reached for either choice, as long as a draw was waiting. If the payment fails, neither
        // the draw nor the abilities have been written, so the player can confirm again later.
        PayForReSelection(exchange, *cost);
        if (!Finish(exchange, player, request))
            return;
        // Removes only the draw that has been settled. Those for other abilities or groups stay
        // available.
        drawn.list.pop_back();
        player.Put(drawnShelf, drawn, uniqueId);
    }
    PutAbilities(player, uniqueId, abilities);
    Answer(player, request, JobWeaponResult::Success, request.AbilityIndex, uniqueId, {abilities[index]});
}

// Sends the abilities separately once the bag has been listed, in a single event for all weapons.
// A player without stored abilities gets no event.
void SendAbilities(Player& player) {
    JobWeaponEvent event;
    event.Operation = WeaponOperation::SendAbilityInfo;
    for (const auto& [uniqueId, weapon] : player.GetAll(jobWeaponShelf))
        event.TargetWeapons.push_back(weapon);
    if (!event.TargetWeapons.empty())
        player.Send(event);
}

} // namespace

// True only if the quest has a row in the job weapon table and the bag holds no weapon of its job
// that is far enough. An Awake quest asks for level 5, the others for level 2 or higher. For any
// other quest the answer is false.
bool IsWeaponMissing(const Player& player, std::int32_t questId) {
    using Quest = game::JobWeaponQuestData;
    const Quest* const quest =
        game::FindRow(player.world.tables.masterJobWeaponQuestData->records, &Quest::questId, questId);
    const std::int32_t wanted = quest && quest->questType == Quest::QuestType::Awake ? lastLevel : firstLevel + 1;
    return quest && std::ranges::none_of(player.GetAll(bagShelf), [&](const auto& item) {
               const JobWeaponItemData* const kind = FindKind(player, item.second.itemId);
               // The ID of the quest row is the job ID, which is why it is compared with the
               // weapon's job.
               return kind && kind->equippedJobId == quest->id && kind->level >= wanted;
           });
}

// All of these requests share one message type, so each handler is registered for one value of its
// Operation field.
void AddJobWeapons(Services& services) {
    services.bagListed.push_back(SendAbilities);
    services.On(&JobWeaponReq::Operation, WeaponOperation::Receive, Receive);
    services.On(&JobWeaponReq::Operation, WeaponOperation::Build, Build);
    services.On(&JobWeaponReq::Operation, WeaponOperation::Discard, Discard);
    services.On(&JobWeaponReq::Operation, WeaponOperation::ReSelectionStart, StartReSelection);
    services.On(&JobWeaponReq::Operation, WeaponOperation::ReSelectionAbilityConfirm, ConfirmReSelection);
}

} // namespace server
