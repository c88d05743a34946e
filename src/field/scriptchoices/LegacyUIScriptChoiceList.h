#pragma once

#include "field/scriptchoices/LegacyUIScriptChoiceItem.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <functional>
#include <string_view>
#include <vector>

namespace game {

class FieldMessageResource;
class LegacyUIMenuInputButtonHintList;
class UICanvas;

// A window with a list of options, which slides in from the left. The owner defines the options, receives the chosen
// one by a callback, updates the window once a frame, and closes it.
//
//   _list.pointerUpNumberCallBack = [this](const UIScriptChoiceItemData& row) { Choose(row.tag); };
//   _list.UpdateData(rows);
//   _list.StartOpenAnimation();
class LegacyUIScriptChoiceList final : private LegacyUITableViewListener {
public:
    static constexpr float Width = 552, Height = 636;
    static constexpr float ScrollAreaWidth = 512, ScrollAreaHeight = 512;

    struct PrevScrollData {
        engine::Vector2 scrollPosition;
        std::int32_t listViewSelectCursorIndex = -1;
        std::int32_t listViewTop = 0;
    };

    LegacyUIScriptChoiceList(UICanvas& uiCanvas, const FieldMessageResource& message, const LegacyUICreator& uiCreator);
    LegacyUIScriptChoiceList(const LegacyUIScriptChoiceList&) = delete;
    void Destroy();

    std::function<void(const UIScriptChoiceItemData& row)> pointerUpNumberCallBack;

    void Update() { _scrollArea.Update(); }
    void UpdateData(std::vector<UIScriptChoiceItemData> rows);
    void SetTitle(std::string_view text) { _window.SetTitle(text); }
    void SetBottomText(std::string_view text) { _window.SetBottomText(text); }
    void SetBackButtonActive(bool active) { _window.GetButton(0).SetActive(active); }
    bool GetPushedFlagCloseButton() const; // the back button, which is initially hidden

    void StartOpenAnimation();
    void StartCloseAnimation();
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    bool IsOpen() const { return _animObject.IsOpen(); }
    bool IsActive() const { return _animObject.IsActive(); } // true until it has closed
    engine::Vector2 GetSize() const { return _animObject.GetSize(); }
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    void SetAnchor(RectTransformAnchor anchor) { _animObject.SetAnchor(anchor); }
    void SetEnableControl(bool enabled);

    // The cursor for keyboard and gamepad, initially hidden.
    void SetListViewShowSelectCursor(bool show);
    void SetListViewSelectCursorByIndex(std::int32_t index);
    void SetListViewDefaultSelectCursorAndScroll(); // moves to the first row
    void SetListViewDefaultSelectCursorAndScrollByTag(std::int32_t tag);
    const UIScriptChoiceItemData* GetListViewSelectCursorData(); // null if no row is selected
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);
    void InputNavigationSubmit();
    void ShowHints(LegacyUIMenuInputButtonHintList& hintList); // call again when the cursor has moved

    // The scroll position, to restore the list later.
    PrevScrollData GetScrollData() const;
    void SetScrollData(const PrevScrollData& data);

private:
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void ShowCursor(std::int32_t index, bool show);
    void Choose(UIScriptChoiceItemData row) const;

    const FieldMessageResource& _message;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    LegacyUIListBase<UIScriptChoiceItemData, LegacyUIScriptChoiceItem> _scrollArea;
    LegacyUITableViewInputNavigation _scrollAreaInputNavigation;
};

} // namespace game
