/*
 * Holds the geometry shared by the orbiting cameras: an Euler angle and a distance determine the
 * position relative to the look-at point. TakeOver() derives the angle from an existing posture,
 * and Place() goes back along it. FindObstacle() and GetStep() serve to limit the distance and to
 * smooth movements.
 */
#include "camera/CameraAround.h"

#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterRideController.h"
#include "data/master/ride/MasterRideCoordinateData.h"
#include "engine/app/Time.h"

#include <algorithm>

namespace game {

engine::Vector3 CameraAround::GetFocusPoint(const Character& character) {
    const CharacterRideController* ride = character.rideController.get();
    if (ride && ride->IsRiding())
        return character.GetPosition() + engine::Vector3{0, ride->avatar->rideCoordData->cameraOffset, 0};
    return GetHead(character);
}

engine::Vector3 CameraAround::GetHead(const Character& character) {
    return character.IsModelReady() ? character.modelObject->GetHeadPositionFromRoot() : character.GetPosition();
}

std::optional<engine::SurfaceHit> CameraAround::FindObstacle(engine::Vector3 from, engine::Vector3 direction,
                                                             float length, std::uint32_t layers) {
    constexpr float radius = 0.15f, gap = 0.01f;
    // The cast is longer by the gap that is then subtracted. For a length of 5, a hit at 5.005 is
    // still found, and returned as 4.995.
    auto hit = engine::Physics::SphereCast(from, radius, direction, length + gap, layers);
    if (hit)
        hit->distance -= gap;
    return hit;
}

// At a rate of 7.5, a frame of 0.04 seconds gives 0.3. The limit keeps a long frame from
// overshooting the target.
float CameraAround::GetStep(float rate) { return std::min(engine::Time::GetDelta() * rate, 1.f); }

void CameraAround::TakeOver(const CameraPosture& posture) {
    Posture.Position = posture.Position;
    Posture.LookAt = posture.LookAt;
    _normalEulerAngle = engine::Quaternion::LookRotation(posture.LookAt - posture.Position).EulerAngles();
}

void CameraAround::Place(float distance) {
    Posture.Position = Posture.LookAt + engine::Quaternion::Euler(_normalEulerAngle) * engine::Vector3{0, 0, -distance};
}

} // namespace game
