/*
 * Checks how the look of a character is converted to and from network packets. A round trip shows
 * which values survive, and further tests cover older network versions, incomplete packets and
 * separate packets that carry dyes. Depending on the kind of value, something missing in a packet
 * keeps the current value, resets it or takes a substitute, so the tests start from looks that
 * already hold other values. Colours of a weapon slot go to the weapon, or to the hand if no
 * weapon is there.
 */
#include "data/player/GameConfigData.h"
#include "data/player/HumanAvatarData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

// The components of the two dyes all differ, so a swapped channel is noticed. An alpha of 0 marks
// a part without dye.
constexpr engine::Color32 kRed{200, 1, 2, 3}, kBlue{4, 5, 210, 6}, kUndyed{255, 255, 255, 0};

GameConfigData MakeConfig(std::int32_t networkVersion) {
    GameConfigData config;
    // A version that the configuration refuses is reported here rather than as a confusing failure
    // later on.
    EXPECT_TRUE(config.SetNetworkVersion(networkVersion));
    return config;
}

// The colours are raw bytes, four for each colour in the order red, green, blue, alpha. The list
// may be empty or longer than the two colours that a part can hold.
HumanAvatarCustom MakeDye(EquipsIndex index, std::vector<std::uint8_t> subColor) {
    HumanAvatarCustom custom;
    custom.equipIndex = index;
    custom.BaseData.SubColor = std::move(subColor);
    custom.BaseData.Scale = engine::Vector3::One();
    return custom;
}

TEST(HumanAvatarData, IsUnchangedAfterSendingAndReceiving) {
    // Nearly every field gets its own value, so that two fields mixed up in the packet don't go
    // unnoticed.
    HumanAvatarData sent;
    sent.gender = GenderType::Female;
    sent.faceId = 11;
    sent.leftHandId = 17;
    sent.mainWeapon.id = 21;
    sent.mainWeapon.subColors = {kRed, kBlue};
    sent.mainWeapon.position = {1, 2, 3};
    sent.mainWeapon.scale = {2, 2, 2};
    sent.mainWeapon.mirror = true;
    sent.mainWeapon.standardPosition = ItemCustomizeStandardPositionType::Neck;
    sent.leftHandSubColors = {kBlue, kRed}; // colours of the hand, as there is no sub weapon to colour
    sent.headSubColors = {kRed, kRed};
    sent.accessories[2].id = 33;
    sent.accessories[2].rotation = {0, 90, 0};
    // Negative numbers here and in the hair adjustments check that the sign survives the packet.
    sent.weight = -100;
    sent.hairAdjusts = {1, -2, 3, -4};
    sent.eyeHeight = 7;
    // A value in the last place alone reveals a list that is cut short or reordered.
    sent.eyebrowShapes = {0, 0, 0, 9};
    sent.skinColor = kRed;
    sent.frontHairId = 41;
    sent.frontHairAdjusts = {5, 6, 7, -8};
    sent.frontHairSubColors = {kRed, kBlue};
    sent.addHairShadeAddColor = kBlue;
    sent.Voice = 5;

    HumanAvatarData received;
    received.muscleMass = 12; // the server doesn't store the muscle mass
    // 64 is the lowest version tested here that carries the separate front hair, so a smaller one
    // would lose the values set above.
    received.FromPacket(sent.ToPacket(MakeConfig(64)));
    EXPECT_EQ(received.gender, GenderType::Female);
    EXPECT_EQ(received.faceId, 11);
    EXPECT_EQ(received.leftHandId, 17);
    EXPECT_EQ(received.mainWeapon.id, 21);
    EXPECT_EQ(received.mainWeapon.subColors, sent.mainWeapon.subColors);
    EXPECT_EQ(received.mainWeapon.position, sent.mainWeapon.position);
    EXPECT_EQ(received.mainWeapon.scale, sent.mainWeapon.scale);
    // The test never sets the customize mark on the sent weapon, yet the received one has to have
    // it.
    EXPECT_TRUE(received.mainWeapon.mirror && received.mainWeapon.customize);
    EXPECT_EQ(received.mainWeapon.standardPosition, ItemCustomizeStandardPositionType::Neck);
    EXPECT_EQ(received.leftHandSubColors, sent.leftHandSubColors);
    EXPECT_EQ(received.headSubColors, sent.headSubColors);
    EXPECT_EQ(received.accessories[2].id, 33);
    EXPECT_EQ(received.accessories[2].rotation, sent.accessories[2].rotation);
    EXPECT_EQ(received.weight, -100);
    EXPECT_EQ(received.hairAdjusts, sent.hairAdjusts);
    EXPECT_EQ(received.eyeHeight, 7);
    EXPECT_EQ(received.eyebrowShapes, sent.eyebrowShapes);
    EXPECT_EQ(received.skinColor, kRed);
    EXPECT_EQ(received.frontHairId, 41);
    EXPECT_EQ(received.frontHairAdjusts, sent.frontHairAdjusts);
    EXPECT_EQ(received.frontHairSubColors, sent.frontHairSubColors);
    EXPECT_EQ(received.addHairShadeAddColor, kBlue);
    EXPECT_EQ(received.Voice, 5);
    EXPECT_EQ(received.muscleMass, 12);
}

