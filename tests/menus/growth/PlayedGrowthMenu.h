#pragma once

#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "field/PlayedField.h"
#include "server/game/Inventory.h"

#include <cstdlib>
#include <stdexcept>
#include <string>

namespace game {

// The menus of runes and mounts, played by taps.
class PlayedGrowthMenu : public PlayedField {
protected:
    void Pass(int frames = 45) { driver->Skip(frames); }
    template <class Condition>
    void WaitFor(Condition condition) { // an answer of the server, which is near
        Wait(condition, 600);
        if (HasFatalFailure()) {
            Picture("missing");
            throw std::runtime_error("It doesn't come.");
        }
    }
    bool IsShown(std::string_view text) const { return driver->FindText(text).has_value(); }
    void Tap(std::string_view text) {
        SCOPED_TRACE(text);
        WaitFor([&] { return IsShown(text); });
        TapText(text);
        Pass();
    }
    void OpenStatusMenu(std::string_view page) {
        TapAt(44, 312);
        Tap("キャラクター");
        WaitFor([&] { return IsShown("ひとこと"); });
        Pass(60);
        Tap(page);
        Pass(60);
    }
    void Leave() { // all menus at once
        TapAt(88, 45);
        Wait([&] { return IsWalking(); });
        Pass(60);
    }
    void SignInAgain() {
        main->field->Logout();
        Wait([&] { return main->GetState() == GameMain::StateId::Title; });
        Walk();
        Pass(120);
    }
    const FieldContext& GetContext() const { return main->field->fieldContext; }
    std::int32_t Count(std::int32_t item) const {
        return GetContext().userData->inventory.bag.CheckExistCountByMstId(item);
    }
    std::int32_t GetPlayerId() const { return GetContext().saveData->GetPlayer().id; }
    // What the server keeps, behind the game's back.
    server::Store OpenStore() { return server::Store(services / "characters.db"); }

    // With BRIGHTMERE_PICTURES set to a folder, the pictures stay there to be looked at, wide and upright.
    void Picture(const std::string& name) {
        const char* folder = std::getenv("BRIGHTMERE_PICTURES");
        if (!folder)
            return;
        driver->Frames(1);
        driver->Picture(folder + ("/" + name) + ".png");
        driver->ResizeScreen(720, 1280);
        Pass(30);
        driver->Frames(1);
        driver->Picture(folder + ("/" + name) + "_upright.png");
        driver->ResizeScreen(1280, 720);
        Pass(30);
    }
};

} // namespace game
