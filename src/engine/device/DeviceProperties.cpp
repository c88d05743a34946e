/*
 * Answers queries for device properties from the screen's native size and DPI and from one fixed
 * field, so that code written for phones also runs on desktops.
 */
#include "engine/device/DeviceProperties.h"

#include "engine/app/Screen.h"

#include <stdexcept>

namespace engine {
namespace {

class DesktopProperties final : public DeviceProperties {
public:
    std::vector<float> GetDisplayMetrics() override {
        const float dpi = Screen::GetDpi();
        return {static_cast<float>(Screen::GetNativeWidth()), static_cast<float>(Screen::GetNativeHeight()), dpi, dpi};
    }
    Value GetStaticField(const std::string& className, const std::string& fieldName) override {
        // Both names must match exactly. The variant then holds a std::int32_t, so a caller has to
        // ask for that type.
        if (className == "android.os.Build$VERSION" && fieldName == "SDK_INT")
            return std::int32_t{34};
        throw std::out_of_range("the device has no " + className + "." + fieldName);
    }
};

} // namespace

std::unique_ptr<DeviceProperties> DeviceProperties::CreateForDesktop() { return std::make_unique<DesktopProperties>(); }

} // namespace engine
