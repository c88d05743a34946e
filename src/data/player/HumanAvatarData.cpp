#include "data/player/HumanAvatarData.h"

#include "character/CharacterCustom.h"
#include "data/player/GameConfigData.h"
#include "platform/material/ColorExtension.h"

namespace game {
namespace {

std::int32_t ToWire(engine::Color32 color) { return static_cast<std::int32_t>(ColorExtension::ToRGBA8888(color)); }

} // namespace

void AvatarAccessoryInfo::ClearCustomizeSubColor() {
    const std::int32_t kept = id;
    *this = {};
    id = kept;
    subColors.fill(CharacterCustom::ServerDefaultSubColor);
    scale = {1, 1, 1};
}

HumanAvatarPacket HumanAvatarData::ToPacket(const GameConfigData& gameConfigData) const {
    HumanAvatarPacket packet;
    packet.gender = gender;
    packet.bodyParts = {faceId, hairId, topId, bottomId, headId, rightHandId, leftHandId};
    packet.age = age;
    packet.shape = {weight, height};
    packet.hairColor = ToWire(hairColor);
    packet.leftEyeColor = ToWire(leftEyeColor);
    packet.rightEyeColor = ToWire(rightEyeColor);
    packet.browColor = ToWire(eyebrowColor);
    packet.skinColor = ToWire(skinColor);
    if (gameConfigData.IsNetworkVersionLater(11))
        packet.VoiceType = Voice;
    return packet;
}

} // namespace game
