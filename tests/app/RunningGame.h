#pragma once

#include "Pictures.h"
#include "TempFolder.h"
#include "app/FailureMessage.h"
#include "app/GameClock.h"
#include "app/GameMain.h"
#include "app/Label.h"
#include "engine/app/Application.h"
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/app/Paths.h"
#include "engine/canvas/Text.h"
#include "engine/net/ServiceAddress.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "field/FieldMain.h"
#include "field/FieldState.h"
#include "title/TitleMain.h"

#include <algorithm>
#include <chrono>
#include <optional>
#include <stdexcept>
#include <string>
#include <thread>
#include <vector>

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

    std::optional<engine::Vector2> FindText(const Label& text) const { return game::FindText(*driver, text); }
    TextSearch IsShown(const Label& text) const { return {FindText(text).has_value(), text.Describe(), *driver}; }
    TextSearch IsPartShown(const Label& part) const { // whether a shown text contains this one
        std::vector<engine::Text*> texts;
        for (const auto& root : engine::SceneTree::GetRoots())
            root->CollectActiveComponents(texts);
        const bool isShown = std::ranges::any_of(texts, [text = part.Get()](const engine::Text* shown) {
            return shown->IsActiveAndEnabled() && shown->GetText().find(text) != std::string::npos;
        });
        return {isShown, part.Describe(), *driver};
    }

    // Ends the test with this message, the line, and what the client shows.
    [[noreturn]] void Fail(const std::string& reason, Label::Line line) const {
        const testing::TestInfo* const test = testing::UnitTest::GetInstance()->current_test_info();
        TakePicture(*driver, test ? std::string(test->name()) + "_failed" : "failed");
        throw std::runtime_error(line.file_name() + (":" + std::to_string(line.line())) + ": " + reason + "\n" +
                                 "State of the client: " + GameMain::GetStateName(main->GetState()) +
                                 (main->field ? ", " + testing::PrintToString(main->field->GetState()) : "") +
                                 "\nTexts on the screen: " + ListShownTexts(*driver) +
                                 "\nMissing assets: " + ListMissingAssets() + "\n");
    }

    void RunUntil(GameMain::StateId state, Label::Line line = Label::Line::current()) {
        for (int frame = 0; frame < 10'000 && main->GetState() != state; ++frame) {
            if (frame >= 5'000) // background loading on a busy machine can take longer than the frames
                std::this_thread::sleep_for(std::chrono::milliseconds(10));
            driver->Skip(1);
        }
        if (main->GetState() != state)
            Fail(std::string("Timed out waiting for the state ") + GameMain::GetStateName(state), line);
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
