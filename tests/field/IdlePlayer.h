#pragma once

#include "app/GameMain.h"
#include "app/Label.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "engine/app/Driver.h"
#include "engine/canvas/RectTransform.h"
#include "engine/input/KeyCode.h"
#include "engine/scene/SceneObject.h"
#include "field/FieldMain.h"
#include "field/FieldMenus.h"
#include "field/FieldState.h"
#include "field/hud/ImproveUISidePanel.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace game {

// Opens menus of the field and does nothing in them, to find those that time out or lose the connection.
class IdlePlayer {
public:
    // `pass` lets the given seconds of game time pass. `walk` returns the player to the field from anywhere, and may
    // replace the object that `main` points to.
    IdlePlayer(engine::Driver& driver, GameMain* const& main, std::function<void(int seconds)> pass,
               std::function<void()> walk)
        : _driver(driver), _main(main), _pass(std::move(pass)), _walk(std::move(walk)) {}

    // Stays in the menu and, if `onEachPage`, in each page of its side panel. Returns the menus that closed
    // automatically, and those in which the connection was lost.
    std::vector<std::string> Stay(const std::string& menu, int seconds, bool onEachPage) {
        std::vector<std::string> faults;
        const auto stay = [&](const std::string& page) {
            if (IsWalking()) // the menu has closed immediately, as it has nothing to show
                return;
            _pass(seconds);
            if (IsLost())
                faults.push_back(page + ": the connection is lost");
            else if (IsWalking())
                faults.push_back(page + ": closed by itself");
        };
        Open(menu);
        stay(menu);
        for (std::int32_t tag = 0; onEachPage && tag < mostTags; ++tag) {
            if (!FindButton(tag))
                continue;
            Open(menu); // reopens the menu, as an earlier page can have changed the buttons
            if (const auto button = FindButton(tag)) {
                _driver.Tap(*button);
                _pass(3);
                stay(menu + ", page " + std::to_string(tag));
            }
        }
        Leave();
        return faults;
    }
    bool Leave() { // closes menus with the back key; returns whether the player can walk again
        for (int i = 0; i < 12 && !IsWalking() && !IsLost(); ++i) {
            const auto yes = FindText(_driver, CommonMsgNo::COMMON_MSG_ALERT_YES);
            if (yes && i > 4) // minigames ask for confirmation before leaving
                _driver.Tap(*yes);
            else
                _driver.PressKey(engine::KeyCode::Escape);
            _pass(2);
        }
        return IsWalking();
    }
    void Open(const std::string& menu) {
        if (!Leave()) {
            if (_main->field && !IsLost())
                _main->field->Logout();
            _walk();
        }
        fieldMenus.at(menu)(_main->field->sceneDirector);
        _pass(3);
    }
    bool IsWalking() const { return _main->field && _main->field->GetState() == FieldState::WalkNormal; }
    bool IsLost() const {
        return !_main->field || (_main->field->GetState() >= FieldState::ErrorAlertMode &&
                                 _main->field->GetState() <= FieldState::ReconnectCheckGameMaintenanceMode);
    }

private:
    static constexpr std::int32_t mostTags = 50;

    std::optional<engine::Vector2> FindButton(std::int32_t tag) const {
        ImproveUISidePanel* const panel =
            _main->field && !IsWalking() ? _main->field->uiField->uiImproveSidePanel->GetCurrentSidePanel() : nullptr;
        ImproveUISideMenuButton* const button = panel ? panel->GetMenuButtonByTag(tag) : nullptr;
        return button ? _driver.Find(button->GetTransform().GetObject()) : std::nullopt;
    }

    engine::Driver& _driver;
    GameMain* const& _main;
    const std::function<void(int seconds)> _pass;
    const std::function<void()> _walk;
};

} // namespace game
