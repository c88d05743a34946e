#pragma once

#include "menus/keybinding/LegacyUIKeyBindingMenuItem.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <functional>

namespace game {

class UICanvas;
class UIKeyBindingMenuItemDataList;

// The window with all actions and their keys. The rows belong to the owner, who must call UpdateItems after changes.
class LegacyUIKeyBindingMenuItemList final : private LegacyUITableViewListener {
public:
    static constexpr float Width = 540, Height = 540;

    LegacyUIKeyBindingMenuItemList(UICanvas& canvas, UIKeyBindingMenuItemDataList& rows, std::string_view resetText,
                                   const LegacyUICreator& uiCreator);
    LegacyUIKeyBindingMenuItemList(const LegacyUIKeyBindingMenuItemList&) = delete;
    void Destroy();

    std::function<void(UIKeyBindingMenuItemData&)> pointerUpCallBack;

    void UpdateItems(); // call it when key bindings have changed
    void Update() { _scrollArea.Update(); }
    bool GetResetButtonPushedFlag() const { return _resetButton.GetPushedFlag(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    void SetEnableControl(bool enabled);
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); } // from the screen's bottom left corner

    // The keyboard and gamepad cursor. It skips headings, and is initially hidden.
    void SetListViewDefaultSelectCursorAndScroll();
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);
    void InputNavigationSubmit();

private:
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    bool HasKey(std::int32_t index); // false for a heading

    UIKeyBindingMenuItemDataList& _rows;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIRawImage _baseImage;
    LegacyUIRawImageButton _resetButton;
    LegacyUIListBase<UIKeyBindingMenuItemData*, LegacyUIKeyBindingMenuItem> _scrollArea;
    LegacyUITableViewInputNavigation _scrollAreaInputNavigation;
};

} // namespace game
