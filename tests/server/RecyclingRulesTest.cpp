/*
 * Checks how the server turns equipment into materials and how it changes the abilities of a
 * piece. The constructor fills the master tables with a few made-up rows and then logs in one
 * player. Recycle builds a request for whichever operation a test names and hands back the
 * server's answer. The tests then read the player's bag itself, so a refusal has to leave it
 * unchanged and a success has to show up there.
 */
#include "data/master/equip/MasterEquipRecycleData.h"
#include "data/master/item/MasterItemData.h"
#include "net/message/item/SmithingMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Characters.h"

namespace game {
namespace {

// Turns equipment into materials, and gives it abilities.
class RecyclingRules : public ServiceFixture {
protected:
    using Result = EquipRecycleResult;
    using Code = EquipRecycleOperationCode;

    // The order matters: the constructor makes ids up to Mitre single pieces of equipment and lets
    // the later ones stack.
    enum Thing : std::int32_t { Rapier = 1, Mitre, Scrap, Dust, Oil, Glue };

    RecyclingRules() {
        for (const std::int32_t id : {Rapier, Mitre, Scrap, Dust, Oil, Glue}) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            item.flags = id <= Mitre ? 0 : static_cast<int>(ItemFlag::StackEnabled);
            item.itemCategory = id == Rapier ? ItemCategory::Sword : id == Mitre ? ItemCategory::Helm : ItemCategory{};
            item.bagSlotConsumption = 1;
        }
        // The last number is the amount per piece: a rapier gives 3 scrap and 1 dust, a mitre 2
        // scrap.
        world.tables.masterEquipRecycleConvertItemData->records = {{{Rapier}, {{Scrap, 1, 3}, {Dust, 2, 1}}},
                                                                   {{Mitre}, {{Scrap, 1, 2}}}};
        world.tables.masterEquipRecycleAbilityBaseData->records = {{{Rapier}, 2, 2}, {{Mitre}, 1, 1}};
        // Oil works on swords only and draws from the abilities of 91, which are 9101 and 9102.
        // 9201 is there so that a wrong choice would show.
        world.tables.masterEquipRecycleCustomItemData->records = {{{Oil}, {{ItemCategory::Sword, 91}}}};
        world.tables.masterEquipRecycleCustomAbilityData->records = {{{9101}, 1}, {{9102}, 1}, {{9201}, 1}};
        mira = &LogIn("mira");
    }
    // A piece or ability of 0 is left out of the request. Naming an ability requires a piece as
    // well, since it is written into the TargetWeapon that the piece creates. Conversion has no
    // target: the pieces to be converted go into cost.
    EquipRecycleEvent Recycle(Code operation, std::int64_t piece, const std::vector<std::int64_t>& cost,
                              std::int32_t slot = 0, std::int32_t ability = 0) {
        EquipRecycleReq request;
        request.Operation = operation;
        request.AbilityIndex = slot;
        if (piece != 0)
            request.TargetWeapon.emplace().uniqueId = piece;
        if (ability != 0)
            request.TargetWeapon->abilities.emplace(1).at(0).abilityId = ability;
        request.CostItems.emplace();
        for (const std::int64_t item : cost) {
            request.CostItems->emplace_back().ItemUniqueId = item;
            request.CostItems->back().Stack = 1;
        }
        return Ask<EquipRecycleEvent>(*mira, request);
    }

