#pragma once

#include "camera/script/CameraScript.h"

namespace game {

// Frames each shot twice, for upright and for wide screens. Both go on all the time, and the one that fits is seen.
class CameraCutscene : public CameraBase {
public:
    CameraType GetType() const override { return CameraType::Cutscene; }
    void OnActive(bool isInherit, const CameraPosture& posture) override;
    void OnDeactive() override;
    void Calculate() override;

    void SetEaseType(EaseType type);
    void SetInheritPosition();
    void SetInheritLookAtPosition();

    CameraScript cameraPortrait, cameraLandscape;
};

} // namespace game
