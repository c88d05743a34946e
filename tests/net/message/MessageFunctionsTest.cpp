/*
 * Tests the functions that messages have besides their serialisation: deriving effect groups from
 * a type number and building a partner request from the player's data. The request is written and
 * read again, so the checks also cover the width of its members.
 */
#include "core/const/ParameterEffectType.h"
#include "core/stream/ByteBuffer.h"
#include "data/player/PartnerActionUserData.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/social/PartnerMessages.h"
#include "net/packet/NetworkReader.h"
#include "net/packet/NetworkWriter.h"

#include <gtest/gtest.h>

namespace game {
namespace {

// Serialises the message, and reads it again.
template <class Message>
Message PassOn(const Message& message) {
    ByteBuffer buffer;
    NetworkWriter writer(buffer);
    message.Write(writer);
    const std::vector<std::uint8_t> bytes = buffer.ToArray();
    NetworkReader reader(bytes);
    Message read;
    read.Read(reader);
    return read;
}

TEST(ParameterEffectInfoPacket, DerivesMissingGroupsFromTheType) {
    ParameterEffectInfoPacket effect;
    // The type is negative as a signed number. Its top byte has to come out as 0x83, without an
    // extended sign.
    effect.type = static_cast<std::int32_t>(0x83020002);
    EXPECT_EQ(effect.GetEffectType(), ParameterEffectType::Damage);
    EXPECT_EQ(effect.GetGroupId1(), 2);
    EXPECT_EQ(effect.GetGroupId2(), 0x83);
    // A group that is set replaces the derived one, while the other is still derived.
    effect.groupId1 = 7;
    EXPECT_EQ(effect.GetGroupId1(), 7);
    EXPECT_EQ(effect.GetGroupId2(), 0x83);
}

TEST(PartnerActionsReq, ContainsAnAnswerOnlyForQuestions) {
    PartnerActionUserData talk;
    talk.actionId = 5;
    // Only the lower 16 bits are sent, so 65539 arrives as 3.
    talk.value = 65536 + 3;
    EXPECT_TRUE(PartnerActionsReq(talk).answers.empty());
    // Too large for a signed 16-bit number, so a wrong type would change it.
    talk.questionId = 40000;
    talk.answer = 2;
    const PartnerActionsReq request = PassOn(PartnerActionsReq(talk));
    EXPECT_EQ(request.partnerActionId, 5);
    EXPECT_EQ(request.nextSequenceId, 3);
    ASSERT_EQ(request.answers.size(), 1u);
    EXPECT_EQ(request.answers[0].questionId, 40000);
    EXPECT_EQ(request.answers[0].answer, 2);
}

} // namespace
} // namespace game
