#pragma once

#include "core/util/DateTime.h"
#include "engine/scene/Object.h"

namespace engine {
class SceneObject;
}

namespace game {

// The state of automatic battles. While they are enabled, the leader periodically searches for an enemy on the map, and
// follows it.
class AutoBattleData {
public:
    static constexpr double SearchIntervalSeconds = 5;

    void SetIsRun(bool isRun) { _isRun = isRun; }
    bool IsRun() const { return _isRun; }
    void SetEnableSearch(bool enable) { _isEnableSearch = enable; }
    bool IsEnableSearch() const { return _isEnableSearch; }

    void SetTargetCache(engine::Ref<engine::SceneObject> target) { _currentTraceTarget = target; }
    bool IsTarceTargetNullOrDestroy() const;

    void SetSearchServerDateTime(const DateTime& now) { _lastSearchServerDateTime = now; }
    bool IsElapsedSearchInterval(const DateTime& now) const {
        return now.ticks - _lastSearchServerDateTime.ticks >= SearchIntervalSeconds * DateTime::TicksPerSecond;
    }

private:
    bool _isRun = false;
    bool _isEnableSearch = true;
    engine::Ref<engine::SceneObject> _currentTraceTarget;
    DateTime _lastSearchServerDateTime;
};

} // namespace game
