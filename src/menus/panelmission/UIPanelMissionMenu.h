#pragma once

#include "menus/panelmission/UIPanelMissionDataList.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace game {

struct LegacyUIMenuInputNavigationMoveEvent;

// Shows a panel, and hears what the player wants: as a board of nine fields, or as a list beside the panel's picture,
// once there is one with a picture. The menu decides what comes of it.
class UIPanelMissionMenu {
public:
    virtual ~UIPanelMissionMenu() = default;
    static std::unique_ptr<UIPanelMissionMenu> CreateBoard(const FieldContext& fieldContext);
    static std::unique_ptr<UIPanelMissionMenu> CreateList(const FieldContext& fieldContext);

    using Block = UIPanelMissionBlockData;
    std::function<void(const Block& block)> onBlock;             // a mission
    std::function<void(const Block&reward)> onReward, onReceive; // what the panel brings: a look at it, and to have it
    std::function<void(std::int32_t page)> onPage;
    std::function<void(std::int32_t tag)> onTab;
    std::function<void()> onBack;

    virtual void AddTab(std::int32_t /*tag*/, const std::string& /*name*/) {} // where the side panel has none
    virtual void SetTab(std::int32_t /*tag*/) {}
    virtual void SetPanelMissionData(const UIPanelMissionData& panel, std::int32_t page, std::int32_t pages) = 0;
    virtual void Update() = 0; // once a frame
    virtual void LocateObjects(float /*bottom*/) {}
    virtual void SetEnableControl(bool enabled) = 0;
    virtual void StartOpenAnimation() = 0;
    virtual void StartCloseAnimation() = 0;
    virtual bool IsAnimation() const = 0;

    // Keys and pads
    virtual void SetDefaultSelectCursor() = 0;
    virtual void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) = 0;
    virtual void InputNavigationSubmit() = 0;
    virtual const Block* GetSelectCursorData() { return nullptr; } // where it decides what can be done; null for none
};

} // namespace game
