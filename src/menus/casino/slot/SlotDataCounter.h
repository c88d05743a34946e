#pragma once

#include <cstddef>
#include <cstdint>
#include <deque>

namespace game {

// Statistics of a slot machine since the player sat down.
class SlotDataCounter {
public:
    struct HistoryData {
        std::int32_t count = 0; // games since the previous bonus
        bool isBB = false;      // true for a big bonus, false for a regular bonus
    };
    static constexpr std::size_t HistoryMax = 6;

    void Start(std::int32_t inThrow) {
        ++_Start;
        ++_Count;
        _Throw += inThrow;
    }
    void StartInBonus(std::int32_t inThrow) { _Throw += inThrow; }
    void Result(std::int32_t inPayOut) {
        _PayOut += inPayOut;
        _Win = inPayOut;
    }
    void BB() { // start of a big bonus
        ++_BB;
        AddHistory(_Count, true);
        _Count = 0;
    }
    void RB() { // start of a regular bonus
        ++_RB;
        AddHistory(_Count, false);
        _Count = 0;
    }
    void AddHistory(std::int32_t count, bool isBB) {
        _history.push_front({count, isBB});
        if (_history.size() > HistoryMax)
            _history.pop_back();
    }

    std::int32_t GetStart() const { return _Start; } // number of games
    std::int32_t GetCount() const { return _Count; } // games since the start of the last bonus
    std::int32_t GetBB() const { return _BB; }
    std::int32_t GetRB() const { return _RB; }
    std::int32_t GetThrow() const { return _Throw; } // medals inserted
    std::int32_t GetPayOut() const { return _PayOut; }
    std::int32_t GetWin() const { return _Win; } // payout of the last game
    std::int32_t GetDiff() const { return _PayOut - _Throw; }
    const HistoryData* GetHistory(std::size_t index) const { // latest bonus first; null if there are fewer
        return index < _history.size() ? &_history[index] : nullptr;
    }

private:
    std::int32_t _Start = 0, _Count = 0, _BB = 0, _RB = 0, _Throw = 0, _PayOut = 0, _Win = 0;
    std::deque<HistoryData> _history;
};

} // namespace game
