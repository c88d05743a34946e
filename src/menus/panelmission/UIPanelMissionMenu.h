#pragma once

#include "menus/panelmission/UIPanelMissionDataList.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace game {

struct LegacyUIMenuInputNavigationMoveEvent;

// Interface of the view that shows a panel and reports the player's input to the menu. It is a board of nine missions
// or, if any panel has an image, a list beside the panel's image.
class UIPanelMissionMenu {
public:
    virtual ~UIPanelMissionMenu() = default;
    static std::unique_ptr<UIPanelMissionMenu> CreateBoard(const FieldContext& fieldContext);
    static std::unique_ptr<UIPanelMissionMenu> CreateList(const FieldContext& fieldContext);

    using Block = UIPanelMissionBlockData;
    std::function<void(const Block& block)> onBlock; // a mission was pushed
    // Called when the player wants to see the details of the panel's reward, or to receive it.
    std::function<void(const Block&reward)> onReward, onReceive;
    std::function<void(std::int32_t page)> onPage;
    std::function<void(std::int32_t tag)> onTab;
    std::function<void()> onBack;

    // Tabs, identified by `tag`. Only used if the side panel doesn't show them.
    virtual void AddTab(std::int32_t /*tag*/, const std::string& /*name*/) {}
    virtual void SetTab(std::int32_t /*tag*/) {}
    virtual void SetPanelMissionData(const UIPanelMissionData& panel, std::int32_t page, std::int32_t pages) = 0;
    virtual void Update() = 0; // call once per frame
    virtual void LocateObjects(float /*bottom*/) {}
    virtual void SetEnableControl(bool enabled) = 0;
    virtual void StartOpenAnimation() = 0;
    virtual void StartCloseAnimation() = 0;
    virtual bool IsAnimation() const = 0;

    // Keyboard and gamepad
    virtual void SetDefaultSelectCursor() = 0;
    virtual void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) = 0;
    virtual void InputNavigationSubmit() = 0;
    // Returns the selected mission, if the menu's button hints depend on it; otherwise null.
    virtual const Block* GetSelectCursorData() { return nullptr; }
};

} // namespace game
