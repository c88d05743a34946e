/*
 * Animates one vector property of a transform, chosen through a pair of member function pointers.
 * Start() records the initial value and the distance to cover, and OnUpdate() sets a point between
 * them.
 */
#include "core/command/TransformCommands.h"

#include "engine/scene/Transform.h"

namespace game {

using engine::Transform;

const TransformCommand::Property TransformCommand::position{&Transform::GetLocalPosition, &Transform::SetLocalPosition};
const TransformCommand::Property TransformCommand::rotation{&Transform::GetLocalEulerAngles,
                                                            &Transform::SetLocalEulerAngles};
const TransformCommand::Property TransformCommand::scale{&Transform::GetLocalScale, &Transform::SetLocalScale};

TransformCommand::TransformCommand(float duration, const Property& property, Change change, engine::Vector3 value,
                                   Transform& target)
    : DurationCommand(duration), _property(property), _change(change), _value(value), _transform(target) {}

void TransformCommand::Start() {
    DurationCommand::Start();
    if (!_transform)
        return;
    // Read here rather than in the constructor, so that a command in a sequence continues from
    // where the previous one left the target.
    _start = (_transform.Get()->*_property.get)();
    // Moving from 2 to 10 gives a delta of 8, and thus 6 at t = 0.5.
    _delta = _change == Change::By ? _value : _value - _start;
}

void TransformCommand::OnUpdate(float t) {
    // Computed from the start value each time, so rounding errors don't add up over the frames.
    if (Transform* transform = _transform.Get())
        (transform->*_property.set)(_start + _delta * t);
}

} // namespace game
