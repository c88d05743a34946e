/*
 * Maps a match result to the title and message IDs of a refusal dialog. Both public getters hand
 * their own table and a general failure message to one shared lookup, so a result without a row
 * still gives a complete dialog. A new reason needs only a row in each table that can meet it.
 */
#include "menus/groupfinder/GroupFinderRefusal.h"

#include "core/const/msgno/GroupFinderMenuMsgNo.h"
#include "net/message/battle/GroupMessages.h"

#include <algorithm>
#include <span>

namespace game {
namespace {

using RefusalNo = GroupFinderMenuMsgNo;
using Refused = GroupFinderMatchResult;

struct RefusalText {
    Refused result;
    std::int32_t message;
};
constexpr RefusalText ownRefusals[] = {
    {Refused::ShortfallOfJobLevel, RefusalNo::GROUP_FINDER_ALERT_MESSAGE_OUT_OF_LEVEL},
    {Refused::NotClearQuest, RefusalNo::GROUP_FINDER_ALERT_MESSAGE_NOT_CLEAR_QUEST},
    {Refused::NotReceiveQuest, RefusalNo::GROUP_FINDER_ALERT_MESSAGE_NOT_RECEIVED_QUEST},
    {Refused::NotHaveCostItem, RefusalNo::GROUP_FINDER_ALERT_MESSAGE_NOT_HAVE_ITEM},
    {Refused::OutOfInnerInterval, RefusalNo::GROUP_FINDER_POPUP_MESSAGE_EXPIRATION},
    {Refused::ForbidGroupFinderMap, RefusalNo::GROUP_FINDER_ALERT_MESSAGE_FORBIT_MENU_MAP},
    {Refused::OutOfPartyMemberCount, RefusalNo::GROUP_FINDER_ALERT_MESSAGE_OUT_OF_PARTY_MEMBER_COUNT}};
// The first five rows count up from one base ID, so those messages must stay consecutive and in
// this order: NotHaveCostItem, for example, gives the base + 3. PartyNotJoin has a row only here,
// and OutOfPartyMemberCount only in the table above.
constexpr RefusalText partyRefusals[] = {
    {Refused::ShortfallOfJobLevel, RefusalNo::GROUP_FINDER_ALERT_MESSAGE_PARTY_ENTRY_OUT_OF_LEVEL},
    {Refused::NotClearQuest, RefusalNo::GROUP_FINDER_ALERT_MESSAGE_PARTY_ENTRY_OUT_OF_LEVEL + 1},
    {Refused::NotReceiveQuest, RefusalNo::GROUP_FINDER_ALERT_MESSAGE_PARTY_ENTRY_OUT_OF_LEVEL + 2},
    {Refused::NotHaveCostItem, RefusalNo::GROUP_FINDER_ALERT_MESSAGE_PARTY_ENTRY_OUT_OF_LEVEL + 3},
    {Refused::ForbidGroupFinderMap, RefusalNo::GROUP_FINDER_ALERT_MESSAGE_PARTY_ENTRY_OUT_OF_LEVEL + 4},
    {Refused::OutOfInnerInterval, RefusalNo::GROUP_FINDER_ALERT_MESSAGE_PARTY_ENTRY_EXPIRATION},
    {Refused::PartyNotJoin, RefusalNo::GROUP_FINDER_ALERT_MESSAGE_PARTY_ENTRY_EXPIRATION + 1}};

// The first matching row wins, so a result should appear once per table. The title doesn't depend
// on the table: OutOfInnerInterval has its own, and every other result shares the entry failure
// title, even when the message falls back to `other`.
GroupFinderRefusal FindRefusal(std::span<const RefusalText> texts, Refused result, std::int32_t other) {
    const auto text = std::ranges::find(texts, result, &RefusalText::result);
    return {result == Refused::OutOfInnerInterval ? RefusalNo::GROUP_FINDER_POPUP_TITLE_EXPIRATION
                                                  : RefusalNo::GROUP_FINDER_ALERT_TITLE_ENTRY_FAILURE,
            text != texts.end() ? text->message : other};
}

} // namespace

GroupFinderRefusal GroupFinderRefusal::Get(GroupFinderMatchResult result) {
    return FindRefusal(ownRefusals, result, RefusalNo::GROUP_FINDER_ALERT_MESSAGE_ENTRY_FAILURE);
}
GroupFinderRefusal GroupFinderRefusal::GetForParty(GroupFinderMatchResult result) {
    return FindRefusal(partyRefusals, result, RefusalNo::GROUP_FINDER_ALERT_MESSAGE_PARTY_ENTRY_FAILURE);
}

} // namespace game
