#pragma once

#include "camera/vrui/VRUIBase.h"

#include <functional>

namespace game {

class VRUIButton : public VRUIBase {
public:
    VRUIButton(VRUIManager& manager, std::function<void()> action);

    // From straight ahead.
    void SetRotation(engine::Quaternion rotation) { _offsetRotation = rotation; }
    // When the head turns to a side, "straight ahead" turns with it.
    void EnableCameraTracking(bool enable) { _isCameraTracking = enable; }

private:
    void Place() override;
    void Select() override { _selectAction(); }

    std::function<void()> _selectAction;
    engine::Quaternion _offsetRotation;
    bool _isCameraTracking = false;
};

} // namespace game
