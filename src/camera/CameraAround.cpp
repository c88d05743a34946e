#include "camera/CameraAround.h"

#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterRideController.h"
#include "data/master/ride/MasterRideCoordinateData.h"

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

void CameraAround::TakeOver(const CameraPosture& posture) {
    Posture.Position = posture.Position;
    Posture.LookAt = posture.LookAt;
    _normalEulerAngle = engine::Quaternion::LookRotation(posture.LookAt - posture.Position).EulerAngles();
}

void CameraAround::Place(float distance) {
    Posture.Position = Posture.LookAt + engine::Quaternion::Euler(_normalEulerAngle) * engine::Vector3{0, 0, -distance};
}

} // namespace game
