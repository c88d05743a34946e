/*
 * Polls the device's safe area and, when it differs from the stored one, converts it to edge
 * insets relative to the original screen size.
 */
#include "platform/device/ScreenSafeArea.h"

#include "platform/Hardware.h"
#include "platform/device/AndroidSafeArea.h"

namespace game {

bool ScreenSafeArea::Update() {
    const engine::Rect area = UpdateSafeArea();
    if (area == _lastSafeArea)
        return false;
    ApplySafeArea(area);
    return true;
}

engine::Rect ScreenSafeArea::UpdateSafeArea() const { return AndroidSafeArea::GetSafeAreaImpl(); }

void ScreenSafeArea::ApplySafeArea(engine::Rect area) {
    _lastSafeArea = area;
    const ScreenSize size = Hardware::GetOriginalScreenSize();
    const auto width = static_cast<float>(size.width), height = static_cast<float>(size.height);
    // On a screen 2000 wide, x = 100 and width = 1700 give 0.05 on the left and 0.1 on the right.
    _min = {area.x / width, area.y / height};
    _max = {1 - (area.x + area.width) / width, 1 - (area.y + area.height) / height};
}

} // namespace game
