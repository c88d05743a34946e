/*
 * Handles a request to mine a rock. TryMining looks for a reason to refuse, then spends one tool
 * and draws one weighted drop per dig. Tools and finds collect in a single Exchange, and its
 * Finish decides whether the request succeeds. The Yield gathers the best category and the ranking
 * points across the digs, and is used after that success. The client gets an answer either way.
 */
#include "data/master/Lottery.h"
#include "data/master/activity/MasterMiningData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "platform/math/RandomEngine.h"
#include "server/game/Inventory.h"
#include "server/game/Rankings.h"

#include <algorithm>
#include <cmath>
#include <random>

// Mining is decided here, in one step: the tools are consumed and the finds are in the bag before the client starts the
// animation. So nothing that the client does afterwards can change the result.

namespace server {
namespace {

using game::MiningDropCategory, game::MiningDropData, game::MiningResult, game::TryMiningReq;
using Result = Exchange::Result;

// Limits one request, and with it the number of draws in the loop of TryMining.
constexpr std::int32_t mostMiningTools = 50;

// Looks in the exchange's bag, so a true result also means that bag.at() with this ID finds the
// item. TryMining depends on that when it reads the stack size.
bool IsMiningTool(const Player& player, const Exchange& exchange, std::int64_t uniqueId) {
    const auto item = exchange.bag.find(uniqueId);
    const game::ItemData* const data =
        item == exchange.bag.end() ? nullptr : player.world.tables.masterItemData->GetById(item->second.itemId);
    return data && std::ranges::any_of(data->itemEffects, [](const auto& effect) {
               return effect.type == game::CommandEffectType::MiningTool;
           });
}

MiningResult FindRock(const Player& player, std::int32_t miningId) {
    constexpr float reach = 8; // metres from the rock, as players can stand on any side
    const Place& place = player.GetPlace();
    const std::int32_t map = game::FieldData::GetDisplayId(place.mapId);
    // Tells an unknown rock from one out of reach: this value stays only if no row has the ID.
    MiningResult result = MiningResult::NotFoundMiningMst;
    for (const game::MiningData& rock : player.world.tables.masterMiningData->records)
        if (rock.miningId == miningId) {
            // Height is ignored. A player 3 m away in x and 4 m in z is at 5 m and can mine, while
            // one at exactly 8 m can't. A row that doesn't fit doesn't end the search, as another
            // row can have the same miningId.
            if (rock.id == map &&
                std::hypot(rock.miningPos.x - place.position.x, rock.miningPos.z - place.position.z) < reach)
                return MiningResult::Success;
            result = MiningResult::DifferentMapId;
        }
    return result;
}

const MiningDropData* DrawFind(const Player& player, std::int32_t miningId) {
    // Seeded once, at the first draw, and then shared by the digs of all players.
    static game::Xorshift dice(std::random_device{}());
    // The roll starts at 0, so its upper bound is total - 1: a total weight of 100 is rolled from
    // 0 to 99.
    return game::DrawByWeight(
        player.world.tables.masterMiningDropData->GetListByMiningId(miningId),
        [](const MiningDropData& drop) { return drop.weight; },
        [](std::int32_t total) { return game::UniformIntDistribution().Next(dice, 0, total - 1); });
}

struct Yield {
    MiningDropCategory best = MiningDropCategory::Success;
    std::int32_t points = 0;
};

// Checks that the bag has space for every possible find. Called before the find is drawn, or players with full bags
// could reject finds.
bool HasRoomForAll(const Player& player, std::int32_t miningId, const Exchange& exchange) {
    const game::MasterDatas& tables = player.world.tables;
    // Each find is tested by itself against the exchange as it is now, with the finds of earlier
    // digs.
    return std::ranges::all_of(tables.masterMiningDropData->GetListByMiningId(miningId), [&](const auto& drop) {
        return std::ranges::all_of(
            tables.masterMiningRewardData->GetListByMiningRewardId(drop.rewardId),
            [&](const auto& find) { return exchange.HasRoom(find.rewardItemId, find.rewardItemNum); });
    });
}

// Draws one drop, and adds its items to the exchange. A drop can be empty.
void Dig(const Player& player, std::int32_t miningId, Exchange& exchange, Yield& yield) {
    constexpr std::int32_t usualPoints = 1, treasurePoints = 10;
    const MiningDropData* const drop = DrawFind(player, miningId);
    if (!drop)
        return;
    const auto finds = player.world.tables.masterMiningRewardData->GetListByMiningRewardId(drop->rewardId);
    for (const game::MiningRewardData& find : finds)
        exchange.Give(find.rewardItemId, find.rewardItemNum);
    // Compares the enum's values, so their order is the ranking of the categories. An empty drop
    // also takes part, but earns no points below. Three digs with an empty, a usual and a
    // GreatSuccess drop that has items earn 0 + 1 + 10 = 11 points.
    yield.best = std::max(yield.best, drop->dropCategory);
    if (!finds.empty())
        yield.points += drop->dropCategory == MiningDropCategory::GreatSuccess ? treasurePoints : usualPoints;
}

void TryMining(Player& player, const TryMiningReq& request) {
    // A request without a quantity means one dig.
    const std::int32_t count = request.Quantity ? request.Quantity->Value : 1;
    game::TryMiningEvent answer;
    answer.Operation = game::MiningOperationCode::TryMining;
    answer.Result = FindRock(player, request.CatchID);
    // The order of the checks matters: the stack size is only read once the tool is known to be in
    // the bag.
    Exchange exchange(player);
    if (answer.Result != MiningResult::Success)
        exchange.Fail(Result::NotFoundDropId);
    else if (!IsMiningTool(player, exchange, request.MiningToolUID))
        exchange.Fail(Result::NotFoundItem);
    else if (count < 1 || count > std::min(mostMiningTools, exchange.bag.at(request.MiningToolUID).itemStack))
        exchange.Fail(Result::InvalidQuantity);
    else if (!HasRoomForAll(player, request.CatchID, exchange))
        exchange.Fail(Result::BagIsFull);
    Yield yield;
    // Space is checked again before each dig, as the previous finds may have filled the bag. If it
    // runs out after 3 of 5 digs, those 3 count and the other 2 tools aren't taken.
    if (exchange.Check() == Result::Success)
        for (std::int32_t i = 0; i < count && HasRoomForAll(player, request.CatchID, exchange); ++i) {
            exchange.Take(request.MiningToolUID);
            Dig(player, request.CatchID, exchange, yield);
        }
    if (const Result result = exchange.Finish(); result == Result::Success) {
        answer.DropCategory = yield.best;
        AddPoints(player, Ranking::Digging, yield.points);
    } else if (answer.Result == MiningResult::Success) {
        // A failure from FindRock is kept as it is. Of the others, only a full bag has its own
        // result; a wrong tool or quantity becomes NotHaveCost.
        answer.Result = result == Result::BagIsFull ? MiningResult::BagIsFull : MiningResult::NotHaveCost;
    }
    player.Send(answer);
    exchange.SendUpdate(game::TradeType::Mining);
}

} // namespace

void AddMining(Services& services) { services.On(TryMining); }

} // namespace server
