#pragma once

#include <cstdint>
#include <string>

namespace game {

class MasterDatas;
struct Inventory;
struct SkillData;
struct TradeData;

std::string FormatTenths(std::int64_t tenths); // formats 343 as 34.3

std::int32_t GetSkillCost(const SkillData& skill); // casting and effect time in seconds, at most 99

// Returns how many further levels the player can pay for.
std::int32_t GetSkillLevelUpMaxCount(const SkillData& skill, std::int32_t level, const MasterDatas& masterDatas,
                                     const Inventory& inventory);
// Returns the total cost of the given number of levels.
TradeData CreateSkillLevelUpCost(const SkillData& skill, std::int32_t level, std::int32_t count,
                                 const MasterDatas& masterDatas);

} // namespace game
