#pragma once

#include "data/player/item/SortFilterTypeData.h"
#include "data/player/status/PassiveValue.h"

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace game {

struct StatusMenuContext;

// A row with a passive effect.
struct UIPassiveSkillItemData {
    enum class SkillType : std::int32_t { Common = 0, Job = 1, Equip = 2, Ride = 3, Skill = 4 };

    SkillType type{};
    std::string typeText; // says where the effect comes from
    std::string jobName;  // empty for an effect that works in all jobs
    std::string passiveName;
};

// The passive effects of the character that the status menu shows: those of skills, runes, mounts and equipment.
class PassiveSkills {
public:
    // The filter's types are from PassiveSkillFilterType. An empty filter lets everything through.
    static std::vector<UIPassiveSkillItemData> GetList(const StatusMenuContext& context,
                                                       std::span<const SortFilterTypeData> filter);
    // The sums of those that also work outside of battles.
    static std::vector<PassiveValue> GetTotal(const StatusMenuContext& context);
};

} // namespace game
