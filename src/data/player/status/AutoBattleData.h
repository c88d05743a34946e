#pragma once

#include "core/util/DateTime.h"

#include <memory>

namespace game {

class Character;

// How far the field's automatic battle is: it looks for enemies from time to time, and follows the one it has found.
class AutoBattleData {
public:
    static constexpr double SearchIntervalSeconds = 5;

    void SetIsRun(bool isRun) { _isRun = isRun; }
    bool IsRun() const { return _isRun; }
    void SetEnableSearch(bool enable) { _isEnableSearch = enable; }
    bool IsEnableSearch() const { return _isEnableSearch; }

    void SetTargetCache(std::shared_ptr<Character> target) { _currentTraceTarget = std::move(target); }
    bool IsTarceTargetNullOrDestroy() const;

    void SetSearchServerDateTime(const DateTime& now) { _lastSearchServerDateTime = now; }
    bool IsElapsedSearchInterval(const DateTime& now) const {
        return now.ticks - _lastSearchServerDateTime.ticks >= SearchIntervalSeconds * DateTime::TicksPerSecond;
    }

private:
    bool _isRun = false;
    bool _isEnableSearch = true;
    std::shared_ptr<Character> _currentTraceTarget;
    DateTime _lastSearchServerDateTime;
};

} // namespace game
