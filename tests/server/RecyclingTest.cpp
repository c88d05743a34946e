/*
 * Tests recycling through a running server and a player who sends requests to it and reads the
 * events that come back. AddRecyclingRows supplies the tables, the fixture starts the server with
 * them, and a quest reward hands the player a sword, materials and a recipe. Find and GetCost ask
 * for the inventory again whenever they are called, so the tests see the server's current state
 * rather than a copy of their own. Chances of 0 and 100 and small sets of abilities make the
 * results predictable.
 */
#include "data/master/equip/MasterEquipAwakenData.h"
#include "data/master/equip/MasterEquipRecycleData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/GameServerFixture.h"
#include "net/message/SortIdMessages.h"
#include "net/message/item/SmithingMessages.h"

#include <algorithm>

namespace game {
namespace {

constexpr std::int32_t reworkedSword = 1, dullThimble = 2, sureThimble = 3, spark = 4, betterSword = 5, ember = 6,
                       present = 10;

void AddRecyclingRows(MasterDatas& tables) {
    for (const std::int32_t id : {reworkedSword, dullThimble, sureThimble, spark, betterSword, ember}) {
        ItemData& item = tables.masterItemData->records.emplace_back();
        item.id = id;
        if (id != reworkedSword && id != betterSword)
            item.flags = static_cast<int>(ItemFlag::StackEnabled);
    }
    // The first record is reworkedSword, as the loop adds the ids in order. It has to be a sword
    // because spark and ember are listed for that category below.
    tables.masterItemData->records.front().itemCategory = ItemCategory::Sword;
    QuestRewardData& given = tables.masterQuestRewardData->records.emplace_back();
    given.id = present;
    given.maxCharge = 1;
    // Items and amounts are matched by position: 1 sword, 2 of each thimble, 4 sparks and 9
    // embers.
    given.rewardItemIds = {reworkedSword, dullThimble, sureThimble, spark, ember};
    given.rewardItemNums = {1, 2, 2, 4, 9};
    given.rewardRecipeIds = {betterSword};
    RecipeData& recipe = tables.masterRecipeData->records.emplace_back();
    recipe.id = recipe.finishedItemId = betterSword;
    recipe.finishedItemNum = recipe.materialItemNum = 1;
    // Long enough for the synthesis to be still running when the test cancels it.
    recipe.timeMinute = 10;
    recipe.materialItemIds = {reworkedSword, spark};
    recipe.materialItemNums = {1, 3};
    // The sword starts with one slot and can reach two.
    tables.masterEquipRecycleAbilityBaseData->records = {{{reworkedSword}, 1, 2}, {{betterSword}, 3, 4}};
    EquipAwakenData& awaken = tables.masterEquipAwakenData->records.emplace_back();
    awaken.id = reworkedSword;
    awaken.awakeness.resize(1);
    awaken.awakeness[0].awakenId = 1;
    awaken.awakeness[0].awakenItemMstId = betterSword;
    tables.masterEquipRecycleOverlimitBaseData->records = {{1, 0}};
    // The second number is the chance of success: dullThimble fails every time, sureThimble works
    // every time.
    tables.masterEquipRecycleOverlimitItemData->records = {{{dullThimble}, 0}, {{sureThimble}, 100}};
    // Spark leads to the two abilities 9101 and 9102, ember to the four from 9201 to 9204. Four
    // are just enough for two filled slots with an open offer for each.
    tables.masterEquipRecycleCustomItemData->records = {{{spark}, {{ItemCategory::Sword, 91}}},
                                                        {{ember}, {{ItemCategory::Sword, 92}}}};
    tables.masterEquipRecycleCustomAbilityData->records = {{{9101}, 1}, {{9102}, 1}, {{9201}, 1},
                                                           {{9202}, 1}, {{9203}, 1}, {{9204}, 1}};
}

class Recycling : public testing::Test {
protected:
    // The server needs the rows when it is built, and the player needs the running server, so the
    // optionals are filled in this order.
    Recycling() {
        server::GameServerOptions options;
        options.addRows = AddRecyclingRows;
        server.emplace(folder, options);
        player.emplace(*server, "mira").requests.SendEnterField(121);
        player->requests.SendQuestRewardInventory(present, player->config);
        player->Finish();
    }

