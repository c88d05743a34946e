/*
 * Stores the active supports of the group and of the player in two lists, filled from hideout
 * events. BondSupportList::FromPacket picks the list by the type of each parameter, and that list
 * then replaces its whole content. SetFailed empties a list and marks it until the next FromPacket
 * or Clear.
 */
#include "data/player/bond/BondSupportList.h"

#include "data/master/guild/MasterBondHideoutData.h"
#include "net/message/bond/BondHideoutMessages.h"

#include <algorithm>

namespace game {

BondSupportInfo::BondSupportInfo(const BondHideoutSupportBuffParameter& param)
    : BondLimitTime(param.LimitTime), bondSupportId(param.SupportId) {}

void BondSupportBuffList::FromPacket(const BondHideoutSupportParameter& param) {
    Clear();
    supports = std::vector<BondSupportInfo>(param.SupportIds.begin(), param.SupportIds.end());
    // Without a MaxSupportCount in the packet, the maximum is 0.
    maxActiveCount = param.MaxSupportCount.value_or(0).Value;
}

void BondSupportBuffList::Clear() {
    supports.clear();
    maxActiveCount = 0;
    isFailed = false;
}

void BondSupportBuffList::SetFailed() {
    // Clear resets isFailed, so it must run before the flag is set.
    Clear();
    isFailed = true;
}

const BondSupportInfo* BondSupportBuffList::GetById(std::int32_t supportId) const {
    const auto support = std::ranges::find(supports, supportId, &BondSupportInfo::bondSupportId);
    return support == supports.end() ? nullptr : &*support;
}

bool BondSupportBuffList::IsExpiredLimitTime(const DateTime& now) const {
    return std::ranges::any_of(supports, [&](const auto& support) { return support.IsExpiredLimitTime(now); });
}

BondSupportList::BondSupportList()
    : groupSupportList{BondHideoutSupportType::Group, {}}, personalSupportList{BondHideoutSupportType::Personal, {}} {}

void BondSupportList::FromPacket(const BondHideoutEvent& packet) {
    using enum BondHideoutOperationCode;
    // The range check relies on the order of the enum. Other operations leave both lists as they
    // are.
    if (packet.Operation < GetSupportList || packet.Operation > SetSoloSupport)
        return;
    // A list without a parameter in the packet keeps its content.
    for (const BondHideoutSupportParameter& param : packet.SupportParamList) {
        if (param.Type == BondHideoutSupportParameter::BondHideoutSupportType::All)
            groupSupportList.FromPacket(param);
        else if (param.Type == BondHideoutSupportParameter::BondHideoutSupportType::Solo)
            personalSupportList.FromPacket(param);
    }
}

void BondSupportList::Clear() {
    groupSupportList.Clear();
    personalSupportList.Clear();
}

} // namespace game
