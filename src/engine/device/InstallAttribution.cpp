/*
 * Gives desktops an attribution client that accepts the start and all events and drops them, so
 * callers need no check for the platform.
 */
#include "engine/device/InstallAttribution.h"

namespace engine {
namespace {

class DesktopInstallAttribution final : public InstallAttribution {
public:
    void Start(const std::string&, const std::string&) override {}
    void SendEvent(const std::string&, const Values&) override {}
};

} // namespace

std::unique_ptr<InstallAttribution> InstallAttribution::CreateForDesktop() {
    return std::make_unique<DesktopInstallAttribution>();
}

} // namespace engine
