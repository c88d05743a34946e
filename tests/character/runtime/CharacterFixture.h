/*
 * Gives character tests a small world: save data, a list of animation groups, four cameras and an
 * engine that moves on when a test says so. A test adds a character, gives it a model with
 * AddModel and then clips with AddMotion, and calls Frame or Run to let time pass. The global data
 * is shared state: the fixture's constructor replaces it and the destructor clears it.
 */
#pragma once

#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "data/player/SaveData.h"
#include "data/text/TextUtil.h"
#include "engine/animation/AnimationClip.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/app/Engine.h"
#include "engine/graphics/Mesh.h"
#include "engine/physics/MeshCollider.h"
#include "engine/scene/SceneObject.h"
#include "platform/animation/AnimationGroupList.h"
#include "platform/animation/AnimationSystem.h"

#include <initializer_list>
#include <memory>
#include <string>
#include <vector>

#include <gtest/gtest.h>

namespace game {

// Adds a model with a chain of bones, each one unit above its parent.
inline ModelObject& AddModel(Character& character, const std::vector<std::string>& bones = {"Hips", "Head"},
                             ModelType type = ModelType::Actor) {
    // Bones hang below one another, so their heights add up: with the default names, Hips is 1 and
    // Head 2 above the character. The body is the character's child and carries the returned model
    // as a component.
    engine::SceneObject& body = engine::SceneObject::Create("Body", &character.GetTransform());
    engine::SceneObject::Create("Base", &body.GetTransform());
    engine::Transform* last = &engine::SceneObject::Create("Bones", &body.GetTransform()).GetTransform();
    for (const std::string& name : bones) {
        last = &engine::SceneObject::Create(name, last).GetTransform();
        last->SetLocalPosition({0, 1, 0});
    }
    body.AddComponent<engine::ClipPlayer>();
    auto& model = body.AddComponent<ModelObject>();
    model.Create(type);
    character.InitModel(model);
    return model;
}

// Adds an animation group with its own clip.
inline void AddMotion(Character& character, std::int32_t groupId, bool isLoop = false, std::int32_t nextId = 0) {
    auto clip = std::make_shared<engine::AnimationClip>();
    clip->name = std::to_string(groupId);
    clip->length = 1;
    clip->wrap = isLoop ? engine::AnimationWrap::Loop : engine::AnimationWrap::Once;
    character.modelObject->GetAnimation().AddClip(clip);
    auto group = std::make_shared<AnimationGroupData>();
    group->id = groupId;
    group->animNames[0] = clip->name;
    // The hash comes from the clip's own name, which ties the group to the clip. The clip goes to
    // this character's model, which must exist by now, while the group goes into the global list.
    group->animNameHashes[0] = AnimationSystem::Clip(clip->name);
    group->nextId = nextId;
    group->isLoop = isLoop;
    group->num = 1;
    auto& groups = GlobalData::animGroupList->groups;
    // Keeps the list sorted by ID. If a second character gets the same motion, another group with
    // that ID is placed after the first.
    groups.insert(std::ranges::upper_bound(groups, groupId, {}, [](const auto& other) { return other->id; }), group);
}

// Provides characters that can have models and animations. Every clip takes one second.
class CharacterFixture : public testing::Test {
protected:
    static constexpr std::int32_t PlayerId = 7, PartnerId = 8;

    CharacterFixture() {
        GlobalData::saveData = std::make_unique<SaveData>();
        // Characters added with these two IDs thereby match the player and partner in the save
        // data.
        GlobalData::saveData->GetPlayer().id = PlayerId;
        GlobalData::saveData->GetPartner().id = PartnerId;
        GlobalData::animGroupList = std::make_unique<AnimationGroupList>();
        AnimationSystem::commonGroups = GlobalData::animGroupList.get();
        TextUtil::Initialize(*GlobalData::saveData);
        const auto add = [](const char* name) -> engine::Camera& { return CameraManager::CreateCamera(name, "", 0); };
        CameraManager::Initialize(add("Main"), add("Sub"), add("Stereo"), add("UI"));
    }
    // Characters go first, while the cameras and global data still exist.
    ~CharacterFixture() override {
        characters.clear();
        CameraManager::Terminate();
        GlobalData::animGroupList.reset();
        GlobalData::saveData.reset();
    }

    std::shared_ptr<Character> Add(CharacterType type, std::int32_t id = 0, engine::Vector3 position = {}) {
        const auto character = std::make_shared<Character>(engine::SceneObject::Create("Character"), type);
        character->SetNetworkId(id);
        character->SetPosition(position);
        character->SetField();
        characters.push_back(character);
        return character;
    }

    // Adds a vertical or horizontal square of 20 x 20.
    static void AddSurface(engine::Vector3 position, engine::Vector3 angles, int layer) {
        engine::MeshData data;
        // Without rotation the square stands upright in the x-y plane; 90 degrees about x lay it
        // flat.
        data.positions = {{-10, -10, 0}, {-10, 10, 0}, {10, 10, 0}, {10, -10, 0}};
        data.indices = {0, 1, 2, 0, 2, 3};
        engine::SceneObject& surface = engine::SceneObject::Create("Surface");
        surface.SetLayer(layer);
        surface.GetTransform().SetLocalPosition(position);
        surface.GetTransform().SetLocalEulerAngles(angles);
        surface.AddComponent<engine::MeshCollider>(std::make_shared<engine::CollisionMesh>(data));
    }

    void Frame(float seconds = 1 / 16.f) {
        // The engine moves first, then the character, then the late steps of its model. Models of
        // type Default get no late steps here.
        engine.Advance(seconds);
        for (const std::shared_ptr<Character>& character : characters) {
            character->Update(seconds);
            if (character->modelObject && character->modelObject->GetModelType() != ModelType::Default) {
                character->modelObject->PostUpdate();
                character->modelObject->BehaviourLateUpdate();
            }
        }
    }
    void Run(float seconds) {
        // Runs whole steps of 1/16 s, rounded up: 0.75 s are 12 frames, and 0.1 s would be 2. The
        // threshold keeps a rounding remainder from adding a frame.
        for (; seconds > 1e-4f; seconds -= 1 / 16.f)
            Frame();
    }

    engine::Engine engine{{}};
    std::vector<std::shared_ptr<Character>> characters;
};

} // namespace game
