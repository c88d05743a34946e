/*
 * Manages a row of tab buttons and remembers which one is selected. Hidden tabs keep their index
 * but take no space, so LocateObjects must run after a tab is shown or hidden. A push doesn't
 * change the selection: the owner reads it from GetPushedIndex and calls Select itself.
 */
#include "ui/widgets/window/LegacyUIInformationTabs.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/window/LegacyUIInformationFrame.h"

#include <algorithm>

namespace game {
namespace {

constexpr engine::Color32 selectedTabText{255, 255, 204, 255}, selectedTabOutline{180, 77, 6, 255};

} // namespace

LegacyUIInformationTabs::LegacyUIInformationTabs(engine::RectTransform& parent, std::int32_t count,
                                                 const LegacyUICreator& uiCreator) {
    for (std::int32_t i = 0; i < count; ++i) {
        LegacyUIRawImageButton& tab = _tabs.emplace_back(uiCreator);
        tab.SetParent(parent);
        tab.SetAnchor(RectTransformAnchor::Top);
        tab.baseImage.SetImage(UIResource::getResource(UIResource::COMMON_2));
        tab.SetTextOutlineEnabled(true);
    }
}

// Two active tabs share the room of 496: each is 248 wide, with centres at -124 and 124. Without
// active tabs, the floating-point division gives infinity, which is never used because the loop
// skips each tab.
void LegacyUIInformationTabs::LocateObjects() {
    constexpr float room = LegacyUIInformationFrame::Width - 64;
    const float width = room / static_cast<float>(std::ranges::count_if(_tabs, &LegacyUIRawImageButton::IsActive));
    float x = (width - room) / 2;
    for (LegacyUIRawImageButton& tab : _tabs) {
        if (!tab.IsActive())
            continue;
        tab.SetSizeAndColliderSize(width, Height);
        tab.SetPosition(x, -Height * 3 / 2);
        x += width;
    }
}

// An index that matches no tab, such as -1, draws them all as unselected.
void LegacyUIInformationTabs::Select(std::int32_t index) {
    _selectedIndex = index;
    for (std::int32_t i = 0; i < std::ssize(_tabs); ++i) {
        const bool isSelected = i == index;
        LegacyUIRawImageButton& tab = GetTab(i);
        // The two looks are neighbours in the texture: 616 + 56 = 672.
        tab.baseImage.SetUVPixel(isSelected ? 616 : 672, 224, 56, 64);
        tab.baseImage.SetNinePatchBorder(24, 0, 24, 0);
        tab.SetTextColor(isSelected ? engine::Color(selectedTabText) : UIGlobal::NORMAL_TEXT_COLOR_WHITE);
        tab.SetTextOutlineColor(isSelected ? engine::Color(selectedTabOutline) : UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    }
}

// If several tabs were pushed, the lowest index wins.
std::int32_t LegacyUIInformationTabs::GetPushedIndex() const {
    for (std::int32_t i = 0; i < std::ssize(_tabs); ++i)
        if (i != _selectedIndex && IsActive(i) && _tabs[static_cast<std::size_t>(i)].GetPushedFlag())
            return i;
    return -1;
}

void LegacyUIInformationTabs::SetEnableControl(bool enabled) {
    for (LegacyUIRawImageButton& tab : _tabs)
        tab.SetEnableControl(enabled);
}

} // namespace game
