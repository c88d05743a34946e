/*
 * Plays a client of a running game server and checks its answers to valid, repeated and refused
 * requests for job weapons. `AddWeaponRows` gives the server small tables. The fixture starts the
 * server on a temporary folder, connects a player and collects ten pieces of iron. The helpers
 * send a request and wait for its answer, and `Find` asks for the bag to get unique IDs and
 * amounts. Two tests also open the server's database, to read the purse or to change a weapon
 * directly. Costs add up during a test, so the expected amounts depend on the order of the steps.
 */
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobWeaponItemData.h"
#include "data/master/job/MasterJobWeaponPassiveData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/GameServerFixture.h"
#include "net/message/SortIdMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "server/game/Inventory.h"

#include <algorithm>

namespace game {
namespace {

// The ID of a weapon is ten times its job plus its level. `groupA` contains two abilities, each other group contains
// one.
enum Thing : std::int32_t { Iron = 1, Supplies = 20 };
constexpr std::int32_t ownJob = 1, otherJob = 2, firstWeapon = 11;
constexpr std::int32_t groupA = 10, groupB = 20, groupC = 30, ownGroup = 31;

void AddWeaponRows(MasterDatas& tables) {
    const auto addItem = [&](std::int32_t id, ItemCategory category, ItemFlag flag) {
        ItemData& item = tables.masterItemData->records.emplace_back();
        item.id = id;
        item.itemCategory = category;
        item.flags = static_cast<std::int32_t>(flag);
    };
    addItem(Iron, ItemCategory::Alchemy08Stone, ItemFlag::StackEnabled);
    // Job 1 gets the weapons 11 to 15, and job 2 gets 21 to 25. A test asks for 21 to see the
    // answer for a job that the player doesn't have.
    for (const std::int32_t job : {ownJob, otherJob})
        for (std::uint8_t level = 1; level <= 5; ++level) {
            JobWeaponItemData& row = tables.masterJobWeaponItemData->records.emplace_back();
            row.id = 10 * job + level;
            row.level = level;
            row.equippedJobId = job;
            row.buildedItemMstId = level < 5 ? row.id + 1 : 0;
            // A weapon has enough buildup for this from the start up to level 3. So a test can go
            // from 11 to 14 without any training, and the upgrade after that is refused.
            row.needBuildup = level < 4 ? 1 : 2;
            row.costZell = 10;
            row.costItemId1 = Iron;
            row.costItemNum1 = 2;
            addItem(row.id, ItemCategory::Sword, ItemFlag::AvatarEnabled);
        }
    // Weapon 14 is the one kind with a price for new draws, so the test of the draws first has to
    // upgrade to it.
    JobWeaponReselectionMaterialData& selection = tables.masterJobWeaponReselectionMaterialData->records.emplace_back();
    selection.id = firstWeapon + 3;
    selection.costItemId1 = Iron;
    selection.costItemNum1 = 1;
    // The effect is 100 plus the ID of the ability: `groupA` gives 101 or 102, `groupB` 103,
    // `groupC` 104 and `ownGroup` 105.
    for (const auto& [id, group] : {std::pair{1, groupA}, {2, groupA}, {3, groupB}, {4, groupC}, {5, ownGroup}}) {
        JobWeaponPassiveData& ability = tables.masterJobWeaponPassiveData->records.emplace_back();
        ability.id = id;
        ability.groupId = static_cast<JobWeaponAbilityGroup>(group);
        JobWeaponPassiveEffectData& effect = tables.masterJobWeaponPassiveEffectData->records.emplace_back();
        effect.id = ownJob;
        effect.categoryId = id;
        effect.minPassiveId = effect.maxPassiveId = 100 + id;
    }
    // Ten pieces of iron are enough for each test. The longest one takes three upgrades for two
    // each and a draw for one, which leaves three.
    QuestRewardData& supplies = tables.masterQuestRewardData->records.emplace_back();
    supplies.id = Supplies;
    supplies.maxCharge = 10;
    supplies.rewardItemIds = {Iron};
    supplies.rewardItemNums = {10};
}

class JobWeaponServices : public testing::Test {
protected:
    // The server needs the rows when it starts, so it is created here and not with the other
    // members. `server::` still means the namespace, although a member has the same name, because
    // the lookup in front of `::` ignores variables.
    JobWeaponServices() {
        server::GameServerOptions options;
        options.addRows = AddWeaponRows;
        server.emplace(folder, options);
        player.emplace(*server, "mira").requests.SendEnterField(121);
        player->requests.SendQuestRewardInventory(Supplies, player->config);
        player->Finish();
    }

