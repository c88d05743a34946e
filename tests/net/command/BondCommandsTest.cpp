/*
 * Checks that two bond commands share one request type and differ in its optional permission list.
 */
#include "net/command/RequestReceiver.h"
#include "net/message/bond/BondMessages.h"

namespace game {
namespace {

TEST(BondCommands, RoleRequestContainsPermissionsOnlyIfTheyChange) {
    RequestReceiver server;
    server.requests.SendBondModifyRole(3, 4);
    const auto role = server.Take<BondModifyRoleReq>();
    EXPECT_EQ(role.TargetID, 3);
    EXPECT_EQ(role.BondID, 4);
    EXPECT_FALSE(role.TargetPermissions);

    // Target 3 and bond 4 must arrive as in the role request, now with a list of one permission.
    server.requests.SendBondPermissionChange(3, 4, BondPermissionType::HideoutRemodel, false);
    const auto permission = server.Take<BondModifyRoleReq>();
    EXPECT_EQ(permission.TargetID, 3);
    EXPECT_EQ(permission.BondID, 4);
    // Tests for presence before size, and stops the test on failure because `front()` needs an
    // element.
    ASSERT_TRUE(permission.TargetPermissions && permission.TargetPermissions->size() == 1);
    EXPECT_EQ(permission.TargetPermissions->front().Type, BondPermissionType::HideoutRemodel);
    EXPECT_FALSE(permission.TargetPermissions->front().HasPermission);
}

} // namespace
} // namespace game
