#pragma once

#include "core/util/DateTime.h"
#include "net/message/bond/BondMessages.h"

#include <cstdint>
#include <string>

namespace game {

struct BondHideoutEvent;

// The number of completed missions with unclaimed rewards, and when to reset it.
class BondQuestNotice {
public:
    void SetNotice(std::int32_t achievedNum, const DateTime& noticeLimitTime) {
        _achievedNum = achievedNum;
        _noticeLimitTime = noticeLimitTime;
    }
    std::int32_t GetAchievedNum() const { return _achievedNum; }
    void RemoveAchievedQuest();
    void Update(const DateTime& now);
    void Clear() { *this = {}; }

private:
    std::int32_t _achievedNum = 0;
    DateTime _noticeLimitTime;
};

// The player's active guild.
struct ActiveBondData {
    void FromPacket(const BondGetActiveEvent& packet);
    void SetBondQuestNotice(const BondHideoutEvent& packet);
    void Update(const DateTime& now); // resets expired notices
    void Leave() { *this = {}; }

    bool IsActiveBond() const { return activeBondID != 0; }
    bool IsLeader() const { return IsActiveBond() && activeBondRole == BondRoleCategory::BOND_LEADER; }
    bool HasPermission(BondPermissionType type) const;

    std::int32_t activeBondID = 0; // ID of the guild, or 0
    std::string activeBondName;    // empty until the guild list has been received
    std::int32_t unReadMsg = 0;    // number of unread messages from guild members
    BondRoleCategory activeBondRole = BondRoleCategory::BOND_MEMBER;
    std::int32_t permissionFlags = 0; // the player's permissions, one bit per BondPermissionType
    BondQuestNotice bondQuestGroupNotice;
    BondQuestNotice bondQuestPersonalNotice;
};

} // namespace game
