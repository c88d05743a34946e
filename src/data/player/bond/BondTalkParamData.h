#pragma once

#include "net/message/bond/BondMessages.h"

#include <deque>
#include <optional>

namespace game {

// Unread guild messages received since login.
class BondTalkParamData {
public:
    void AddData(BondTalkParam param);
    std::optional<BondTalkParam> PopData();     // removes and returns the oldest message
    const BondTalkParam* GetLastParam() const { // returns the newest message, or null
        return bondTalkParamList.empty() ? nullptr : &bondTalkParamList.back();
    }
    void ClearParamList() { bondTalkParamList.clear(); }

    std::deque<BondTalkParam> bondTalkParamList;
};

} // namespace game
