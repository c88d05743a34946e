/*
 * Runs the static input manager inside an engine for other tests: a component initialises it on
 * waking, updates it in each frame and terminates it when destroyed.
 */
#pragma once

#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/scene/SceneObject.h"
#include "platform/input/InputManager.h"
#include "platform/input/PadData.h"

#include <gtest/gtest.h>

namespace game {

// Updates the client's input once per frame, at eight frames per second.
class RunningInput : public testing::Test {
protected:
    class Reader : public engine::Component {
    public:
        void OnWake() override { InputManager::Initialize(); }
        void OnUpdate() override { InputManager::Update(); }
        void OnDestroy() override { InputManager::Terminate(); }
    };

    RunningInput() { engine::SceneObject::Create("Input").AddComponent<Reader>(); }

    // Declared before the driver, which is built from it; the constructor body creates the
    // component once both exist.
    engine::Engine engine{{}};
    engine::Driver driver{engine, 0.125f};
};

} // namespace game
