#pragma once

#include "data/player/bond/BondLimitTime.h"

#include <cstdint>
#include <vector>

namespace game {

struct BondHideoutEvent;
struct BondHideoutSupportBuffParameter;
struct BondHideoutSupportParameter;
enum class BondHideoutSupportType;

struct BondSupportInfo : BondLimitTime {
    explicit BondSupportInfo(const BondHideoutSupportBuffParameter& param);

    std::int32_t bondSupportId;
};

struct BondSupportBuffList {
    void FromPacket(const BondHideoutSupportParameter& param);
    void Clear();
    void SetFailed();
    bool IsFailed() const { return isFailed; }
    std::int32_t GetActiveCount() const { return static_cast<std::int32_t>(supports.size()); }
    std::int32_t GetMaxActiveCount() const { return maxActiveCount; }
    const BondSupportInfo* GetById(std::int32_t supportId) const; // null when it isn't in force
    bool IsExpiredLimitTime(const DateTime& now) const;           // of any

    BondHideoutSupportType supportType;
    std::vector<BondSupportInfo> supports;
    std::int32_t maxActiveCount = 0; // how many can be in force
    bool isFailed = false;
};

// The supports in force of the guild's hideout, as the guild's menu shows them: those for all members and those for the
// player alone.
class BondSupportList {
public:
    BondSupportList();

    void FromPacket(const BondHideoutEvent& packet);
    void Clear();

    BondSupportBuffList groupSupportList;
    BondSupportBuffList personalSupportList;
};

} // namespace game
