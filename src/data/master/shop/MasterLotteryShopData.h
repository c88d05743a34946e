#pragma once

#include "data/master/MasterTable.h"
#include "data/master/Period.h"

#include <string>

namespace game {

enum class LotteryShopDigitPattern {
    TwoGroupAndThreeSetsOfTwoSets = 1,
    TwoGroupAndTwoSetsOfTwoSets = 2,
};

// A lottery, with the sales period of its tickets.
struct LotteryShopData : IdData, Period {
    void Serialize(TableFile& file, std::int32_t version);

    std::string name;
    std::string resultAnnounceTimeString; // when the results are announced, displayed unchanged
    LotteryShopDigitPattern digitPattern{};
    std::int32_t residualNumber = 0;
    std::int32_t bannerId = 0;
    std::int32_t costZell = 0; // price per ticket
};

class MasterLotteryShopData : public MasterTable<LotteryShopData> {
public:
    MasterLotteryShopData();
};

enum class ZephLotteryRankType {
    First = 1,
    Second = 2,
    Third = 3,
    Fourth = 4,
    Fifth = 5,
    Sixth = 6,
    Seventh = 7,
    Eighth = 8,
    ParticipationAward = 101,
};

// The minimum number of matching digits for a prize, counted from the last digit. NotMatch: the last digit is wrong.
enum class ZephLotteryMatchDigitType {
    One = 1,
    Two = 2,
    Three = 3,
    Four = 4,
    Five = 5,
    Six = 6,
    Seven = 7,
    Eight = 8,
    NotMatch = 101,
};

struct LotteryShopItemData {
    std::int32_t uniqueId = 0;
    ZephLotteryRankType rankType{};
    ZephLotteryMatchDigitType matchDigitType{};
    std::int32_t rewardGem = 0, rewardKariGold = 0, rewardZell = 0;
    std::int32_t rewardItemId = 0, buildUp = 0, itemNum = 0;
};

// The prizes of a lottery. The ID is that of the lottery.
struct LotteryShopItemLineupData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::vector<LotteryShopItemData> items;
};

class MasterLotteryShopItemData : public MasterTable<LotteryShopItemLineupData> {
public:
    MasterLotteryShopItemData();
};

} // namespace game
