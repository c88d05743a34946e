/*
 * Checks which numbered members a message contains, and in which order. Requests are written to
 * bytes, from which only the member numbers are collected, so the tests don't depend on the
 * values. One event is read from fixed bytes instead.
 */
#include "core/stream/ByteBuffer.h"
#include "net/message/activity/CasinoMessages.h"
#include "net/message/activity/ZephMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/bond/BondRecruitmentMessages.h"
#include "net/packet/NetworkReader.h"
#include "net/packet/NetworkWriter.h"

#include <vector>

#include <gtest/gtest.h>

namespace game {
namespace {

// Steps through the written packet: after the code and the number of members, each member consists
// of its number and a value, which is skipped.
std::vector<int> GetMemberNumbers(const Packet& packet) {
    ByteBuffer buffer;
    NetworkWriter writer(buffer);
    packet.Write(writer);
    const auto bytes = buffer.ToArray();
    NetworkReader reader(bytes);
    reader.ReadEventCode();
    std::vector<int> numbers(reader.ReadParameterCount());
    for (int& number : numbers) {
        number = reader.ReadParameterCode();
        reader.SkipParameter();
    }
    return numbers;
}

TEST(RequestLayout, OmitsMembersUnknownToOperationOrVersion) {
    BattleSelectReq select;
    EXPECT_EQ(GetMemberNumbers(select), (std::vector{30, 84, 89, 82, 32, 44}));
    // Even false adds member 0, since it matters whether the value is set, not what it is.
    select.comboSkip = false;
    EXPECT_EQ(GetMemberNumbers(select), (std::vector{30, 84, 89, 82, 32, 44, 0}));

    CasinoNumbersReq numbers;
    EXPECT_EQ(GetMemberNumbers(numbers), (std::vector{0, 1, 3}));
    // Member 2 appears only with a selection, and in its place between 1 and 3.
    numbers.SelectedNumber = {3, 0, 7, 1};
    EXPECT_EQ(GetMemberNumbers(numbers), (std::vector{0, 1, 2, 3}));

    ZephCardBattleReq card;
    card.CardId = {12};
    EXPECT_EQ(GetMemberNumbers(card), (std::vector{0, 1, 2, 3}));
    // Each of the two resets removes one member, so that 1 and 3 disappear.
    card.InviteParam.reset();
    card.CardId.reset();
    EXPECT_EQ(GetMemberNumbers(card), (std::vector{0, 2}));
}

TEST(BondRecruitmentEvent2, HasTheMembersOfTheFirstVersion) {
    // Written by hand, as a mistake shared by writing and reading would go unnoticed otherwise.
    const std::vector<std::uint8_t> bytes = {169, 2, 0, 1, 1, 2, 3, 7, 1};
    BondRecruitmentEvent2 event;
    NetworkReader reader(bytes);
    event.Read(reader);
    EXPECT_EQ(event.GetEventCode(), EventCode::BondRecruitment2);
    EXPECT_EQ(event.Result, BondRecruitmentResult::UpperLimitOfMembers);
    EXPECT_TRUE(event.AutoInviteOn);
}

} // namespace
} // namespace game
