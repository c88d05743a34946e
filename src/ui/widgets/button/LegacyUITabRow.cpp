/*
 * Lays out a row of buttons as tabs of equal width and finds the one that is pressed. Adding,
 * showing or hiding a tab places the whole row again. Selecting only changes textures and colours,
 * and the chosen index isn't stored, so the owner has to keep it.
 */
#include "ui/widgets/button/LegacyUITabRow.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"

#include <algorithm>

namespace game {
namespace {

constexpr engine::Color32 chosenTabText{255, 255, 204, 255}, chosenTabOutline{180, 77, 6, 255};

} // namespace

void LegacyUITabRow::AddTab(std::string_view text) {
    // Growing the vector can move the earlier tabs, so references to them must not be kept across
    // this call. The new tab gets its texture region and text colours only from SelectTab, which
    // therefore has to follow.
    LegacyUIRawImageButton& tab = _tabs.emplace_back(_uiCreator);
    tab.SetParent(_parent);
    tab.SetAnchor(RectTransformAnchor::Top);
    tab.baseImage.SetImage(UIResource::getResource(UIResource::COMMON_2));
    tab.SetTextOutlineEnabled(true);
    tab.SetText(text);
    LocateTabs();
}

void LegacyUITabRow::SetTabActive(std::int32_t index, bool active) {
    _tabs[static_cast<std::size_t>(index)].SetActive(active);
    LocateTabs();
}

void LegacyUITabRow::LocateTabs() {
    const auto count = static_cast<float>(std::ranges::count_if(_tabs, &LegacyUIRawImageButton::IsActive));
    const float width = _width / count;
    // Positions are the centres of the tabs, relative to the middle of the row. With a width of
    // 600 and three active tabs, each is 200 wide and they sit at -200, 0 and 200. With no active
    // tab the width becomes infinite, but the loop then places nothing.
    float x = -(_width - width) / 2;
    for (LegacyUIRawImageButton& tab : _tabs) {
        if (!tab.IsActive())
            continue;
        tab.SetSizeAndColliderSize(width, TabHeight);
        tab.SetPosition(x, _y);
        x += width;
    }
}

void LegacyUITabRow::SelectTab(std::int32_t index) {
    for (std::int32_t i = 0; LegacyUIRawImageButton & tab : _tabs) {
        const bool isSelected = i++ == index;
        tab.baseImage.SetUVPixel(isSelected ? 616 : 672, 224, 56, 64);
        tab.baseImage.SetNinePatchBorder(24, 0, 24, 0);
        tab.SetTextColor(isSelected ? engine::Color(chosenTabText) : UIGlobal::NORMAL_TEXT_COLOR_WHITE);
        tab.SetTextOutlineColor(isSelected ? engine::Color(chosenTabOutline) : UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    }
}

std::int32_t LegacyUITabRow::GetPushedTab() const { return FindTab(&LegacyUIRawImageButton::GetPushedFlag); }
std::int32_t LegacyUITabRow::GetPushingTab() const { return FindTab(&LegacyUIRawImageButton::GetPushingFlag); }

// Hidden tabs count too, so an index stays the same when other tabs are shown or hidden. If
// several tabs match, the first one wins.
std::int32_t LegacyUITabRow::FindTab(bool (LegacyUIRawImageButton::*flag)() const) const {
    const auto tab = std::ranges::find_if(_tabs, flag);
    return tab != _tabs.end() ? static_cast<std::int32_t>(tab - _tabs.begin()) : -1;
}

void LegacyUITabRow::SetEnableControl(bool enabled) {
    for (LegacyUIRawImageButton& tab : _tabs)
        tab.SetEnableControl(enabled);
}

} // namespace game
