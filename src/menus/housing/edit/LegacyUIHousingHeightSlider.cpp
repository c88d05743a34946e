/*
 * Builds a vertical slider that selects a layer of the edit grid, with arrows for single steps and
 * two extra buttons. The thumb and the arrows both act on the slider, whose valueChanged callback
 * refreshes the number and then informs the owner. In the other direction, the owner passes the
 * grid type, layer and layer count to SetGrid, which also exchanges the texts when the type
 * changes. The arrows respond only as long as Update is called.
 */
#include "menus/housing/edit/LegacyUIHousingHeightSlider.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/message/Message.h"
#include "data/rules/housing/HousingEditTypes.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/slider/LegacyUISliderRawImage.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using SliderNo = HousingNpcuiMsgNo;

struct GridTexts { // message IDs; gridTexts is in the order of HousingEditGridType
    std::int32_t title, low, high;
};
// SetGrid uses the enum value as the index, so a new grid type needs its row at the matching
// position.
constexpr GridTexts gridTexts[] = {
    {SliderNo::HOUSING_HEIGHT_SLIDER_TITLE, SliderNo::HOUSING_HEIGHT_SLIDER_LOW, SliderNo::HOUSING_HEIGHT_SLIDER_HIGH},
    {SliderNo::HOUSING_HEIGHT_SLIDER_TITLE_Z, SliderNo::HOUSING_HEIGHT_SLIDER_LOW_Z,
     SliderNo::HOUSING_HEIGHT_SLIDER_HIGH_Z},
    {SliderNo::HOUSING_HEIGHT_SLIDER_TITLE_X, SliderNo::HOUSING_HEIGHT_SLIDER_LOW_X,
     SliderNo::HOUSING_HEIGHT_SLIDER_HIGH_X}};

