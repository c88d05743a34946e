#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <vector>

namespace game {

// A dark panel below a row of tabs, which share its width. Poll the pressed tab once a frame.
class LegacyUITabWindow final : public LegacyUIObjectBase {
public:
    LegacyUITabWindow(engine::RectTransform& parent, std::int32_t tabCount, const LegacyUICreator& uiCreator);

    void SetSize(float width, float height) override; // the size includes the tabs
    std::int32_t GetTabCount() const { return static_cast<std::int32_t>(_tabButtons.size()); }
    void SetTabText(std::int32_t index, std::string_view text);
    void SetTabSelected(std::int32_t index, bool selected); // only changes the tab's appearance
    void SetTabActive(std::int32_t index, bool active);     // other tabs use the space of a hidden one
    bool GetTabPushedFlag(std::int32_t index) const;
    void SetLargeCorners(); // for a window with a single tab
    void SetPlainTexts();   // shows the selected tab's text in white, and all texts without outlines

    // Enables or disables a tab. If disabled here, it stays disabled when SetEnableControl enables the others.
    void SetTabEnableControl(std::int32_t index, bool enabled);
    void SetEnableControl(bool enabled) override;
    void TotalizedEnableStatedChanged(bool enabled);

private:
    static constexpr float TabHeight = 64;

    void LocateObjects();
    void SetTabsUv();
    LegacyUIRawImageButton& GetTab(std::int32_t index) { return _tabButtons[static_cast<std::size_t>(index)]; }
    std::int32_t CountActiveTabs() const;

    LegacyUIRawImage _baseImage;
    std::vector<LegacyUIRawImageButton> _tabButtons;
    bool _enableControl = true, _hasLargeCorners = false, _hasPlainTexts = false;
};

} // namespace game
