#pragma once

#include "engine/math/Matrix.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
class Transform;
}

namespace game {

// A bone: its bind pose, its values in this frame, and its parent and children, which are also stored here because the
// transforms may be a flat list under the skeleton's root. A bone owns its children; its transform belongs to the scene
// and outlives it.
class Bone : public std::enable_shared_from_this<Bone> {
public:
    // Combines a scale mode and a translation retargeting mode, of two bits each.
    enum Flag : std::uint32_t {
        StdScale = 0,                        // the parent's scale is inherited as usual
        SegmentScaleCompensate = 0x20000000, // the parent's final scale is divided out of the bone's matrix
        HierarchicalScaling = 0x40000000, // the parent's final scale is included in the bone's, but not in its matrix
        ScaleMask = 0x60000000,
        ScaleShift = 29,
        TranslationRetargetAnimation = 0,               // uses animated positions unchanged
        TranslationRetargetSkeleton = 0x08000000,       // bind pose + the source bone's offset from its bind pose
        TranslationRetargetAnimationScale = 0x10000000, // scales positions by bind pose / source bone's bind pose
        TranslationRetargetMask = 0x18000000,
        TranslationRetargetShift = 27,
    };
    static constexpr std::int32_t InvalidIndex = -1;

    // If `name` is empty, the name of the transform is used.
    Bone(engine::Transform& transform, std::string_view name);
    ~Bone();

    void SetIndex(std::int32_t index) { _index = index; }
    std::int32_t GetIndex() const { return _index; }
    engine::Vector3 GetPoseScale() const { return _poseScale; }
    engine::Quaternion GetPoseRotation() const { return _poseRotation; }
    engine::Vector3 GetPosePosition() const { return _posePosition; }
    Bone* GetParent() const { return _parent; }
    engine::Transform& GetTransform() const { return *_transform; }
    const std::string& GetName();
    Bone& GetChild(std::int32_t index) const { return *_children[index]; }
    std::int32_t GetChildCount() const { return static_cast<std::int32_t>(_children.size()); }

    void SetRetargetSourceBone(std::shared_ptr<const Bone> bone) { _retargetSourceBone = std::move(bone); }
    const Bone* GetRetargetSourceBone() const { return _retargetSourceBone.get(); }

    void SetLocalScale(engine::Vector3 scale) { _localScale = scale; }
    engine::Vector3 GetLocalScale() const { return _localScale; }
    void SetFinalScale(engine::Vector3 scale) { _finalScale = scale; }
    engine::Vector3 GetFinalScale() const { return _finalScale; }
    void SetLocalRotation(engine::Quaternion rotation) { _localRotation = rotation; }
    engine::Quaternion GetLocalRotation() const { return _localRotation; }
    void SetLocalPosition(engine::Vector3 position) { _localPosition = position; }
    engine::Vector3 GetLocalPosition() const { return _localPosition; }

    void SetEnableFlag(std::uint32_t mask, std::uint32_t value) { _flag = (mask & value) | (_flag & ~mask); }
    std::uint32_t GetFlag() const { return _flag; }
    std::uint32_t GetTranslationRetargetMode() const { return _flag & TranslationRetargetMask; }
    std::uint32_t GetScaleMode() const { return _flag & ScaleMask; }

    void Attach(Bone& child); // moves the child from its old parent to the end of this bone's children
    void Detach();

    void CalcScale(engine::Vector3 scale);
    void GetTransformMatrix(engine::Matrix4x4& matrix) const;
    // Returns the same as GetTransformMatrix times the point, without building the matrix.
    engine::Vector3 TransformPoint(engine::Vector3 point) const;

private:
    std::int32_t _index = InvalidIndex;
    engine::Vector3 _poseScale;
    engine::Quaternion _poseRotation;
    engine::Vector3 _posePosition;
    std::uint32_t _flag = 0;
    Bone* _parent = nullptr;
    engine::Vector3 _localScale = engine::Vector3::One();
    engine::Vector3 _finalScale = engine::Vector3::One();
    engine::Quaternion _localRotation;
    engine::Vector3 _localPosition;
    engine::Transform* _transform;
    std::vector<std::shared_ptr<Bone>> _children;
    std::shared_ptr<const Bone> _retargetSourceBone;
    std::string _name;
};

} // namespace game