    // Returns the first match, or an empty item whose unique id is 0 if there is none. The tests
    // use that to see that a piece has gone.
    ItemDataPacketParameter Find(std::int32_t itemId) {
        player->requests.SendGetInventory({});
        const auto items = player->Receive<SortIdEvent>().at(0).ItemDividedTransParam->items.value();
        const auto item = std::ranges::find(items, itemId, &ItemDataPacketParameter::itemId);
        return item == items.end() ? ItemDataPacketParameter() : *item;
    }
    // Counts entries, not amounts: a stack of nine counts as one.
    std::ptrdiff_t CountPieces(std::int32_t itemId) {
        player->requests.SendGetInventory({});
        const auto items = player->Receive<SortIdEvent>().at(0).ItemDividedTransParam->items.value();
        return std::ranges::count(items, itemId, &ItemDataPacketParameter::itemId);
    }
    // Pays a single item, whatever the stack holds. The inventory request inside is answered
    // before the caller's own request goes out, as arguments are evaluated before the call.
    ItemUniqueIdWithStackParameter GetCost(std::int32_t itemId) {
        ItemUniqueIdWithStackParameter cost;
        cost.ItemUniqueId = Find(itemId).itemUniqueId;
        cost.Stack = 1;
        return cost;
    }
    EquipRecycleEvent Receive() { return player->Receive<EquipRecycleEvent>().at(0); }
    EquipRecycleEvent Widen(std::int32_t material) {
        player->requests.SendEquipRecycleOverlimitReq(Find(reworkedSword).itemUniqueId, GetCost(material));
        return Receive();
    }

