#pragma once

#include "menus/recycle/UIEquipRecycleAbilityItem.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <cstdint>
#include <functional>

namespace game {

struct FieldContext;
struct UniqueItemData;

// Lists the ability slots of a piece of equipment. For Custom, each row has a button that selects it; for Overlimit,
// the last row is the slot that may be added.
class UIEquipRecycleAbilityList final : private LegacyUITableViewListener {
public:
    enum class InfoType { Custom, Overlimit };

    static constexpr float ScrollAreaWidth = 512, ScrollAreaHeight = 180;

    UIEquipRecycleAbilityList(engine::RectTransform& parent, const FieldContext& context);
    UIEquipRecycleAbilityList(const UIEquipRecycleAbilityList&) = delete;
    void Destroy() { _scrollArea.Destroy(); }

    std::function<void()> onPointerUp; // called when the selection was changed or cleared

    void UpdateList(const UniqueItemData& item, InfoType type); // clears the selection
    void SelectByAllIndex(std::int32_t index);                  // also scrolls to the row; -1 selects none
    const UIEquipRecycleAbilityData* GetSelectedData();         // null if no row is selected
    void SetScrollPostionLast() { _scrollArea.SetScrollPositionLast(); }

    void Update() { _scrollArea.Update(); }
    void UpdateLoopAnimation(float t) { _scrollArea.UpdateLoopAnimation(t); }
    void SetEnableControl(bool enabled) { _scrollArea.SetEnableControl(enabled); }

    // Cursor for keyboard and gamepad
    void SetListViewShowSelectCursor(bool show);
    void SetListViewDefaultSelectCursorAndScroll();                 // moves the cursor to the first row
    const UIEquipRecycleAbilityData* GetListViewSelectCursorData(); // null if no row is selected
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
        _scrollAreaInputNavigation.InputNavigationMove(event);
    }
    void InputNavigationSubmit();

private:
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void Select(std::int32_t index);
    void Toggle(std::int32_t index);
    void ShowCursor(std::int32_t index, bool show);

    const FieldContext& _context;
    LegacyUIListBase<UIEquipRecycleAbilityData, UIEquipRecycleAbilityItem> _scrollArea;
    LegacyUITableViewInputNavigation _scrollAreaInputNavigation;
};

} // namespace game
