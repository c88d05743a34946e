/*
 * Checks two boxes that server packets fill and getters read. PresentBox holds a page of presents
 * beside two totals sent by the server, and a removal has to keep all three in step.
 * TemporaryRewardBox is seen here through its number and a pending notification, which popping
 * takes away.
 */
#include "data/player/item/PresentBox.h"
#include "data/player/item/TemporaryRewardBox.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(PresentBox, CountDecreasesAsPresentsAreReceived) {
    ReferenceDeliveryBoxEvent page;
    page.BonusItems.resize(3);
    for (std::size_t i = 0; i < 3; ++i)
        page.BonusItems[i].BoxId = static_cast<std::int64_t>(i) + 10;
    page.FilterdDeliveryBoxNum = 20;
    // A total of 1 is lower than the three presents on the page, so two removals would take it to
    // -1 if it weren't held at 0.
    NumberDeliveryBoxEvent number;
    number.Number = 1;
    PresentBox box;
    box.FromPacket(number);
    box.FromPacket(page);
    // The second 11 and the unknown 99 match nothing and must leave the totals alone: two real
    // removals turn 20 into 18. Present 12 then moves up to index 0.
    for (const std::int64_t boxId : {11, 11, 99, 10})
        box.RemoveItem(boxId);
    EXPECT_EQ(box.GetItemCount(), 1);
    EXPECT_EQ(box.GetFilterdMaxItemCount(), 18);
    EXPECT_EQ(box.GetMaxItemCount(), 0);
    EXPECT_EQ(box.GetById(12), box.GetByIndex(0));
    EXPECT_EQ(box.GetById(11), nullptr);
    EXPECT_EQ(box.GetByIndex(1), nullptr);
}

TEST(TemporaryRewardBox, NotifiesOnceOfNewRewards) {
    using Notification = TemporaryRewardBoxNotificationType;
    using Operation = TemporaryRewardBoxOperationCode;
    using Result = TemporaryRewardBoxResult;
    const struct {
        Operation operation;
        Result result;
        std::int32_t num; // 0: the server sends no number
        std::int32_t expectedNum;
        Notification expected;
    } cases[] = {
        {Operation::AddRewardInfo, Result::Success, 5, 5, Notification::AddRewardBox},
        {Operation::AddRewardInfo, Result::AddRewardBoxIsFull, 6, 6, Notification::AddRewardBoxIsFull},
        {Operation::AddRewardInfo, Result::AddRewardBoxIsFailure, 6, 6, Notification::AddRewardBoxIsFailure},
        {Operation::AddRewardInfo, Result::BagIsFull, 7, 7, Notification::None},
        {Operation::GetNumber, Result::Success, 8, 8, Notification::None},
        {Operation::GetList, Result::Success, 9, 8, Notification::None},
        {Operation::AddRewardInfo, Result::Success, 0, 0, Notification::AddRewardBox},
    };
    // One box serves all rows, so a row can depend on the one before: GetList carries 9 but the
    // number stays at the 8 from GetNumber, while AddRewardInfo without a number sets it to 0.
    TemporaryRewardBox box;
    for (const auto& [operation, result, num, expectedNum, expected] : cases) {
        TemporaryRewardBoxParameter packet;
        packet.Operation = operation;
        packet.Result = result;
        if (num > 0)
            packet.NumberParam.emplace().Number = num;
        box.FromPacket(packet);
        EXPECT_EQ(box.GetDataNum(), expectedNum);
        EXPECT_EQ(box.HasNotification(), expected != Notification::None);
        EXPECT_EQ(box.PopNotificationType(), expected);
        EXPECT_FALSE(box.HasNotification());
    }
}

} // namespace
} // namespace game
