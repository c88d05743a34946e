#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <vector>

namespace game {

// A row of tabs in the upper part of a window, which share its width. The parent object owns them. Poll the pressed tab
// once a frame.
class LegacyUITabRow {
public:
    static constexpr float TabHeight = 64;

    LegacyUITabRow(engine::RectTransform& parent, float width, float y, const LegacyUICreator& uiCreator)
        : _parent(parent), _uiCreator(uiCreator), _width(width), _y(y) {}

    void AddTab(std::string_view text);
    void SetText(std::int32_t index, std::string_view text) { _tabs[static_cast<std::size_t>(index)].SetText(text); }
    void SetTabActive(std::int32_t index, bool active);
    bool IsTabActive(std::int32_t index) const { return _tabs[static_cast<std::size_t>(index)].IsActive(); }
    void SelectTab(std::int32_t index); // only changes the appearance of the tabs
    std::int32_t GetPushedTab() const;  // index of the pressed tab, or -1
    std::int32_t GetPushingTab() const; // index of the touched tab, even before its release
    void SetEnableControl(bool enabled);

private:
    void LocateTabs();
    std::int32_t FindTab(bool (LegacyUIRawImageButton::*flag)() const) const;

    engine::RectTransform& _parent;
    const LegacyUICreator& _uiCreator;
    const float _width, _y;
    std::vector<LegacyUIRawImageButton> _tabs;
};

} // namespace game
