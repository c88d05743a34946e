#pragma once

#include "camera/script/CameraScript.h"

namespace game {

// Frames each shot twice, for portrait and for landscape screens. Both are always updated, and the matching one is
// displayed.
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
