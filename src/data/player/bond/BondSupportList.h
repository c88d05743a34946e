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
    const BondSupportInfo* GetById(std::int32_t supportId) const; // null if the support isn't active
    bool IsExpiredLimitTime(const DateTime& now) const;           // whether any support has expired

    BondHideoutSupportType supportType;
    std::vector<BondSupportInfo> supports;
    std::int32_t maxActiveCount = 0;
    bool isFailed = false;
};

// Active hideout supports for all members and for the player alone, as shown in the guild menu.
class BondSupportList {
public:
    BondSupportList();

    void FromPacket(const BondHideoutEvent& packet);
    void Clear();

    BondSupportBuffList groupSupportList;
    BondSupportBuffList personalSupportList;
};

} // namespace game
