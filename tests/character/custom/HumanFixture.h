/*
 * Builds a small human model in a running engine, along with the parts it can wear, without
 * loading files. The constructor makes the scene objects and bones, creates the model on them and
 * connects HumanCustom to it. Tests then call Wear, which builds a part with the requested morphs
 * and hands it to ChangeMesh, and inspect the result through GetMesh and GetWeight.
 */
#pragma once

#include "character/custom/HumanCustom.h"
#include "character/model/ModelObject.h"
#include "engine/app/Engine.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/SkinnedMeshRenderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "platform/material/MaterialPropertyEditor.h"

#include <memory>
#include <string>
#include <vector>

#include <gtest/gtest.h>

namespace game {

// A human with a few bones and no clothes.
class HumanFixture : public testing::Test {
protected:
    HumanFixture() {
        MaterialPropertyEditor::Initialize();
        object = &engine::SceneObject::Create("Human");
        engine::SceneObject::Create("Base", &object->GetTransform());
        // The bones are in place before the model is created, and the model before custom is
        // connected to it.
        MakeBones(object->GetTransform(), {"Root", "Hips", "LeftToeBase", "Head"});
        model = &object->AddComponent<ModelObject>();
        model->Create(ModelType::Human);
        custom.Init(*model);
    }

    ~HumanFixture() override { MaterialPropertyEditor::Terminate(); }

    // Creates a chain of bones, each one unit above its parent.
    static std::vector<engine::Ref<engine::Transform>> MakeBones(engine::Transform& parent,
                                                                 const std::vector<std::string>& names) {
        std::vector<engine::Ref<engine::Transform>> bones;
        // This object holds the chain and isn't in the result. The names {"A", "B"} give
        // Bones/A/B, and entry i of the result belongs to name i.
        engine::Transform* last = &engine::SceneObject::Create("Bones", &parent).GetTransform();
        for (const std::string& name : names) {
            last = &engine::SceneObject::Create(name, last).GetTransform();
            last->SetLocalPosition({0, 1, 0});
            bones.emplace_back(last);
        }
        return bones;
    }

    // Makes a single triangle. It has one weight entry per vertex and one bind pose per bone, so
    // boneCount must match the bone list of the renderer.
    static std::shared_ptr<engine::Mesh> MakeMesh(std::size_t boneCount, const std::vector<std::string>& morphs) {
        engine::MeshData data;
        data.positions = {{-1, -1, 0}, {0, 1, 0}, {1, -1, 0}};
        data.boneWeights.resize(3);
        data.bindPoses.resize(boneCount);
        data.indices = {0, 1, 2};
        for (const std::string& name : morphs)
            data.morphs.push_back({"blendShape1." + name, {{1, {0, -1, 0}, {}}}});
        return std::make_shared<engine::Mesh>(std::move(data));
    }

    // Creates a part like the loader: a chain of bones, and a mesh with these morphs.
    static std::shared_ptr<engine::Template> MakePart(const std::vector<std::string>& morphs,
                                                      const std::vector<std::string>& bones = {"Head"}) {
        auto part = std::make_shared<engine::Template>("Part");
        engine::Transform& root = part->GetRoot().GetTransform();
        // Created before the bones, so that it is child 0 of the root. Tests reach the mesh by
        // this order.
        engine::SceneObject& group = engine::SceneObject::Create("Base", &root);
        auto& mesh =
            engine::SceneObject::Create("Mesh", &group.GetTransform()).AddComponent<engine::SkinnedMeshRenderer>();
        mesh.SetMesh(MakeMesh(bones.size(), morphs));
        mesh.bones = MakeBones(root, bones);
        // Uses the first bone, so the list of bones must not be empty.
        mesh.rootBone = mesh.bones[0];
        return part;
    }

    // The template is freed when this returns. Wearing the same type again replaces the part.
    void Wear(BodyPartsType type, const std::vector<std::string>& morphs = {}) {
        custom.ChangeMesh(type, MakePart(morphs).get());
    }
    // The part must be worn, as the shape is used without a check. The reference is valid until
    // the part is replaced or removed.
    engine::SkinnedMeshRenderer& GetMesh(BodyPartsType type) {
        return *model->GetShapeByBodyParts(type)->GetSkinnedMeshRenderer();
    }
    // Returns the weight of a morph, by the client's name for it.
    float GetWeight(BodyPartsType type, const std::string& morph) {
        const engine::SkinnedMeshRenderer& mesh = GetMesh(type);
        return mesh.GetMorphWeight(mesh.GetMesh()->GetMorphIndex("blendShape1." + morph));
    }

    // Declared first, so it exists before the scene objects are made and is destroyed after
    // custom.
    engine::Engine engine{{}};
    engine::SceneObject* object;
    ModelObject* model;
    HumanCustom custom;
};

} // namespace game