    JobWeaponEvent Receive() { return player->Receive<JobWeaponEvent>().back(); } // events about the bag arrive first
    JobWeaponResult ReceiveWeapon(std::int32_t itemId) {
        player->requests.SendJobWeaponReceive(itemId);
        return Receive().Result;
    }
    JobWeaponResult Build(std::int64_t uniqueId, std::int32_t group) {
        player->requests.SendJobWeaponBuild(uniqueId, group, {});
        return Receive().Result;
    }
    JobWeaponEvent Draw(std::int64_t uniqueId, std::int32_t index, std::int32_t group) {
        player->requests.SendJobWeaponReSelectionStart(uniqueId, index, group, {});
        return Receive();
    }
    JobWeaponResult Confirm(std::int64_t uniqueId, std::int32_t index, std::int32_t effect) {
        player->requests.SendJobWeaponReSelectionConfirm(uniqueId, effect, index);
        return Receive().Result;
    }
    // Asks the server each time, because upgrades and discarded weapons change the bag. The empty
    // item has the unique ID 0, which shows that a weapon is gone.
    ItemDataPacketParameter Find(std::int32_t itemId) { // returns an empty item if there is none
        player->requests.SendGetInventory({});
        const auto items = player->Receive<SortIdEvent>().at(0).ItemDividedTransParam->items.value();
        const auto item = std::ranges::find(items, itemId, &ItemDataPacketParameter::itemId);
        return item != items.end() ? *item : ItemDataPacketParameter();
    }

