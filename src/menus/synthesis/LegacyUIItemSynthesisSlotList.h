#pragma once

#include "menus/synthesis/LegacyUIItemSynthesisButton.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <functional>
#include <vector>

namespace game {

class UICanvas;

// The crafting slots in a row, one of which is selected. The menu must update this once per frame.
class LegacyUIItemSynthesisSlotList final : private LegacyUITableViewListener, private IUIAnimationLoop {
public:
    static constexpr float Width = 552, Height = 136;
    static constexpr float ScrollAreaWidth = 480, ScrollAreaHeight = 100;

    LegacyUIItemSynthesisSlotList(UICanvas& uiCanvas, const Message& message, const LegacyUICreator& uiCreator);
    LegacyUIItemSynthesisSlotList(const LegacyUIItemSynthesisSlotList&) = delete;
    void Destroy();

    // Called when a slot is selected. isSelect: the slot wasn't selected before. selectFirst: selected by the menu, not
    // by a tap.
    std::function<void(bool isSelect, bool selectFirst)> pointerUpCallBack;

    void UpdateList(std::vector<UIComposeEachSlot> slots); // keeps the selected slot, if it still exists
    void SelectItemByIndex(std::int32_t index, bool selectFirst);
    const UIComposeEachSlot* GetSelectedItem(); // null if there are no slots
    // Returns the first slot that crafts this recipe, or for 0 the first free one; null if there is none.
    const UIComposeEachSlot* FindSlot(std::int32_t recipeId);
    bool IsCreating(std::int32_t index) {
        return index < _scrollArea.GetDataCount() && !_scrollArea.GetData(index).isCreatingFinished();
    }
    engine::RectTransform* FindWidget(std::int32_t recipeId) const; // the slot that crafts this recipe; null if none

    void Update() { _scrollArea.Update(); }
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    bool IsOpen() const { return _animObject.IsOpen(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    void SetEnableControl(bool enabled) { _scrollArea.SetEnableControl(enabled); }

    // Cursor for keyboard and gamepad
    void SetListViewShowSelectCursor(bool show);
    void SetListViewDefaultSelectCursorAndScroll();                              // moves the cursor to the first slot
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event); // also selects the slot

private:
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void UpdateLoopAnimation(float t) override { _scrollArea.UpdateLoopAnimation(t); }
    void ShowCursor(std::int32_t index, bool show);

    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    LegacyUIRawImage _bandImage;
    LegacyUIListBase<UIComposeEachSlot, LegacyUIItemSynthesisButton> _scrollArea;
    LegacyUITableViewInputNavigation _scrollAreaInputNavigation;
    std::int32_t _selectedIndex = 0;
};

} // namespace game