TEST(HumanAvatarData, OmitsFieldsForOlderServers) {
    HumanAvatarData look;
    // The same look is sent for three versions: 10 has neither voice nor separate hair, 63 has
    // just the voice, and 64 has both. 63 and 64 enclose the exact limit for the hair.
    const HumanAvatarPacket oldest = look.ToPacket(MakeConfig(10)), middle = look.ToPacket(MakeConfig(63)),
                            newest = look.ToPacket(MakeConfig(64));
    EXPECT_FALSE(oldest.VoiceType || oldest.frontHair);
    EXPECT_TRUE(middle.VoiceType && !middle.frontHair);
    EXPECT_TRUE(newest.VoiceType && newest.frontHair && newest.backHair && newest.addHair);
    // Even an empty look sends an entry for each of the eight slots, in this fixed order.
    std::vector<EquipsIndex> order;
    for (const HumanAvatarCustom& custom : newest.customData)
        order.push_back(custom.equipIndex);
    using enum EquipsIndex;
    EXPECT_EQ(order, (std::vector{MainWeapon, SubWeapon, Top, Bottom, Head, Accessory1, Accessory2, Accessory3}));
}

TEST(HumanAvatarData, UsesMainHairColoursIfOthersAreMissing) {
    HumanAvatarPacket packet;
    // The lowest byte is red and the highest is alpha, so 0x03020100 becomes the colour (0, 1, 2,
    // 3).
    packet.hairColor = 0x03020100;
    // Just one of two colours is sent. The second one keeps the red that the look already has, and
    // the front hair takes over this mixed pair.
    packet.hairSubColors = {0x07060504};
    HumanAvatarData look;
    look.frontHairId = 5;
    look.frontHairAdjusts = {1, 1, 1, 1};
    look.hairSubColors[1] = kRed;
    look.FromPacket(packet);
    // Without front hair in the packet, its id and adjustments are reset instead of keeping the
    // old 5 and 1s; its colours come from the main hair.
    EXPECT_EQ(look.frontHairId, 0);
    EXPECT_EQ(look.frontHairAdjusts, HumanAvatarData::HairAdjusts());
    EXPECT_EQ(look.frontHairColor, engine::Color32(0, 1, 2, 3));
    EXPECT_EQ(look.frontHairSubColors, (AvatarSubColors{engine::Color32(4, 5, 6, 7), kRed}));
}

TEST(HumanAvatarData, KeepsValuesMissingInThePacket) {
    HumanAvatarPacket packet;
    // The list ends after the face, so the top has to keep its 9.
    packet.bodyParts = {1};
    // There is one id more than the accessories in use. The third must still get 4, and the extra
    // 5 must do no harm.
    packet.accessoryIds = {2, 3, 4, 5};
    HumanAvatarData look;
    look.topId = 9;
    look.FromPacket(packet);
    EXPECT_EQ(look.faceId, 1);
    EXPECT_EQ(look.topId, 9);
    EXPECT_EQ(look.accessories[2].id, 4);
}

TEST(HumanAvatarData, DyesBodyPartsWithoutEquipment) {
    HumanAvatarData look;
    look.subWeapon.id = 8;
    // The packet below has no entry for the top or the first accessory. Their old dye and mark
    // have to disappear, as the packet describes the complete state.
    look.topSubColors = {kBlue, kBlue};
    look.accessories[0].customize = true;
    // The main weapon slot is empty, so its dye goes to the right hand, and the missing second
    // colour counts as undyed. The sub weapon exists and takes the first two of its three colours,
    // which leaves the left hand undyed. The unknown slot 99 is skipped.
    const HumanAvatarCustom customs[] = {MakeDye(EquipsIndex::MainWeapon, {200, 1, 2, 3}),
                                         MakeDye(EquipsIndex::SubWeapon, {200, 1, 2, 3, 4, 5, 210, 6, 9, 9, 9, 9}),
                                         MakeDye(EquipsIndex::Accessory2, {}), MakeDye(EquipsIndex(99), {1, 1, 1, 1})};
    look.FromCustomizePacket(customs);
    EXPECT_EQ(look.rightHandSubColors, (AvatarSubColors{kRed, kUndyed}));
    EXPECT_FALSE(look.mainWeapon.customize);
    EXPECT_EQ(look.mainWeapon.subColors, (AvatarSubColors{kUndyed, kUndyed}));
    EXPECT_EQ(look.subWeapon.subColors, (AvatarSubColors{kRed, kBlue}));
    EXPECT_EQ(look.leftHandSubColors, (AvatarSubColors{kUndyed, kUndyed}));
    EXPECT_EQ(look.topSubColors, (AvatarSubColors{kUndyed, kUndyed}));
    EXPECT_FALSE(look.accessories[0].customize);
    EXPECT_TRUE(look.accessories[1].customize); // customised, though no accessory is worn
}

} // namespace
} // namespace game
