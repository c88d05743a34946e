/*
 * Sends requests to use, wear and restyle items and checks the outcome in the player's stored
 * status, bag and wallet. The constructor fills the item table with ten items and logs Mira in, so
 * every test starts from the same definitions. A test hands items out with Give, whose result is
 * the unique ID that the requests name, then calls Use or Wear and reads the shelves again. Wear
 * returns what is stored after the request, so a refused one shows as unchanged equipment.
 */
#include "core/const/BattleTypes.h"
#include "core/const/CommandEffectType.h"
#include "core/const/EquipmentTypes.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/status/CharacterStatus.h"
#include "net/message/item/EquipMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/social/ChatMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Characters.h"
#include "server/game/battle/Battles.h"
#include "world/supply/Encounters.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

// Uses and wears items, as the player alone and with the partner.
class UsedItems : public ServiceFixture {
protected:
    using Result = InventoryUpdateResponseCode;

    // The values are the item IDs. They count up from 1 in the order in which the constructor adds
    // the records, and the constructor relies on that to find a record by its ID.
    enum Thing : std::int32_t { Salve = 1, Feast, Broth, Backpack, HealthRing, Ring, Blade, SecondBlade, Ticket, Foil };

    UsedItems() {
        // Appends a record and returns its address for further changes. Use the address before the
        // next call, as a growing list may move its records.
        const auto add = [this](std::int32_t id, ItemFlag flag, CommandEffectType effect = {}, std::int32_t value = 0) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            item.flags = static_cast<int>(ItemFlag::StackEnabled) | static_cast<int>(flag);
            item.itemEffects[0] = {SelectType::FriendMy, effect, value, 0};
            return &item;
        };
        add(Salve, ItemFlag::UseEnabled, CommandEffectType::AddCureHitPoint, 30);
        add(Feast, ItemFlag::UseEnabled, CommandEffectType::AddCureHitPoint, 30)->itemEffects[0].selectType =
            SelectType::FriendOverall;
        add(Broth, ItemFlag::UseEnabled, CommandEffectType::RateCureHitPoint, 20);
        add(Backpack, ItemFlag::UseEnabled, CommandEffectType::BagExpand, 5);
        for (const std::int32_t ring : {HealthRing, Ring})
            add(ring, ItemFlag::None)->itemCategory = ItemCategory::Accessory;
        for (const std::int32_t blade : {Blade, SecondBlade}) {
            ItemData& weapon = *add(blade, ItemFlag::None);
            weapon.itemCategory = ItemCategory::Sword;
            weapon.equipFlags = blade == Blade ? 160 : 144; // for the right and the left hand
        }
        // The effect is the salve's, but UseEnabled is absent, so it is the flag that makes the
        // server refuse this item.
        add(Ticket, ItemFlag::None, CommandEffectType::AddCureHitPoint, 30);
        ItemData& foil = *add(Foil, ItemFlag::AvatarEnabled);
        foil.itemCategory = ItemCategory::Sword;
        foil.equipFlags = 160;
        // HealthRing is 5, so this is the fifth record. The index fits only while the table starts
        // empty and the calls above follow the order of the enum.
        world.tables.masterItemData->records[HealthRing - 1].status.maxHitPoint = 200;
        mira = &LogIn("mira");
    }

    void SetHitPoints(std::int32_t own, std::int32_t partners) const { // of 200
        for (const auto& [id, hitPoint] : {std::pair{mira->id, own}, {mira->GetPartnerId(), partners}}) {
            PlayerStatusPacket status = mira->Get(server::statusShelf, id);
            // A fixed total of 200 for both characters lets the tests state exact results for
            // effects that depend on the maximum.
            status.baseStatus.life = status.maxHitPoint = 200;
            status.hitPoint = hitPoint;
            mira->Put(server::statusShelf, status, id);
        }
    }
    std::int32_t GetHitPoints(std::int32_t id) const { return mira->Get(server::statusShelf, id).hitPoint; }
    Result Use(std::int64_t item, std::int32_t characterId, std::int32_t count = 1) {
        InventoryUpdateReq request;
        request.tradeType = TradeType::ItemUse;
        request.tradeSubId = characterId;
        request.tradeNum = count;
        request.itemUniqueId = item;
        return Ask<InventoryUpdateEvent>(*mira, request).responseCode;
    }
    std::vector<std::int64_t> Wear(std::vector<std::int64_t> items) { // returns what the player wears then
        EquipMainReq request;
        request.characterId = mira->id;
        request.itemUniqueIds = std::move(items);
        Ask(*mira, request);
        return mira->Get(server::statusShelf, mira->id).equipItemUniqueIds;
    }

    server::Player* mira = nullptr;
};

