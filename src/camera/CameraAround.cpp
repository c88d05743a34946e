#include "camera/CameraAround.h"

#include "engine/math/Matrix.h"

namespace game {

void CameraAround::TakeOver(const CameraPosture& posture) {
    Posture.Position = posture.Position;
    Posture.LookAt = posture.LookAt;
    _normalEulerAngle = engine::Quaternion::LookRotation(posture.LookAt - posture.Position).EulerAngles();
}

void CameraAround::Place(float distance) {
    Posture.Position = Posture.LookAt + engine::Quaternion::Euler(_normalEulerAngle) * engine::Vector3{0, 0, -distance};
}

} // namespace game
