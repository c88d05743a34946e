/*
 * Shows settings as rows of a scroll area inside an animated window frame, and hands the data of a
 * chosen row to a callback. UpdateItemList supplies the title and rows, the animation object moves
 * and opens the whole list, and Update drives the scroll area. The listener methods are inherited
 * privately, so only the list's own members can pass it on as a listener.
 */
#pragma once

#include "menus/config/LegacyUIConfigButton.h"
#include "menus/config/UIConfigData.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <functional>
#include <string_view>
#include <vector>

namespace game {

class UICanvas;

// The list of settings. Owns the data of its rows.
class LegacyUIConfigList final : private LegacyUITableViewListener {
public:
    static constexpr float Width = 552, Height = 636;

    LegacyUIConfigList(UICanvas& canvas, const LegacyUICreator& uiCreator);
    LegacyUIConfigList(const LegacyUIConfigList&) = delete;
    void Destroy();

    // The data is passed by non-const reference, so the receiver can give it to
    // LegacyUIConfigWindow::Open, which writes currentValue in place.
    std::function<void(UIConfigData&)> pointerUpCallBack;

    void UpdateItemList(std::string_view title, std::vector<UIConfigData> list);
    void UpdateButtons(); // refreshes the displayed values after a setting has changed
    void Update() { _scrollArea.Update(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    bool IsOpen() const { return _animObject.IsOpen(); }
    void SetEnableControl(bool enabled);
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); } // from the screen's bottom left corner

private:
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;

    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    LegacyUIListBase<UIConfigData, LegacyUIConfigButton> _scrollArea;
};

} // namespace game
