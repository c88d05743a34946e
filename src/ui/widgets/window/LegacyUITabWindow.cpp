#include "ui/widgets/window/LegacyUITabWindow.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"

#include <algorithm>

namespace game {
namespace {

constexpr engine::Color kSelectedText = engine::Color32(255, 255, 204, 255);
constexpr engine::Color kSelectedOutline = engine::Color32(180, 77, 6, 255);

} // namespace

LegacyUITabWindow::LegacyUITabWindow(engine::RectTransform& parent, std::int32_t tabCount,
                                     const LegacyUICreator& uiCreator)
    : LegacyUIObjectBase(parent, ""), _baseImage(LegacyUIRawImage::ImageType::NinePatch, uiCreator) {
    _baseImage.SetParent(GetTransform());
    _baseImage.SetPart(UIResource::IMPROVE_COMMON, 426, 290, 16, 10);
    _baseImage.SetNinePatchBorder(8, 0, 8, 8);
    _baseImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    _baseImage.SetAlphaColor(UIGlobal::ALPHA_75);
    _baseImage.SetPosition(0, -TabHeight / 2);

    for (std::int32_t i = 0; i < tabCount; ++i) {
        LegacyUIRawImageButton& tab = _tabButtons.emplace_back(uiCreator);
        tab.SetParent(GetTransform());
        tab.SetAnchor(RectTransformAnchor::Top);
        tab.baseImage.SetImage(UIResource::getResource(UIResource::IMPROVE_COMMON));
        tab.SetFontSize(20);
        tab.SetTextOutlineEnabled(true);
        SetTabSelected(i, false);
    }
    SetTabsUv();
    LocateObjects();
}

void LegacyUITabWindow::SetSize(float width, float height) {
    LegacyUIObjectBase::SetSize(width, height);
    LocateObjects();
}

std::int32_t LegacyUITabWindow::CountActiveTabs() const {
    return static_cast<std::int32_t>(
        std::count_if(_tabButtons.begin(), _tabButtons.end(), [](const auto& tab) { return tab.IsActive(); }));
}

void LegacyUITabWindow::LocateObjects() {
    const engine::Vector2 size = GetSize();
    _baseImage.SetSize(size.x, size.y - TabHeight);
    const float width = size.x / static_cast<float>(CountActiveTabs());
    float x = (width - size.x) / 2;
    for (LegacyUIRawImageButton& tab : _tabButtons)
        if (tab.IsActive()) {
            tab.SetSizeAndColliderSize(width, TabHeight);
            tab.SetPosition(x, -TabHeight / 2);
            x += width;
        }
}

// Sets the images of the tabs. The first and last tab have a rounded corner on the outside.
void LegacyUITabWindow::SetTabsUv() {
    const std::int32_t count = CountActiveTabs();
    std::int32_t place = 0;
    for (LegacyUIRawImageButton& tab : _tabButtons) {
        if (!tab.IsActive())
            continue;
        const bool isFirst = place == 0, isLast = ++place == count;
        if (isFirst && isLast && _hasLargeCorners) {
            tab.baseImage.SetUVPixel(0, 0, 56, 28);
            tab.baseImage.SetNinePatchBorder(27, 26, 27, 1);
            return;
        }
        if (isFirst)
            tab.baseImage.SetUVPixel(112, 0, isLast ? 48 : 24, 24);
        else
            tab.baseImage.SetUVPixel(isLast ? 136 : 134, 0, isLast ? 24 : 4, 24);
        tab.baseImage.SetNinePatchBorder(isFirst ? 22 : 1, 22, isLast ? 22 : 1, 1);
    }
}

void LegacyUITabWindow::SetTabText(std::int32_t index, std::string_view text) { GetTab(index).SetText(text); }

void LegacyUITabWindow::SetTabSelected(std::int32_t index, bool selected) {
    LegacyUIRawImageButton& tab = GetTab(index);
    engine::Color color = selected ? UIGlobal::IMAGE_COLOR_ORANGE : UIGlobal::IMAGE_COLOR_BLACK;
    color.a = UIGlobal::ALPHA_75;
    tab.SetBaseColor(color);
    tab.SetTextColor(selected && !_hasPlainTexts ? kSelectedText : UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    tab.SetTextOutlineColor(selected ? kSelectedOutline : UIGlobal::NORMAL_TEXT_COLOR_BLACK);
}

void LegacyUITabWindow::SetLargeCorners() {
    _hasLargeCorners = true;
    SetTabsUv();
}

void LegacyUITabWindow::SetPlainTexts() {
    _hasPlainTexts = true;
    for (LegacyUIRawImageButton& tab : _tabButtons)
        tab.SetTextOutlineEnabled(false);
}

void LegacyUITabWindow::SetTabActive(std::int32_t index, bool active) {
    if (GetTab(index).IsActive() == active)
        return;
    GetTab(index).SetActive(active);
    SetTabsUv();
    LocateObjects();
}

bool LegacyUITabWindow::GetTabPushedFlag(std::int32_t index) const {
    const LegacyUIRawImageButton& tab = _tabButtons[static_cast<std::size_t>(index)];
    return tab.IsActive() && tab.GetEnableControl() && tab.GetPushedFlag();
}

void LegacyUITabWindow::SetTabEnableControl(std::int32_t index, bool enabled) {
    GetTab(index).SetEnableControlReserve(enabled);
    GetTab(index).SetEnableControl(_enableControl);
}

void LegacyUITabWindow::SetEnableControl(bool enabled) {
    _enableControl = enabled;
    TotalizedEnableStatedChanged(enabled);
}

void LegacyUITabWindow::TotalizedEnableStatedChanged(bool enabled) {
    for (LegacyUIRawImageButton& tab : _tabButtons)
        tab.SetEnableControl(enabled && _enableControl);
}

} // namespace game
