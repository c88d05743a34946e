/*
 * Displays one row of an equipment item's data, either a titled value with its pending change or a
 * bare name. The constructor creates the parts for both forms, and SetData switches between them,
 * so a row object can be reused for another entry of either kind. SetData ends with
 * SetChangeValue, which can also be called alone to refresh just the change. The row works on its
 * own copy of the data.
 */
#include "ui/menuwidgets/smithing/LegacyUIBlackSmithEquipStatusItem.h"

#include "core/const/msgno/BlackSmithMsgNo.h"
#include "core/message/Message.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using PlateImage = LegacyUIRawImage::ImageType;
using StatusValueType = UIBlackSmithEquipStatusItemData::ValueType;

constexpr engine::Color statusGainColor = engine::Color32(90, 158, 255, 255),
                        statusLossColor = engine::Color32(241, 164, 164, 255);

} // namespace

// The message object is kept by reference and read at each positive change, so it must outlive the
// row. The plates are 40 high in a row of 30, so they reach into the neighbouring rows, and the
// list has to order the rows for drawing.
LegacyUIBlackSmithEquipStatusItem::LegacyUIBlackSmithEquipStatusItem(engine::RectTransform& parent,
                                                                     const Message& message,
                                                                     const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _baseImage(*rectTransform,
                 {.type = PlateImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {832, 328, 16, 24},
                  .border = {0, 0, 8, 0},
                  .position = {20, 0},
                  .size = {200, 40}},
                 uiCreator),
      _baseTitleImage(*rectTransform,
                      {.type = PlateImage::NinePatchClipRect,
                       .slot = UIPreset::GetCommonTexture(),
                       .part = {800, 328, 24, 24},
                       .border = {8, 0, 8, 0},
                       .position = {-62, 0},
                       .size = {90, 40}},
                      uiCreator) {
    const auto createText = [&](float x, engine::TextAnchor alignment, engine::Color color) -> CustomText& {
        return CustomTextExtension::Place(
            uiCreator.CreateClipRectText(), *rectTransform,
            {.position = {x, 0}, .size = {66, 22}, .alignment = alignment, .color = color});
    };
    _titleText = createText(-62, engine::TextAnchor::MiddleCenter, UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _baseValueText = createText(12, engine::TextAnchor::MiddleCenter, UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _changeValueText = createText(78, engine::TextAnchor::MiddleRight, statusGainColor);
    _changeValueText->SetOutlineEnabled(true);
    _changeValueText->SetOutlineColor(engine::Color{0.3f, 0.3f, 0.3f, 1});
    SetSize(Width, Height);
}

// Sets every property that differs between the two forms, in both directions. Anything left out
// would keep the look of the entry that the row showed before.
void LegacyUIBlackSmithEquipStatusItem::SetData(const UIBlackSmithEquipStatusItemData& row) {
    data = row;
    const bool isValue = row.valueType == StatusValueType::Value;
    _baseImage.SetActive(isValue);
    _baseTitleImage.SetActive(isValue);
    _titleText->SetAlignment(isValue ? engine::TextAnchor::MiddleCenter : engine::TextAnchor::MiddleLeft);
    // A value's title is centred on its plate. A passive effect's name instead starts at x = -100
    // and extends 220 to the right, up to 120, which is half the row's Width of 240.
    _titleText->GetRectTransform().SetPivot({isValue ? 0.5f : 0, 0.5f});
    _titleText->GetRectTransform().SetSizeDelta({isValue ? 66.f : 220, 22});
    _titleText->SetPosition(isValue ? -62 : -100, 0);
    _titleText->SetText(row.name);
    CustomTextExtension::FitScaleByTextWidth(*_titleText);
    // An empty text removes the number that a reused row may still show.
    _baseValueText->SetText(isValue ? std::to_string(row.baseValue) : "");
    SetChangeValue(row.changeValue);
}

void LegacyUIBlackSmithEquipStatusItem::SetChangeValue(std::int32_t value) {
    // Updates only this row's copy. The list must store the change in its own data too, or the
    // next SetData brings back the old one.
    data.changeValue = value;
    const std::string number = value == 0 ? "" : std::to_string(value);
    // A negative number already has its sign, so -5 is shown as it is, while 5 is put into the
    // ADD_NUM message. Zero gives an empty text.
    _changeValueText->SetText(value > 0 ? TextUtil::Replace(_message.GetMessage(BlackSmithMsgNo::ADD_NUM), number)
                                        : number);
    // Zero also gets the gain colour, which has no effect because its text is empty.
    _changeValueText->SetColor(value < 0 ? statusLossColor : statusGainColor);
}

} // namespace game
