#pragma once

#include "core/command/DurationCommand.h"
#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

namespace engine {
class Transform;
}

namespace game {

// Animates the target's local position, rotation or scale, beginning with its values when the command starts. Does
// nothing if the target has been destroyed.
class TransformCommand : public DurationCommand {
public:
    void Start() override;
    void OnUpdate(float t) override;

protected:
    struct Property {
        engine::Vector3 (engine::Transform::*get)() const;
        void (engine::Transform::*set)(engine::Vector3);
    };
    static const Property position, rotation, scale;
    enum class Change { By, To };

    TransformCommand(float duration, const Property& property, Change change, engine::Vector3 value,
                     engine::Transform& target);

private:
    const Property& _property;
    Change _change;
    engine::Vector3 _value, _start, _delta;
    engine::Ref<engine::Transform> _transform;
};

class MoveByCommand : public TransformCommand {
public:
    MoveByCommand(float duration, engine::Vector3 offset, engine::Transform& target)
        : TransformCommand(duration, position, Change::By, offset, target) {}
};
class MoveToCommand : public TransformCommand {
public:
    MoveToCommand(float duration, engine::Vector3 endPosition, engine::Transform& target)
        : TransformCommand(duration, position, Change::To, endPosition, target) {}
};

// Rotates the target by the given angles, in degrees. Like in RotateToCommand, each angle is interpolated separately
// without wrapping: rotating to 10 from 350 turns back through 180.
class RotateByCommand : public TransformCommand {
public:
    RotateByCommand(float duration, engine::Vector3 angles, engine::Transform& target)
        : TransformCommand(duration, rotation, Change::By, angles, target) {}
};
class RotateToCommand : public TransformCommand {
public:
    RotateToCommand(float duration, engine::Vector3 endAngles, engine::Transform& target)
        : TransformCommand(duration, rotation, Change::To, endAngles, target) {}
};

class ScaleByCommand : public TransformCommand {
public:
    ScaleByCommand(float duration, engine::Vector3 offset, engine::Transform& target)
        : TransformCommand(duration, scale, Change::By, offset, target) {}
};
class ScaleToCommand : public TransformCommand {
public:
    ScaleToCommand(float duration, engine::Vector3 endScale, engine::Transform& target)
        : TransformCommand(duration, scale, Change::To, endScale, target) {}
};

} // namespace game
