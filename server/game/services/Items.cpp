/*
 * Handles the use of items, which may heal, unlock features, open boxes, start buffs, teach
 * skills, enlarge the bag or warp the player, and also locks items. Use and StartBuffs take items
 * through an Exchange and store the effects only after Finish has succeeded. Unlocked features are
 * kept on the collection shelf, which MaySay and HasCollected query. Buffs are kept as end times,
 * from which the remaining time is computed when needed.
 */
#include "data/master/item/MasterItemBoxData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/SaveData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/TextUtil.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/FieldBuffMessages.h"
#include "platform/math/RandomEngine.h"
#include "server/game/ActivityWarps.h"
#include "server/game/Boxes.h"
#include "server/game/Characters.h"
#include "server/game/Collection.h"
#include "server/game/FieldBuffs.h"
#include "server/game/Inventory.h"
#include "server/game/battle/Battles.h"

#include <algorithm>
#include <random>

namespace server {
namespace {

using game::CollectedStampEvent, game::CommandEffectType, game::InventoryUpdateReq, game::ItemData;
using Result = Exchange::Result;

// Features unlocked by items, in the format of the event for the client.
constexpr Shelf<CollectedStampEvent> collectionShelf{"collection"};

// The lists to which an effect adds its value. A type may occur several times: HairId adds the
// same ID to four lists.
constexpr std::pair<CommandEffectType, std::vector<std::int32_t> CollectedStampEvent::*> unlocks[] = {
    {CommandEffectType::StampId, &CollectedStampEvent::StampIdList},
    {CommandEffectType::EmotionId, &CollectedStampEvent::EmotionIdList},
    {CommandEffectType::FaceId, &CollectedStampEvent::FaceIdList},
    {CommandEffectType::HairId, &CollectedStampEvent::HairIdList},
    {CommandEffectType::HairId, &CollectedStampEvent::FrontHairIdList},
    {CommandEffectType::HairId, &CollectedStampEvent::BackHairIdList},
    {CommandEffectType::HairId, &CollectedStampEvent::AddHairIdList},
    {CommandEffectType::FrontHairId, &CollectedStampEvent::FrontHairIdList},
    {CommandEffectType::BackHairId, &CollectedStampEvent::BackHairIdList},
    {CommandEffectType::AddHairId, &CollectedStampEvent::AddHairIdList},
    {CommandEffectType::JukeboxId, &CollectedStampEvent::JukeboxIdList}};

constexpr std::int32_t mostBoxes = 50; // opened in one step
constexpr std::int64_t buffSeconds = 30 * 60;
// IsInForce relies on this too: a stored end that lies further ahead would count as inactive, so
// StartBuffs must refuse it.
constexpr std::int64_t longestBuff = game::DateTime::TicksPerDay; // maximum total duration

// A buff that seems to last longer than the maximum began before the system clock was set back.
bool IsInForce(const World& world, const game::DateTimePacket& end) {
    const std::int64_t left = end.ticksOfUniversalTime - world.GetRealTime().ticks;
    return left > 0 && left <= longestBuff;
}

// Ends that have passed remain on the shelf and are filtered out here. The remaining time is cut
// to whole seconds.
std::vector<game::ActiveFieldBuffParameter> GetBuffs(const Player& player) {
    std::vector<game::ActiveFieldBuffParameter> buffs;
    const std::int64_t now = player.world.GetRealTime().ticks;
    for (const auto& [id, end] : player.GetAll(buffShelf))
        if (IsInForce(player.world, end)) {
            game::ActiveFieldBuffParameter& buff = buffs.emplace_back();
            buff.FieldBuffId = static_cast<std::int32_t>(id);
            buff.RemainingTimeSec =
                static_cast<std::int32_t>((end.ticksOfUniversalTime - now) / game::DateTime::TicksPerSecond);
        }
    return buffs;
}

// Returns the end of a buff after `times` more uses that begin at `now`.
game::DateTimePacket Prolong(const Player& player, std::int32_t buffId, std::int32_t times, std::int64_t now) {
    // An active buff is extended from its present end, another one starts at `now`: with 10
    // minutes left, 2 uses give 70 minutes; after expiry, they give 60.
    game::DateTimePacket end = player.Get(buffShelf, buffId);
    if (!IsInForce(player.world, end))
        end.ticksOfUniversalTime = now;
    end.ticksOfUniversalTime += times * buffSeconds * game::DateTime::TicksPerSecond;
    return end;
}

// Increases the character's stored hit points, with which it begins the next battle.
void Heal(const Player& player, std::int32_t characterId, const game::ItemEffectInfo& effect) {
    auto status = player.world.store.Find(statusShelf, player.id, characterId);
    if (!status)
        return;
    // The gain is relative to the maximum with equipment, whereas the stored points exclude
    // equipment. The lower bound of 1 prevents a division by zero below.
    const std::int64_t most = std::max(GetStatus(player, characterId).parameter.equipParam.maxHitPoint, 1),
                       all = status->maxHitPoint; // excluding the bonuses of equipment
    const std::int64_t gain =
        effect.type == CommandEffectType::RateCureHitPoint ? most * effect.value1 / 100 : effect.value1;
    // Scales the gain to the stored maximum, rounds up and stops at that maximum. If the maximum
    // is 800 without equipment and 1000 with it, a gain of 101 becomes 80.8, and so 81. Rounding
    // up keeps a small gain from vanishing.
    status->hitPoint = static_cast<std::int32_t>(std::min(status->hitPoint + (all * gain + most - 1) / most, all));
    player.Put(statusShelf, *status, characterId);
}

// Stores the destination of an item that warps the player outside. The client then requests that warp. If it
// disconnects before, the player is still outside at the next login.
void OpenWayOut(const Player& player) {
    const World& world = player.world;
    const std::int32_t mapId = game::FieldData::GetDisplayId(player.GetPlace().mapId);
    const game::MapData* const map = world.tables.masterMapData->GetById(mapId);
    // Without a row for the map, position 0 is looked up. The stored place changes only if the
    // result is a place and the player isn't in an activity.
    if (const Place end = world.GetEnd(map ? map->warpMapPosId : 0); world.IsPlace(end) && !IsInActivity(player))
        player.Put(placeShelf, end);
}

bool IsHealing(const game::ItemEffectInfo& effect) {
    return effect.type == CommandEffectType::AddCureHitPoint || effect.type == CommandEffectType::RateCureHitPoint;
}

// Calls `call` with each of the player's characters that a healing effect applies to.
template <class Call>
void ForEachHealed(const Player& player, std::int32_t characterId, const game::ItemEffectInfo& effect, Call call) {
    // Only the player and the partner are candidates, so a foreign `characterId` can't heal
    // anybody else.
    for (const std::int32_t id : {player.id, player.GetPartnerId()})
        if (id == characterId || effect.selectType == game::SelectType::FriendOverall)
            call(id);
}

bool IsUnlocked(const CollectedStampEvent& collection, const game::ItemEffectInfo& effect) {
    return std::ranges::any_of(unlocks, [&](const auto& unlock) {
        return unlock.first == effect.type && std::ranges::count(collection.*unlock.second, effect.value1) > 0;
    });
}

// Returns false if the effect would change nothing: nobody to heal, or something that the player already has.
bool IsUseful(const Player& player, std::int32_t characterId, const game::ItemEffectInfo& effect) {
    if (IsHealing(effect)) {
        bool isHurt = false;
        ForEachHealed(player, characterId, effect, [&](std::int32_t id) {
            const game::PlayerStatusPacket status = player.Get(statusShelf, id);
            isHurt |= status.hitPoint < status.maxHitPoint;
        });
        return isHurt;
    }
    if (effect.type == CommandEffectType::LearnSkill)
        return std::ranges::count(player.Get(statusShelf, player.id).haveSkills, effect.value1,
                                  &game::HaveSkillPacket::skillId) == 0;
    if (effect.type == CommandEffectType::FieldRandomItemPresent)
        return !ListSurprised(player).empty();
    // Effects without an entry in `unlocks`, such as boxes, bag space and warps, are never found
    // there and so count as useful.
    return !IsUnlocked(player.Get(collectionShelf), effect);
}

void SendCollection(Player& player) { player.Send(player.Get(collectionShelf)); }

// The client shows the effects of an item itself; this stores them.
void Apply(Player& player, std::int32_t characterId, const game::ItemEffectInfo& effect) {
    if (IsHealing(effect))
        return ForEachHealed(player, characterId, effect, [&](std::int32_t id) { Heal(player, id, effect); });
    CollectedStampEvent collection = player.Get(collectionShelf);
    // Skips lists that already have the ID, so no duplicates arise.
    for (const auto& [type, list] : unlocks)
        if (type == effect.type && std::ranges::find(collection.*list, effect.value1) == (collection.*list).end())
            (collection.*list).push_back(effect.value1);
    player.Put(collectionShelf, collection);
    if (effect.type == CommandEffectType::BagExpand) {
        game::TradePacketParameter wallet = player.Get(walletShelf);
        wallet.bagQuota += effect.value1;
        player.Put(walletShelf, wallet);
    } else if (effect.type == CommandEffectType::LearnSkill) {
        LearnSkills(player, {effect.value1});
    } else if (effect.type == CommandEffectType::Teleport) {
        OpenWayOut(player);
    }
}

// Draws once for each box and adds the reward to the exchange; the player gets it only when the
// caller finishes that. A draw without a content or reward row adds nothing.
void Open(Exchange& exchange, const game::MasterDatas& tables, std::int32_t boxId, std::int32_t times) {
    static game::Xorshift chance(std::random_device{}());
    for (; times > 0; --times)
        if (const game::ItemBoxData* const content = tables.masterItemBoxData->Lottery(boxId, chance))
            if (const auto* const reward = tables.masterQuestRewardData->GetById(content->questRewardId))
                exchange.Give(MakeBargain(*reward).get);
}

// The client doesn't show the reason, except for boxes.
void AnnounceRefusedUse(const Player& player, const game::ItemEffectInfo& effect, bool isUseful) {
    if (isUseful)
        player.Announce("いまは使えません。", "You can't use this now.");
    else if (IsHealing(effect))
        player.Announce("回復の必要はありません。", "There is nothing to heal.");
    else
        player.Announce("いま使っても、効果がありません。", "Using this now would have no effect.");
}

// Uses one item, or several boxes at once, and sends an update even after a refusal. `tradeSubId`
// is the character to heal.
void Use(Player& player, const InventoryUpdateReq& request) {
    Exchange exchange(player);
    const auto item = exchange.bag.find(request.itemUniqueId);
    const ItemData* const kind =
        item == exchange.bag.end() ? nullptr : player.world.tables.masterItemData->GetById(item->second.itemId);
    // An unknown item gets an empty effect, so the lines below can read it without testing `kind`.
    // Only the first effect of an item counts.
    const game::ItemEffectInfo effect = kind ? kind->itemEffects[0] : game::ItemEffectInfo();
    const bool isBox = effect.type == CommandEffectType::ItemBoxId;
    // A quantity of 0 or less counts as one.
    const std::int32_t times = std::max(request.tradeNum, 1);
    // Healing items can't be used once the client has entered a battle, which a friend may have started.
    const bool isPossible = !(IsHealing(effect) && player.world.serviceStates.Get<Battles>().IsFighting(player)) &&
                            !(effect.type == CommandEffectType::Teleport && player.IsWarping());
    const bool isUseful = IsUseful(player, request.tradeSubId, effect);
    // The first reason that applies is reported. An unlimited item that passes the tests matches
    // no branch, so it isn't taken.
    if (!kind)
        exchange.Fail(Result::NotFoundItem);
    else if (!kind->IsUse() || !isPossible || !isUseful)
        exchange.Fail(Result::ForbiddenUseItem);
    else if (times > (isBox ? mostBoxes : 1))
        exchange.Fail(Result::InvalidQuantity);
    else if (!kind->IsUnlimited())
        exchange.Take(request.itemUniqueId, times);
    // Draws only if the boxes could be taken. Both steps share one exchange, so Finish decides on
    // boxes and contents together.
    if (isBox && exchange.Check() == Result::Success)
        Open(exchange, player.world.tables, effect.value1, times);
    if (exchange.Finish() == Result::Success) {
        Apply(player, request.tradeSubId, effect);
        if (effect.type == CommandEffectType::FieldRandomItemPresent)
            SurpriseOthers(player, *kind);
    } else if (!isBox) {
        // An impossible use is passed as useful, so that a player with full hit points in a battle
        // reads that the item can't be used now, not that there is nothing to heal.
        AnnounceRefusedUse(player, effect, isUseful || !isPossible);
    }
    exchange.SendUpdate(request.tradeType, request.tradeId, request.tradeSubId);
}

// Lists the player's temporary buffs with the end of each.
game::FieldBuffListEvent MakeBuffList(const Player& player) {
    game::FieldBuffListEvent event;
    event.BuffList = GetBuffs(player);
    return event;
}

void SendBuffs(Player& player, const game::FieldBuffListReq&) { player.Send(MakeBuffList(player)); }

void SendRemainingBuffs(Player& player) { // sends buffs that are still active at the login
    if (!GetBuffs(player).empty())
        SendBuffs(player, {});
}

// Starts or extends buffs with one or more items. The request is refused as a whole if an item
// gives no buff or if a single buff would last too long.
void StartBuffs(Player& player, const game::FieldBuffStartReq& request) {
    std::vector<game::ItemUniqueIdWithStackParameter> items =
        request.TargetItems.value_or(std::vector<game::ItemUniqueIdWithStackParameter>());
    // Without a list, the request means one piece of `uniqueItemId`.
    if (items.empty()) {
        items.emplace_back().ItemUniqueId = request.uniqueItemId;
        items.back().Stack = 1;
    }
    Exchange exchange(player);
    std::map<std::int32_t, std::int32_t> uses; // by buff ID
    for (const game::ItemUniqueIdWithStackParameter& wanted : items) {
        const auto item = exchange.bag.find(wanted.ItemUniqueId);
        const ItemData* const kind =
            item == exchange.bag.end() ? nullptr : player.world.tables.masterItemData->GetById(item->second.itemId);
        // Different items may give the same buff, so their uses are added up before the limit is
        // checked. The quantity comes from the client and is clamped to what the stack holds,
        // which keeps the sum from becoming negative.
        if (kind && kind->itemEffects[0].type == CommandEffectType::BuffId)
            uses[kind->itemEffects[0].value1] += std::clamp(wanted.Stack, 0, item->second.itemStack);
        else
            exchange.Fail(Result::ForbiddenUseItem);
        exchange.Take(wanted.ItemUniqueId, wanted.Stack);
    }
    game::FieldBuffStartEvent answer;
    answer.TargetItemUniqueId = request.uniqueItemId;
    const std::int64_t now = player.world.GetRealTime().ticks;
    // 48 uses of an inactive buff last exactly 24 hours and are accepted, 49 are not. This must
    // come before Finish, or a refused request would cost the items.
    const bool isTooLong = std::ranges::any_of(uses, [&](const auto& buff) {
        return Prolong(player, buff.first, buff.second, now).ticksOfUniversalTime > now + longestBuff;
    });
    if (isTooLong) {
        answer.Result = game::FieldBuffStartResult::UseBuffLimit;
    } else if (exchange.Finish() == Result::Success) {
        answer.Result = game::FieldBuffStartResult::Success;
        for (const auto& [buff, times] : uses)
            player.Put(buffShelf, Prolong(player, buff, times, now), buff);
        const game::InventoryDiffPacketParameter& changes = exchange.GetChanges();
        answer.InventoryChanged.InventoryLose = changes.ItemLose.itemDatas;
        answer.InventoryChanged.InventoryChange = changes.ItemChange.itemDatas;
    }
    // Lists all active buffs, not only those started now, and does so after a refusal too.
    answer.BuffStarted = GetBuffs(player);
    player.Send(answer);
}

// Items that aren't in the bag are skipped; the answer doesn't mention them.
void Lock(Player& player, const game::ItemPropertyReq& request) {
    for (const game::ItemUniqueIdWithPropertyParameter& wanted : request.Items)
        if (auto item = player.world.store.Find(bagShelf, player.id, wanted.ItemUniqueId)) {
            item->Locked = wanted.Property != 0;
            player.Put(bagShelf, *item, wanted.ItemUniqueId);
        }
    player.Send(game::ItemPropertyEvent());
}

} // namespace

// Converts the same event that the client gets, so both start from the same remaining seconds.
game::ActiveFieldBuff GetFieldBuffs(const Player& player) {
    game::ActiveFieldBuff buffs;
    buffs.FromPacket(MakeBuffList(player), player.world.GetTime());
    return buffs;
}

// Other text and stamps without a lock are allowed; a locked stamp must be in the player's
// collection.
bool MaySay(const Player& player, std::string_view line) {
    const game::StampData* const stamp =
        game::TextUtil::TextCommandAnalysisForStamp(line, *player.world.tables.masterStampData);
    return !stamp || !stamp->lockFlag || std::ranges::count(player.Get(collectionShelf).StampIdList, stamp->id) > 0;
}

// An unknown item, or one whose first effect isn't unlocked, makes this false. The list is tested
// for being empty because all_of returns true for an empty one.
bool HasCollected(const Player& player, const game::QuestRewardData& goods) {
    const CollectedStampEvent collection = player.Get(collectionShelf);
    const auto isKnown = [&](std::int32_t itemId) {
        const ItemData* const item = player.world.tables.masterItemData->GetById(itemId);
        return item && IsUnlocked(collection, item->itemEffects[0]);
    };
    return !goods.rewardItemIds.empty() && std::ranges::all_of(goods.rewardItemIds, isKnown);
}

// InventoryUpdateReq is dispatched by its trade type, and Use receives only ItemUse.
void AddItems(Services& services) {
    services.login.push_back(SendCollection);
    services.login.push_back(SendRemainingBuffs);
    services.On(&InventoryUpdateReq::tradeType, game::TradeType::ItemUse, Use);
    services.On(Lock);
    services.On(SendBuffs);
    services.On(StartBuffs);
}

} // namespace server