    // Members are destroyed in reverse order: the player goes first, then the server, and last the
    // folder that the server was given.
    TempFolder folder;
    std::optional<RunningServer> server;
    std::optional<FieldPlayer> player;
};

TEST_F(Recycling, FailedAttemptAddsNoSlot) {
    const EquipRecycleEvent failed = Widen(dullThimble);
    // The request is valid, though the item fails to add an ability slot.
    EXPECT_EQ(failed.Result, EquipRecycleResult::Success);
    // The answer shows the slot that the sword has from the tables, while the item in the bag
    // still stores none.
    EXPECT_EQ(failed.TargetWeapons.at(0).abilities->size(), 1u);
    EXPECT_TRUE(Find(reworkedSword).recycleAbilities.empty());
    // The failed attempt used up one of the two thimbles.
    EXPECT_EQ(Find(dullThimble).itemStack, 1);

    EXPECT_EQ(Widen(sureThimble).TargetWeapons.at(0).abilities->size(), 2u);
    EXPECT_EQ(Find(reworkedSword).recycleAbilities.size(), 2u);
    // Two slots are the limit. The refusal takes no thimble, so 2 - 1 = 1 is left.
    EXPECT_EQ(Widen(sureThimble).Result, EquipRecycleResult::MaxOverlimited);
    EXPECT_EQ(Find(sureThimble).itemStack, 1);
}

TEST_F(Recycling, AwakeningKeepsRecycledAbilities) {
    Widen(sureThimble);
    player->requests.SendEquipAwaken(Find(reworkedSword).itemUniqueId, EquipAwakenVariationType::Awaken, 1, {},
                                     player->config);
    // The widened sword brought two slots, while the row of the better one starts at three.
    EXPECT_EQ(Find(betterSword).recycleAbilities.size(), 3u);
}

TEST_F(Recycling, CancelledSynthesisKeepsRecycledAbilities) {
    Widen(sureThimble);
    const std::int64_t id = Find(reworkedSword).itemUniqueId;
    player->requests.SendComposeStart(betterSword, 0, 1, "", player->config);
    player->Finish();
    // The synthesis holds the sword and three of the four sparks until it is cancelled.
    EXPECT_EQ(Find(reworkedSword).itemUniqueId, 0);
    EXPECT_EQ(Find(spark).itemStack, 1);
    player->requests.SendComposeCancel(0);
    player->Finish();
    // The same piece comes back, not a new one like it, and the count below makes sure that there
    // is no second.
    EXPECT_EQ(Find(reworkedSword).itemUniqueId, id);
    EXPECT_EQ(CountPieces(reworkedSword), 1);
    EXPECT_EQ(Find(reworkedSword).recycleAbilities.size(), 2u);
    EXPECT_EQ(Find(spark).itemStack, 4);
}

// Each ability that is offered has been paid for. After a disconnect, the player may continue with another slot.
TEST_F(Recycling, KeepsOfferedAbilityForEachSlot) {
    Widen(sureThimble);
    const std::int64_t id = Find(reworkedSword).itemUniqueId;
    // The offered ability comes at position 0 of the answer, even when it is meant for slot 1.
    const auto offer = [&](std::int32_t slot) {
        player->requests.SendEquipRecycleReselectionStartReq(id, slot, GetCost(ember));
        return Receive().TargetWeapons.at(0).abilities->at(0).abilityId;
    };
    // Fills both slots for one ember each, 9 - 2 = 7.
    for (const std::int32_t slot : {0, 1}) {
        player->requests.SendEquipRecycleAbilityCustomReq(id, slot, GetCost(ember));
        Receive();
    }
    player->requests.SendEquipRecycleAbilityCustomReq(id, 0, GetCost(ember)); // this slot has an ability already
    EXPECT_EQ(Receive().Result, EquipRecycleResult::Failure);
    // These take two more embers, 7 - 2 = 5. Repeating an open offer, as below, gives the same
    // ability again and is free.
    const std::int32_t second = offer(1), first = offer(0);
    player->requests.SendEquipRecycleReselectionConfirmReq(id, 1, first); // this one is offered for the other slot
    EXPECT_EQ(Receive().Result, EquipRecycleResult::Failure);
    EXPECT_NE(first, second);
    EXPECT_EQ(offer(1), second);
    EXPECT_EQ(offer(0), first);
    EXPECT_EQ(Find(ember).itemStack, 5); // four were used
    // Confirming closes the offer for slot 1 alone; the one for slot 0 stays open.
    player->requests.SendEquipRecycleReselectionConfirmReq(id, 1, second);
    EXPECT_EQ(Receive().Result, EquipRecycleResult::Success);
    EXPECT_EQ(offer(0), first);
    // Slot 0 has one ability and is offered another, and slot 1 now has the second, so the only
    // choice left of the four is the one that slot 1 gave up.
    EXPECT_NE(offer(1), second); // a new one, which costs again
    EXPECT_EQ(Find(ember).itemStack, 4);
}

// The tables contain only two abilities for this material.
TEST_F(Recycling, OffersNoAbilityTwice) {
    Widen(sureThimble);
    const std::int64_t id = Find(reworkedSword).itemUniqueId;
    // Uses one of the two abilities that spark can give; the offer that follows takes the other.
    player->requests.SendEquipRecycleAbilityCustomReq(id, 0, GetCost(spark));
    EXPECT_EQ(Receive().Result, EquipRecycleResult::Success);
    player->requests.SendEquipRecycleReselectionStartReq(id, 0, GetCost(spark));
    const std::int32_t offered = Receive().TargetWeapons.at(0).abilities->at(0).abilityId;
    // The only other ability is still offered for slot 0.
    player->requests.SendEquipRecycleAbilityCustomReq(id, 1, GetCost(spark));
    EXPECT_EQ(Receive().Result, EquipRecycleResult::AlreadyHaveAbility);
    player->requests.SendEquipRecycleReselectionConfirmReq(id, 0, offered);
    EXPECT_EQ(Receive().TargetWeapons.at(0).abilities->at(0).abilityId, offered);
    // One spark went on the ability and one on the offer, 4 - 2 = 2. The refusal and the
    // confirmation were free.
    EXPECT_EQ(Find(spark).itemStack, 2);
}

} // namespace
} // namespace game
