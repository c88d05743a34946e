/*
 * Gives the camera tests a running engine, an initialised CameraManager and helpers that put
 * characters, bodies and walls into the scene. A test arranges the scene and then calls Frame,
 * which advances the engine before the cameras, so they see the new time and positions.
 * CameraManager is static and shared by the tests, so the fixture initialises it for each test and
 * terminates it afterwards.
 */
#pragma once

#include "camera/CameraManager.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "engine/app/Engine.h"
#include "engine/app/Screen.h"
#include "engine/app/Time.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Mesh.h"
#include "engine/physics/MeshCollider.h"

#include <gtest/gtest.h>

namespace game {

// Compares the distance between the two points with the tolerance, not each axis by itself. A
// failure is reported but doesn't end the test.
inline void ExpectPlace(engine::Vector3 actual, engine::Vector3 expected, float tolerance = 1e-3f) {
    EXPECT_LT(Length(actual - expected), tolerance) << "is " << actual.x << ' ' << actual.y << ' ' << actual.z
                                                    << ", not " << expected.x << ' ' << expected.y << ' ' << expected.z;
}

// The head is 1.5 units above the feet.
inline ModelObject& AddBody(Character& character) {
    engine::SceneObject& body = engine::SceneObject::Create("Body", &character.GetTransform());
    engine::SceneObject::Create("Base", &body.GetTransform());
    engine::SceneObject& bones = engine::SceneObject::Create("Bones", &body.GetTransform());
    engine::SceneObject& root = engine::SceneObject::Create("LeftToeBase", &bones.GetTransform());
    engine::SceneObject::Create("Head", &root.GetTransform()).GetTransform().SetLocalPosition({0, 1.5f, 0.1f});
    auto& model = body.AddComponent<ModelObject>();
    model.Create(ModelType::Human);
    model.NeedScale();
    // The model is handed over last, when its bones and scale are ready. It belongs to the Body
    // object, so the returned reference is valid only while that exists.
    character.InitModel(model);
    return model;
}

// Sets up the client's cameras, and characters to look at.
class CameraFixture : public testing::Test {
protected:
    CameraFixture() {
        // Raises the limit on a single step, so that frames of one or two seconds count in full.
        engine::Time::SetMaximumStep(10);
        CameraManager::Initialize(camera, sub, stereo, ui);
        CameraManager::active = true;
    }
    // Runs before the members are destroyed, so the manager lets go of the cameras while they and
    // the engine still exist.
    ~CameraFixture() override { CameraManager::Terminate(); }

    void Frame(float seconds = 0.1f) {
        engine.Advance(seconds);
        CameraManager::Update();
    }
    // The pointer owns the Character but not its scene object. Tests can therefore destroy the
    // object and keep the Character, as happens when a target disappears.
    std::shared_ptr<Character> AddCharacter(engine::Vector3 position, float yaw = 0) {
        engine::SceneObject& object = engine::SceneObject::Create("Character");
        object.GetTransform().SetLocalPosition(position);
        object.GetTransform().SetLocalEulerAngles({0, yaw, 0});
        return std::make_shared<Character>(object);
    }
    // Makes a square of 10 by 10 units across the z axis. The layer decides which camera checks
    // notice it.
    static void AddWall(float z, int layer) {
        engine::MeshData data;
        data.positions = {{-5, -5, 0}, {-5, 5, 0}, {5, 5, 0}, {5, -5, 0}};
        data.indices = {0, 1, 2, 0, 2, 3};
        engine::SceneObject& wall = engine::SceneObject::Create("Wall");
        wall.SetLayer(layer);
        wall.GetTransform().SetLocalPosition({0, 0, z});
        wall.AddComponent<engine::MeshCollider>(std::make_shared<engine::CollisionMesh>(data));
    }

    // Declared first because members are created in this order: the cameras need a running engine,
    // and the constructor body needs the cameras.
    engine::Engine engine{{}};
    engine::Camera& camera = CameraManager::CreateCamera("Main", "MainCamera", -1);
    engine::Camera& sub = CameraManager::CreateCamera("Sub", "Untagged", 0);
    engine::Camera& stereo = CameraManager::CreateCamera("Stereo", "Untagged", 5);
    engine::Camera& ui = CameraManager::CreateCamera("UI", "Untagged", 10);
};

} // namespace game