// Hit points are set anew for each case, so no case depends on the one before. The salve adds 30:
// 80 becomes 110, but 185 stops at 200 instead of 215. The broth restores 20 percent of 200, so 80
// becomes 120. An item is refused if nobody it is meant for is hurt, even when the other character
// is.
TEST_F(UsedItems, HealWhomTheyAreFor) {
    const struct {
        const char* what;
        Thing item;
        bool isForPartner;
        std::int32_t own, partners; // hit points before
        Result result;
        std::int32_t ownThen, partnersThen;
    } cases[] = {
        {"30 hit points", Salve, false, 80, 90, Result::Success, 110, 90},
        {"for the partner", Salve, true, 80, 90, Result::Success, 80, 120},
        {"not more than all", Salve, false, 185, 90, Result::Success, 200, 90},
        {"a healthy player with a hurt partner", Salve, false, 200, 90, Result::ForbiddenUseItem, 200, 90},
        {"both", Feast, false, 80, 90, Result::Success, 110, 120},
        {"both, of whom one is healthy", Feast, false, 200, 90, Result::Success, 200, 120},
        {"both, who are healthy", Feast, false, 200, 200, Result::ForbiddenUseItem, 200, 200},
        {"a fifth", Broth, false, 80, 90, Result::Success, 120, 90},
        {"what isn't for use", Ticket, false, 80, 90, Result::ForbiddenUseItem, 80, 90},
    };
    for (const auto& [what, thing, isForPartner, own, partners, result, ownThen, partnersThen] : cases) {
        SetHitPoints(own, partners);
        // Each case has its own stack of three: 2 left means that one was used, 3 that the refusal
        // cost nothing.
        const std::int64_t item = Give(*mira, thing, 3);
        EXPECT_EQ(Use(item, isForPartner ? mira->GetPartnerId() : mira->id), result) << what;
        // A refusal comes with one announcement. Receiving also removes it, so it isn't counted
        // again in the next case.
        EXPECT_EQ(Receive<AnnounceEvent>(*mira).size(), result == Result::Success ? 0u : 1u) << what;
        EXPECT_EQ(GetHitPoints(mira->id), ownThen) << what;
        EXPECT_EQ(GetHitPoints(mira->GetPartnerId()), partnersThen) << what;
        EXPECT_EQ(mira->Get(server::bagShelf, item).itemStack, result == Result::Success ? 2 : 3) << what;
    }
}

// The stored hit points don't include the bonuses of equipment.
TEST_F(UsedItems, HealTheSameHitPointsWhateverIsWorn) {
    SetHitPoints(80, 200);
    // The ring adds 200 to the maximum of 200. The stored 80 of 200 then count as 160 of 400.
    Wear({0, 0, 0, 0, 0, Give(*mira, HealthRing), 0, 0});
    ASSERT_EQ(server::GetStatus(*mira, mira->id).parameter.equipParam.maxHitPoint, 400);
    Use(Give(*mira, Salve), mira->id);
    EXPECT_EQ(GetHitPoints(mira->id), 95); // 190 of 400, which were 160
    // 20 percent of 400 is 80, so 190 becomes 270 of 400, which is stored as 135 of 200.
    Use(Give(*mira, Broth), mira->id);
    EXPECT_EQ(GetHitPoints(mira->id), 135);
}

