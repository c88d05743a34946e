/*
 * Checks the contents of requests that recycle equipment, change job weapons or customize an
 * item's look. Recycling and job weapons each use one request type for several operations, so
 * their tests run through tables that state which optional parts an operation fills. Each case
 * sends a command into the receiver's buffer, takes the decoded request back and compares it with
 * its row.
 */
#include "data/player/item/UniqueItemData.h"
#include "net/command/RequestReceiver.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/item/EquipMessages.h"
#include "net/message/item/SmithingMessages.h"

#include <functional>

namespace game {
namespace {

TEST(EquipmentCommands, RecyclingRequestsContainWeaponAbilityAndCost) {
    using enum EquipRecycleOperationCode;
    const ItemUniqueIdWithStackParameter cost;
    const std::vector twoItems{cost, cost};
    const struct {
        std::function<void(NetworkCommandBuffer&)> send;
        EquipRecycleOperationCode operation;
        // Stays 0 for operations that take no index, such as `Overlimit` and `Convert`.
        std::int32_t abilityIndex;
        // Tells whether the target weapon is present and whether it carries an ability list.
        // `Convert` has no target weapon and sends its two items as costs.
        bool weapon, ability;
        std::size_t costs;
    } cases[] = {
        {[&](auto& r) { r.SendEquipRecycleAbilityCustomReq(7, 2, cost); }, AbilityCustom, 2, true, false, 1},
        {[&](auto& r) { r.SendEquipRecycleOverlimitReq(7, cost); }, Overlimit, 0, true, false, 1},
        {[&](auto& r) { r.SendEquipRecycleConvertReq(twoItems); }, Convert, 0, false, false, 2},
        {[&](auto& r) { r.SendEquipRecycleReselectionStartReq(7, 2, cost); }, ReselectionStart, 2, true, false, 1},
        {[&](auto& r) { r.SendEquipRecycleReselectionConfirmReq(7, 2, 30); }, ReselectionConfirm, 2, true, true, 0},
    };
    RequestReceiver server;
    for (const auto& [send, operation, abilityIndex, weapon, ability, costs] : cases) {
        SCOPED_TRACE(static_cast<int>(operation));
        send(server.requests);
        const auto request = server.Take<EquipRecycleReq>();
        EXPECT_EQ(request.Operation, operation);
        EXPECT_EQ(request.AbilityIndex, abilityIndex);
        // A missing cost list counts as 0, so the confirmation, which has no costs, may omit it.
        EXPECT_EQ(request.CostItems ? request.CostItems->size() : 0, costs);
        ASSERT_EQ(request.TargetWeapon.has_value(), weapon);
        // Without a target weapon, the checks below would read an empty optional.
        if (!weapon)
            continue;
        EXPECT_EQ(request.TargetWeapon->uniqueId, 7);
        ASSERT_EQ(request.TargetWeapon->abilities.has_value(), ability);
        // Only the confirmation names an ability, the 30 passed as its last argument.
        if (ability) {
            EXPECT_EQ(request.TargetWeapon->abilities->at(0).abilityId, 30);
        }
    }
}

TEST(EquipmentCommands, JobWeaponRequestsIdentifyAbilitiesByGroupOrEffect) {
    using enum JobWeaponOperationCode;
    const struct {
        std::function<void(NetworkCommandBuffer&)> send;
        JobWeaponOperationCode operation;
        // A new ability is identified by group when it is requested and by effect when it is
        // confirmed. The argument order differs too: `SendJobWeaponReSelectionStart(7, 2, 30, {})`
        // has index 2 before group 30, but `SendJobWeaponReSelectionConfirm(7, 31, 2)` has effect
        // 31 before index 2.
        std::int32_t abilityIndex, group, effect;
        bool costs;
    } cases[] = {
        {[](auto& r) { r.SendJobWeaponBuild(7, 30, {}); }, Build, 0, 30, 0, true},
        {[](auto& r) { r.SendJobWeaponDiscard(7, {}); }, Discard, 0, 0, 0, true},
        {[](auto& r) { r.SendJobWeaponReSelectionStart(7, 2, 30, {}); }, ReSelectionStart, 2, 30, 0, true},
        {[](auto& r) { r.SendJobWeaponReSelectionConfirm(7, 31, 2); }, ReSelectionAbilityConfirm, 2, 0, 31, false},
    };
    RequestReceiver server;
    for (const auto& [send, operation, abilityIndex, group, effect, costs] : cases) {
        SCOPED_TRACE(static_cast<int>(operation));
        send(server.requests);
        const auto request = server.Take<JobWeaponReq>();
        EXPECT_EQ(request.Operation, operation);
        EXPECT_EQ(request.AbilityIndex, abilityIndex);
        EXPECT_EQ(request.CostItems.has_value(), costs); // the list is present even if it's empty
        ASSERT_TRUE(request.TargetWeapon);
        EXPECT_EQ(request.TargetWeapon->uniqueId, 7);
        // If both numbers are 0, as for `Discard`, the ability list must be absent.
        ASSERT_EQ(request.TargetWeapon->abilities.has_value(), group || effect);
        if (group || effect) {
            // The number that isn't used must arrive as 0, so group and effect can't be mixed up
            // unnoticed.
            EXPECT_EQ(request.TargetWeapon->abilities->at(0).abilityGroupId, group);
            EXPECT_EQ(request.TargetWeapon->abilities->at(0).abilityEffectId, effect);
        }
    }
}

TEST(EquipmentCommands, CustomizeRequestContainsColoursAndPosition) {
    RequestReceiver server;
    UniqueItemData item;
    item.uniqueId = 7;
    item.dyeingColors[0] = {1, 2, 3, 4};
    item.accessoryPosition = {5, 6, 7};
    // `None` must be left out of the request, while a real position such as `Neck` must be sent.
    for (const auto bone : {ItemCustomizeStandardPositionType::None, ItemCustomizeStandardPositionType::Neck}) {
        item.accessoryStandardPosition = bone;
        server.requests.SendCustomize(item);
        const auto request = server.Take<CustomizeReq>();
        ASSERT_EQ(request.customData.size(), 1u);
        EXPECT_EQ(request.customData[0].ItemUniqueId, 7);
        const ItemCustomBase& custom = request.customData[0].BaseData;
        // Colours are sent as a flat list of four bytes each. The first is the one set above; 255,
        // 255, 255, 0 is a colour that the test leaves unset.
        EXPECT_EQ(custom.SubColor, (std::vector<std::uint8_t>{1, 2, 3, 4, 255, 255, 255, 0}));
        EXPECT_EQ(custom.Position.z, 7);
        EXPECT_EQ(custom.Scale.x, 1);
        EXPECT_EQ(custom.ItemCustomizeStandardPosition.has_value(), bone != ItemCustomizeStandardPositionType::None);
        // If the position is absent, a default parameter with type `None` takes its place, so this
        // line fits both rounds.
        EXPECT_EQ(custom.ItemCustomizeStandardPosition.value_or(ItemCustomizeStandardPositionParameter()).Type, bone);
    }
}

} // namespace
} // namespace game
