#pragma once

#include "TempFolder.h"
#include "app/GameClock.h"
#include "app/GameMain.h"
#include "engine/app/Application.h"
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/app/Paths.h"
#include "engine/net/ServiceAddress.h"
#include "engine/scene/SceneObject.h"
#include "field/FieldMain.h"
#include "field/FieldState.h"
#include "title/TitleMain.h"

#include <chrono>
#include <optional>
#include <thread>

#include <gtest/gtest.h>

namespace game {

// Runs the whole client on a simulated device. Its storage is a temporary folder, which is empty or a copy of another
// folder.
class RunningGame : public testing::Test {
protected:
    explicit RunningGame(const std::string& phone = "") : home(phone) {
        engine::Paths::SetPersistentData(home.Path());
        engine::ServiceAddress::Set("http://127.0.0.1:1"); // no server there
        engine::Paths::SetPictures(home / "Pictures");
        Start();
    }

    void Start() {
        engine::EngineOptions options;
        options.resources = engine::Paths::GetData() + "/../resources";
        engine.emplace(options);
        driver.emplace(*engine);
        engine::Application::SetSystemLanguage(engine::SystemLanguage::Japanese);
        main = &engine::SceneObject::Create("Main").AddComponent<GameMain>();
        main->GetObject().AddComponent<GameClock>();
    }
    void Quit() { engine.reset(); }

    void RunUntil(GameMain::StateId state) {
        for (int frame = 0; frame < 10'000 && main->GetState() != state; ++frame) {
            if (frame >= 5'000) // background loading on a busy machine can take longer than the frames
                std::this_thread::sleep_for(std::chrono::milliseconds(10));
            driver->Skip(1);
        }
        ASSERT_EQ(main->GetState(), state);
    }
    // Passes the title, which needs a tap and a server, and enters a field that neither loads nor runs anything.
    void EnterField() {
        if (main->GetState() == GameMain::StateId::Field)
            return;
        RunUntil(GameMain::StateId::Title);
        main->title.reset();
        main->SetState(GameMain::StateId::Field);
        main->field->SetState(FieldState::ConfigMenuMode);
    }

    TempFolder home;
    std::optional<engine::Engine> engine;
    std::optional<engine::Driver> driver;
    GameMain* main = nullptr;
};

} // namespace game
