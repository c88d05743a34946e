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

// The whole game on a phone of its own: an empty one, or what another folder holds.
class RunningGame : public testing::Test {
protected:
    explicit RunningGame(const std::string& phone = "") : home(phone) {
        engine::Paths::SetPersistentData(home.Path());
        engine::ServiceAddress::Set("http://127.0.0.1:1"); // nobody is there
        engine::Paths::SetPictures(home / "Pictures");
        Start();
    }

    void Start() {
        engine::EngineOptions options;
        options.resources = engine::Paths::GetData() + "/../resources"; // the program's own
        engine.emplace(options);
        driver.emplace(*engine);
        engine::Application::SetSystemLanguage(engine::SystemLanguage::Japanese);
        main = &engine::SceneObject::Create("Main").AddComponent<GameMain>();
        main->GetObject().AddComponent<GameClock>();
    }
    void Quit() { engine.reset(); }

    void RunUntil(GameMain::StateId state) {
        for (int frame = 0; frame < 10'000 && main->GetState() != state; ++frame) {
            if (frame >= 5'000) // what a busy machine loads in the background takes longer than its frames
                std::this_thread::sleep_for(std::chrono::milliseconds(10));
            driver->Skip(1);
        }
        ASSERT_EQ(main->GetState(), state);
    }
    // Past the title, which takes a touch and a server, into a field that neither loads nor does anything.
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
