#pragma once

#include <cstdint>
#include <string>

namespace game {

class MasterDatas;
struct Inventory;
struct SkillData;
struct TradeData;

std::string FormatTenths(std::int64_t tenths); // 343 is 34.3

std::int32_t GetSkillCost(const SkillData& skill); // the seconds that it takes, 99 at most

// How many levels in a row the player can pay for.
std::int32_t GetSkillLevelUpMaxCount(const SkillData& skill, std::int32_t level, const MasterDatas& masterDatas,
                                     const Inventory& inventory);
// What they cost together.
TradeData CreateSkillLevelUpCost(const SkillData& skill, std::int32_t level, std::int32_t count,
                                 const MasterDatas& masterDatas);

} // namespace game
