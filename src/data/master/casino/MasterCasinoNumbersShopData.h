#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

enum class NumbersShopDigitPattern {
    Four = 4,
};

// A lottery in which players buy numbers. The price rises with each number that a player buys.
struct CasinoNumbersShopData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::string name;
    NumbersShopDigitPattern digitPattern{};
    std::int32_t residualNumber = 0; // how many numbers each player can buy
    std::int32_t bannerId = 0;
    std::int32_t baseCostCasinoMedal = 0;
    std::int32_t increaseCostCasinoMedal = 0; // increase of the price for each number that the player has
};

class MasterCasinoNumbersShopData : public MasterTable<CasinoNumbersShopData> {
public:
    MasterCasinoNumbersShopData();
};

// The number of digits that match the winning number.
enum class NumbersMatchDigitType {
    None = 0,
    One = 1,
    Two = 2,
    Three = 3,
    Four = 4,
    NotMatch = 101,
};

struct CasinoNumbersRewardData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t numbersId = 0; // ID in MasterCasinoNumbersShopData
    NumbersMatchDigitType digitType{};
    std::int32_t rewardGem = 0, rewardZell = 0, rewardKariGold = 0, rewardCasinoMedal = 0;
    std::int32_t rewardItemId = 0, buildUp = 0, itemNum = 0; // itemNum 0: no item
};

class MasterCasinoNumbersRewardData : public MasterTable<CasinoNumbersRewardData> {
public:
    MasterCasinoNumbersRewardData();
};

enum class NumbersBonusEffectType {
    None = 0,
    RewardMedalUp = 1,
};

struct CasinoNumbersBonusData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t numbersId = 0;       // ID in MasterCasinoNumbersShopData
    std::int32_t amountCondition = 0; // number of tickets that must be sold in the draw for this bonus
    NumbersBonusEffectType effectType{};
    std::int32_t value = 0;
};

class MasterCasinoNumbersBonusData : public MasterTable<CasinoNumbersBonusData> {
public:
    MasterCasinoNumbersBonusData();
};

} // namespace game
