#include "platform/model/Model.h"

#include "engine/scene/SceneObject.h"

#include <utility>

namespace game {

void Model::GetMeshAndBoneGroup(engine::Transform& object, engine::Transform*& meshGroup,
                                engine::Transform*& boneGroup) {
    while (object.GetChildCount() < 2)
        engine::SceneObject::Create(object.GetChildCount() == 0 ? MeshGroupName : "Root", &object);
    meshGroup = &object.GetChild(0);
    boneGroup = &object.GetChild(1);
    if (meshGroup->GetObject().name != MeshGroupName)
        std::swap(meshGroup, boneGroup);
}

void Model::Create(engine::Transform& object, std::uint32_t flag) {
    engine::Transform* boneGroup;
    GetMeshAndBoneGroup(object, _meshGroup, boneGroup);
    RegiseterShape();
    _skeleton.Create(*boneGroup, flag);
    _animation.Create(object.GetObject());
}

void Model::RegiseterShape() {
    _shapes.clear();
    for (int i = 0; i < _meshGroup->GetChildCount(); ++i) {
        _shapes.push_back(std::make_unique<Shape>());
        _shapes.back()->Init(_meshGroup->GetChild(i).GetObject().GetComponent<engine::Renderer>());
    }
}

} // namespace game
