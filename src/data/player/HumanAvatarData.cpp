#include "data/player/HumanAvatarData.h"

#include "data/player/GameConfigData.h"

namespace game {

HumanAvatarPacket HumanAvatarData::ToPacket(const GameConfigData& gameConfigData) const {
    HumanAvatarPacket packet;
    packet.gender = gender;
    packet.bodyParts = {faceId, hairId, topId, bottomId, headId, rightHandId, leftHandId};
    packet.age = age;
    packet.shape = {weight, height};
    packet.hairColor = hairColor;
    packet.leftEyeColor = leftEyeColor;
    packet.rightEyeColor = rightEyeColor;
    packet.browColor = eyebrowColor;
    packet.skinColor = skinColor;
    if (gameConfigData.IsNetworkVersionLater(11))
        packet.VoiceType = Voice;
    return packet;
}

} // namespace game
