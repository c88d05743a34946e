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

class Bone;

// A named attachment point on a model.
struct Locator {
    engine::Transform* transform;
    std::string name;
};

// The skeleton of a model. In each frame, SetTransformTPose resets the transforms, the engine animates them,
// TransformToBone reads them, the skeletal controllers modify the bones, and CalcWorld writes them back. The scene
// objects that it is created from must outlive it.
class Skeleton {
public:
    static constexpr const char* LocatorSuffixName = "Locator";

    // If `flag` isn't 0, the transforms of all bones are direct children of the group, and are positioned by this
    // class.
    void Create(engine::Transform& boneGroup, std::uint32_t flag);
    std::shared_ptr<Bone> AddBone(engine::Transform& transform, std::string_view name, Bone* parent,
                                  std::uint32_t flag);
    void RegisterBone(Bone& bone);
    void RegisterBones(); // call this after attaching or detaching bones

    void ResetRoot();
    bool IsRootChanged() const;

    void SetTransformTPose();
    void TransformToBone();
    void CalcWorld();
    void SetTPose();
    void CalcScale(); // recalculates the final scales from pose and local scales; call this after changing either

    void SetLocalScale(std::int32_t index, engine::Vector3 scale);
    engine::Vector3 GetLocalScale(std::int32_t index) const;
    engine::Quaternion GetLocalRotation(std::int32_t index) const;
    engine::Vector3 GetLocalPosition(std::int32_t index) const;

    // World space values, calculated from the current bone values. Only the root's transform is read.
    engine::Vector3 GetWorldPosition(std::int32_t index) const { return GetWorldPoint(index, {}); }
    engine::Vector3 GetWorldPoint(std::int32_t index, engine::Vector3 local) const;
    engine::Quaternion GetWorldRotation(std::int32_t index) const;
    void GetWorldMatrix(std::int32_t index, engine::Matrix4x4& matrix) const;
    void SetWorldPosition(std::int32_t index, engine::Vector3 position);
    void SetWorldRotation(std::int32_t index, engine::Quaternion rotation);

    std::int32_t GetBoneCount() const { return static_cast<std::int32_t>(_bones.size()); }
    Bone& GetBone(std::int32_t index) const { return *_bones[index]; }
    std::int32_t GetBoneIndex(std::string_view name) const; // -1 if no bone has this name
    Bone* GetBone(std::string_view name) const;
    const std::string& GetBoneName(std::int32_t index) const;
    // Returns the root bones, or an empty list if the bone group passed to Create has a single child.
    const std::vector<std::shared_ptr<Bone>>& GetRootBones() const { return _rootBones; }
    engine::Transform* GetRootTransform() const { return _rootTransform; }

    std::int32_t GetLocatorCount() const { return static_cast<std::int32_t>(_locators.size()); }
    std::int32_t GetLocatorIndex(std::string_view name) const; // -1 if no locator has this name
    engine::Transform* GetLocator(std::string_view name) const;

private:
    void CalcRootBone();
    void CalcBone();

    std::vector<std::shared_ptr<Bone>> _bones; // parents precede their children
    std::vector<engine::Matrix4x4> _worldMatrixs;
    engine::Transform* _rootTransform = nullptr;
    std::vector<Locator> _locators;
    std::vector<std::shared_ptr<Bone>> _rootBones;
    engine::Vector3 _initialRootPosition;
    engine::Quaternion _initialRootRotation;
    engine::Vector3 _initialRootScale = engine::Vector3::One();
};

} // namespace game
