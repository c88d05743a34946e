/*
 * Strengthens a player's partner with items, raises the limit on that, resets it, and takes
 * presents that raise affection. Requests that cost items collect their costs in an Exchange, and
 * the new build or affection is stored only after Finish reports success, so a refused request
 * leaves it unchanged. The stored build holds the counts and stat points, while GetPartnerBuild
 * works out the limits from the master table at each read. Code that needs the limits must
 * therefore go through that function and not read the shelf directly.
 */
#include "server/game/Partners.h"

#include "data/master/item/MasterItemData.h"
#include "data/master/partner/MasterPartnerLimitBreakData.h"
#include "data/player/status/PartnerBuildUtil.h"
#include "server/game/Characters.h"
#include "server/game/Missions.h"

#include <algorithm>
#include <limits>

// Presents for partners, and improving their stats.

namespace server {
namespace {

using game::InventoryUpdateReq, game::ItemData, game::PartnerBuildStateEvent;
using Result = Exchange::Result;

// The limit before the first limit break. GetPartnerBuild adds the Rate of each step reached to
// it.
constexpr std::int32_t firstBuildLimit = 20;
constexpr Shelf<PartnerBuildStateEvent> buildShelf{"partner build"}; // without the limits, which are calculated
constexpr Shelf<game::IntegerParameter> favourShelf{"favour"};

// Looks in the exchange's bag. Null means that the ID isn't in there or that the table has no row
// for the item, so callers must check before they read the result.
const ItemData* FindKind(const Player& player, const Exchange& exchange, std::int64_t uniqueId) {
    const auto item = exchange.bag.find(uniqueId);
    return item == exchange.bag.end() ? nullptr : player.world.tables.masterItemData->GetById(item->second.itemId);
}

void SendPartnerBuild(Player& player) { player.Send(GetPartnerBuild(player)); }

// Adds points to each stat, saturating on overflow.
void AddBuild(game::CharacterStatusBasePacket& state, const game::CharacterStatusBaseParameter& more) {
    using Packet = game::CharacterStatusBasePacket;
    using Points = game::CharacterStatusBaseParameter;
    // The packet and the parameter are different types, so each total is paired with the points
    // that raise it. A stat left out here would stay unchanged without any error.
    const std::pair<std::int32_t Packet::*, std::int32_t Points::*> members[] = {
        {&Packet::life, &Points::life},
        {&Packet::power, &Points::power},
        {&Packet::vitality, &Points::vitality},
        {&Packet::magicPower, &Points::magicPower},
        {&Packet::magicVitality, &Points::magicVitality}};
    // The sum is made in 64 bits and only then capped: 2147483640 + 10 becomes 2147483647 instead
    // of wrapping to a negative number.
    for (const auto& [total, points] : members)
        state.*total = static_cast<std::int32_t>(std::min<std::int64_t>(std::int64_t{state.*total} + more.*points,
                                                                        std::numeric_limits<std::int32_t>::max()));
}

// When the partner's maximum hit points change, the client heals the partner, so the server does, too.
void PutBuild(const Player& player, const PartnerBuildStateEvent& build) {
    // This has to be compared before the Put below. Afterwards, GetPartnerBuild would return the
    // new life, and the partner would never be healed.
    const bool heals = GetPartnerBuild(player).buildState.life != build.buildState.life;
    player.Put(buildShelf, build);
    if (!heals)
        return;
    game::PlayerStatusPacket status = player.Get(statusShelf, player.GetPartnerId());
    status.hitPoint = status.maxHitPoint;
    player.Put(statusShelf, status, player.GetPartnerId());
}

// Finishes the exchange and sends the outcome with the item changes, whether it succeeded or not.
// Callers must store their new state only if this returns true. Event can be any event with
// Result, ChangeItem and LoseItem.
template <class Event>
bool AnswerWithCost(Player& player, Exchange& exchange) {
    Event answer;
    answer.Result = exchange.Finish() == Result::Success;
    answer.ChangeItem = exchange.GetChanges().ItemChange.itemDatas;
    answer.LoseItem = exchange.GetChanges().ItemLose.itemDatas;
    player.Send(answer);
    return answer.Result;
}

// Works on a copy of the build that grows with each cost, so all stacks of a request share the
// remaining limit. With a limit of 20 and a count of 15, costs of 3 and 4 fail: the first raises
// the copy to 18, and then 4 is more than the 2 left.
void BuildUp(Player& player, const game::PartnerBuildUpReq& request) {
    Exchange exchange(player);
    PartnerBuildStateEvent build = GetPartnerBuild(player);
    // An empty list never enters the loop, so nothing in there could refuse it.
    if (request.costItems.empty())
        exchange.Fail(Result::NotFoundItem);
    for (const game::PartnerBuildUpCostParameter& cost : request.costItems) {
        // Looked up before Take, so that the kind is known even if this cost uses up the whole
        // stack.
        const ItemData* const kind = FindKind(player, exchange, cost.ItemUId);
        exchange.Take(cost.ItemUId, cost.Stack);
        if (!kind || !kind->IsPartnerBuildUpItem())
            exchange.Fail(Result::ForbiddenUseItem);
        else if (cost.Stack > build.buildLimit - build.buildCount)
            exchange.Fail(Result::InvalidQuantity);
        else if (cost.Stack > 0) {
            // Only positive stacks that fit get here, so the count can't pass the limit.
            build.buildCount += cost.Stack;
            AddBuild(build.buildState, game::PartnerBuildUtil::GetIncrease(*kind, cost.Stack));
        }
    }
    // The store still has the old build here, so this is the count before the request. Going from
    // 15 to 18 counts 3 for the missions.
    const std::int32_t before = GetPartnerBuild(player).buildCount;
    if (!AnswerWithCost<game::PartnerBuildUpEvent>(player, exchange))
        return;
    PutBuild(player, build);
    CountForMissions(player, game::MissionAchievementMissionCategory::BuidUpPartner, 0, build.buildCount - before);
}

// The raised limitBreak is also the ID of the step to pay for: a player at 2 pays the costs of
// step 3. After the last step there is no row, and the request fails.
void BreakLimit(Player& player, const game::PartnerBuildUpLimitBreakReq&) {
    Exchange exchange(player);
    PartnerBuildStateEvent build = GetPartnerBuild(player);
    ++build.limitBreak;
    if (const auto* const step = player.world.tables.masterPartnerLimitbreakData->GetById(build.limitBreak)) {
        // A step has up to three costs. An item ID of 0 marks an unused one.
        for (const auto& [item, count] :
             {std::pair{step->CostItem1Id, step->CostItem1Num}, std::pair{step->CostItem2Id, step->CostItem2Num},
              std::pair{step->CostItem3Id, step->CostItem3Num}})
            if (item != 0)
                exchange.TakeAny(item, count);
    } else {
        exchange.Fail(Result::ImpossibleToAcquire);
    }
    // Life doesn't change here, so a plain Put without PutBuild's healing is enough. The
    // buildLimit in this copy is still the old one, which does no harm, as GetPartnerBuild
    // calculates it again.
    if (AnswerWithCost<game::PartnerBuildUpLimitBreakEvent>(player, exchange))
        player.Put(buildShelf, build);
}

// The results of limit breaks are kept.
void Reset(Player& player, const game::PartnerBuildResetReq&) {
    // Nothing is taken and the items spent aren't returned, so this needs no exchange and has no
    // way to be refused. PutBuild heals the partner if the points lost included life.
    PartnerBuildStateEvent build = GetPartnerBuild(player);
    build.buildCount = 0;
    build.buildState = {};
    PutBuild(player, build);
    game::PartnerBuildResetEvent answer;
    answer.Result = true;
    answer.BuildLimit = build.buildLimit;
    player.Send(answer);
}

void SendFavour(Player& player) {
    game::PartnerFavorAbilityEvent event;
    event.FavorAbilityRate = player.Get(favourShelf).Value;
    player.Send(event);
}

// Takes the presents from the player's inventory, and increases the partner's affection. If one of them can't be given,
// changes nothing. Returns the response, with the result and the changes to the inventory.
game::InventoryUpdateEvent Give(Player& player, const std::vector<game::ItemUniqueIdWithStackParameter>& presents) {
    Exchange exchange(player);
    // Kept in 64 bits, so that large stacks can't overflow the sum before it is clamped.
    std::int64_t favour = player.Get(favourShelf).Value;
    std::int32_t count = 0; // excluding wrapping paper
    for (const game::ItemUniqueIdWithStackParameter& present : presents) {
        const ItemData* const kind = FindKind(player, exchange, present.ItemUniqueId);
        exchange.Take(present.ItemUniqueId, present.Stack);
        if (!kind || !kind->IsDrop())
            exchange.Fail(Result::ForbiddenRemoveItem);
        else
            favour += std::int64_t{kind->favorability} * present.Stack;
        if (kind && kind->itemEffects[0].type != game::CommandEffectType::WrappingPaper)
            count += present.Stack;
    }
    if (exchange.Finish() == Result::Success) {
        // Affection beyond the maximum is lost, although the presents are still taken. The lower
        // bound matters for items with negative favorability.
        player.Put(favourShelf,
                   static_cast<std::int32_t>(std::clamp<std::int64_t>(favour, 0, game::GameConstant::FavorabilityMax)));
        CountForMissions(player, game::MissionAchievementMissionCategory::PresentCount, 0, count);
    }
    return exchange.MakeAnswer(game::TradeType::ItemPresent);
}

// The affection is sent even after a refusal, and is then the unchanged value.
void GivePresents(Player& player, const game::PartnerPresentReq& request) {
    player.Send(Give(player, request.PresentItems));
    SendFavour(player);
}

void GiveItem(Player& player, const InventoryUpdateReq& request) {
    game::ItemUniqueIdWithStackParameter present;
    present.ItemUniqueId = request.itemUniqueId;
    // A tradeNum of 0 or less gives one item.
    present.Stack = std::max(request.tradeNum, 1);
    game::InventoryUpdateEvent answer = Give(player, {present});
    answer.tradeId = request.tradeId;
    answer.tradeSubId = request.tradeSubId;
    player.Send(answer);
    SendFavour(player);
}

} // namespace

// Overwrites whatever limits the stored record has. If steps 1 to 3 had a Rate of 5 each, a
// limitBreak of 2 would give 20 + 5 + 5 = 30. Changes to the table therefore apply to existing
// players, too.
PartnerBuildStateEvent GetPartnerBuild(const Player& player) {
    PartnerBuildStateEvent build = player.Get(buildShelf);
    const auto& steps = player.world.tables.masterPartnerLimitbreakData->records;
    build.maxLimitBreakCnt = static_cast<std::int32_t>(steps.size());
    build.buildLimit = firstBuildLimit;
    for (const game::PartnerLimitBreakData& step : steps)
        if (step.id <= build.limitBreak)
            build.buildLimit += step.Rate;
    return build;
}

void AddPartners(Services& services) {
    services.login.push_back(SendFavour);
    services.login.push_back(SendPartnerBuild);
    services.On(BuildUp);
    services.On(BreakLimit);
    services.On(Reset);
    services.On<game::PartnerBuildStateReq>(
        +[](Player& player, const game::RequestPacketBase&) { SendPartnerBuild(player); });
    services.On(GivePresents);
    // Other trade types of the same request aren't handled here.
    services.On(&InventoryUpdateReq::tradeType, game::TradeType::ItemPresent, GiveItem);
}

} // namespace server
