#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

namespace game {

// Cooldown for likes and requests: the same player can't be chosen again for a minute.
class LikeTargetList {
public:
    static constexpr float LimitTime = 60; // seconds

    void AddTarget(std::int32_t characterId) {
        std::erase_if(_targets, [=](const LikeTarget& target) { return target.characterId == characterId; });
        _targets.push_back({characterId, LimitTime});
    }
    void Update(float deltaTime) {
        for (LikeTarget& target : _targets)
            target.limitTime -= deltaTime;
        std::erase_if(_targets, [](const LikeTarget& target) { return target.limitTime <= 0; });
    }
    bool IsContains(std::int32_t characterId) const {
        return std::ranges::find(_targets, characterId, &LikeTarget::characterId) != _targets.end();
    }

private:
    struct LikeTarget {
        std::int32_t characterId = 0;
        float limitTime = 0; // remaining seconds
    };
    std::vector<LikeTarget> _targets;
};

} // namespace game
