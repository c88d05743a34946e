#pragma once

#include "data/player/item/SortFilterTypeData.h"
#include "data/player/status/PassiveValue.h"

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace game {

struct StatusMenuContext;

// A list row with a passive effect.
struct UIPassiveSkillItemData {
    enum class SkillType : std::int32_t { Common = 0, Job = 1, Equip = 2, Ride = 3, Skill = 4 };

    SkillType type{};
    std::string typeText; // source of the effect
    std::string jobName;  // empty for an effect that is active in all jobs
    std::string passiveName;
};

// Lists the passive effects of the status menu's displayed character, from skills, runes, mounts and equipment.
class PassiveSkills {
public:
    // The filter's types are from PassiveSkillFilterType. An empty filter lists everything.
    static std::vector<UIPassiveSkillItemData> GetList(const StatusMenuContext& context,
                                                       std::span<const SortFilterTypeData> filter);
    // Returns the totals of the effects that are also active outside of battles.
    static std::vector<PassiveValue> GetTotal(const StatusMenuContext& context);
};

} // namespace game
