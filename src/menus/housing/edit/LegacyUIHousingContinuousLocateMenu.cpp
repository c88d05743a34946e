#include "menus/housing/edit/LegacyUIHousingContinuousLocateMenu.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/message/Message.h"
#include "data/rules/housing/HousingEditTypes.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

engine::Ref<CustomText> PlaceLocateText(engine::RectTransform& parent, const LegacyUICreator& uiCreator, float y) {
    return CustomTextExtension::Place(uiCreator.CreateText(), parent,
                                      {.position = {0, y},
                                       .size = {146, 22},
                                       .alignment = engine::TextAnchor::MiddleCenter,
                                       .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
}

struct LocateModeLook { // texts and colours of the modes, in the order of EditLocateMode
    std::int32_t text;
    engine::Color32 color;
};
constexpr LocateModeLook locateModeLooks[] = {
    {HousingNpcuiMsgNo::HOUSING_EDIT_DEFAULT_LOCATE_MODE, {128, 128, 128, 255}},
    {HousingNpcuiMsgNo::HOUSING_EDIT_CONTINUOUS_LOCATE, {43, 171, 255, 255}},
    {HousingNpcuiMsgNo::HOUSING_EDIT_CONTINUOUS_DELETE_MODE, {255, 72, 30, 255}}};

} // namespace

LegacyUIHousingContinuousLocateMenu::LegacyUIHousingContinuousLocateMenu(engine::RectTransform& parent,
                                                                         const LegacyUICreator& uiCreator,
                                                                         const Message& housingMessage)
    : _message(housingMessage),
      _button(uiCreator),
      _toggleBaseImage(_button.GetTransform(),
                       {.type = LegacyUIRawImage::ImageType::NinePatch,
                        .slot = UIPreset::GetCommonTexture(),
                        .part = {511, 353, 58, 46},
                        .border = {24, 0, 24, 0},
                        .position = {0, -14},
                        .size = {160, 48}},
                       uiCreator),
      _titleText(PlaceLocateText(_button.GetTransform(), uiCreator, 28)),
      _toggleText(PlaceLocateText(_button.GetTransform(), uiCreator, -14)) {
    _button.SetParent(parent);
    _button.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    _button.baseImage.SetPart(UIPreset::GetCommonTexture(), 634, 873, 84, 84);
    _button.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    _button.SetSizeAndColliderSize(194, 124);
    _titleText->SetOutlineEnabled(true);
    _titleText->SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    _titleText->SetText(housingMessage.GetMessage(HousingNpcuiMsgNo::HOUSING_EDIT_LOCATE_MODE));
    SetMode(EditLocateMode::Default);
}

void LegacyUIHousingContinuousLocateMenu::SetMode(EditLocateMode mode) {
    const LocateModeLook& look = locateModeLooks[static_cast<std::size_t>(mode)];
    _toggleBaseImage.SetColor(engine::Color(look.color));
    _toggleText->SetText(_message.GetMessage(look.text));
    CustomTextExtension::FitScaleByTextWidth(*_toggleText);
}

} // namespace game
