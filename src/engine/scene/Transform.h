#pragma once

#include "engine/math/Matrix.h"
#include "engine/scene/Object.h"

#include <memory>
#include <string_view>
#include <vector>

namespace engine {

class SceneObject;

// Position, rotation and scale relative to the parent. Transforms form the scene tree: each owns its children's scene
// objects. World values are calculated on demand and cached until an ancestor changes.
class Transform : public Object {
public:
    explicit Transform(SceneObject& object);
    ~Transform() override;

    SceneObject& GetObject() const { return *_object; }

    Vector3 GetLocalPosition() const { return _localPosition; }
    Quaternion GetLocalRotation() const { return _localRotation; }
    Vector3 GetLocalEulerAngles() const { return _localRotation.EulerAngles(); }
    Vector3 GetLocalScale() const { return _localScale; }
    void SetLocalPosition(Vector3 position);
    void SetLocalRotation(Quaternion rotation);
    void SetLocalEulerAngles(Vector3 degrees) { SetLocalRotation(Quaternion::Euler(degrees)); }
    void SetLocalScale(Vector3 scale);
    // Sets all three at once. Faster for bones, which change every frame, since the matrices of the children are only
    // invalidated once.
    void SetLocal(Vector3 position, Quaternion rotation, Vector3 scale);

    Vector3 GetPosition() const;
    Quaternion GetRotation() const;
    Vector3 GetEulerAngles() const { return GetRotation().EulerAngles(); }
    // Only exact if no ancestor combines rotation with non-uniform scale.
    Vector3 GetLossyScale() const;
    void SetPosition(Vector3 position);
    void SetRotation(Quaternion rotation);

    const Matrix4x4& GetLocalToWorld() const;
    Matrix4x4 GetWorldToLocal() const { return Inverse(GetLocalToWorld()); }
    Vector3 TransformPoint(Vector3 local) const { return GetLocalToWorld().MultiplyPoint3x4(local); }
    Vector3 InverseTransformPoint(Vector3 world) const { return GetWorldToLocal().MultiplyPoint3x4(world); }
    Vector3 TransformDirection(Vector3 local) const { return GetRotation() * local; }
    Vector3 InverseTransformDirection(Vector3 world) const { return Inverse(GetRotation()) * world; }
    Vector3 GetForward() const { return GetRotation() * Vector3::Forward(); }
    Vector3 GetUp() const { return GetRotation() * Vector3::Up(); }
    Vector3 GetRight() const { return GetRotation() * Vector3::Right(); }
    void LookAt(Vector3 worldPoint, Vector3 up = Vector3::Up());

    Transform* GetParent() const { return _parent; }
    // Null makes it a root object. `keepWorld` preserves the world transform, otherwise the local one is preserved.
    void SetParent(Transform* parent, bool keepWorld = true);
    int GetChildCount() const { return static_cast<int>(_children.size()); }
    Transform& GetChild(int index) const;
    // Returns the descendant with this path of names, such as "Base/Head", or null.
    Transform* Find(std::string_view path) const;
    bool IsChildOf(const Transform& ancestor) const; // also true for itself
    int GetSiblingIndex() const;
    void SetSiblingIndex(int index);

    // Incremented whenever the world matrix may have changed.
    std::uint32_t GetVersion() const { return _version; }

protected:
    friend class SceneObject;
    friend class SceneTree;

    // Creates a transform of the same type with the same values, without parent and children.
    virtual std::unique_ptr<Transform> CloneFor(SceneObject& object) const;
    // Called after a change of the parent or the sibling index.
    virtual void OnTreeChanged() {}
    // Called after setting the local position. Only for derived types that request it, since bones change too often.
    virtual void OnMoved() {}
    bool _tellsMoves = false;
    // Marks the world matrices of this object and its children as outdated.
    void MarkChanged();

    Vector3 _localPosition;
    Quaternion _localRotation;
    Vector3 _localScale = Vector3::One();

private:
    SceneObject* _object;
    Transform* _parent = nullptr;
    std::vector<std::unique_ptr<SceneObject>> _children;
    mutable Matrix4x4 _localToWorld;
    mutable bool _dirty = true;
    std::uint32_t _version = 0;
};

} // namespace engine