// Joining a battle doesn't block healing yet, the acknowledgement does. The backpack still works
// after it, so the ban doesn't cover every item. One of the three salves is used before the
// acknowledgement, and the refused use takes none.
TEST_F(UsedItems, HealNobodyInABattle) {
    SetHitPoints(80, 90);
    const std::int64_t salve = Give(*mira, Salve, 3), backpack = Give(*mira, Backpack);
    const server::Encounter encounter{.monsters = {world::Puffling}};
    server::Battle& battle = world.serviceStates.Get<server::Battles>().Start(world, encounter, 0);
    battle.Join(*mira);
    EXPECT_EQ(Use(salve, mira->id), Result::Success); // the client hasn't entered the battle yet
    battle.Acknowledge(*mira);
    EXPECT_EQ(Use(salve, mira->id), Result::ForbiddenUseItem);
    EXPECT_EQ(Use(backpack, mira->id), Result::Success);
    EXPECT_EQ(mira->Get(server::bagShelf, salve).itemStack, 2);
}

// Asking for two at once is refused and changes nothing. Each of the two accepted uses adds the
// effect's value of 5, which makes 10 more slots and leaves one of the three backpacks.
TEST_F(UsedItems, EnlargeTheBagOnceForEach) {
    const std::int32_t slots = mira->Get(server::walletShelf).bagQuota;
    const std::int64_t backpacks = Give(*mira, Backpack, 3);
    EXPECT_EQ(Use(backpacks, mira->id, 2), Result::InvalidQuantity);
    EXPECT_EQ(Use(backpacks, mira->id), Result::Success);
    EXPECT_EQ(Use(backpacks, mira->id), Result::Success);
    EXPECT_EQ(mira->Get(server::walletShelf).bagQuota, slots + 10);
    EXPECT_EQ(mira->Get(server::bagShelf, backpacks).itemStack, 1);
}

TEST_F(UsedItems, AreWornInOnePlaceOnly) {
    const std::int64_t ring = Give(*mira, Ring), other = Give(*mira, Ring, 1, server::storageShelf),
                       blade = Give(*mira, Blade), second = Give(*mira, SecondBlade);
    const std::int64_t tomsRing = Give(LogIn("tom"), Ring);
    const std::vector<std::int64_t> none(static_cast<std::size_t>(EquipsIndex::Max));
    const struct {
        const char* what;
        std::vector<std::int64_t> items;
        bool isPossible;
    } cases[] = {
        {"the same ring twice", {0, 0, 0, 0, 0, ring, ring, 0}, false},
        {"a ring as a hat", {0, 0, ring, 0, 0, 0, 0, 0}, false},
        {"a ring of another player", {0, 0, 0, 0, 0, tomsRing, 0, 0}, false},
        {"too few places", {0, 0, 0, 0, 0, ring}, false},
        {"a blade for the left hand in the right one", {second, 0, 0, 0, 0, 0, 0, 0}, false},
        {"two blades, and two rings of which one is in the warehouse", {blade, second, 0, 0, 0, ring, 0, other}, true},
    };
    // The accepted case has to stay last. The refused ones are compared with empty places, and
    // these would no longer be empty once something had been put on.
    for (const auto& [what, items, isPossible] : cases)
        EXPECT_EQ(Wear(items), isPossible ? items : none) << what;
}

TEST_F(UsedItems, ChangeTheLookOnlyOfWhatIsWorn) {
    const std::int64_t foil = Give(*mira, Foil), blade = Give(*mira, Blade);
    const auto wearLook = [&] {
        EquipAvatarReq request;
        request.characterId = mira->id;
        request.itemUniqueIds = {foil, 0, 0, 0, 0, 0, 0, 0};
        Ask(*mira, request);
    };
    const auto getLook = [&] { return mira->Get(server::statusShelf, mira->id).avatarEquipItemUniqueIds.at(0); };
    wearLook();
    EXPECT_EQ(getLook(), 0); // the hand is empty
    Wear({blade, 0, 0, 0, 0, 0, 0, 0});
    wearLook();
    EXPECT_EQ(getLook(), foil);
    // Taking the blade off removes the look as well, without another request for it.
    Wear({0, 0, 0, 0, 0, 0, 0, 0});
    EXPECT_EQ(getLook(), 0);
}

} // namespace
} // namespace game
