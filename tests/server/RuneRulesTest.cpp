/*
 * Checks what each step of raising a rune costs and what the rune gives to the character that
 * wears it. The fixture sets up one rune with its tables for levels, abilities and prices, and Do
 * sends the requests that open it, raise its limit, put it on or take it off. One test follows the
 * costs; the other lets the partner wear the rune, raises it with the player's experience, and
 * then removes it to see which effects end.
 */
#include "data/master/MasterAbilityEffect.h"
#include "data/master/equip/MasterComplexWeaponFamilyData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/rune/MasterRuneLevelUpData.h"
#include "data/master/rune/MasterRuneLimitBreakData.h"
#include "data/master/rune/MasterRuneLimitBreakMaterialData.h"
#include "data/master/rune/MasterRuneOpenMaterialData.h"
#include "data/master/rune/MasterRunePassiveBuffData.h"
#include "data/player/status/CharacterStatus.h"
#include "net/message/StatusMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/RuneMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Characters.h"

namespace game {
namespace {

// A rune that lets its wearer hold two blades, and that learns more with experience.
class RuneRules : public ServiceFixture {
protected:
    using Code = RuneOperationCode;
    using Ids = std::vector<std::int32_t>;

    enum Thing : std::int32_t { Bead = 1, Shell, Cutlass };
    static constexpr std::int32_t birch = 7, twoBlades = 51, courage = 52;

    RuneRules() {
        MasterDatas& tables = world.tables;
        for (const std::int32_t id : {Bead, Shell, Cutlass}) {
            ItemData& item = tables.masterItemData->records.emplace_back();
            item.id = id;
            // The cutlass is the one thing that doesn't stack, so that Give yields a separate id
            // for each of the two blades.
            item.flags = id == Cutlass ? 0 : static_cast<int>(ItemFlag::StackEnabled);
            item.itemCategory = id == Cutlass ? ItemCategory::Sword : ItemCategory{};
            item.equipFlags = id == Cutlass ? 160 : 0; // for the right hand
        }
        // Allows two swords as a pair, but the wearer also needs the ability twoBlades to keep the
        // second one.
        tables.masterComplexWeaponFamilyData->records.emplace_back().elems = {
            {ItemCategory::Sword, ItemCategory::Sword}};
        AbilityEffectData& ability = tables.masterAbilityEffectData->records.emplace_back();
        ability.id = twoBlades;
        ability.targetParam = AbilityEffectParameter::DualWeaponEnabled;
        // The first ability is filled completely before this, as emplace_back may move the records
        // and leave the earlier reference dangling.
        AbilityEffectData& health = tables.masterAbilityEffectData->records.emplace_back();
        health.id = courage;
        health.targetExp = CharacterBuffTargetExpression::CharacterOrigin;
        health.targetTerm = CharacterBuffTargetTerm::AddB;
        health.targetParam = AbilityEffectParameter::MaxHP;
        // Added to the maximum hit points, which have to fall by the same 50 when the rune is
        // removed.
        health.add2 = 50;
        RuneData& kind = tables.masterRuneData->records.emplace_back();
        kind.id = birch;
        kind.levelupTableId = kind.passiveTableId = 1;
        tables.masterRuneLevelUpData->records.emplace_back().id = 1;
        // Level 1 takes 100 experience, so the 100 that the test grants lead just to level 2,
        // which adds courage to twoBlades.
        tables.masterRuneLevelUpData->records[0].levels = {{1, 100}, {2, 200}, {3, 300}};
        tables.masterRunePassiveBuffData->records.emplace_back().id = 1;
        tables.masterRunePassiveBuffData->records[0].levels = {{1, {twoBlades}}, {2, {courage}}};
        tables.masterRuneLimitBreakData->records = {{0, 3}, {1, 5}, {2, 7}};
        RuneOpenMaterialData& price = tables.masterRuneOpenMaterialData->records.emplace_back();
        price.id = birch;
        price.costZell = 100;
        price.itemCosts = {{Bead, 0, 1}, {Shell, 0, 2}};
        RuneLimitBreakMaterialData& limits = tables.masterRuneLimitBreakMaterialData->records.emplace_back();
        limits.id = birch;
        limits.costs = {{1, 10, {{Bead, 0, 1}}}, {2, 20, {{Shell, 0, 3}}}};
        mira = &LogIn("mira");
        Give(*mira, Bead, 10);
        Give(*mira, Shell, 10);
    }
    RuneEvent Do(Code operation, std::int32_t character = 0) {
        RuneReq request;
        request.Operation = operation;
        request.RuneId = birch;
        request.CharacterId = character;
        return Ask<RuneEvent>(*mira, request);
    }

