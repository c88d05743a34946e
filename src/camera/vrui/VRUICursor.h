#pragma once

#include "camera/vrui/VRUIBase.h"

namespace game {

// Shows a gaze cursor for selecting VR buttons. It rotates while it is on a button, and is hidden after selecting it.
class VRUICursor : public VRUIBase {
public:
    explicit VRUICursor(VRUIManager& manager);

    void SetLookatDistance(float distance); // moves the cursor to the distance of the object behind it

private:
    void Place() override;
    void Select() override { SetActive(false); }
    void Rest() override;
    void Leave() override;

    float _animRotation = 0; // in degrees
    bool _lookatFlag = false;
    float _distance;
};

} // namespace game
