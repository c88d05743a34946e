/*
 * Holds the reward count and at most one waiting notification, which FromPacket sets and
 * PopNotificationType hands out once.
 */
#pragma once

#include <cstdint>
#include <utility>

namespace game {

struct TemporaryRewardBoxParameter;

enum class TemporaryRewardBoxNotificationType {
    None = 0,
    AddRewardBox = 1,
    AddRewardBoxIsFull = 2,
    AddRewardBoxIsFailure = 3,
};

// The number of unclaimed rewards, and a notification to show about the newest one.
class TemporaryRewardBox {
public:
    void FromPacket(const TemporaryRewardBoxParameter& packet);
    void Clear() { *this = {}; }

    std::int32_t GetDataNum() const { return _dataNum; }
    bool HasRewardBox() const { return _dataNum > 0; }
    bool HasNotification() const { return _notificationType != TemporaryRewardBoxNotificationType::None; }
    // Resets the notification to None while returning it, so a second call returns None. Use
    // HasNotification to check without consuming it.
    TemporaryRewardBoxNotificationType PopNotificationType() { return std::exchange(_notificationType, {}); }

private:
    std::int32_t _dataNum = 0;
    TemporaryRewardBoxNotificationType _notificationType{};
};

} // namespace game
