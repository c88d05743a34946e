#pragma once

#include "net/message/bond/BondMessages.h"

#include <deque>
#include <optional>

namespace game {

// Unread guild messages received since login.
class BondTalkParamData {
public:
    void AddData(BondTalkParam param);
    std::optional<BondTalkParam> PopData();     // the oldest
    const BondTalkParam* GetLastParam() const { // the newest, or null
        return bondTalkParamList.empty() ? nullptr : &bondTalkParamList.back();
    }
    void ClearParamList() { bondTalkParamList.clear(); }

    std::deque<BondTalkParam> bondTalkParamList;
};

} // namespace game
