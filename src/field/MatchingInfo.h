#pragma once

#include "net/message/social/PartyMessages.h"

#include <cstdint>

namespace game {

// Tracks whether the player is waiting in matchmaking. There may be several requests at a time; the type is that of the
// first one.
class MatchingInfo {
public:
    void MatchingStart(MatchingType type) {
        if (!IsMatching())
            _matchingType = type;
        ++_matchingRefCount;
    }
    void MatchingAbort() { // the server may report more ends of matchmaking than starts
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
