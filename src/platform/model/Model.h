#pragma once

#include "platform/animation/AnimationSystem.h"
#include "platform/model/Shape.h"
#include "platform/skeleton/Skeleton.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {
class Transform;
}

namespace game {

// The 3D model of a character or object: its skeleton, visible parts and animations. The scene object that it is
// created from must outlive it.
class Model {
public:
    static constexpr const char* MeshGroupName = "Base";

    // Finds the two children of a model's object: the mesh group, by name, and the root of the bones, in either order.
    // Creates missing ones, empty.
    static void GetMeshAndBoneGroup(engine::Transform& object, engine::Transform*& meshGroup,
                                    engine::Transform*& boneGroup);

    void Create(engine::Transform& object, std::uint32_t flag); // `flag`: a Bone::Flag
    void RegiseterShape();

    Skeleton& GetSkeleton() { return _skeleton; }
    std::int32_t GetShapeCount() const { return static_cast<std::int32_t>(_shapes.size()); }
    Shape& GetShape(std::int32_t index) const { return *_shapes[index]; }
    AnimationSystem& GetAnimation() { return _animation; }
    engine::Transform* GetMeshGroup() const { return _meshGroup; }

private:
    // Most 3D tools don't export a mesh group. In that case, all renderers are shapes, and the object's hierarchy stays
    // unchanged.
    bool HasMeshGroup() const;

    Skeleton _skeleton;
    std::vector<std::unique_ptr<Shape>> _shapes; // one for each child of the mesh group
    AnimationSystem _animation;
    engine::Transform* _meshGroup = nullptr;
};

} // namespace game
