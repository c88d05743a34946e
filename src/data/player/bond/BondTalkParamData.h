#pragma once

#include "net/message/bond/BondMessages.h"

#include <deque>
#include <optional>

namespace game {

// Notes of the player's guild that have come since the login and wait to be read.
class BondTalkParamData {
public:
    void AddData(BondTalkParam param);
    std::optional<BondTalkParam> PopData();     // the oldest
    const BondTalkParam* GetLastParam() const { // the newest; null when there is none
        return bondTalkParamList.empty() ? nullptr : &bondTalkParamList.back();
    }
    void ClearParamList() { bondTalkParamList.clear(); }

    std::deque<BondTalkParam> bondTalkParamList;
};

} // namespace game
