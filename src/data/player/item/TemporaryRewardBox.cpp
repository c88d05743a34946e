/*
 * Updates the reward count from server packets and chooses the notification for a newly added
 * reward.
 */
#include "data/player/item/TemporaryRewardBox.h"

#include "net/message/item/DeliveryMessages.h"

namespace game {

void TemporaryRewardBox::FromPacket(const TemporaryRewardBoxParameter& packet) {
    using enum TemporaryRewardBoxOperationCode;
    if (packet.Operation != AddRewardInfo && packet.Operation != GetNumber)
        return;
    // A packet without a number resets the count to 0.
    _dataNum = packet.NumberParam ? packet.NumberParam->Number : 0;
    // A plain count query must not raise a notification, and one that is still waiting is kept.
    if (packet.Operation == GetNumber)
        return;
    if (packet.Result == TemporaryRewardBoxResult::Success)
        _notificationType = TemporaryRewardBoxNotificationType::AddRewardBox;
    else if (packet.Result == TemporaryRewardBoxResult::AddRewardBoxIsFull)
        _notificationType = TemporaryRewardBoxNotificationType::AddRewardBoxIsFull;
    else if (packet.Result == TemporaryRewardBoxResult::AddRewardBoxIsFailure)
        _notificationType = TemporaryRewardBoxNotificationType::AddRewardBoxIsFailure;
}

} // namespace game
