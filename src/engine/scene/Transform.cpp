/*
 * Stores local position, rotation and scale, and derives world values from them along the parent
 * chain. Local setters call MarkChanged, which marks cached matrices as outdated, and
 * GetLocalToWorld rebuilds them on the next request. World setters convert their value into the
 * parent's space and go through the local setters. Since child lists own their objects, SetParent
 * and SetSiblingIndex work directly on these lists, or on the root list of SceneTree.
 */
#include "engine/scene/Transform.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"

#include <algorithm>

namespace engine {

Transform::Transform(SceneObject& object) : _object(&object) {}

Transform::~Transform() = default;

Transform& Transform::GetChild(int index) const { return *_children[index]->_transform; }

void Transform::SetLocalPosition(Vector3 position) {
    _localPosition = position;
    MarkChanged();
    if (_tellsMoves)
        OnMoved();
}

void Transform::SetLocalRotation(Quaternion rotation) {
    _localRotation = rotation;
    MarkChanged();
}

void Transform::SetLocalScale(Vector3 scale) {
    _localScale = scale;
    MarkChanged();
}

void Transform::SetLocal(Vector3 position, Quaternion rotation, Vector3 scale) {
    _localPosition = position;
    _localRotation = rotation;
    _localScale = scale;
    MarkChanged();
    if (_tellsMoves)
        OnMoved();
}

Vector3 Transform::GetPosition() const {
    const Matrix4x4& world = GetLocalToWorld();
    return {world.m[3][0], world.m[3][1], world.m[3][2]};
}

// Multiplies the ancestors' rotations from the left, which gives grandparent * parent * local. The
// matrix isn't used, so scale has no influence.
Quaternion Transform::GetRotation() const {
    Quaternion result = _localRotation;
    for (const Transform* t = _parent; t; t = t->_parent)
        result = t->_localRotation * result;
    return result;
}

// Sends each axis through the world matrix, turns it back by the world rotation and reads its own
// component. Without rotation, a local scale of 3 below a parent scale of 2 gives 6.
Vector3 Transform::GetLossyScale() const {
    const Quaternion back = Inverse(GetRotation());
    const Matrix4x4& world = GetLocalToWorld();
    return {(back * world.MultiplyVector(Vector3::Right())).x, (back * world.MultiplyVector(Vector3::Up())).y,
            (back * world.MultiplyVector(Vector3::Forward())).z};
}

void Transform::SetPosition(Vector3 position) {
    SetLocalPosition(_parent ? _parent->InverseTransformPoint(position) : position);
}

void Transform::SetRotation(Quaternion rotation) {
    // The parent's rotation times this local value gives the requested world rotation again.
    SetLocalRotation(_parent ? Inverse(_parent->GetRotation()) * rotation : rotation);
}

const Matrix4x4& Transform::GetLocalToWorld() const {
    if (_dirty) {
        const Matrix4x4 local = Matrix4x4::TRS(_localPosition, _localRotation, _localScale);
        // Requests the parent's matrix first, so outdated ancestors are rebuilt by the same call.
        _localToWorld = _parent ? _parent->GetLocalToWorld() * local : local;
        _dirty = false;
    }
    return _localToWorld;
}

void Transform::LookAt(Vector3 worldPoint, Vector3 up) {
    SetRotation(Quaternion::LookRotation(worldPoint - GetPosition(), up));
}

void Transform::SetParent(Transform* parent, bool keepWorld) {
    // IsChildOf is also true for the object itself, so this prevents every cycle.
    if (parent == _parent || (parent && parent->IsChildOf(*this)))
        return;
    // Must be read before the move, as they depend on the old parent.
    const Vector3 position = GetPosition();
    const Quaternion rotation = GetRotation();
    const Vector3 scale = GetLossyScale();

    auto& from = _parent ? _parent->_children : SceneTree::GetOwnedRoots();
    const auto place = std::find_if(from.begin(), from.end(), [&](const auto& o) { return o.get() == _object; });
    std::unique_ptr<SceneObject> self = std::move(*place);
    from.erase(place);
    (parent ? parent->_children : SceneTree::GetOwnedRoots()).push_back(std::move(self));
    _parent = parent;

    if (keepWorld) {
        // A world scale of 6 below a parent scale of 2 becomes a local 3. A parent scale of 0
        // gives 0 instead of a division by zero.
        const Vector3 above = parent ? parent->GetLossyScale() : Vector3::One();
        const auto divide = [](float a, float b) { return b != 0 ? a / b : 0; };
        SetLocalScale({divide(scale.x, above.x), divide(scale.y, above.y), divide(scale.z, above.z)});
        SetRotation(rotation);
        SetPosition(position);
    }
    // Without `keepWorld` no setter has run, but the world matrix still depends on the new parent.
    MarkChanged();
    OnTreeChanged();
    _object->UpdateActive();
}

// For "Base/Head", takes the first child named "Base" and searches it for "Head". If that fails,
// other children named "Base" aren't tried.
Transform* Transform::Find(std::string_view path) const {
    const std::size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    for (const auto& child : _children)
        if (child->name == first)
            return slash == path.npos ? child->_transform.get() : child->_transform->Find(path.substr(slash + 1));
    return nullptr;
}

bool Transform::IsChildOf(const Transform& ancestor) const {
    for (const Transform* t = this; t; t = t->_parent)
        if (t == &ancestor)
            return true;
    return false;
}

int Transform::GetSiblingIndex() const {
    const auto& siblings = _parent ? _parent->_children : SceneTree::GetRoots();
    return static_cast<int>(
        std::find_if(siblings.begin(), siblings.end(), [&](const auto& o) { return o.get() == _object; }) -
        siblings.begin());
}

void Transform::SetSiblingIndex(int index) {
    auto& siblings = _parent ? _parent->_children : SceneTree::GetOwnedRoots();
    const int from = GetSiblingIndex();
    // Out-of-range indices move to the nearest end. The rotation shifts only the siblings in
    // between: in A B C D, moving A to 2 gives B C A D, and moving D to 1 gives A D B C.
    const int to = std::clamp(index, 0, static_cast<int>(siblings.size()) - 1);
    if (from < to)
        std::rotate(siblings.begin() + from, siblings.begin() + from + 1, siblings.begin() + to + 1);
    else
        std::rotate(siblings.begin() + to, siblings.begin() + from, siblings.begin() + from + 1);
    OnTreeChanged();
}

// Creates a plain Transform, so a derived type has to override this to keep its type when cloned.
std::unique_ptr<Transform> Transform::CloneFor(SceneObject& object) const {
    auto clone = std::make_unique<Transform>(object);
    clone->SetLocal(_localPosition, _localRotation, _localScale);
    return clone;
}

void Transform::MarkChanged() {
    // Counts each change of this object, even if the matrix is already outdated. The children's
    // versions only rise when the marking reaches them below.
    ++_version;
    // If the matrix hasn't been requested since the last change, all children are already marked.
    if (_dirty)
        return;
    _dirty = true;
    for (const auto& child : _children)
        child->_transform->MarkChanged();
}

} // namespace engine
