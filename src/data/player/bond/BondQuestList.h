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
    Received = 2, // the reward was claimed
};

// Progress of a hideout mission.
struct BondQuestProgressInfo : BondLimitTime {
    explicit BondQuestProgressInfo(const BondHideoutMissionParameter& param);

    std::int32_t bondQuestId;
    std::int32_t receivedBondLevel;
    std::int32_t currentCount;
    std::int32_t conditionCount; // required value of currentCount
    std::int32_t questRewardId;
    BondQuestProgressState state;
};

struct BondQuestProgressList {
    void FromPacket(const BondHideoutEvent& packet);
    void Clear() { questList.clear(); }
    bool IsExpiredLimitTime(const DateTime& now) const; // whether any mission has expired

    BondHideoutMissionType questType;
    std::vector<BondQuestProgressInfo> questList;
};

// The hideout missions for the whole guild and for the player alone, as shown in the guild menu. Each response from the
// server only updates the list that was requested.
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
