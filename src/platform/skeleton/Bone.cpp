/*
 * Links bones into a tree and combines their scales, rotations and positions. Attach and Detach
 * keep a parent's child list and the child's raw parent pointer in agreement. The matrix functions
 * read the final scales of the bone and its parent, so call CalcScale from the root down before
 * using them.
 */
#include "platform/skeleton/Bone.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

#include <algorithm>

namespace game {
namespace {

engine::Vector3 DivideAxes(engine::Vector3 a, engine::Vector3 b) { return {a.x / b.x, a.y / b.y, a.z / b.z}; }

} // namespace

// The transform's current values become the bind pose. The local rotation and position copy the
// pose fields, which must therefore stay declared before them. The local scale starts at one, not
// at the pose's scale.
Bone::Bone(engine::Transform& transform, std::string_view name)
    : _poseScale(transform.GetLocalScale()),
      _poseRotation(transform.GetLocalRotation()),
      _posePosition(transform.GetLocalPosition()),
      _localRotation(_poseRotation),
      _localPosition(_posePosition),
      _transform(&transform),
      _name(name) {}

Bone::~Bone() {
    // A child with another owner can outlive this bone and would keep a dangling pointer.
    for (const auto& child : _children)
        child->_parent = nullptr;
}

const std::string& Bone::GetName() {
    if (_name.empty())
        _name = _transform->GetObject().name;
    return _name;
}

void Bone::Attach(Bone& child) {
    // Keeps the child alive while Detach removes it from its old parent. The child must already be
    // owned by a shared_ptr, or this throws.
    const std::shared_ptr<Bone> kept = child.shared_from_this();
    child.Detach();
    child._parent = this;
    _children.push_back(kept);
}

void Bone::Detach() {
    if (!_parent)
        return;
    auto& siblings = _parent->_children;
    const auto place =
        std::find_if(siblings.begin(), siblings.end(), [this](const auto& bone) { return bone.get() == this; });
    _parent = nullptr;
    const std::shared_ptr<Bone> kept = std::move(*place); // the old parent may be its last owner
    siblings.erase(place);
}

void Bone::CalcScale(engine::Vector3 scale) {
    _finalScale = scale * _localScale;
    // With a local scale of 2, a `scale` of 1 and a parent's final scale of 3, the result is 6; in
    // the other modes it is 2.
    if (GetScaleMode() == HierarchicalScaling && _parent)
        _finalScale = _finalScale * _parent->_finalScale;
}

void Bone::GetTransformMatrix(engine::Matrix4x4& matrix) const {
    matrix = engine::Matrix4x4::TRS(_localPosition, _localRotation, _finalScale);
    if (!_parent || GetScaleMode() == StdScale)
        return;
    const engine::Vector3 parent = _parent->_finalScale;
    // The first index is the column, so this divides rows: the parent's scale is removed along the
    // parent's axes, after the rotation. Column 3, the position, isn't divided. Without rotation,
    // a final scale of 6 under a parent's 3 leaves 2.
    for (int column = 0; column < 3; ++column) {
        matrix.m[column][0] /= parent.x;
        matrix.m[column][1] /= parent.y;
        matrix.m[column][2] /= parent.z;
    }
}

engine::Vector3 Bone::TransformPoint(engine::Vector3 point) const {
    // Keeps the order of the matrix: scale, rotate, divide by the parent's scale, then add the
    // undivided position.
    const engine::Vector3 turned = _localRotation * (_finalScale * point);
    const bool compensated = _parent && GetScaleMode() != StdScale;
    return _localPosition + (compensated ? DivideAxes(turned, _parent->_finalScale) : turned);
}

} // namespace game
