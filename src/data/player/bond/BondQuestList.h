#pragma once

#include "data/player/bond/BondLimitTime.h"

#include <cstdint>
#include <vector>

namespace game {

struct BondHideoutEvent;
struct BondHideoutMissionParameter;
enum class BondHideoutMissionType;

enum class BondQuestProgressState {
    NotAchieved = 0,
    Achieved = 1,
    Received = 2, // the reward was taken
};

// How far a mission of the guild's hideout is.
struct BondQuestProgressInfo : BondLimitTime {
    explicit BondQuestProgressInfo(const BondHideoutMissionParameter& param);

    std::int32_t bondQuestId;
    std::int32_t receivedBondLevel;
    std::int32_t currentCount;
    std::int32_t conditionCount; // what currentCount has to reach
    std::int32_t questRewardId;
    BondQuestProgressState state;
};

struct BondQuestProgressList {
    void FromPacket(const BondHideoutEvent& packet);
    void Clear() { questList.clear(); }
    bool IsExpiredLimitTime(const DateTime& now) const; // of any

    BondHideoutMissionType questType;
    std::vector<BondQuestProgressInfo> questList;
};

// The missions for the whole guild and those for the player alone, as the guild's menu shows them. The answer to a
// request for one of the lists fills that one.
class BondQuestList {
public:
    BondQuestList();

    void FromPacket(const BondHideoutEvent& packet);
    void Clear(const BondHideoutEvent& packet);

    BondQuestProgressList groupQuestList;
    BondQuestProgressList personalQuestList;

private:
    BondQuestProgressList* GetList(const BondHideoutEvent& packet);
};

} // namespace game
