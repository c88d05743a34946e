/*
 * Answers permission checks with yes and sends the result of a request through Activity, the same
 * path that phones use.
 */
#include "engine/device/Permissions.h"

#include "engine/device/Activity.h"

namespace engine {
namespace {

class DesktopPermissions final : public Permissions {
public:
    bool CheckSelfPermission(const std::string&) override { return true; }
    void RequestPermission(const std::string& permission, std::int32_t requestCode) override {
        // The listener runs before RequestPermission returns, so it must be set, and the caller's
        // own state ready, beforehand.
        Activity::Get().ReportPermissionResult(requestCode, permission, granted);
    }
    bool ShouldShowRequestPermissionRationale(const std::string&) override { return false; }
};

} // namespace

std::unique_ptr<Permissions> Permissions::CreateForDesktop() { return std::make_unique<DesktopPermissions>(); }

} // namespace engine
