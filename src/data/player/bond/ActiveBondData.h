#pragma once

#include "core/util/DateTime.h"
#include "net/message/bond/BondMessages.h"

#include <cstdint>
#include <string>

namespace game {

struct BondHideoutEvent;

// How many missions wait for their reward to be taken, and until when that holds.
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

// The guild that the player is active in.
struct ActiveBondData {
    void FromPacket(const BondGetActiveEvent& packet);
    void SetBondQuestNotice(const BondHideoutEvent& packet);
    void Update(const DateTime& now); // the notices
    void Leave() { *this = {}; }

    bool IsActiveBond() const { return activeBondID != 0; }
    bool IsLeader() const { return IsActiveBond() && activeBondRole == BondRoleCategory::BOND_LEADER; }
    bool HasPermission(BondPermissionType type) const;

    std::int32_t activeBondID = 0; // 0 for none
    std::string activeBondName;    // empty until the list of guilds has come
    std::int32_t unReadMsg = 0;    // notes
    BondRoleCategory activeBondRole = BondRoleCategory::BOND_MEMBER;
    std::int32_t permissionFlags = 0; // as a member's
    BondQuestNotice bondQuestGroupNotice;
    BondQuestNotice bondQuestPersonalNotice;
};

} // namespace game
