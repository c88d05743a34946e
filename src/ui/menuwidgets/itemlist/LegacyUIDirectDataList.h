#pragma once

#include "ui/menuwidgets/itemlist/LegacyUIItemButton.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class UICanvas;

// The content of a row in a LegacyUIDirectDataList.
struct UIDirectData {
    enum class IconType : std::int32_t { NONE = 0, ITEM = 1, FISH = 2 };

    std::string title, desc;
    std::int32_t iconId = 0; // ID of the item whose icon is shown
    IconType iconType = IconType::NONE;
    std::string buttonText;
    bool buttonFlag = false; // whether the row has a button; if so, only the button reacts to taps
    std::int32_t allIndex = 0;
    std::int32_t tag = -1;
    bool selected = false;
};

// A list with the layout of the item list, but with custom rows. At most one row is selected. The owner must call
// Update once a frame.
class LegacyUIDirectDataList final : private LegacyUITableViewListener, private IUIAnimationLoop {
public:
    static constexpr float Width = 552, Height = 636;
    static constexpr float ScrollAreaWidth = 512, ScrollAreaHeight = 512;

    enum class ReturnType : std::int32_t { Index = 0, Tag = 1 };

    LegacyUIDirectDataList(UICanvas& uiCanvas, const FieldMessageResource& message, const MasterDatas& masterDatas,
                           const LegacyUICreator& uiCreator);
    LegacyUIDirectDataList(const LegacyUIDirectDataList&) = delete;
    void Destroy();

    std::function<void(std::int32_t value)> pointerUpNumberCallBack; // called when a row is tapped
    ReturnType returnType = ReturnType::Index; // whether pointerUpNumberCallBack receives a row's allIndex or tag
    std::function<void()> pointerUpFilterButtonCallBack, pointerUpSortButtonCallBack, pointerUpSpecialButtonCallBack;

    void UpdateData(std::vector<UIDirectData> rows);
    void ClearMenu() { _scrollArea.ClearData(); }
    void SetPrevScrollPosition() { _scrollArea.SetPrevScrollPosition(); }

    void Update();
    void StartOpenAnimation();
    void StartCloseAnimation();
    void Close(); // plays the closing sound and animation
    void SetEnableControl(bool enabled);
    bool IsActive() const { return _animObject.IsActive(); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    engine::Vector2 GetSize() const { return _animObject.GetSize(); }
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    void SetTitle(std::string_view title) { _window.SetTitle(title); }
    void SetBottomText(std::string_view text) { _window.SetBottomText(text); }

    // Functions for the window's buttons, which are hidden by default.
    void SetBackButtonActive(bool active) { _window.GetButton(Back).SetActive(active); }
    void SetFilterButtonActive(bool active) { _window.GetButton(Filter).SetActive(active); }
    void SetSortButtonActive(bool active) { _window.GetButton(Sort).SetActive(active); }
    void SetSpecialActionButtonActive(bool active) { _window.GetButton(SpecialAction).SetActive(active); }
    void SetSpecialButtonName(std::string_view text);
    void SetCancelSpecialAction(std::function<void()> callback); // uses the special button as a cancel button
    bool GetPushedFlagCloseButton() const;                       // whether the back button or its key was pressed

private:
    enum ButtonIndex { Back, Filter, Sort, SpecialAction };

    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void UpdateLoopAnimation(float t) override { _scrollArea.UpdateLoopAnimation(t); }
    void Select(std::int32_t index);

    const FieldMessageResource& _message;
    const MasterDatas& _masterDatas;
    const LegacyUICreator& _uiCreator;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    LegacyUIListBase<UIDirectData, LegacyUIItemButton> _scrollArea;
    std::int32_t _specialActionSound;
};

} // namespace game
