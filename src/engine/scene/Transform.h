#pragma once

#include "engine/math/Matrix.h"
#include "engine/scene/Object.h"

#include <memory>
#include <string_view>
#include <vector>

namespace engine {

class SceneObject;

// Where a scene object stands, relative to its parent. Transforms also form the tree: a parent owns its children's
// scene objects. World values are computed when asked for and kept until something above changes.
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
    // Sets all three at once. For bones, which change every frame: the children are marked only once.
    void SetLocal(Vector3 position, Quaternion rotation, Vector3 scale);

    Vector3 GetPosition() const;
    Quaternion GetRotation() const;
    Vector3 GetEulerAngles() const { return GetRotation().EulerAngles(); }
    // Exact while no parent is both turned and scaled unevenly.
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
    // Null makes it a root of the scene. With `keepWorld` it stays where it is seen, else its local values stay.
    void SetParent(Transform* parent, bool keepWorld = true);
    int GetChildCount() const { return static_cast<int>(_children.size()); }
    Transform& GetChild(int index) const;
    // By the names on the way down, such as "Base/Head"; null where there is none.
    Transform* Find(std::string_view path) const;
    bool IsChildOf(const Transform& ancestor) const; // itself included
    int GetSiblingIndex() const;
    void SetSiblingIndex(int index);

    // Changes whenever the world matrix may have changed.
    std::uint32_t GetVersion() const { return _version; }

protected:
    friend class SceneObject;
    friend class SceneTree;

    // A new one of the same kind and with the same values, without parent and children.
    virtual std::unique_ptr<Transform> CloneFor(SceneObject& object) const;
    // Its parent is another, or its place among the siblings.
    virtual void OnTreeChanged() {}
    // The local position was set. Only called for a kind that asks for it: bones are set too often.
    virtual void OnMoved() {}
    bool _tellsMoves = false;
    // Everything below has another place in the world now.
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
