#pragma once

#include "net/message/battle/BattleHelpMessages.h"

#include <cstdint>
#include <utility>

namespace game {

// Stores the sender of a duel request until the request is handled or cancelled.
class NetworkControllerForDuel {
public:
    bool IsRequested() { return std::exchange(_isRequested, false); } // true once for each request
    std::int32_t GetChallengerId() const { return _challengerId; }

    void OnRecvApplyPvPBattleEvent(const ApplyPvPBattleEvent& event) {
        _isRequested = true;
        _challengerId = event.ChallengerId;
    }
    void OnRecvApplyPvPBattleInfoEvent(const ApplyPvPBattleInfoEvent& event) {
        if (!_isRequested || event.PvPReason == ApplyPvPBattleInfoReason::Success)
            return;
        _isRequested = false;
        _challengerId = 0;
    }

private:
    bool _isRequested = false;
    std::int32_t _challengerId = 0;
};

} // namespace game
