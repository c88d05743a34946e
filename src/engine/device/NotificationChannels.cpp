/*
 * Gives desktops a channel service that ignores its arguments and keeps no record, so that setup
 * code can run unchanged.
 */
#include "engine/device/NotificationChannels.h"

namespace engine {
namespace {

class DesktopNotificationChannels final : public NotificationChannels {
public:
    void CreateNotificationChannel(const std::string&, const std::string&, std::int32_t) override {}
};

} // namespace

std::unique_ptr<NotificationChannels> NotificationChannels::CreateForDesktop() {
    return std::make_unique<DesktopNotificationChannels>();
}

} // namespace engine
