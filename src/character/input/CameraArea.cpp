/*
 * Decides whether a press controls the camera by comparing one coordinate with a line that the
 * settings place.
 */
#include "character/input/CameraArea.h"

#include "data/player/ConfigData.h"
#include "engine/app/Screen.h"
#include "platform/Hardware.h"

namespace game {

bool CameraArea::IsSplit(const ConfigData& config) {
    return Hardware::IsLandscape() ? config.IsSplitMoveAndCameraLandscape() : config.IsSplitMoveAndCameraPortrait();
}

// On a width of 1000, an area of 30 puts the line at 700 with the camera to its right, or at 300
// with the camera to its left if inverted.
float CameraArea::GetCenterLine(const ConfigData& config) {
    const auto across = static_cast<float>(IsSplit(config) ? engine::Screen::GetHeight() : engine::Screen::GetWidth());
    const float area = static_cast<float>(config.GetCameraAreaValue()) / 100;
    return across * (config.IsInvertMoveAndCamera() ? area : 1 - area);
}

bool CameraArea::Contains(engine::Vector2 press, const ConfigData& config) {
    // At the extremes one side owns the whole screen, including its edges.
    if (config.GetCameraAreaValue() < 1 || config.GetCameraAreaValue() > 99)
        return config.GetCameraAreaValue() > 99;
    const float place = IsSplit(config) ? press.y : press.x;
    return config.IsInvertMoveAndCamera() ? place < GetCenterLine(config) : place > GetCenterLine(config);
}

} // namespace game
