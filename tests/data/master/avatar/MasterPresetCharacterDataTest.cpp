/*
 * Loads the same preset character from both file versions and checks that hair fields the file
 * lacks are filled from the colours it has, or with defaults.
 */
#include "core/BuildBytes.h"
#include "data/master/avatar/MasterPresetCharacterData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(MasterPresetCharacterData, FillsInMissingHairColours) {
    for (const std::int32_t version : {1, 2}) {
        MasterPresetCharacterData table;
        const std::vector<std::uint8_t> file = BuildBytes([=](ByteArrayOutputStream& out) {
            for (const std::int32_t value : {0, version, 1, 42})
                out.WriteInt(value);
            out.WriteByte(1);
            // Version 1 stores a part ID in one byte and version 2 in four.
            for (const std::uint8_t part : {3, 7})
                version == 1 ? out.WriteByte(part) : out.WriteInt(part);
            // The 25 sliders have distinct values, so each check pins a position: age is first and
            // the last eyebrow shape is at the end.
            for (std::int8_t slider = -25; slider < 0; ++slider)
                out.WriteSByte(slider);
            for (std::uint8_t color = 1; color <= 7; ++color)
                out.WriteColor32({color, 0, 0, 255});
        });
        // The header takes 12 bytes. A version 1 row has 4 for the ID, 1 for gender, 2 for parts,
        // 25 for sliders and 28 for colours, which is 60; wider parts add 6.
        ASSERT_EQ(file.size(), 12u + (version == 1 ? 60 : 66));
        ASSERT_TRUE(table.LoadBinary(file));
        const HumanAvatarData& look = table.GetById(42)->humanAvatar;
        EXPECT_EQ(look.gender, GenderType::Female);
        EXPECT_EQ(look.faceId, 3);
        EXPECT_EQ(look.hairId, 7);
        EXPECT_EQ(look.age, -25);
        EXPECT_EQ(look.breastSize, -18);
        EXPECT_EQ(look.eyebrowShapes[3], -1);
        EXPECT_EQ(look.skinColor, engine::Color32(7, 0, 0, 255));
        EXPECT_EQ(look.addHairColor, engine::Color32(1, 0, 0, 255));
        EXPECT_EQ(look.backHairSubColors[0], engine::Color32(2, 0, 0, 255));
        EXPECT_EQ(look.frontHairSubColors[1], engine::Color32(255, 255, 255, 0));
        EXPECT_EQ(look.frontHairShadeAddColor, engine::Color32(3, 0, 0, 255));
        EXPECT_EQ(look.addHairId, 0);
    }
}

} // namespace
} // namespace game
