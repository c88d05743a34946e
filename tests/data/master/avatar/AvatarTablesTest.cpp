/*
 * Loads hand-written accessory and coordinate tables and checks the values given to fields that a
 * file version lacks, along with paths, dye flags and bone names derived from stored fields. The
 * tests that load data write a header and then one row in the reader's exact field order. The
 * coordinate test uses one writer for several versions, so its version conditions show where the
 * formats differ.
 */
#include "core/BuildBytes.h"
#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarEffectData.h"
#include "data/master/avatar/MasterCoordinateData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(AvatarTables, OldAccessoriesGetDefaultSizeAndColour) {
    MasterAvatarAccessoryData table;
    ASSERT_TRUE(table.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {0, 1, 1, 42})
            out.WriteInt(value);
        // The first name leads to the motion path, the second to the texture and the fourth to the
        // physics bone file.
        for (const char* name : {"ring", "ring_c", "", "ring_b"})
            out.WriteCompressedUTF8(name);
        out.WriteByte(4);
        out.WriteByte(16);
        // The male offset and rotation come first, then the female ones; x is 1 or 2 to tell them
        // apart.
        for (const float gender : {1.0f, 2.0f}) {
            out.WriteVector3({gender, 0, 0});
            // Angles are stored as 16-bit integers and come back as floats, so -90 must keep its
            // sign.
            for (const std::int16_t angle : {-90, 0, 45})
                out.WriteShort(angle);
        }
        out.WriteByte(1);
    })));
    const AvatarAccessoryData& ring = *table.GetById(42);
    EXPECT_EQ(ring.GetFullPath().texture, "models/equip/ring_c");
    EXPECT_EQ(ring.GetPhysicsBonePath(), "models/equip/ring_b.bin");
    EXPECT_EQ(ring.GetMotionPath(), "animations/equip/ring/common");
    EXPECT_FALSE(ring.HasUtilityTexture());
    EXPECT_TRUE(ring.HasMotion());
    EXPECT_EQ(ring.equipmentBoneType, EquipmentBoneType::LeftHand);
    EXPECT_EQ(ring.GetOffset(GenderType::Male).x, 1);
    // An unknown gender gets the female offset, whose x is 2.
    EXPECT_EQ(ring.GetOffset(GenderType::Unknown).x, 2);
    EXPECT_EQ(ring.GetRotation(GenderType::Female), (engine::Vector3{-90, 0, 45}));
    // Version 1 stores no scale. The default has to be 1 on each axis, as 0 would shrink the model
    // to nothing.
    EXPECT_EQ(ring.GetScale(GenderType::Female), (engine::Vector3{1, 1, 1}));
    EXPECT_EQ(ring.subColorIds, std::vector{0});
}

TEST(AvatarTables, ColourBitsDetermineDyeableArmour) {
    AvatarArmorData armor;
    for (const std::int32_t bits : {0, 1, 2, 4, 8, 16}) {
        armor.colorBit = bits;
        // Of the tested bits, 2, 4 and 8 mean dyeable while 0, 1 and 16 do not. The range is only
        // a short way to name those three and says nothing of combined bits.
        EXPECT_EQ(armor.IsDyeing(), bits >= 2 && bits <= 8) << bits;
    }
}

TEST(AvatarTables, EffectsHaveBoneNames) {
    AvatarArmorEffectElemData armor;
    armor.boneType = EquipmentBoneType::MainWeapon;
    EXPECT_EQ(armor.GetBoneName(), "Weapon");
    armor.boneType = EquipmentBoneType::ForeArm; // there are two forearm bones
    EXPECT_EQ(armor.GetBoneName(), "");
    // An explicit name supplies the bone where the bone type alone cannot.
    armor.boneName = "Tail";
    EXPECT_EQ(armor.GetBoneName(), "Tail");

    AvatarAttachmentEffectElemData attachment;
    EXPECT_EQ(attachment.GetBoneName(), "");
    attachment.boneType = AvatarAttachmentEffectBoneType::EffectLocator;
    EXPECT_EQ(attachment.GetBoneName(), "EffectLocator");
}

TEST(AvatarTables, MissingColoursAndOffsetsGetDefaults) {
    // Both whites stand for a missing dye and differ only in alpha, 0 or 1. Which one is expected
    // depends on the part.
    const engine::Color32 red(200, 0, 0, 255), undyed(255, 255, 255, 0), serverUndyed(255, 255, 255, 1);
    // Loads a table with one human, whose names are empty strings and whose top has `subColors` colours.
    const auto load = [&](MasterCoordinateData& table, std::int32_t version, std::int32_t subColors) {
        return table.LoadBinary(BuildBytes([&](ByteArrayOutputStream& out) {
            for (const std::int32_t value : {0, version, 1, 42})
                out.WriteInt(value);
            // A zero byte is an empty string. From version 3 on there is a seventh name.
            for (int names = version < 3 ? 6 : 7; names > 0; --names)
                out.WriteByte(0);
            out.WriteByte(1);
            // The part IDs count up, so a value tells its place in the file: 107 is the seventh
            // and 113 the last of thirteen.
            for (std::int32_t part = 101; part <= 113; ++part)
                out.WriteInt(part);
            for (std::int8_t slider = 1; slider <= 41; ++slider)
                out.WriteSByte(slider);
            for (int color = 0; color < 8; ++color)
                out.WriteColor32(red);
            for (const std::int32_t count : {subColors, 1, 1}) {
                // Before version 4 no count is stored and each list has exactly one colour, so
                // calls with such a version must pass 1 for subColors.
                if (version >= 4)
                    out.WriteByte(static_cast<std::uint8_t>(count));
                for (int i = 0; i < count; ++i)
                    out.WriteColor32(red);
            }
            out.WriteByte(2);
            out.WriteCompressedUTF8("Head");
            // Version 1 has no height, which leaves the offset at zero; later versions load this
            // value as y.
            if (version >= 2)
                out.WriteFloat(1.5f);
        }));
    };
    MasterCoordinateData table;
    ASSERT_TRUE(load(table, 1, 1));
    EXPECT_EQ(table.GetById(42)->positionOffset, engine::Vector3());
    ASSERT_TRUE(load(table, 4, 0));
    const CoordinateData& look = *table.GetById(42);
    EXPECT_TRUE(look.IsHuman());
    EXPECT_EQ(look.positionOffset, (engine::Vector3{0, 1.5f, 0}));
    EXPECT_EQ(look.hitBoneName, "Head");
    const HumanAvatarData& human = look.humanAvatar;
    EXPECT_EQ(human.gender, GenderType::Female);
    EXPECT_EQ(human.leftHandId, 107);
    EXPECT_EQ(human.accessories[2].id, 113);
    // The file has no dyes for accessories or the left hand, and these get the white with alpha 1.
    // Gaps in the counted lists get the one with alpha 0.
    EXPECT_EQ(human.accessories[2].subColors[1], serverUndyed);
    EXPECT_EQ(human.accessories[2].scale, (engine::Vector3{1, 1, 1}));
    EXPECT_EQ(human.npcMouth, 41);
    EXPECT_EQ(human.hairShadeAddColor, red);
    EXPECT_EQ(human.topSubColors, (AvatarSubColors{undyed, undyed}));
    EXPECT_EQ(human.headSubColors, (AvatarSubColors{red, undyed}));
    EXPECT_EQ(human.leftHandSubColors, (AvatarSubColors{serverUndyed, serverUndyed}));
    // A part has room for two sub-colours, so a count of 3 must fail the load.
    EXPECT_FALSE(load(table, 4, 3));
}

} // namespace
} // namespace game
