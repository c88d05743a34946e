#pragma once

#include "data/player/item/SortFilterTypeData.h"
#include "data/player/status/PassiveValue.h"

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace game {

struct StatusMenuContext;

// A passive effect as it is listed.
struct UIPassiveSkillItemData {
    enum class SkillType : std::int32_t { Common = 0, Job = 1, Equip = 2, Ride = 3, Skill = 4 };

    SkillType type{};
    std::string typeText; // where it comes from
    std::string jobName;  // empty for all jobs
    std::string passiveName;
};

// What whoever the status menu shows can do without doing anything: by skills, runes and mounts, and by what is worn.
class PassiveSkills {
public:
    // The filter's types are those of PassiveSkillFilterType; an empty one lets everything through.
    static std::vector<UIPassiveSkillItemData> GetList(const StatusMenuContext& context,
                                                       std::span<const SortFilterTypeData> filter);
    static std::vector<PassiveValue> GetTotal(const StatusMenuContext& context); // what counts outside of battles
};

} // namespace game
