#include "core/command/TransformCommands.h"

#include "engine/scene/Transform.h"

namespace game {

MoveByCommand::MoveByCommand(float duration, engine::Vector3 offset, engine::Transform& target)
    : DurationCommand(duration), _deltaPosition(offset), _transform(target) {}

void MoveByCommand::Start() {
    DurationCommand::Start();
    if (_transform)
        _startPosition = _transform->GetLocalPosition();
}

void MoveByCommand::OnUpdate(float t) {
    if (_transform)
        _transform->SetLocalPosition(_startPosition + _deltaPosition * t);
}

MoveToCommand::MoveToCommand(float duration, engine::Vector3 endPosition, engine::Transform& target)
    : DurationCommand(duration), _endPosition(endPosition), _transform(target) {}

void MoveToCommand::Start() {
    DurationCommand::Start();
    if (_transform)
        _startPosition = _transform->GetLocalPosition();
}

void MoveToCommand::OnUpdate(float t) {
    if (_transform)
        _transform->SetLocalPosition(_startPosition + (_endPosition - _startPosition) * t);
}

RotateByCommand::RotateByCommand(float duration, engine::Vector3 angles, engine::Transform& target)
    : DurationCommand(duration), _deltaRotation(angles), _transform(target) {}

void RotateByCommand::Start() {
    DurationCommand::Start();
    if (_transform)
        _startRotation = _transform->GetLocalEulerAngles();
}

void RotateByCommand::OnUpdate(float t) {
    if (_transform)
        _transform->SetLocalEulerAngles(_startRotation + _deltaRotation * t);
}

RotateToCommand::RotateToCommand(float duration, engine::Vector3 endAngles, engine::Transform& target)
    : DurationCommand(duration), _endRotation(endAngles), _transform(target) {}

void RotateToCommand::Start() {
    DurationCommand::Start();
    if (_transform)
        _startRotation = _transform->GetLocalEulerAngles();
}

void RotateToCommand::OnUpdate(float t) {
    if (_transform)
        _transform->SetLocalEulerAngles(_startRotation + (_endRotation - _startRotation) * t);
}

ScaleByCommand::ScaleByCommand(float duration, engine::Vector3 offset, engine::Transform& target)
    : DurationCommand(duration), _deltaScale(offset), _transform(target) {}

void ScaleByCommand::Start() {
    DurationCommand::Start();
    if (_transform)
        _startScale = _transform->GetLocalScale();
}

void ScaleByCommand::OnUpdate(float t) {
    if (_transform)
        _transform->SetLocalScale(_startScale + _deltaScale * t);
}

ScaleToCommand::ScaleToCommand(float duration, engine::Vector3 endScale, engine::Transform& target)
    : DurationCommand(duration), _endScale(endScale), _transform(target) {}

void ScaleToCommand::Start() {
    DurationCommand::Start();
    if (_transform)
        _startScale = _transform->GetLocalScale();
}

void ScaleToCommand::OnUpdate(float t) {
    if (_transform)
        _transform->SetLocalScale(_startScale + (_endScale - _startScale) * t);
}

} // namespace game
