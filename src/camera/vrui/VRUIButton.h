#pragma once

#include "camera/vrui/VRUIBase.h"

#include <functional>

namespace game {

class VRUIButton : public VRUIBase {
public:
    VRUIButton(VRUIManager& manager, std::function<void()> action);

    // Sets the direction of the button, relative to straight ahead.
    void SetRotation(engine::Quaternion rotation) { _offsetRotation = rotation; }
    // Makes "straight ahead" follow the player's head when it turns to the side.
    void EnableCameraTracking(bool enable) { _isCameraTracking = enable; }

private:
    void Place() override;
    void Select() override { _selectAction(); }

    std::function<void()> _selectAction;
    engine::Quaternion _offsetRotation;
    bool _isCameraTracking = false;
};

} // namespace game
