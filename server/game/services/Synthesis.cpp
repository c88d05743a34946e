/*
 * Turns the materials of a recipe into its product, either at once or after a wait in a synthesis
 * slot. Begin takes the materials and, for recipes that need time, puts a Work on workShelf under
 * the slot number; the other handlers find it there by the same number. From then on the work can
 * be collected, cancelled for its materials, or finished early for gems. Each of these runs
 * through an Exchange, and the shelf is changed only after Finish reports success, so a refused
 * request leaves the work as it was.
 */
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "net/message/item/ComposeMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/item/TradeMessages.h"
#include "server/game/Achievements.h"
#include "server/game/Inventory.h"
#include "server/game/Missions.h"

#include <algorithm>

namespace server {
namespace {

using game::ComposeResponseCode, game::RecipeData, game::TradeType;
using Result = Exchange::Result;

// The 64-bit type matters: it makes the multiplications by a recipe's minutes run in 64 bits.
constexpr std::int64_t ticksPerMinute = 60 * game::DateTime::TicksPerSecond;
// Upper bound for times in one request, which also limits the amounts that are multiplied by it.
constexpr std::int32_t mostAtOnce = 100;

// A synthesis that is in progress, or whose product hasn't been collected yet. It occupies a synthesis slot. Recipes
// that take no time never use one.
struct Work : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    // Cancel, ShowTrade and Take refuse work whose recipe can't be found.
    std::int32_t recipeId = 0;
    // Multiplies both the product and the materials that a cancellation returns.
    std::int32_t times = 0;
    // Universal time, compared with the real time of the world. Shorten sets it to 0, which lies
    // in the past and so means finished.
    game::DateTimePacket end;
    std::vector<game::ItemDataPacketParameter> pieces; // individual materials, such as equipment
};
PACKET_MEMBERS(Work, {0, &Self::recipeId}, {1, &Self::times}, {2, &Self::end}, {3, &Self::pieces})

constexpr Shelf<Work> workShelf{"work"}; // by synthesis slot

// Returns null for an unknown ID, which callers have to check before using the recipe.
const RecipeData* FindRecipe(const Player& player, std::int32_t id) {
    return player.world.tables.masterRecipeData->GetById(id);
}

// Returns 0 for work that began before the system clock was set back.
std::int32_t GetRemainingMinutes(const Player& player, const Work& work) {
    const std::int64_t ticks = work.end.ticksOfUniversalTime - player.world.GetRealTime().ticks;
    const RecipeData* const recipe = FindRecipe(player, work.recipeId);
    // More time left than the whole recipe takes can't come from normal waiting, so it counts as
    // finished. For a 30-minute recipe, 45 minutes left gives 0.
    if (ticks <= 0 || !recipe || ticks > recipe->timeMinute * ticksPerMinute)
        return 0;
    // Rounds up, so that 0 is reserved for finished work: a single tick left is still 1 minute,
    // and exactly 2 minutes stay 2. Take relies on this to refuse early collection.
    return static_cast<std::int32_t>((ticks + ticksPerMinute - 1) / ticksPerMinute);
}

// Goes to the next multiple of ten above the minutes, even from an exact multiple: 1 and 9 cost
// 10, 10 costs 20, and 25 costs 30.
std::int32_t GetShorteningCost(std::int32_t minutes) { // 0 for finished work
    return minutes == 0 ? 0 : minutes - minutes % 10 + 10;
}

// Lists what a single synthesis needs; callers apply the number of times. The two recipe arrays
// are matched by index, and an item ID of 0 marks an unused place.
game::TradePacketParameter GetMaterials(const RecipeData& recipe) {
    game::TradePacketParameter materials;
    for (std::size_t i = 0; i < recipe.materialItemIds.size(); ++i)
        if (recipe.materialItemIds[i] != 0) {
            game::ItemDataPacketParameter& item = materials.itemDatas.emplace_back();
            item.itemId = recipe.materialItemIds[i];
            item.itemStack = recipe.materialItemNums[i];
        }
    return materials;
}

// The result holds exactly one item entry, which ShowTrade relies on when it changes the first
// one.
game::TradePacketParameter GetProduct(const RecipeData& recipe) {
    game::TradePacketParameter product;
    game::ItemDataPacketParameter& item = product.itemDatas.emplace_back();
    item.itemId = recipe.finishedItemId;
    item.itemStack = recipe.finishedItemNum;
    return product;
}

void ListRecipes(Player& player, const game::RecipeListReq&) {
    game::RecipeListEvent answer;
    answer.recipeIDs = player.Get(walletShelf).recipeIds;
    player.Send(answer);
}

void ListSlots(Player& player, const game::ComposeListReq&) {
    game::ComposeListEvent answer;
    answer.slotMax = player.Get(walletShelf).composeQuota;
    // Creates one packet for each slot the player has, so slots without work are sent with their
    // default values.
    answer.slots.resize(static_cast<std::size_t>(answer.slotMax));
    // Work in a slot at or above the current quota is skipped, because its index would lie outside
    // the list.
    for (const auto& [slot, work] : player.GetAll(workShelf))
        if (const RecipeData* const recipe = FindRecipe(player, work.recipeId); recipe && slot < answer.slotMax) {
            game::ComposeSlotPacket& packet = answer.slots[static_cast<std::size_t>(slot)];
            packet.recipeId = work.recipeId;
            packet.remainingTimeMinute = GetRemainingMinutes(player, work);
            packet.finishedItemId = recipe->finishedItemId;
        }
    player.Send(answer);
}

// FailItemCompose and NotFoundItemComposeId have no case here, so both are answered as Failure.
ComposeResponseCode ToResponse(Result result) {
    switch (result) {
        case Result::Success:
            return ComposeResponseCode::Success;
        case Result::BagIsFull:
            return ComposeResponseCode::BagIsFull;
        case Result::NotEnoughMaterial:
            return ComposeResponseCode::NotEnoughMaterial;
        default:
            return ComposeResponseCode::Failure;
    }
}

void Begin(Player& player, std::int32_t recipeId, std::int32_t slot, std::int32_t times) {
    Exchange exchange(player);
    const RecipeData* const recipe = FindRecipe(player, recipeId);
    // The player must have learned the recipe, and the slot must exist and be empty. With a quota
    // of 3, slots 0 to 2 are valid. The slot is checked even for recipes that take no time,
    // although these store nothing in it.
    const bool isPossible = recipe && std::ranges::count(exchange.wallet.recipeIds, recipeId) != 0 && slot >= 0 &&
                            slot < exchange.wallet.composeQuota && times >= 1 && times <= mostAtOnce &&
                            !player.world.store.Find(workShelf, player.id, slot);
    if (isPossible) {
        exchange.Take(GetMaterials(*recipe), times);
        // The product goes into the same exchange as the materials, so one result covers both
        // sides.
        if (recipe->timeMinute == 0)
            exchange.Give(GetProduct(*recipe), times);
    } else {
        exchange.Fail(Result::FailItemCompose);
    }
    game::ComposeStartEvent answer;
    answer.result = ToResponse(exchange.Finish());
    player.Send(answer);
    // After this line recipe can't be null, because an impossible request was marked as failed
    // above.
    if (answer.result != ComposeResponseCode::Success)
        return;
    if (recipe->timeMinute > 0) {
        Work work;
        work.recipeId = recipeId;
        work.times = times;
        work.end.ticksOfUniversalTime = player.world.GetRealTime().ticks + recipe->timeMinute * ticksPerMinute;
        const game::MasterItemData& kinds = *player.world.tables.masterItemData;
        // Items that don't stack are remembered with all their data, since the recipe alone could
        // only describe a new item of that kind. Stackable materials needn't be stored, as
        // GiveBack works them out from the recipe.
        for (const game::ItemDataPacketParameter& item : exchange.GetChanges().ItemLose.itemDatas)
            if (!kinds.GetById(item.itemId)->IsStack())
                work.pieces.push_back(item);
        player.Put(workShelf, work, slot);
    }
    exchange.SendUpdate(TradeType::ComposeStart, slot);
    if (recipe->timeMinute == 0) // otherwise it counts when it is collected, as it can be cancelled until then
        Achieve(player, game::AchievementCategory::COMPOSITE_TOTAL, 0, times);
    // Like the client, counts the synthesis for missions when it begins.
    CountForMissions(player, game::MissionAchievementMissionCategory::ItemSynthesisCount, 0, times);
}
void BeginOne(Player& player, const game::ComposeStartReq& request) {
    Begin(player, request.recipeId, request.slotIndex, 1);
}
// Without a parameter the recipe is made once. The stack comes from the client as it is, and Begin
// checks its range.
void BeginSome(Player& player, const game::ComposeStartReq2& request) {
    Begin(player, request.recipeId, request.slotIndex,
          request.ComposeStartParam ? request.ComposeStartParam->stack : 1);
}

// Gives the materials back to the player. Equipment comes back unchanged.
void GiveBack(Exchange& exchange, const RecipeData& recipe, const Work& work) {
    game::TradePacketParameter materials = GetMaterials(recipe);
    for (game::ItemDataPacketParameter& material : materials.itemDatas)
        material.itemStack *= work.times;
    // Each stored piece replaces one unit of the amount worked out from the recipe. For 1 sword
    // and 5 ore made 2 times, the list starts with 2 swords and 10 ore; the two stored swords are
    // given back themselves, which leaves 0 swords and 10 ore for the final Give.
    for (const game::ItemDataPacketParameter& piece : work.pieces) {
        exchange.Give(piece);
        for (game::ItemDataPacketParameter& material : materials.itemDatas)
            if (material.itemId == piece.itemId && material.itemStack > 0) {
                --material.itemStack;
                // Stops after one entry, so that a recipe listing the same item twice isn't
                // reduced twice for a single piece.
                break;
            }
    }
    // Entries fully covered by pieces are removed, so that Give isn't asked for a stack of 0.
    std::erase_if(materials.itemDatas, [](const auto& material) { return material.itemStack == 0; });
    exchange.Give(materials);
}

// The remaining time isn't checked, so finished work that hasn't been collected can be cancelled
// too.
void Cancel(Player& player, const game::ComposeCancelReq& request) {
    const Work work = player.Get(workShelf, request.slotIndex);
    Exchange exchange(player);
    if (const RecipeData* const recipe = FindRecipe(player, work.recipeId))
        GiveBack(exchange, *recipe, work);
    else
        exchange.Fail(Result::NotFoundItemComposeId);
    game::ComposeCancelEvent answer;
    answer.result = ToResponse(exchange.Finish());
    if (answer.result == ComposeResponseCode::Success) {
        // The slot is freed only now. If the bag is full, the work stays and the player can try
        // again.
        player.world.store.Remove(workShelf, player.id, request.slotIndex);
        exchange.SendUpdate(TradeType::GiveBackCost);
    } else if (answer.result == ComposeResponseCode::BagIsFull) { // the client doesn't show the reason
        player.Announce("材料を戻すには、バッグの空きが足りません。", "Your bag has no room for the materials.");
    }
    player.Send(answer);
}

// Sends the result and cost of collecting the product, or of finishing it immediately.
void ShowTrade(Player& player, const game::TradeReq& request) {
    const Work work = player.Get(workShelf, request.tradeId);
    const RecipeData* const recipe = FindRecipe(player, work.recipeId);
    game::TradeEvent answer;
    answer.tradeType = request.tradeType;
    answer.tradeId = request.tradeId;
    if (!recipe) {
        answer.responseCode = game::TradeEventResponseCode::NotFoundItemComposeId;
    } else if (request.tradeType == TradeType::ComposeShortening) {
        // This is a quote and charges nothing. Shorten calculates the cost again when the player
        // accepts.
        answer.tradeLose.emplace().gem = GetShorteningCost(GetRemainingMinutes(player, work));
    } else {
        // The product is for one synthesis, so its stack is multiplied: 3 items made 4 times are
        // shown as 12.
        answer.tradeGet = GetProduct(*recipe);
        answer.tradeGet->itemDatas[0].itemStack *= work.times;
    }
    player.Send(answer);
}

void Take(Player& player, const game::InventoryUpdateReq& request) {
    const Work work = player.Get(workShelf, request.tradeId);
    const RecipeData* const recipe = FindRecipe(player, work.recipeId);
    Exchange exchange(player);
    // The time is checked again on the server, so a request that comes too early fails.
    if (recipe && GetRemainingMinutes(player, work) == 0)
        exchange.Give(GetProduct(*recipe), work.times);
    else
        exchange.Fail(Result::NotFoundItemComposeId);
    const bool isTaken = exchange.Finish() == Result::Success;
    exchange.SendUpdate(TradeType::ComposeGet, request.tradeId);
    if (!isTaken)
        return;
    // Removing the work any earlier would lose the product when the bag has no room for it.
    player.world.store.Remove(workShelf, player.id, request.tradeId);
    Achieve(player, game::AchievementCategory::COMPOSITE_TOTAL, 0, work.times);
}

void Shorten(Player& player, const game::ComposeShorteningReq& request) {
    Exchange exchange(player);
    // An empty slot has to be recognised here, because work without a known recipe has 0 minutes
    // left and would pass as finished at no cost.
    auto work = player.world.store.Find(workShelf, player.id, request.SlotIndex);
    // Uses the time left at this moment, so the price can be lower than the one shown: 30 gems at
    // 20 minutes, but 20 at 19.
    if (work)
        exchange.wallet.gem -= GetShorteningCost(GetRemainingMinutes(player, *work));
    else
        exchange.Fail(Result::NotFoundItemComposeId);
    const Result result = exchange.Finish();
    if (result == Result::Success) {
        // Nothing is handed out here. The work merely counts as finished, and the player collects
        // it through Take.
        work->end.ticksOfUniversalTime = 0;
        player.Put(workShelf, *work, request.SlotIndex);
    } else if (result == Result::NotEnoughGem) { // the client doesn't show the reason
        player.Announce("ジェムが足りません。", "You don't have enough gems.");
    }
    exchange.SendUpdate(TradeType::ComposeShortening, request.SlotIndex);
}

} // namespace

void AddSynthesis(Services& services) {
    services.On(ListRecipes);
    services.On(ListSlots);
    services.On(BeginOne);
    services.On(BeginSome);
    services.On(Cancel);
    // Trade requests carry a type, so these handlers are registered for particular values of it.
    // For a collection, ShowTrade answers the TradeReq and Take carries out the
    // InventoryUpdateReq.
    services.On(&game::TradeReq::tradeType, TradeType::ComposeGet, ShowTrade);
    services.On(&game::TradeReq::tradeType, TradeType::ComposeShortening, ShowTrade);
    services.On(&game::InventoryUpdateReq::tradeType, TradeType::ComposeGet, Take);
    services.On(Shorten);
}

} // namespace server