    // Members are destroyed in reverse order, so the folder has to come first: it must outlast the
    // server that keeps its database there, and the server must outlast its player.
    TempFolder folder;
    std::optional<RunningServer> server;
    std::optional<FieldPlayer> player;
};

TEST_F(JobWeaponServices, GivesAndUpgradesOnlyEarnedWeapons) {
    using Result = JobWeaponResult;
    EXPECT_EQ(ReceiveWeapon(firstWeapon + 1), Result::Failure); // this weapon doesn't have the initial level
    EXPECT_EQ(ReceiveWeapon(Iron), Result::Failure);
    EXPECT_EQ(ReceiveWeapon(10 * otherJob + 1), Result::DisableJob);
    EXPECT_EQ(ReceiveWeapon(firstWeapon), Result::Success);
    EXPECT_EQ(ReceiveWeapon(firstWeapon), Result::Failure);

    const std::int64_t weapon = Find(firstWeapon).itemUniqueId;
    EXPECT_EQ(Build(Find(Iron).itemUniqueId, groupA), Result::NotHaveTargetItem);
    EXPECT_EQ(Build(4711, groupA), Result::NotHaveTargetItem);
    EXPECT_EQ(Build(weapon, ownGroup), Result::NotFoundAbilityEffectId);
    // The three refused upgrades have cost nothing.
    EXPECT_EQ(Find(Iron).itemStack, 10);
    EXPECT_EQ(Build(weapon, groupA), Result::Success);
    // The weapon has another unique ID since the upgrade, so the old one isn't found and the
    // player doesn't pay twice.
    EXPECT_EQ(Build(weapon, groupA), Result::NotHaveTargetItem); // a repeated request
    EXPECT_EQ(Find(Iron).itemStack, 8);
    const server::Store store(folder / "characters.db");
    EXPECT_EQ(store.Get(server::walletShelf, *store.FindCharacter("mira")).gold, 990);
}

TEST_F(JobWeaponServices, DiscardsWeaponsWithTheirMaterials) {
    using Result = JobWeaponResult;
    const auto discard = [this](std::int32_t kind) {
        player->requests.SendJobWeaponDiscard(Find(kind).itemUniqueId, {});
        return Receive().Result;
    };
    ReceiveWeapon(firstWeapon);
    server::Store store(folder / "characters.db");
    const std::int32_t id = *store.FindCharacter("mira");
    const ItemDataPacketParameter weapon = Find(firstWeapon);
    ItemDataPacketParameter changed = weapon;
    // The slot counts as filled because it has the unique ID of an item. The iron will do, as it
    // doesn't have to be a jewel.
    changed.Slot.emplace(1)[0].JewelUID = Find(Iron).itemUniqueId;
    // Writes to the database while the server is running. The server has to notice this with the
    // next request, so the test would fail if it kept its own copy of the bag.
    store.Put(server::bagShelf, id, weapon.itemUniqueId, changed);
    EXPECT_EQ(discard(firstWeapon), Result::CoreEquipped);
    EXPECT_EQ(Build(weapon.itemUniqueId, groupA), Result::CoreEquipped);
    // Empties the slot again, as the weapon could be neither discarded nor upgraded with it.
    store.Put(server::bagShelf, id, weapon.itemUniqueId, weapon);
    EXPECT_EQ(discard(firstWeapon), Result::Success);
    EXPECT_EQ(Find(firstWeapon).itemUniqueId, 0);
    EXPECT_EQ(Find(Iron).itemStack, 8); // without the two for the next level

    // The weapon is gone by now. Storing it under its old ID again, but as kind 14, saves three
    // upgrades and their iron.
    changed = weapon;
    changed.itemId = firstWeapon + 3;
    store.Put(server::bagShelf, id, weapon.itemUniqueId, changed);
    EXPECT_EQ(discard(firstWeapon + 3), Result::Failure); // the last levels can't be discarded
}

TEST_F(JobWeaponServices, DrawsOnlyNewAbilities) {
    using Result = JobWeaponResult;
    ReceiveWeapon(firstWeapon);
    // Follows the weapon through its upgrades: 11, 12 and 13 are used up, and 14 remains. The
    // third upgrade asks for `groupA` again and gets the ability that the first one left over, so
    // the weapon has 101 and 102 at the indices 0 and 2, in either order, and 103 between them.
    std::int32_t kind = firstWeapon;
    for (const std::int32_t group : {groupA, groupB, groupA})
        ASSERT_EQ(Build(Find(kind++).itemUniqueId, group), Result::Success);
    const std::int64_t weapon = Find(kind).itemUniqueId;
    // These are the nearest numbers outside the valid indices 0 to 2.
    for (const std::int32_t index : {-1, 3})
        EXPECT_EQ(Draw(weapon, index, groupC).Result, Result::Failure);
    // The weapon already has both abilities of this group.
    EXPECT_EQ(Draw(weapon, 1, groupA).Result, Result::NotFoundAbilityEffectId);
    // Three upgrades have taken six of the ten pieces, and the refused draws none.
    EXPECT_EQ(Find(Iron).itemStack, 4);
    EXPECT_EQ(Build(weapon, groupC), Result::NotEnoughLevel); // this step needs a weapon of level 2

    // Returns the effect on offer, or 0 if the draw is refused.
    const auto draw = [&](std::int32_t index) {
        const JobWeaponEvent answer = Draw(weapon, index, groupC);
        return answer.Result == Result::Success ? answer.TargetWeapons.at(0).abilities->at(0).abilityEffectId : 0;
    };
    EXPECT_EQ(draw(1), 104);
    EXPECT_EQ(draw(1), 104); // the offer stays the same until the player has decided
    EXPECT_EQ(draw(0), 104);
    EXPECT_EQ(Confirm(weapon, 0, 4711), Result::NotFoundAbilityEffectId); // neither the old ability nor the new one
    EXPECT_EQ(Confirm(weapon, 0, 104), Result::Success);
    EXPECT_EQ(Confirm(weapon, 0, 104), Result::Success); // a repeated request succeeds, too
    EXPECT_EQ(draw(1), 0);                               // the weapon already has this ability
    // It was taken with the first confirmation. Neither the repeated draws nor the repeated
    // confirmation have cost anything.
    EXPECT_EQ(Find(Iron).itemStack, 3);                  // the player has paid for a single draw
}

} // namespace
} // namespace game
