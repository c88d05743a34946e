/*
 * Builds small animation files byte by byte and checks what the two list readers make of them.
 * Each test writes its bytes through BuildBytes, loads them with LoadBinary and then looks up
 * entries by animation ID. The event keys carry no length, so a reader that took the wrong number
 * of bytes for one key would misread those after it.
 */
#include "character/animation/AnimationBlendList.h"
#include "character/animation/AnimationEventList.h"
#include "core/BuildBytes.h"

namespace game {
namespace {

TEST(AnimationEventList, ReadsFieldsOfEachEventType) {
    const std::vector<std::uint8_t> file = BuildBytes([](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {0, 1, 2, 10, 0, 11, 7}) // animation 10 has no events
            out.WriteInt(value);
        // A key starts with a float time and a type byte. The time follows from the type, so type
        // 9 gets 0.25 * 9 = 2.25, which identifies it below.
        const auto writeKey = [&](int type) {
            out.WriteFloat(0.25f * static_cast<float>(type));
            out.WriteByte(static_cast<std::uint8_t>(type));
        };
        writeKey(1);
        out.WriteByte(1);
        writeKey(2);
        writeKey(3);
        out.WriteFloat(0.5f);
        writeKey(4);
        out.WriteCompressedUTF8("dust");
        out.WriteVector3({1, 2, 3});
        // Nothing follows the type byte here. The key must still be kept, as keys[4], for the
        // later indices to hold.
        writeKey(9); // an unknown event type
        writeKey(5);
        out.WriteInt(1004);
        writeKey(6);
        out.WriteByte(1);
    });
    AnimationEventList list;
    ASSERT_TRUE(list.LoadBinary(file));
    EXPECT_TRUE(list.GetById(10)->keys.empty());
    const std::vector<AnimationEventKey>& keys = list.GetById(11)->keys;
    ASSERT_EQ(keys.size(), 7u);
    EXPECT_EQ(keys[0].ignoreMoveState, 1);
    EXPECT_EQ(keys[2].loopStartTime, 0.5f);
    EXPECT_EQ(keys[3].effectName, "dust");
    EXPECT_EQ(keys[3].effectPosition, (engine::Vector3{1, 2, 3}));
    EXPECT_EQ(keys[4].time, 2.25f);
    EXPECT_EQ(keys[5].seId, 1004);
    EXPECT_EQ(keys[6].ignoreLookAtState, 1);
    EXPECT_EQ(keys[6].ignoreMoveState, 0);
}

TEST(AnimationBlendList, ListsBlendTimesOfAnAnimation) {
    AnimationBlendList list;
    ASSERT_TRUE(list.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {0, 1, 3})
            out.WriteInt(value);
        for (const auto& [id, next, time] : {std::tuple{1, 2, 0.1f}, {4, 2, 0.2f}, {4, 2, 0.3f}}) {
            out.WriteInt(id);
            out.WriteInt(next);
            out.WriteFloat(time);
        }
    })));
    // Animation 2 occurs just as the second value of the records, and the lookup goes by the
    // first.
    EXPECT_TRUE(list.GetListByAnimId(2).empty());
    ASSERT_EQ(list.GetListByAnimId(4).size(), 2u);
    EXPECT_EQ(list.GetListByAnimId(4)[0].blendTime, 0.2f);
}

} // namespace
} // namespace game
