#include "menus/housing/edit/LegacyUIHousingBlockSettingsAdjustWindow.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/message/Message.h"
#include "core/sound/SoundManager.h"

namespace game {
namespace {

using AdjustNo = HousingNpcuiMsgNo;
enum AdjustButton : std::int32_t { CloseButton, ResetButton, AllResetButton };

} // namespace

LegacyUIHousingBlockSettingsAdjustWindow::LegacyUIHousingBlockSettingsAdjustWindow(engine::RectTransform& parent,
                                                                                   const LegacyUICreator& uiCreator,
                                                                                   const Message& housingMessage)
    : _animObject(parent, "BlockAdjustWindow"),
      _window(_animObject.GetTransform(), uiCreator),
      _sliders{LegacyUIEquipItemAdjustSlider(_window.GetTransform(), uiCreator),
               LegacyUIEquipItemAdjustSlider(_window.GetTransform(), uiCreator),
               LegacyUIEquipItemAdjustSlider(_window.GetTransform(), uiCreator)} {
    _animObject.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    _animObject.SetSize(Width, Height);
    _animObject.SetActive(false);
    _window.SetSize(Width, Height);
    _window.SetTitle(housingMessage.GetMessage(AdjustNo::HOUSING_ADJUST_TITLE));

    _window.CreateButtons(3);
    const auto setButton = [&](AdjustButton index, LegacyUIMenuWindow::ButtonType type, std::int32_t text, float x) {
        _window.SetButton(index, type, housingMessage.GetMessage(text));
        _window.SetButtonSize(index, 152);
        _window.SetButtonPosition(index, x);
    };
    using Type = LegacyUIMenuWindow::ButtonType;
    setButton(CloseButton, Type::Cancel, AdjustNo::HOUSING_CLOSE, -170);
    setButton(ResetButton, Type::Normal, AdjustNo::HOUSING_ADJUST_START_POS, 10);
    setButton(AllResetButton, Type::Normal, AdjustNo::HOUSING_ADJUST_INIT_POS, 170);

    float y = -156;
    for (std::int32_t title = AdjustNo::HOUSING_ADJUST_SLIDER_X; LegacyUIEquipItemAdjustSlider & slider : _sliders) {
        slider.SetTitle(housingMessage.GetMessage(title++));
        slider.SetPosition2(0, y);
        y -= 136;
    }
}

void LegacyUIHousingBlockSettingsAdjustWindow::Open(const HousingGridPosition& current,
                                                    const HousingGridPosition& limit) {
    _sliders[0].SetRange(-limit.X, limit.X);
    _sliders[1].SetRange(0, limit.Y);
    _sliders[2].SetRange(-limit.Z, limit.Z);
    SetValue(current);
    _prevAdjustPos = _currentAdjustPos = GetValue();
    _window.GetButton(ResetButton).SetActive(false);
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}

void LegacyUIHousingBlockSettingsAdjustWindow::Close() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}

void LegacyUIHousingBlockSettingsAdjustWindow::SetEnableControl(bool enabled) {
    _window.SetEnableControl(enabled);
    for (LegacyUIEquipItemAdjustSlider& slider : _sliders)
        slider.SetEnableControl(enabled);
}

bool LegacyUIHousingBlockSettingsAdjustWindow::GetPushedFlagCloseButton() const {
    return !_animObject.IsAnimation() && _window.GetButton(CloseButton).GetPushedFlag();
}

HousingGridPosition LegacyUIHousingBlockSettingsAdjustWindow::GetValue() const {
    return {_sliders[0].GetValue(), _sliders[1].GetValue(), _sliders[2].GetValue()};
}

void LegacyUIHousingBlockSettingsAdjustWindow::SetValue(const HousingGridPosition& value) {
    _sliders[0].SetValue(value.X);
    _sliders[1].SetValue(value.Y);
    _sliders[2].SetValue(value.Z);
}

void LegacyUIHousingBlockSettingsAdjustWindow::Update() {
    for (LegacyUIEquipItemAdjustSlider& slider : _sliders)
        slider.Update();
    const bool isReset = _window.GetButton(ResetButton).GetPushedFlag();
    if (isReset || _window.GetButton(AllResetButton).GetPushedFlag()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        SetValue(isReset ? _prevAdjustPos : HousingGridPosition());
    } else if (GetValue() == _currentAdjustPos) {
        return;
    } else {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_SLIDERMOVE);
    }
    _currentAdjustPos = GetValue();
    _window.GetButton(ResetButton).SetActive(_currentAdjustPos != _prevAdjustPos);
}

} // namespace game
