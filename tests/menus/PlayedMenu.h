#pragma once

#include "data/player/UserData.h"
#include "field/PlayedField.h"

#include <cstdlib>
#include <stdexcept>
#include <string>

namespace game {

// Works the menus of the field with taps, and shows how they look.
class PlayedMenu : public PlayedField {
protected:
    explicit PlayedMenu(std::string pictures) : _pictures(std::move(pictures)) {}

    void Pass(int frames = 60) { driver->Skip(frames); }
    template <class Condition>
    void WaitFor(Condition condition) { // an answer of the server, which is near
        Wait(condition, 1000);
        if (HasFatalFailure())
            throw std::runtime_error("It doesn't come.");
    }
    bool IsShown(std::string_view text) const { return driver->FindText(text).has_value(); }
    void Tap(std::string_view text) {
        WaitFor([&] { return IsShown(text); });
        TapText(text);
        Pass(45);
    }
    const Inventory& GetInventory() const { return main->field->fieldContext.userData->inventory; }
    std::shared_ptr<UniqueItemData> Find(std::int32_t item) const {
        return GetInventory().bag.GetItemDataByMstId(item);
    }
    std::int32_t Count(std::int32_t item) const { return GetInventory().bag.CheckExistCountByMstId(item); }

    // With BRIGHTMERE_PICTURES set to a folder, the pictures stay there to be looked at, wide and upright.
    void Picture(const std::string& name) {
        const char* const folder = std::getenv("BRIGHTMERE_PICTURES");
        if (!folder)
            return;
        const std::string file = std::string(folder) + "/" + _pictures + "_" + name;
        driver->Frames(1);
        driver->Picture(file + ".png");
        driver->ResizeScreen(720, 1280);
        Pass(30);
        driver->Frames(1);
        driver->Picture(file + "_upright.png");
        driver->ResizeScreen(1280, 720);
        Pass(30);
    }

private:
    const std::string _pictures; // what their names begin with
};

} // namespace game
