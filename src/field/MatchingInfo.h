#pragma once

#include "net/message/social/PartyMessages.h"

#include <cstdint>

namespace game {

// Whether the player waits to be brought together with others. There may be several reasons at a time; the type is that
// of the first.
class MatchingInfo {
public:
    void MatchingStart(MatchingType type) {
        if (!IsMatching())
            _matchingType = type;
        ++_matchingRefCount;
    }
    void MatchingAbort() { // the server may tell of more ends than beginnings
        if (IsMatching())
            --_matchingRefCount;
    }
    void Clear() { *this = {}; }
    bool IsMatching() const { return _matchingRefCount > 0; }
    bool IsMatching(MatchingType type) const { return IsMatching() && _matchingType == type; }
    MatchingType GetMatchingType() const { return _matchingType; }

private:
    std::int32_t _matchingRefCount = 0;
    MatchingType _matchingType = MatchingType::BossMatching;
};

} // namespace game
