#include "core/BuildBytes.h"
#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarEffectData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(AvatarTables, GiveOldAccessoriesTheirSizeAndColor) {
    MasterAvatarAccessoryData table;
    ASSERT_TRUE(table.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {0, 1, 1, 42})
            out.WriteInt(value);
        for (const char* name : {"ring", "ring_c", "", "ring_b"})
            out.WriteCompressedUTF8(name);
        out.WriteByte(4);
        out.WriteByte(16);
        for (const float gender : {1.0f, 2.0f}) {
            out.WriteVector3({gender, 0, 0});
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
    EXPECT_EQ(ring.GetOffset(GenderType::Unknown).x, 2);
    EXPECT_EQ(ring.GetRotation(GenderType::Female), (engine::Vector3{-90, 0, 45}));
    EXPECT_EQ(ring.GetScale(GenderType::Female), (engine::Vector3{1, 1, 1}));
    EXPECT_EQ(ring.subColorIds, std::vector{0});
}

TEST(AvatarTables, KnowsWhatCanBeDyed) {
    AvatarArmorData armor;
    for (const std::int32_t bits : {0, 1, 2, 4, 8, 16}) {
        armor.colorBit = bits;
        EXPECT_EQ(armor.IsDyeing(), bits >= 2 && bits <= 8) << bits;
    }
}

TEST(AvatarTables, HangsEffectsOnBones) {
    AvatarArmorEffectElemData armor;
    armor.boneType = EquipmentBoneType::MainWeapon;
    EXPECT_EQ(armor.GetBoneName(), "Weapon");
    armor.boneType = EquipmentBoneType::ForeArm; // no single bone
    EXPECT_EQ(armor.GetBoneName(), "");
    armor.boneName = "Tail";
    EXPECT_EQ(armor.GetBoneName(), "Tail");

    AvatarAttachmentEffectElemData attachment;
    EXPECT_EQ(attachment.GetBoneName(), "");
    attachment.boneType = AvatarAttachmentEffectBoneType::EffectLocator;
    EXPECT_EQ(attachment.GetBoneName(), "EffectLocator");
}

} // namespace
} // namespace game
