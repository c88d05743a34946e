/*
 * Maintains two lists of support buffs, one for the group and one for the player, from hideout
 * events. The operation code decides whether a list is rebuilt or merged, and the parameter's type
 * decides which list it goes to.
 */
#include "data/player/bond/ActiveBondSupportBuff.h"

#include "net/ServerTime.h"
#include "net/message/bond/BondHideoutMessages.h"

namespace game {

void ActiveBondSupportBuffList::SetFromPacket(const BondHideoutSupportParameter& param, const DateTime& now) {
    buffList.clear();
    UpdateFromPacket(param, now);
}

void ActiveBondSupportBuffList::UpdateFromPacket(const BondHideoutSupportParameter& param, const DateTime& now) {
    // The packet holds the full set of supports even when merging, so buffs that it doesn't name
    // are dropped. With supports 1, 2, 3 in the list and 4, 2 in the packet, 2 remains, 4 is
    // appended and the result is 2, 4; SetFromPacket would give 4, 2.
    std::erase_if(buffList, [&](const ActiveBondSupportBuffInfo& buff) {
        return std::ranges::find(param.SupportIds, buff.supportId, &BondHideoutSupportBuffParameter::SupportId) ==
               param.SupportIds.end();
    });
    for (const BondHideoutSupportBuffParameter& support : param.SupportIds) {
        ActiveBondSupportBuffInfo buff;
        buff.supportId = support.SupportId;
        buff.bondBuffId = support.PassiveBuffId;
        // Without a limit, the buff keeps the default time of TimedBuff.
        if (support.LimitTime)
            buff.SetLimitTime(ServerTime::UtcTicksToServerTime(support.LimitTime->ticksOfUniversalTime), now);
        AddSupportBondBuff(buff);
    }
}

void ActiveBondSupportBuffList::AddSupportBondBuff(const ActiveBondSupportBuffInfo& buff) {
    const auto known = std::ranges::find(buffList, buff.supportId, &ActiveBondSupportBuffInfo::supportId);
    if (known == buffList.end())
        buffList.push_back(buff);
    else
        *known = buff;
}

void ActiveBondSupportBuff::FromPacket(const BondHideoutEvent& packet, const DateTime& now) {
    using enum BondHideoutOperationCode;
    const bool isWholeList = packet.Operation == SupportListInfo;
    // Other hideout operations must not touch the lists.
    if (!isWholeList && packet.Operation != SetSupport && packet.Operation != SetSoloSupport)
        return;
    for (const BondHideoutSupportParameter& param : packet.SupportParamList) {
        using enum BondHideoutSupportParameter::BondHideoutSupportType;
        if (param.Type != All && param.Type != Solo)
            continue;
        ActiveBondSupportBuffList& list = param.Type == All ? groupSupportBuffList : personalSupportBuffList;
        if (isWholeList)
            list.SetFromPacket(param, now);
        else
            list.UpdateFromPacket(param, now);
    }
}

bool ActiveBondSupportBuff::UpdateBondSupportBuff(const DateTime& now) {
    // Both lists have to be updated, so the first call is made before the ||, which could
    // otherwise skip one of them.
    const bool hasGroupChanged = groupSupportBuffList.UpdateBondSupportBuff(now);
    return personalSupportBuffList.UpdateBondSupportBuff(now) || hasGroupChanged;
}

} // namespace game
