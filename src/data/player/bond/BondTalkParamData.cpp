/*
 * Queues messages in order of arrival: AddData appends at the back and PopData takes from the
 * front, so the oldest leaves first.
 */
#include "data/player/bond/BondTalkParamData.h"

#include <utility>

namespace game {

void BondTalkParamData::AddData(BondTalkParam param) { bondTalkParamList.push_back(std::move(param)); }

std::optional<BondTalkParam> BondTalkParamData::PopData() {
    if (bondTalkParamList.empty())
        return std::nullopt;
    std::optional<BondTalkParam> oldest = std::move(bondTalkParamList.front());
    bondTalkParamList.pop_front();
    return oldest;
}

} // namespace game
