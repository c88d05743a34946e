#pragma once

#include <cstdint>

namespace game {

enum class ScreenshotType : std::int32_t;

// The field's interface for photo mode.
class CameraSnapField {
public:
    virtual ~CameraSnapField() = default;

    virtual void OnShowCameraSnapMenu() = 0;  // hides the HUD and the shop's banner
    virtual void OnCloseCameraSnapMenu() = 0; // shows the HUD again, and resumes auto battle
    virtual void TransitionScreenshotMode(ScreenshotType type) = 0;
    virtual bool IsKeyControlEnabled() const = 0;
    virtual bool IsHousingRoom() const = 0;
};

} // namespace game
