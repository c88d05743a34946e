#pragma once

#include <optional>

namespace game {

enum class ParameterEffectType;

// Buffs come in three types: one that lasts for a time, one for a number of hits, and one for a number of actions.
struct ParameterEffectFamily {
    static std::optional<ParameterEffectFamily> Find(ParameterEffectType type); // none for what is no buff

    bool IsKept() const;       // the client shows and counts it
    bool EndsTogether() const; // when one of the three runs out, the others of the same skill go with it

    ParameterEffectType time, countOn, actionCountOn;
};

} // namespace game
