#pragma once

#include "app/const/CharacterTypes.h"
#include "net/message/HumanAvatarPacket.h"

#include <cstdint>

namespace game {

class GameConfigData;

// How a human character looks.
class HumanAvatarData {
public:
    // In the form that the protocol's version in force has.
    HumanAvatarPacket ToPacket(const GameConfigData& gameConfigData) const;

    GenderType gender = GenderType::Male;
    std::int32_t faceId = 0, hairId = 0, topId = 0, bottomId = 0, headId = 0, rightHandId = 0, leftHandId = 0;
    std::int32_t age = 0, weight = 0, height = 0;
    std::int32_t hairColor = 0, leftEyeColor = 0, rightEyeColor = 0, eyebrowColor = 0, skinColor = 0; // red lowest
    std::uint8_t Voice = 1;
};

} // namespace game
