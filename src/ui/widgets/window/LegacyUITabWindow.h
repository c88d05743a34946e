#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <vector>

namespace game {

// A dark panel below a row of tabs, which share its width. Ask once a frame which one was pushed.
class LegacyUITabWindow final : public LegacyUIObjectBase {
public:
    LegacyUITabWindow(engine::RectTransform& parent, std::int32_t tabCount, const LegacyUICreator& uiCreator);

    void SetSize(float width, float height) override; // with the tabs
    std::int32_t GetTabCount() const { return static_cast<std::int32_t>(_tabButtons.size()); }
    void SetTabText(std::int32_t index, std::string_view text);
    void SetTabSelected(std::int32_t index, bool selected); // its look only
    void SetTabActive(std::int32_t index, bool active);     // the others take the place of a hidden one
    bool GetTabPushedFlag(std::int32_t index) const;
    void SetLargeCorners(); // of a tab that is the only one
    void SetPlainTexts();   // also the selected one is white, and none has an outline

    // A tab that is switched off by itself stays so when the others are switched on.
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
