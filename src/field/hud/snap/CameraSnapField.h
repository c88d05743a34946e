#pragma once

#include <cstdint>

namespace game {

enum class ScreenshotType : std::int32_t;

// What photo mode needs of the field.
class CameraSnapField {
public:
    virtual ~CameraSnapField() = default;

    virtual void OnShowCameraSnapMenu() = 0;  // clears the HUD, and the shop's banner
    virtual void OnCloseCameraSnapMenu() = 0; // brings the HUD back; auto battle goes on
    virtual void TransitionScreenshotMode(ScreenshotType type) = 0;
    virtual bool IsKeyControlEnabled() const = 0;
    virtual bool IsHousingRoom() const = 0; // the player is in one
};

} // namespace game
