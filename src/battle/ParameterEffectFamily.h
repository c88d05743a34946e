#pragma once

#include <optional>

namespace game {

enum class ParameterEffectType;

// A kind of buff, which has three types: limited by time, by number of hits, or by number of actions.
struct ParameterEffectFamily {
    static std::optional<ParameterEffectFamily> Find(ParameterEffectType type); // nullopt if it isn't a buff

    bool IsKept() const;       // whether the client displays the buff, and tracks when it ends
    bool EndsTogether() const; // if a skill gives several of the three types, they end together

    ParameterEffectType time, countOn, actionCountOn;
};

} // namespace game
