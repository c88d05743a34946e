#pragma once

#include <cstdint>
#include <string>

namespace game {

class MasterDatas;
struct Inventory;
struct SkillData;
struct TradeData;

std::string FormatTenths(std::int64_t tenths); // writes 343 as 34.3

std::int32_t GetSkillCost(const SkillData& skill); // seconds that the skill takes, at most 99

// How many levels in a row the player can pay for.
std::int32_t GetSkillLevelUpMaxCount(const SkillData& skill, std::int32_t level, const MasterDatas& masterDatas,
                                     const Inventory& inventory);
// The cost of that many levels together.
TradeData CreateSkillLevelUpCost(const SkillData& skill, std::int32_t level, std::int32_t count,
                                 const MasterDatas& masterDatas);

} // namespace game
