#pragma once

#include "platform/input/PressListener.h"

#include <cstddef>
#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace game {

class ImproveUISidePanel;

enum class SideMenuIcon : std::int32_t {
    General = 0,
    Character = 1,
    Skill = 2,
    Item = 3,
    Shop = 4,
    Friend = 5,
    System = 6,
};

struct SideMenuButtonData {
    std::int32_t tag = 0; // identifies the button to the menu
    SideMenuIcon icon = SideMenuIcon::General;
    std::string text;
};

// Callbacks for a menu that has a level of the side panel.
class ISidePanelMenu {
public:
    virtual void OnPointerUpMenuButton(ImproveUISidePanel& panel, std::int32_t tag) = 0;
    virtual void OnPointerUpMenuBackButton(bool close) = 0; // `close`: whether to close all levels

protected:
    ~ISidePanelMenu() = default;
};

class IOverSidePanelListener {
public:
    virtual void PushOverPanel() = 0; // called when another level covers this one
    virtual void PopOverPanel() = 0;  // called when this level is the top again, but not when all levels close

protected:
    ~IOverSidePanelListener() = default;
};

// One level of the side panel: up to six buttons. The menu must keep it alive while the level is open.
struct SidePanelData {
    static constexpr std::size_t PanelButtonMax = 6;

    explicit SidePanelData(ISidePanelMenu& owner) : menu(owner) {}

    void PushButtonData(std::int32_t tag, SideMenuIcon icon, std::string text) { // ignored after the sixth
        if (buttons.size() < PanelButtonMax)
            buttons.push_back({tag, icon, std::move(text)});
    }

    ISidePanelMenu& menu;
    std::vector<SideMenuButtonData> buttons;
    bool isShowAllCloseButton = true;
    std::int32_t selectedIndex = -1; // -1 for none
    IOverSidePanelListener* overPanelListener = nullptr;
    bool isRoot = false;                               // the first level; set by the panel
    PressListener listener{PressListener::Kind::Back}; // receives the back key while the level is open
};

} // namespace game
