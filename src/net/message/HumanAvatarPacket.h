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

    // The equipment slot: main weapon 0 (its position when sheathed), sub weapon 1, head 2 (the position of the head
    // accessory, or the dye of the headgear if no head accessory is worn), top 3 and bottom 4 (only dye), accessories 5
    // to 7.
    EquipsIndex equipIndex{};
    ItemCustomBase BaseData; // the item's dye colours, and its position on the character
};

struct HumanAvatarHairCustomParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t hairId = 0;
    std::vector<std::int32_t> hairAdjusts; // shape of the hairstyle
    std::int32_t hairColor = 0;
    std::int32_t hairShadeAddColor = 0;
    std::vector<std::int32_t> hairSubColors;
};

// A character's appearance. The protocol version determines which of the members are sent. Parameters 128 and 148 of
// received messages are ignored.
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
    std::int32_t hairShadeAddColor = 0; // colour added to the shaded parts of the hair
    std::int32_t leftEyeColor = 0;
    std::int32_t rightEyeColor = 0;
    std::int32_t browColor = 0;
    std::int32_t skinColor = 0;
    std::int32_t age = 0;
    std::vector<std::int32_t> shape; // weight and height
    std::int32_t hairAdjust1 = 0;    // hairAdjust1 to hairAdjust4 shape the hairstyle
    std::int32_t hairAdjust2 = 0;
    std::int32_t hairAdjust3 = 0;
    std::int32_t hairAdjust4 = 0;
    std::int32_t noseSize = 0;
    std::int32_t nosePosition = 0;
    std::vector<std::int32_t> noseShapes;
    std::int32_t mouthSize = 0; // width of the mouth
    std::int32_t mouthPosition = 0;
    std::int32_t eyeHeightSize = 0;
    std::int32_t eyeWidthSize = 0;
    std::vector<std::int32_t> eyePosition; // distance and height of the eyes
    std::vector<std::int32_t> browShapes;
    std::int32_t breastSize = 0;
    std::vector<std::int32_t> accessoryIds; // item IDs of the worn accessories
    // Item IDs of the face, hair, top, bottom, headgear, right and left hand, indexed by BodyPartsType.
    std::vector<std::int32_t> bodyParts;
    std::int32_t subWeapon = 0;                              // item ID, or 0 for none
    std::int32_t mainWeapon = 0;                             // item ID, or 0 for none
    std::int32_t headAccessory = 0;                          // item ID, or 0 for none
    std::vector<HumanAvatarCustom> customData;               // positions and dye colours of worn items
    std::optional<std::uint8_t> VoiceType;                   // since protocol version 11
    std::optional<HumanAvatarHairCustomParameter> frontHair; // since protocol version 64
    std::optional<HumanAvatarHairCustomParameter> backHair;  // since protocol version 64
    std::optional<HumanAvatarHairCustomParameter> addHair;   // since protocol version 64
};

} // namespace game
