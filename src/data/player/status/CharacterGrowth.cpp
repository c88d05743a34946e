/*
 * Copies level, experience and job from three server messages that name the same four values
 * differently. Experience always passes through SetBaseExp, which turns negative values into 0.
 */
#include "data/player/status/CharacterGrowth.h"

#include "net/message/StatusMessages.h"
#include "net/message/activity/JobMessages.h"
#include "platform/math/MathHelper.h"

namespace game {

void CharacterGrowth::FromPacket(const PlayerStatusPacket& packet) {
    baseLevel = packet.jobLevel;
    SetBaseExp(packet.jobExp);
    baseNextExp = packet.jobNextExp;
    jobId = packet.jobId;
}

void CharacterGrowth::FromPacket(const LevelUpEvent& packet) {
    baseLevel = packet.afterJobLevel;
    SetBaseExp(packet.afterJobExp);
    baseNextExp = packet.afterJobNextExp;
    jobId = packet.afterJobId;
}

void CharacterGrowth::FromPacket(const JobChangeParameter& packet) {
    baseLevel = packet.jobLevel;
    SetBaseExp(packet.jobExp);
    baseNextExp = packet.nextExp;
    jobId = packet.jobId;
}

// A loss can't go below 0: 30 experience and a value of -50 give -20, which SetBaseExp stores as
// 0.
void CharacterGrowth::AddBaseExp(std::int32_t value) { SetBaseExp(MathHelper::SafeAdd(baseExp, value)); }

} // namespace game
