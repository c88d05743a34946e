/*
 * Checks how the merging classes build one event from a header and the parts that follow it. Each
 * test feeds a header, then parts, and pops in between to see when the result becomes available.
 * Until the set is complete, a pop returns nothing. The inventory, status and dresser results are
 * handed out once, whereas the merged friend list can be popped repeatedly.
 */
#include "net/MergingDividedTransEvents.h"

#include <gtest/gtest.h>

namespace game {
namespace {

// The ids are consecutive, so a part can be recognised in the merged list by its first id: `first`
// 70 and `count` 2 give 70 and 71.
template <class Part>
Part MakeItems(std::int64_t first, int count) {
    Part part;
    for (int i = 0; i < count; ++i)
        part.itemDatas.emplace_back().itemUniqueId = first + i;
    return part;
}
std::vector<std::int64_t> IdsOf(const std::vector<ItemDataPacketParameter>& items) {
    std::vector<std::int64_t> ids;
    for (const ItemDataPacketParameter& item : items)
        ids.push_back(item.itemUniqueId);
    return ids;
}

// Four of the five parts test the limits of a set: 90 comes before a header, 70 belongs to a
// header that is replaced, 1 and 11 fill the two announced places, and 21 is one too many. With
// two items each, just 1, 2, 11 and 12 may remain.
TEST(MergingInventoryDividedTransEvent, JoinsTheAnnouncedParts) {
    MergingInventoryDividedTransEvent merging;
    const auto addPart = [&](std::int64_t first) {
        merging.OnRecvItemBagDividedTransEvent(MakeItems<ItemBagDividedTransEvent>(first, 2));
    };
    InventoryDividedTransEvent header;
    header.bagPacketNum = 2;
    header.bagMax = 80;
    header.gold = 500;
    addPart(90);
    EXPECT_FALSE(merging.PopInventoryAllGetEvent());
    merging.OnRecvInventoryDividedTransEvent(header);
    addPart(70);
    merging.OnRecvInventoryDividedTransEvent(header); // a new header discards the parts received so far
    addPart(1);
    // One of two parts has arrived since the second header. If the part with 70 still counted, the
    // set would already be complete here.
    EXPECT_FALSE(merging.PopInventoryAllGetEvent());
    addPart(11);
    addPart(21);
    const auto event = merging.PopInventoryAllGetEvent();
    ASSERT_TRUE(event);
    EXPECT_EQ(IdsOf(event->bag.itemDatas), (std::vector<std::int64_t>{1, 2, 11, 12}));
    EXPECT_EQ(event->bag.bagMax, 80);
    EXPECT_EQ(event->gold, 500);
    EXPECT_FALSE(merging.PopInventoryAllGetEvent());

    // With no parts announced, the header alone completes the set, and an empty bag is still a
    // result.
    header.bagPacketNum = 0;
    merging.OnRecvInventoryDividedTransEvent(header);
    ASSERT_TRUE(merging.PopInventoryAllGetEvent());
}

TEST(MergingFriendCollectionDividedTransEvent, RepeatsTheMergedList) {
    using Code = FriendCollectionHeaderOperationCode;
    MergingFriendCollectionDividedTransEvent merging;
    FriendCollectionEvent header;
    header.Header.emplace().Operation = Code::FollowerPageNum;
    header.Header->PageNum = 2;
    header.FriendUpperLimit = 50;
    merging.OnRecvFriendCollectionDividedTransEventHeader(header);
    FriendCollectionEvent part;
    part.Friends.resize(3);
    merging.OnRecvFriendCollectionDividedTransEventItem(part);
    EXPECT_FALSE(merging.PopFriendCollectionEvent());
    merging.OnRecvFriendCollectionDividedTransEventItem(part);
    // Popping twice shows that the merged list stays available. Two parts of three friends give
    // six each time, so a pop must not append the parts again.
    for (int time = 0; time < 2; ++time) {
        const auto event = merging.PopFriendCollectionEvent();
        ASSERT_TRUE(event);
        EXPECT_EQ(event->Header->Operation, Code::FollowerList);
        EXPECT_EQ(event->Friends.size(), 6u);
        EXPECT_EQ(event->FriendUpperLimit, 50);
    }
    // Zero pages are complete without any part. The six friends merged before must not reappear
    // under the new header. The operation also changes on the way, from the announcing
    // FollowPageNum to FollowList.
    header.Header->Operation = Code::FollowPageNum;
    header.Header->PageNum = 0;
    merging.OnRecvFriendCollectionDividedTransEventHeader(header);
    EXPECT_EQ(merging.PopFriendCollectionEvent()->Header->Operation, Code::FollowList);
    EXPECT_TRUE(merging.PopFriendCollectionEvent()->Friends.empty());
}

// In a part, `LeaderIndex` says which character it is about: 0 for the player and 1 for the
// partner in these tests. `value` becomes a character id or a skill id, depending on the
// operation.
StatusEvent MakeStatusPart(StatusEventOperationCode operation, std::int32_t character, std::int32_t value) {
    StatusEvent part;
    part.operation = operation;
    part.LeaderIndex = character;
    if (operation == StatusEventOperationCode::SendPlayerStatus ||
        operation == StatusEventOperationCode::SendPartnerStatus)
        part.playerStatuses.emplace_back().characterId = value;
    else
        part.haveSkills.emplace_back().skillId = value;
    return part;
}

TEST(MergingStatusDividedTransEvent, AssignsSkillsToTheirCharacters) {
    using Code = StatusEventOperationCode;
    MergingStatusDividedTransEvent merging;
    StatusEvent header;
    header.LeaderIndex = 1;
    header.nation = NationType::B;
    merging.OnRecvStatusDividedTransEventHeader(header);
    EXPECT_FALSE(merging.PopStatusEvent());
    // Sent again after the failed pop, so that the test doesn't depend on whether that pop has
    // discarded the first header.
    merging.OnRecvStatusDividedTransEventHeader(header);
    merging.OnRecvStatusDividedTransEventItem(MakeStatusPart(Code::SendPlayerStatus, 0, 100));
    merging.OnRecvStatusDividedTransEventItem(MakeStatusPart(Code::SendPartnerStatus, 1, 101));
    // The skills arrive interleaved: 1 for character 0, 3 for character 1, then 2 for character 0.
    // Their order within a character must survive, so the player ends up with 1 and 2, and the
    // partner with 3.
    merging.OnRecvStatusDividedTransEventItem(MakeStatusPart(Code::SendPlayerHaveSkills, 0, 1));
    merging.OnRecvStatusDividedTransEventItem(MakeStatusPart(Code::SendPartnerHaveSkills, 1, 3));
    merging.OnRecvStatusDividedTransEventItem(MakeStatusPart(Code::SendPlayerHaveSkills, 0, 2));
    const auto event = merging.PopStatusEvent();
    ASSERT_TRUE(event);
    // The leader comes from the header, not from the parts, the last of which has 0 in the same
    // field.
    EXPECT_EQ(event->LeaderIndex, 1);
    EXPECT_EQ(event->nation, NationType::B);
    ASSERT_EQ(event->playerStatuses.size(), 2u);
    EXPECT_EQ(event->playerStatuses[0].characterId, 100);
    ASSERT_EQ(event->playerStatuses[0].haveSkills.size(), 2u);
    EXPECT_EQ(event->playerStatuses[0].haveSkills[1].skillId, 2);
    EXPECT_EQ(event->playerStatuses[1].characterId, 101);
    EXPECT_EQ(event->playerStatuses[1].haveSkills.at(0).skillId, 3);
    EXPECT_FALSE(merging.PopStatusEvent());
}

// Covers two gaps: a partner at index 1 without a player at index 0, and skills for index 1 when
// only character 0 is known.
TEST(MergingStatusDividedTransEvent, ReturnsNothingIfACharacterIsMissing) {
    using Code = StatusEventOperationCode;
    MergingStatusDividedTransEvent merging;
    merging.OnRecvStatusDividedTransEventHeader({});
    merging.OnRecvStatusDividedTransEventItem(MakeStatusPart(Code::SendPartnerStatus, 1, 101));
    EXPECT_FALSE(merging.PopStatusEvent());
    // Starts the second case. The partner from the first one must be gone by now, or the skills
    // below would find their character.
    merging.OnRecvStatusDividedTransEventHeader({});
    merging.OnRecvStatusDividedTransEventItem(MakeStatusPart(Code::SendPlayerStatus, 0, 100));
    merging.OnRecvStatusDividedTransEventItem(MakeStatusPart(Code::SendPartnerHaveSkills, 1, 3));
    EXPECT_FALSE(merging.PopStatusEvent());
}

TEST(MergingDresserDividedTransEvent, JoinsTheAnnouncedParts) {
    MergingDresserDividedTransEvent merging;
    DresserDividedTransEvent header;
    header.pageNum = 2;
    merging.OnRecvDresserDividedTransEvent(header);
    merging.OnRecvItemDresserListDividedTransEvent(MakeItems<ItemDresserListDividedTransEvent>(1, 1));
    EXPECT_FALSE(merging.PopItemDataPacketParameters());
    merging.OnRecvItemDresserListDividedTransEvent(MakeItems<ItemDresserListDividedTransEvent>(2, 1));
    // `value()` throws if the set is incomplete, which fails the test.
    EXPECT_EQ(IdsOf(merging.PopItemDataPacketParameters().value()), (std::vector<std::int64_t>{1, 2}));
    EXPECT_FALSE(merging.PopItemDataPacketParameters());
}

} // namespace
} // namespace game
