/*
 * Turns a billboard after the frame's other updates and can shift it by an offset. OnStart settles
 * the target and records the rest position, then OnLateUpdate picks one of two ways to find the
 * direction. Both pass it through Turn, which applies the axis mode, except for the AxisXYZ case
 * of FaceCamera, which copies the target's orientation.
 */
#include "platform/effect/CameraFacing.h"

#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"

namespace game {

using engine::Vector3;

void CameraFacing::SetTarget(engine::Transform* target, BillboardType type) {
    _target = target;
    _type = type;
}

void CameraFacing::OnStart() {
    if (!_target)
        if (engine::Camera* camera = engine::Camera::GetMain())
            _target = camera->GetTransform();
    // Offsets are measured from this local position. Without it, an offset of 2 would add 2 units
    // in every frame.
    _initPosition = GetTransform().GetLocalPosition();
}

void CameraFacing::OnLateUpdate() {
    const engine::Transform* target = _target.Get();
    if (!target)
        return;
    if (_type == BillboardType::CameraFacing)
        FaceCamera(*target);
    else
        FaceScreen(*target);
}

void CameraFacing::FaceCamera(const engine::Transform& target) {
    engine::Transform& self = GetTransform();
    const engine::Quaternion turn = target.GetLocalRotation();
    // The rotation comes from the target's orientation alone here, while the offset below still
    // follows the line to the target's position.
    if (_mode == Mode::AxisXYZ) {
        self.SetRotation(engine::Quaternion::LookRotation(turn * Vector3::Back(), turn * Vector3::Up()));
        if (_offset == 0)
            return;
        // Undo the last frame's shift first, so that the world position read next is the unshifted
        // one.
        self.SetLocalPosition(_initPosition);
        const Vector3 position = self.GetPosition();
        self.SetPosition(position + Normalize(target.GetLocalPosition() - position) * _offset);
        return;
    }
    // With a zero offset the position is left alone, so other code may move the object.
    if (_offset != 0)
        self.SetLocalPosition(_initPosition);
    const Vector3 position = self.GetPosition();
    Vector3 direction = target.GetLocalPosition() - position;
    // Turn has removed the excluded axes from `direction`, so the shift stays within the remaining
    // ones.
    if (Turn(direction, turn * Vector3::Up()) && _offset != 0)
        self.SetPosition(position + Normalize(direction) * _offset);
}

void CameraFacing::FaceScreen(const engine::Transform& target) {
    const engine::Quaternion turn = target.GetLocalRotation();
    // The object's own position plays no part, so billboards with the same target and mode get the
    // same rotation.
    Vector3 direction = turn * Vector3::Back();
    if (!Turn(direction, turn * Vector3::Up()) || _offset == 0)
        return;
    engine::Transform& self = GetTransform();
    self.SetLocalPosition(_initPosition);
    self.SetPosition(self.GetPosition() + Normalize(direction) * _offset);
}

bool CameraFacing::Turn(Vector3& direction, Vector3 targetUp) {
    // For example, (3, 4, 5) becomes (3, 0, 5) for AxisY, (0, 4, 5) for AxisX and (0, 0, 5) for
    // AxisZ. AxisXY and AxisXYZ keep all three.
    if (_mode == Mode::AxisX || _mode == Mode::AxisZ || _mode == Mode::AxisXZ)
        direction.x = 0;
    if (_mode == Mode::AxisY || _mode == Mode::AxisZ || _mode == Mode::AxisYZ)
        direction.y = 0;
    // A zero vector gives no direction to look in, so the previous rotation stays.
    if (direction == Vector3{})
        return false;
    // These modes use the world's up vector, so the object doesn't tilt when the camera rolls.
    const bool upright = _mode == Mode::AxisY || _mode == Mode::AxisXY || _mode == Mode::AxisX;
    GetTransform().SetRotation(engine::Quaternion::LookRotation(direction, upright ? Vector3::Up() : targetUp));
    return true;
}

} // namespace game
