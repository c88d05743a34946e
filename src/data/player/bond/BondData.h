#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct BondContributionInfoEvent;
struct BondDetailEvent;
struct BondHideoutEvent;
struct BondHideoutStatusParameter;
struct BondMemberParameter;
struct BondParameter;
struct BondPermissionParameter;
enum class BondPermissionType;
enum class BondRoleCategory;

// Level and progress of the guild's hideout.
struct BondHideoutStatus {
    void FromPacket(const BondHideoutEvent& packet);
    void SetStatus(const BondHideoutStatusParameter& param);
    void SetStatusForSolo(const BondHideoutStatusParameter& param); // only updates the player's own values

    std::int32_t level = 0;
    std::int32_t groupPoint = 0;
    std::int32_t maxGroupPoint = 0;
    std::int32_t personalPoint = 0;
    std::int32_t maxPersonalPoint = 0;
    std::int32_t exp = 0;
    std::int32_t needExp = 0; // experience required for the next level
};

struct BondMemberData {
    void FromPacket(const BondMemberParameter& param);
    bool IsLeader() const;
    bool HasPermission(BondPermissionType type) const { return (permissionFlags & GetPermissionFlag(type)) != 0; }
    void AddPermission(BondPermissionType type) { permissionFlags |= GetPermissionFlag(type); }
    void RemovePermission(BondPermissionType type) { permissionFlags &= ~GetPermissionFlag(type); }

    static std::int32_t GetPermissionFlag(BondPermissionType type) { return 1 << (static_cast<int>(type) & 31); }
    static std::int32_t GetPermissionFlags(const std::vector<BondPermissionParameter>& permissions);

    std::int32_t playerID = 0;
    std::int32_t displayId = 0; // ID shown to players
    std::string name;
    std::int32_t logOutMinute = 0; // minutes since logout
    BondRoleCategory role{};
    std::string introduction;
    std::int32_t permissionFlags = 0; // one bit per BondPermissionType
};

// The player's guild, as shown in the guild menu.
struct BondData {
    void FromPacket(const BondParameter& param);
    void FromPacket(const BondDetailEvent& packet); // reads the list of guild members
    void FromPacket(const BondContributionInfoEvent& packet);
    void Clear() { *this = {}; }

    const BondMemberData* GetMemberData(std::int32_t playerId) const; // null if not found
    BondMemberData* GetMemberData(std::int32_t playerId);
    void RemoveMemberData(std::int32_t playerId);
    bool IsMemberMyself(std::int32_t playerId) const { return playerId == myMemberId; }

    std::int32_t bondId = 0;
    std::string name;
    std::int32_t memberCount = 0;
    std::int32_t memberMax = 0;
    std::int32_t bondLevel = 0;
    std::int32_t maxBondLevel = 0;
    std::int64_t totalContribution = 0;
    std::int64_t totalPoint = 0;
    std::int32_t needNextZell = 0;  // gold required for the next level
    std::int32_t needNextPoint = 0; // guild points required for the next level
    std::vector<BondMemberData> bondMembers;
    std::int32_t myMemberId = 0; // playerID of this player
    BondHideoutStatus hideoutStatus;
};

} // namespace game
