#pragma once

#include "camera/vrui/VRUIBase.h"

namespace game {

// Floats where the player looks. It turns while it is on something, and hides when it has selected that.
class VRUICursor : public VRUIBase {
public:
    explicit VRUICursor(VRUIManager& manager);

    void SetLookatDistance(float distance); // goes as far away as the thing that it is on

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
