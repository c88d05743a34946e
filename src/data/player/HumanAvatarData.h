#pragma once

#include "core/const/CharacterTypes.h"
#include "core/const/GameConstant.h"
#include "engine/math/Vector.h"
#include "net/message/HumanAvatarPacket.h"

#include <array>
#include <cstdint>
#include <span>
#include <vector>

namespace game {

class GameConfigData;

inline constexpr engine::Color32 NoAvatarColor{0, 0, 0, 0};
using AvatarSubColors = std::array<engine::Color32, GameConstant::EquipmentSubColorMax>;
inline constexpr AvatarSubColors NoAvatarSubColors{NoAvatarColor, NoAvatarColor};

// An accessory or weapon attached to an avatar's bone, with its placement and dye.
struct AvatarAccessoryInfo {
    void Clear() {
        id = 0;
        ClearCustomize();
    }
    void ClearCustomize();
    void ClearCustomizeSubColor(); // resets the colours to the server's value for "not dyed"

    std::int32_t id = 0; // ID of the item, or 0
    AvatarSubColors subColors = NoAvatarSubColors;
    engine::Vector3 position, rotation, scale;
    bool mirror = false;
    ItemCustomizeStandardPositionType standardPosition{};
    bool customize = false; // whether the server has sent a placement
};
using AvatarWeaponInfo = AvatarAccessoryInfo; // its placement applies while the weapon is sheathed

// The appearance of a human character.
class HumanAvatarData {
public:
    using HairAdjusts = std::array<std::int8_t, GameConstant::HairAdjustMax>;

    // Functions that copy a part of the hair, including its colours.
    void CopyHairFromAvatarData(const HumanAvatarData& source);
    void CopyFrontHairFromAvatarData(const HumanAvatarData& source);
    void CopyBackHairFromAvatarData(const HumanAvatarData& source);
    void CopyAddHairFromAvatarData(const HumanAvatarData& source);

    // Properties that the packet doesn't contain keep their values.
    void FromPacket(const HumanAvatarPacket& packet);
    void FromCustomizePacket(std::span<const HumanAvatarCustom> packets);   // resets parts that aren't listed
    HumanAvatarPacket ToPacket(const GameConfigData& gameConfigData) const; // for the protocol version in use
    std::vector<HumanAvatarCustom> ToCustomizePacket() const;

    // Converts colours, which are four bytes each. Colours missing from `bytes` keep their values.
    static void SetSubColors(std::span<const std::uint8_t> bytes, AvatarSubColors& colors);
    static ItemCustomBase ToCustomBasePacket(const AvatarSubColors& subColors, engine::Vector3 position,
                                             engine::Vector3 rotation, engine::Vector3 scale, bool mirror,
                                             ItemCustomizeStandardPositionType standardPosition);
    static HumanAvatarHairCustomParameter ToHairCustomPacket(std::int32_t hairId, const HairAdjusts& hairAdjusts,
                                                             engine::Color32 hairColor,
                                                             engine::Color32 hairShadeAddColor,
                                                             const AvatarSubColors& hairSubColors);

    GenderType gender = GenderType::Male;
    std::int32_t faceId = 0, hairId = 0, frontHairId = 0, backHairId = 0, addHairId = 0;
    std::int32_t topId = 0, bottomId = 0, headId = 0, rightHandId = 0, leftHandId = 0;
    AvatarWeaponInfo mainWeapon, subWeapon;
    AvatarAccessoryInfo headAccessory;
    std::array<AvatarAccessoryInfo, GameConstant::EquipmentAccessoryMax> accessories;

    // Adjustments from -100 to 100.
    std::int8_t age = 0, weight = 0, height = 0;
    HairAdjusts hairAdjusts{}, frontHairAdjusts{}, backHairAdjusts{}, addHairAdjusts{};
    std::int8_t noseSize = 0, nosePosition = 0;
    std::array<std::int8_t, GameConstant::NoseShapeMax> noseShapes{};
    std::int8_t mouthWidthSize = 0, mouthPosition = 0;
    std::int8_t eyeWidthSize = 0, eyeHeightSize = 0, eyeDistance = 0, eyeHeight = 0;
    std::array<std::int8_t, GameConstant::EyebrowShapeMax> eyebrowShapes{};
    std::int8_t breastSize = 0, muscleMass = 0;
    std::array<std::int8_t, GameConstant::TopAdjustMax> topAdjusts{}, bottomAdjusts{}, headAdjusts{};
    std::int8_t npcEyebrow = 0, npcEye = 0, npcNose = 0, npcMouth = 0; // only used by NPCs

    engine::Color32 leftEyeColor = NoAvatarColor, rightEyeColor = NoAvatarColor, eyebrowColor = NoAvatarColor,
                    skinColor = NoAvatarColor;
    engine::Color32 hairColor = NoAvatarColor, hairShadeAddColor = NoAvatarColor;
    engine::Color32 frontHairColor = NoAvatarColor, frontHairShadeAddColor = NoAvatarColor;
    engine::Color32 backHairColor = NoAvatarColor, backHairShadeAddColor = NoAvatarColor;
    engine::Color32 addHairColor = NoAvatarColor, addHairShadeAddColor = NoAvatarColor;
    AvatarSubColors hairSubColors = NoAvatarSubColors, frontHairSubColors = NoAvatarSubColors,
                    backHairSubColors = NoAvatarSubColors, addHairSubColors = NoAvatarSubColors;
    AvatarSubColors topSubColors = NoAvatarSubColors, bottomSubColors = NoAvatarSubColors,
                    headSubColors = NoAvatarSubColors, rightHandSubColors = NoAvatarSubColors,
                    leftHandSubColors = NoAvatarSubColors;

    std::uint8_t Voice = 1;
};

} // namespace game
