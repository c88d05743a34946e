/*
 * Converts the recruiting parties of a server event into display rows, one per entry and in the
 * same order, filling in defaults for values that the server left out.
 */
#include "menus/party/UIPartyRecruitData.h"

#include "core/const/GameConstant.h"
#include "core/const/msgno/PartyMenuMsgNo.h"
#include "core/message/Message.h"
#include "data/text/TextUtil.h"
#include "net/ServerTime.h"
#include "net/message/social/PartyMessages.h"

#include <algorithm>

namespace game {

std::vector<UIPartyRecruitData> UIPartyRecruitData::CreateList(const PartyListEvent& event, const Message& texts) {
    constexpr std::int32_t most = GameConstant::PartyMemberMax;
    std::vector<UIPartyRecruitData> rows;
    for (const PartyRecruitParameter& recruit : event.RecruitDatas) {
        UIPartyRecruitData& row = rows.emplace_back();
        row.partyId = recruit.PartyId;
        row.message = recruit.Message.empty()
                          ? texts.GetMessage(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_MESSAGE_DEFAULT)
                          : recruit.Message;
        row.partyName =
            TextUtil::Replace(texts.GetMessage(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_PARTY_NAME),
                              recruit.PartyLeaderName.value_or(""));
        // A party without a member count is taken as full, which makes the wanted number below 0.
        row.partyCount = recruit.PartyCount ? recruit.PartyCount->value : most;
        // Never shows more wanted members than free places: with a limit of 8, a party of 6 that
        // asks for 5 shows 2. The inner max keeps the upper bound from dropping below 0, which
        // std::clamp doesn't allow.
        row.needCount = std::clamp<std::int32_t>(recruit.NeedCount, 0, std::max(most - row.partyCount, 0));
        // Without an end time, the row keeps a default DateTime.
        if (recruit.EndTime)
            row.endTime = ServerTime::UtcTicksToServerTime(recruit.EndTime->ticksOfUniversalTime);
    }
    return rows;
}

} // namespace game
