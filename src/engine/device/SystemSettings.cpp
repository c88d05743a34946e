/*
 * Ignores requests to open an application's settings. Callers get no result that would tell them
 * so.
 */
#include "engine/device/SystemSettings.h"

namespace engine {
namespace {

class DesktopSystemSettings final : public SystemSettings {
public:
    void OpenApplicationDetailsSettings(const std::string&) override {}
};

} // namespace

std::unique_ptr<SystemSettings> SystemSettings::CreateForDesktop() { return std::make_unique<DesktopSystemSettings>(); }

} // namespace engine
