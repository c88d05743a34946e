/*
 * Tracks how many template slots are free and how many are paid for, and caps the paid ones at a
 * limit whenever their number is set.
 */
#pragma once

#include <algorithm>
#include <cstdint>

namespace game {

// Number of free and purchased slots for equipment or appearance templates.
class TemplateEquipSetQuotaData {
public:
    // The limit must be stored before SetPaidNum, which caps against it: a limit of 10 turns 12
    // paid slots into 10.
    void Init(std::int32_t paidLimit, std::int32_t paidNum, std::int32_t freeNum) {
        _paidLimit = paidLimit;
        _freeNum = freeNum;
        SetPaidNum(paidNum);
    }
    void SetPaidLimit(std::int32_t limit) { _paidLimit = limit; }
    void SetFreeNum(std::int32_t num) { _freeNum = num; }
    void SetPaidNum(std::int64_t num) { _paidNum = static_cast<std::int32_t>(std::min<std::int64_t>(num, _paidLimit)); }
    // Uses the current free number, so set that first.
    void SetPaidNumByMaxNum(std::int32_t total) { SetPaidNum(std::int64_t{total} - _freeNum); }

    std::int64_t GetCapacity() const { return std::int64_t{_paidNum} + _freeNum; }
    std::int32_t GetPaidCapacity() const { return _paidNum; }
    std::int32_t GetPaidLimit() const { return _paidLimit; }
    std::int32_t GetFreeCapacity() const { return _freeNum; }

private:
    std::int32_t _paidNum = 0;
    std::int32_t _paidLimit = 0;
    std::int32_t _freeNum = 0;
};

} // namespace game