    server::Player* mira = nullptr;
};

TEST_F(RecyclingRules, TurnSeveralPiecesIntoAllTheirMaterials) {
    const std::int64_t first = Give(*mira, Rapier), second = Give(*mira, Rapier), mitre = Give(*mira, Mitre),
                       locked = Give(*mira, Rapier), worn = Give(*mira, Rapier), cored = Give(*mira, Rapier),
                       glue = Give(*mira, Glue);
    // Works on a copy, which has to be put back under the same id to take effect.
    const auto change = [this](std::int64_t id, auto set) {
        ItemDataPacketParameter item = mira->Get(server::bagShelf, id);
        set(item);
        mira->Put(server::bagShelf, item, id);
    };
    change(locked, [](auto& item) { item.Locked = true; });
    change(cored, [=](auto& item) { item.Slot.emplace(1).at(0).JewelUID = glue; });
    // Wearing is recorded in the player's status, not in the item.
    ChangeStatus(*mira, mira->id, [=](PlayerStatusPacket& status) { status.equipItemUniqueIds[0] = worn; });
    const Amounts before = Count(*mira);
    // Apart from the empty list, each request includes a rapier that could be converted by itself.
    // The unchanged count shows that one bad piece stops the whole request, wherever it stands in
    // the list.
    for (const auto& [pieces, result] : {std::pair{std::vector{first, locked}, Result::Locked},
                                         {std::vector{first, worn}, Result::Equipped},
                                         {std::vector{cored, first}, Result::CoreEquipped},
                                         {std::vector{first, glue}, Result::Failure},
                                         {std::vector{first, first}, Result::Failure},
                                         {std::vector<std::int64_t>(), Result::NotHaveCost}}) {
        EXPECT_EQ(Recycle(Code::Convert, 0, pieces).Result, result);
        EXPECT_EQ(Count(*mira), before);
    }
    EXPECT_EQ(Recycle(Code::Convert, 0, {first, second, mitre}).Result, Result::Success);
    // Five rapiers less two leave 3. Scrap is 3 + 3 + 2 = 8 and dust is 1 + 1 = 2.
    EXPECT_EQ(Count(*mira), (Amounts{{Rapier, 3}, {Glue, 1}, {Scrap, 8}, {Dust, 2}}));
}

TEST_F(RecyclingRules, OfferAbilitiesThatThePlayerMayDecline) {
    const std::int64_t rapier = Give(*mira, Rapier), mitre = Give(*mira, Mitre), oil = Give(*mira, Oil, 10);
    const auto getAbility = [&] { return mira->Get(server::bagShelf, rapier).recycleAbilities.at(0).abilityId; };
    EXPECT_EQ(Recycle(Code::AbilityCustom, mitre, {oil}).Result, Result::NotMatchItemCategory);
    EXPECT_EQ(Recycle(Code::AbilityCustom, rapier, {Give(*mira, Glue)}).Result, Result::NotHaveCost);
    EXPECT_EQ(Count(*mira)[Oil], 10);
    EXPECT_EQ(Recycle(Code::AbilityCustom, rapier, {oil}).Result, Result::Success);
    // The sum less one ability leaves the other: 9101 + 9102 - 9101 = 9102.
    const std::int32_t first = getAbility(), other = 9101 + 9102 - first; // these belong to the material
    EXPECT_TRUE(first == 9101 || first == 9102) << first;
    // The first round declines with 0 and keeps the old ability; the second accepts. As the piece
    // already has one of the two abilities, the offer can only be the other.
    for (const std::int32_t wanted : {0, other}) {
        const EquipRecycleEvent offer = Recycle(Code::ReselectionStart, rapier, {oil});
        EXPECT_EQ(offer.TargetWeapons.at(0).abilities.value().at(0).abilityId, other);
        EXPECT_EQ(getAbility(), first);
        EXPECT_EQ(Recycle(Code::ReselectionConfirm, rapier, {}, 0, wanted).Result, Result::Success);
        EXPECT_EQ(getAbility(), wanted == 0 ? first : other);
        EXPECT_EQ(Recycle(Code::ReselectionConfirm, rapier, {}, 0, other).Result, Result::Failure); // decided already
    }
    // One oil went on the first ability and one on each of the two offers. Confirming costs
    // nothing, and declining gives nothing back.
    EXPECT_EQ(Count(*mira)[Oil], 10 - 3);
}

} // namespace
} // namespace game
