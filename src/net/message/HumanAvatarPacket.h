#pragma once

#include "core/const/CharacterTypes.h"
#include "core/const/EquipmentTypes.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

struct HumanAvatarCustom : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    // The slot, by EquipsIndex: main weapon 0 (its sheathed placement), sub weapon 1, head 2 (the head accessory's
    // placement, or the head dye when no head accessory is worn), top 3 and bottom 4 (dye only), accessories 5 to 7.
    EquipsIndex equipIndex{};
    ItemCustomBase BaseData; // dye colours and placement
};

struct HumanAvatarHairCustomParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t hairId = 0;
    std::vector<std::int32_t> hairAdjusts; // adjustment values
    std::int32_t hairColor = 0;
    std::int32_t hairShadeAddColor = 0;
    std::vector<std::int32_t> hairSubColors;
};

// The reader accepts every member of the three forms in any order and skips parameters 128 and 148.
struct HumanAvatarPacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    enum class BodyPartsType {
        Face = 0,
        Hair = 1,
        Top = 2,
        Bottom = 3,
        Head = 4,
        RightHand = 5,
        LeftHand = 6,
        Max = 7,
    };

    GenderType gender{};
    std::int32_t hairColor = 0;
    std::vector<std::int32_t> hairSubColors;
    std::int32_t hairShadeAddColor = 0; // colour added to the hair shading
    std::int32_t leftEyeColor = 0;
    std::int32_t rightEyeColor = 0;
    std::int32_t browColor = 0;
    std::int32_t skinColor = 0;
    std::int32_t age = 0;
    std::vector<std::int32_t> shape; // two entries: weight, height
    std::int32_t hairAdjust1 = 0;    // hair adjustment values 1 to 4
    std::int32_t hairAdjust2 = 0;
    std::int32_t hairAdjust3 = 0;
    std::int32_t hairAdjust4 = 0;
    std::int32_t noseSize = 0;
    std::int32_t nosePosition = 0;
    std::vector<std::int32_t> noseShapes; // nose shape values
    std::int32_t mouthSize = 0;           // mouth width
    std::int32_t mouthPosition = 0;
    std::int32_t eyeHeightSize = 0;
    std::int32_t eyeWidthSize = 0;
    std::vector<std::int32_t> eyePosition; // two entries: eye distance, eye height
    std::vector<std::int32_t> browShapes;  // eyebrow shape values
    std::int32_t breastSize = 0;
    std::vector<std::int32_t> accessoryIds; // item ids of the accessories worn, in accessory order
    // Seven item ids indexed by HumanAvatarPacket.BodyPartsType: face, hair, top, bottom, head, right hand, left hand.
    std::vector<std::int32_t> bodyParts;
    std::int32_t subWeapon = 0;                              // item id of the sub weapon, 0 when none
    std::int32_t mainWeapon = 0;                             // item id of the main weapon, 0 when none
    std::int32_t headAccessory = 0;                          // item id of the head accessory, 0 when none
    std::vector<HumanAvatarCustom> customData;               // placement and dye customisation per equipment slot
    std::optional<std::uint8_t> VoiceType;                   // since version 11
    std::optional<HumanAvatarHairCustomParameter> frontHair; // since version 64
    std::optional<HumanAvatarHairCustomParameter> backHair;  // since version 64
    std::optional<HumanAvatarHairCustomParameter> addHair;   // since version 64
};

} // namespace game
