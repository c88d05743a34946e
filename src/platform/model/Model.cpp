/*
 * Sets up a model from its scene object: finds or creates the groups for meshes and bones, wraps
 * the renderers in shapes, and then creates the skeleton and the animation. Create looks up the
 * mesh group first, because both the shape registration and the choice of the scale mode depend on
 * it.
 */
#include "platform/model/Model.h"

#include "engine/scene/SceneObject.h"
#include "platform/skeleton/Bone.h"

#include <utility>

namespace game {

void Model::GetMeshAndBoneGroup(engine::Transform& object, engine::Transform*& meshGroup,
                                engine::Transform*& boneGroup) {
    // An object without children gets both groups, the mesh group first; one with a single child
    // only gets "Root".
    while (object.GetChildCount() < 2)
        engine::SceneObject::Create(object.GetChildCount() == 0 ? MeshGroupName : "Root", &object);
    meshGroup = &object.GetChild(0);
    boneGroup = &object.GetChild(1);
    // If neither child has the name, this makes child 0 the bone group and child 1 the mesh group.
    // HasMeshGroup then returns false, and callers fall back to searching the whole object.
    if (meshGroup->GetObject().name != MeshGroupName)
        std::swap(meshGroup, boneGroup);
}

void Model::Create(engine::Transform& object, std::uint32_t flag) {
    engine::Transform* boneGroup;
    GetMeshAndBoneGroup(object, _meshGroup, boneGroup);
    RegiseterShape();
    // Without a mesh group, the caller's flag is dropped and scales are inherited as usual.
    _skeleton.Create(*boneGroup, HasMeshGroup() ? flag : Bone::StdScale);
    _animation.Create(object.GetObject());
}

bool Model::HasMeshGroup() const { return _meshGroup->GetObject().name == MeshGroupName; }

void Model::RegiseterShape() {
    // Destroys the old shapes, so references from GetShape end here.
    _shapes.clear();
    const auto add = [&](engine::Renderer* renderer) {
        _shapes.push_back(std::make_unique<Shape>());
        _shapes.back()->Init(renderer);
    };
    if (HasMeshGroup())
        for (int i = 0; i < _meshGroup->GetChildCount(); ++i)
            add(_meshGroup->GetChild(i).GetObject().GetComponent<engine::Renderer>());
    else
        for (engine::Renderer* renderer :
             _meshGroup->GetParent()->GetObject().GetComponentsInChildren<engine::Renderer>())
            add(renderer);
}

} // namespace game
