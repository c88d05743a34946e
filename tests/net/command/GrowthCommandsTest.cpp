/*
 * Checks that mount requests name the right operation and carry an item list only where the
 * operation can consume items.
 */
#include "net/command/RequestReceiver.h"
#include "net/message/activity/RideMessages.h"

#include <functional>

namespace game {
namespace {

TEST(GrowthCommands, MountRequestsContainItemsOnlyIfConsumed) {
    using Code = CharacterRideOperationCode;
    using Items = std::optional<std::vector<std::int64_t>>;
    const struct {
        std::function<void(NetworkCommandBuffer&)> send;
        Code operation;
        // An absent list and an empty one are different: the character list request has none,
        // while a harvest without an item sends an empty list. `std::in_place` creates that empty
        // list, since `{}` would mean absent.
        Items items;
    } cases[] = {
        {[](auto& r) { r.SendCharacterRideListReq(); }, Code::GetCharacterList, {}},
        {[](auto& r) { r.SendCharacterRideOpen(7, 42); }, Code::OpenRideCharacter, {{42}}},
        {[](auto& r) { r.SendCharacterRideLookOpen(7, 8, 42); }, Code::OpenLookRideCharacter, {{42}}},
        {[](auto& r) { r.SendCharacterRideGetHarvestReq(); }, Code::GetHarvestItem, Items(std::in_place)},
        {[](auto& r) { r.SendCharacterRideGetHarvestReq(42); }, Code::GetHarvestItem, {{42}}},
    };
    RequestReceiver server;
    for (const auto& [send, operation, items] : cases) {
        send(server.requests);
        const auto request = server.Take<CharacterRideReq>();
        EXPECT_EQ(request.Operation, operation);
        // Comparing the optionals also tells an absent list from an empty one.
        EXPECT_EQ(request.ItemUniqueId, items) << static_cast<int>(operation);
    }
}

} // namespace
} // namespace game