    server::Player* mira = nullptr;
};

TEST_F(RuneRules, EachStepHasItsOwnPrice) {
    // The steps build on each other: the two limits have separate prices, picked by how often the
    // limit was raised before. Beads go from 10 to 9 to 8 and stay there, shells from 10 to 8 and
    // at last to 5.
    const struct {
        Code step;
        std::int32_t gold, beads, shells;
    } steps[] = {{Code::OpenRune, 100, 1, 2}, {Code::LimitBreak, 10, 1, 0}, {Code::LimitBreak, 20, 0, 3}};
    Amounts left{{Bead, 10}, {Shell, 10}};
    for (const auto& [step, gold, beads, shells] : steps) {
        Receive<InventoryUpdateEvent>(*mira);
        EXPECT_EQ(Do(step).Result, RuneResult::Success);
        const auto updates = Receive<InventoryUpdateEvent>(*mira);
        ASSERT_EQ(updates.size(), 1u) << "the client shows the new balance";
        // The update tells the loss of this step, not the balance.
        EXPECT_EQ(updates[0].inventoryLose.gold, gold);
        left[Bead] -= beads;
        left[Shell] -= shells;
        EXPECT_EQ(Count(*mira), left);
    }
}

TEST_F(RuneRules, WearersHaveItsAbilitiesUntilItIsRemoved) {
    const std::int32_t partner = mira->GetPartnerId();
    EXPECT_EQ(Do(Code::OpenRune).Runes.at(0).LearnSkillIds, Ids{twoBlades});
    Do(Code::EquipRune, partner);
    Receive<LevelUpEvent>(*mira);
    // Experience that the player gains also goes to the rune that the partner wears.
    server::GainExperience(*mira, 100);
    Ask(*mira, RuneReq()); // sends the last events
    std::vector<RuneParameter> raised;
    for (const LevelUpEvent& event : Receive<LevelUpEvent>(*mira))
        raised.insert(raised.end(), event.LevelUpRuneParameters.begin(), event.LevelUpRuneParameters.end());
    ASSERT_EQ(raised.size(), 1u);
    EXPECT_EQ(raised[0].Level, 2);
    const Ids abilities{twoBlades, courage};
    EXPECT_EQ(raised[0].LearnSkillIds, abilities);
    EXPECT_EQ(mira->Get(server::statusShelf, partner).runeParam->LearnSkillIds, abilities);

    const auto getHitPoints = [&] { return server::GetStatus(*mira, partner).parameter.equipParam.maxHitPoint; };
    const std::int32_t hitPoints = getHitPoints();
    const std::int64_t right = Give(*mira, Cutlass), left = Give(*mira, Cutlass);
    // Writes the blades straight into the status, slot 0 for the right hand and slot 1 for the
    // left, without an equip request.
    ChangeStatus(*mira, partner, [=](PlayerStatusPacket& status) {
        status.equipItemUniqueIds[0] = right;
        status.equipItemUniqueIds[1] = left;
    });
    EXPECT_EQ(Do(Code::RemoveEquipRune, mira->id).Result, RuneResult::Failure) << "the partner wears it";
    // A refused removal must leave the second blade in place.
    EXPECT_EQ(mira->Get(server::statusShelf, partner).equipItemUniqueIds[1], left);
    Receive<StatusEvent>(*mira);
    EXPECT_EQ(Do(Code::RemoveEquipRune, partner).Result, RuneResult::Success);
    const auto statuses = Receive<StatusEvent>(*mira);
    ASSERT_EQ(statuses.size(), 1u);
    // Index 1 is the partner. Without the rune a second blade isn't allowed, so the left slot is
    // emptied while the right one stays.
    EXPECT_EQ(statuses[0].playerStatuses.at(1).equipItemUniqueIds[0], right);
    EXPECT_EQ(statuses[0].playerStatuses.at(1).equipItemUniqueIds[1], 0);
    EXPECT_FALSE(mira->Get(server::statusShelf, partner).runeParam);
    EXPECT_EQ(getHitPoints(), hitPoints - 50);
}

} // namespace
} // namespace game
