#pragma once

#include "core/command/DurationCommand.h"
#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

namespace engine {
class Transform;
}

namespace game {

// They change the target's place relative to its parent, from where it stands when they start. A target that is
// destroyed meanwhile is left alone.

class MoveByCommand : public DurationCommand {
public:
    MoveByCommand(float duration, engine::Vector3 offset, engine::Transform& target);
    void Start() override;
    void OnUpdate(float t) override;

private:
    engine::Vector3 _startPosition, _deltaPosition;
    engine::Ref<engine::Transform> _transform;
};

class MoveToCommand : public DurationCommand {
public:
    MoveToCommand(float duration, engine::Vector3 endPosition, engine::Transform& target);
    void Start() override;
    void OnUpdate(float t) override;

private:
    engine::Vector3 _startPosition, _endPosition;
    engine::Ref<engine::Transform> _transform;
};

// Angles are in degrees. Each goes its own way without wrapping: from 350 to 10 is a turn back through 180.
class RotateByCommand : public DurationCommand {
public:
    RotateByCommand(float duration, engine::Vector3 angles, engine::Transform& target);
    void Start() override;
    void OnUpdate(float t) override;

private:
    engine::Vector3 _startRotation, _deltaRotation;
    engine::Ref<engine::Transform> _transform;
};

class RotateToCommand : public DurationCommand {
public:
    RotateToCommand(float duration, engine::Vector3 endAngles, engine::Transform& target);
    void Start() override;
    void OnUpdate(float t) override;

private:
    engine::Vector3 _startRotation, _endRotation;
    engine::Ref<engine::Transform> _transform;
};

class ScaleByCommand : public DurationCommand {
public:
    ScaleByCommand(float duration, engine::Vector3 offset, engine::Transform& target);
    void Start() override;
    void OnUpdate(float t) override;

private:
    engine::Vector3 _startScale, _deltaScale;
    engine::Ref<engine::Transform> _transform;
};

class ScaleToCommand : public DurationCommand {
public:
    ScaleToCommand(float duration, engine::Vector3 endScale, engine::Transform& target);
    void Start() override;
    void OnUpdate(float t) override;

private:
    engine::Vector3 _startScale, _endScale;
    engine::Ref<engine::Transform> _transform;
};

} // namespace game
