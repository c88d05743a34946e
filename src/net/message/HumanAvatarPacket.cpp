/*
 * Assigns parameter keys to a character's appearance, which nests two smaller structures: the worn
 * items' customisation under key 241, and one hair structure each for front, back and additional
 * hair under 211, 221 and 231.
 */
#include "net/message/HumanAvatarPacket.h"

namespace game {

// The nested structures number their keys independently of the avatar. For example, hairColor is
// key 2 within a hair structure but 127 in HumanAvatarPacket, and key 0 is hairId in one and
// VoiceType in the other.
PACKET_MEMBERS(HumanAvatarCustom, {1, &Self::equipIndex}, {2, &Self::BaseData})
PACKET_MEMBERS(HumanAvatarHairCustomParameter, {0, &Self::hairId}, {1, &Self::hairAdjusts}, {2, &Self::hairColor},
               {3, &Self::hairShadeAddColor}, {4, &Self::hairSubColors})
PACKET_MEMBERS(HumanAvatarPacket, {122, &Self::gender}, {127, &Self::hairColor}, {161, &Self::hairSubColors},
               {162, &Self::hairShadeAddColor}, {129, &Self::leftEyeColor}, {130, &Self::rightEyeColor},
               {131, &Self::browColor}, {132, &Self::skinColor}, {133, &Self::age}, {134, &Self::shape},
               {135, &Self::hairAdjust1}, {136, &Self::hairAdjust2}, {137, &Self::hairAdjust3},
               {138, &Self::hairAdjust4}, {139, &Self::noseSize}, {140, &Self::nosePosition}, {163, &Self::noseShapes},
               {141, &Self::mouthSize}, {142, &Self::mouthPosition}, {143, &Self::eyeHeightSize},
               {144, &Self::eyeWidthSize}, {145, &Self::eyePosition}, {146, &Self::browShapes},
               {156, &Self::breastSize}, {147, &Self::accessoryIds}, {149, &Self::bodyParts}, {150, &Self::subWeapon},
               {151, &Self::mainWeapon}, {251, &Self::headAccessory}, {241, &Self::customData}, {0, &Self::VoiceType},
               {211, &Self::frontHair}, {221, &Self::backHair}, {231, &Self::addHair})

} // namespace game
