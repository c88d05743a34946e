/*
 * Drives a side panel that slides in from the right and shows one mission panel's name and banner
 * between two arrows for paging. The caller supplies the panel data and page numbers, then reads
 * the pushed arrow back as a step; the current page isn't kept here. Update has to run every
 * frame, since it advances both the banner and the arrows' swing.
 */
#include "menus/panelmission/LegacyUIPanelMissionInformation.h"

#include "core/math/EaseHelper.h"
#include "data/player/SaveData.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "menus/panelmission/UIPanelMissionDataList.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"

#include <cmath>

namespace game {

LegacyUIPanelMissionInformation::LegacyUIPanelMissionInformation(UICanvas& canvas, const SaveData& saveData,
                                                                 const LegacyUICreator& uiCreator)
    : _saveData(saveData),
      _animObject(canvas.getTransform(), "PanelMissionInformation"),
      _frame(_animObject.GetTransform(), 48, uiCreator),
      _leftButton(uiCreator),
      _rightButton(uiCreator),
      _banner(_animObject.GetTransform(), {.size = {416, 416}}, uiCreator) {
    for (LegacyUIRawImageButton* const arrow : {&_leftButton, &_rightButton}) {
        arrow->SetParent(_animObject.GetTransform());
        // Both arrows share one picture, so the right one is turned by 180 degrees. The collider
        // is twice as wide and high as the picture, which makes the arrows easier to hit.
        arrow->baseImage.SetPart(UIPreset::GetCommonTexture(), 920, 288, 32, 32);
        arrow->baseImage.SetRotation(arrow == &_leftButton ? 0 : 180);
        arrow->SetSize(32, 32);
        arrow->SetColliderSize(64, 64);
    }
    _banner.SetActive(false);
    _animObject.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    _animObject.SetSize(Width, Height);
    _animObject.SetActive(false);
}

void LegacyUIPanelMissionInformation::SetPanelMissionData(const UIPanelMissionData& panel) {
    _frame.SetName(panel.name);
    // ID 0 means no banner; clearing it keeps the previous panel's picture from staying.
    if (panel.bannerId != 0)
        _banner.Show(_saveData.GetLanguagePath(TextUtil::GetPanelMissionBannerName(panel.bannerId)), {},
                     _uiResourceManager);
    else
        _banner.Clear();
}

// Pages count from 1, so a single page hides both arrows.
void LegacyUIPanelMissionInformation::UpdatePage(std::int32_t current, std::int32_t pages) {
    _leftButton.SetActive(current > 1);
    _rightButton.SetActive(current < pages);
}

void LegacyUIPanelMissionInformation::Update() {
    constexpr float place = 240, reach = 8; // of the arrows: distance from the centre, and amplitude of their swing
    _banner.Update(_uiResourceManager);
    _swing = std::fmod(_swing + engine::Time::GetDelta(), 1.f);
    // The phase becomes a triangle wave, 0 to 1 and back each second: x is 240 at phase 0 and 232
    // at 0.5. Mirrored positions move both arrows inwards together.
    const float x = place - reach * EaseHelper::QuadEaseOut(1 - std::abs(2 * _swing - 1));
    _leftButton.SetPosition(-x, 0);
    _rightButton.SetPosition(x, 0);
}

// Gives 1 for right, -1 for left, and 0 for neither or both.
std::int32_t LegacyUIPanelMissionInformation::GetPushedStep() const {
    return _rightButton.GetPushedFlag() - _leftButton.GetPushedFlag();
}

void LegacyUIPanelMissionInformation::LocateObject() {
    constexpr float margin = 80;
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // Landscape measures the margin from the bottom edge, portrait from the top.
    const float y =
        Hardware::IsLandscape() ? Height / 2 + margin - static_cast<float>(coords.getHeight()) : -Height / 2 - margin;
    _animObject.SetPosition(-coords.getRightX() - Width / 2, y - coords.getTopY());
}

void LegacyUIPanelMissionInformation::SetEnableControl(bool enabled) {
    _leftButton.SetEnableControl(enabled);
    _rightButton.SetEnableControl(enabled);
}

} // namespace game