engine::Ref<CustomText> PlaceSliderText(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                        engine::Vector2 position) {
    CustomText& text = CustomTextExtension::Place(uiCreator.CreateText(), parent,
                                                  {.position = position,
                                                   .size = {100, 22},
                                                   .alignment = engine::TextAnchor::MiddleCenter,
                                                   .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    text.SetOutlineEnabled(true);
    text.SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    return text;
}

} // namespace

LegacyUIHousingHeightSlider::LegacyUIHousingHeightSlider(engine::RectTransform& parent,
                                                         const LegacyUICreator& uiCreator,
                                                         const Message& housingMessage)
    : LegacyUIObjectBase(parent, "HeightSlider"),
      _message(housingMessage),
      _baseImage(GetTransform(),
                 {.type = LegacyUIRawImage::ImageType::NinePatch,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {808, 288, 56, 40},
                  .border = {24, 0, 24, 0},
                  .position = {0, 32},
                  .size = {456, 76}},
                 uiCreator),
      _slider(uiCreator.CreateRawImageSlider().GetComponent<LegacyUISliderRawImage>()),
      _up(CreateArrow(uiCreator, 170, 270)),
      _down(CreateArrow(uiCreator, -170, 90)),
      _titleText(PlaceSliderText(GetTransform(), uiCreator, {0, 225})),
      _valueText(PlaceSliderText(GetTransform(), uiCreator, {0, 200})),
      _highText(PlaceSliderText(GetTransform(), uiCreator, {66, 140})),
      _lowText(PlaceSliderText(GetTransform(), uiCreator, {66, -140})),
      _gridSwitchButton(CreateGridButton(uiCreator, 300, SliderNo::HOUSING_HEIGHT_SLIDER_SWITCH)),
      _gridCullingToggle(CreateGridButton(uiCreator, -240, SliderNo::HOUSING_HEIGHT_SLIDER_TOGGLE)) {
    SetAnchor(RectTransformAnchor::Left);
    // The image is described lying down, 456 by 76, and the turn makes it 76 wide and 456 high.
    // Around y = 32 it spans -196 to 260, which takes in both arrows and the title at 225.
    _baseImage.SetRotation(90);
    const auto texture = UIResource::getResource(UIPreset::GetCommonTexture());
    _slider->GetTransform().SetParent(&GetTransform(), false);
    _slider->SetThumbImage(texture);
    _slider->SetThumbUVPixel(512, 288, 64, 64);
    _slider->SetTrackImage(texture);
    _slider->SetTrackUVPixel(768, 288, 40, 32);
    _slider->SetTrackNinePatch(24, 0, 24, 0);
    _slider->SetSize({312, 32});
    _slider->SetText("", "");
    _slider->SetOrientation(LegacyUISliderOrientation::Vertical);
    // The number is refreshed first, so it is already right when the owner's callback runs. Inside
    // the lambda, valueChanged is this object's own callback and not the slider's. The lambda
    // holds this, so the object must stay at its address.
    _slider->valueChanged = [this](LegacyUISliderRawImage& slider) {
        ShowValue();
        if (valueChanged)
            valueChanged(slider.GetValue());
    };
}

// One arrow image serves both directions: the caller passes the angle, 270 for up and 90 for down.
// The button is moved into the result, so finish all work on it before the return.
LegacyUIHousingHeightSlider::Arrow LegacyUIHousingHeightSlider::CreateArrow(const LegacyUICreator& uiCreator, float y,
                                                                            float angle) const {
    LegacyUIRawImageButton button(LegacyUIRawImage::ImageType::Normal, uiCreator);
    button.SetParent(GetTransform());
    button.SetAnchor(RectTransformAnchor::Center);
    button.baseImage.SetPart(UIPreset::GetCommonTexture(), 920, 288, 32, 32);
    button.baseImage.SetRotation(angle);
    button.SetSizeAndColliderSize(32, 32);
    button.SetPosition(0, y);
    // The repeater is advanced by hand in this class's Update, and its pushed flag is what moves
    // the slider.
    LegacyUIRawImageRepeatButton repeat = button.CreateRepeat();
    repeat.SetInterval(0);
    return {std::move(button), repeat};
}

// The constructor calls this from its initializer list, so _message must be declared before the
// buttons that are built here.
LegacyUIRawImageButton LegacyUIHousingHeightSlider::CreateGridButton(const LegacyUICreator& uiCreator, float y,
                                                                     std::int32_t text) const {
    LegacyUIRawImageButton button(uiCreator);
    button.SetParent(GetTransform());
    button.SetAnchor(RectTransformAnchor::Center);
    // This is the same image that SetToggleState(false) selects, so the culling toggle starts out
    // looking switched off.
    button.baseImage.SetPart(UIPreset::GetCommonTexture(), 696, 144, 56, 56);
    button.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    button.SetSizeAndColliderSize(110, 80);
    button.SetPosition(17, y);
    button.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    button.SetText(_message.GetMessage(text));
    return button;
}

void LegacyUIHousingHeightSlider::SetGrid(HousingEditGridType type, std::int32_t layer, std::int32_t layerCount) {
    // The texts depend only on the type, so they are left alone while it stays the same, even if
    // the layer changes.
    if (const auto index = static_cast<std::int32_t>(type); index != _gridType) {
        _gridType = index;
        const GridTexts& texts = gridTexts[index];
        _titleText->SetText(_message.GetMessage(texts.title));
        _highText->SetText(_message.GetMessage(texts.high));
        _lowText->SetText(_message.GetMessage(texts.low));
    }
    // Layers count from 0, so the maximum is one less than the count: 10 layers give the range 0
    // to 9. If both the layer and the maximum already match, there is nothing to refresh.
    if (layer == _slider->GetValue() && layerCount - 1 == static_cast<std::int32_t>(_slider->GetMax()))
        return;
    // The range is set before the value, because the new layer may lie outside the old range.
    // Going from 5 layers to 10, layer 8 is beyond the old maximum of 4.
    _slider->SetRange(0, layerCount - 1);
    _slider->SetValue(layer, false);
    // The value was set with false, so the number is refreshed here explicitly and not left to the
    // valueChanged callback.
    ShowValue();
}

// The slider's value is shown as it is, so the lowest layer reads 0.
void LegacyUIHousingHeightSlider::ShowValue() { _valueText->SetText(std::to_string(_slider->GetValue())); }

void LegacyUIHousingHeightSlider::SetToggleState(bool enabled) {
    // The two images lie side by side in the texture, 56 pixels each, so the one for on starts at
    // 696 + 56 = 752. Only the look changes here; the state itself is up to the caller.
    _gridCullingToggle.baseImage.SetUVPixel(enabled ? 752 : 696, 144, 56, 56);
}

void LegacyUIHousingHeightSlider::Update() {
    // Both repeaters are advanced before either flag is read, so neither misses a frame while the
    // other is in use.
    _up.repeat.Update();
    _down.repeat.Update();
    // If both arrows are pushed in the same frame, up wins and the value moves by one step only.
    if (_up.repeat.GetPushedFlag())
        _slider->AddToValue(1);
    else if (_down.repeat.GetPushedFlag())
        _slider->AddToValue(-1);
}

void LegacyUIHousingHeightSlider::SetEnableControl(bool enabled) {
    _slider->SetEnabled(enabled);
    // The list holds pointers so that the loop changes the members themselves and not copies. A
    // button added to this class must be listed here too, or it would keep reacting while the rest
    // is disabled.
    for (LegacyUIRawImageButton* const button : {&_up.button, &_down.button, &_gridSwitchButton, &_gridCullingToggle})
        button->SetEnableControl(enabled);
}

} // namespace game
