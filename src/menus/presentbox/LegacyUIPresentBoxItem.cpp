/*
 * Builds one row of the present list and fills it with a present's data. The constructor creates
 * the images, the button and the labels once, at fixed offsets from the corners of the row.
 * SetData then overwrites what depends on the present, so the same row object can show another
 * present later. SetSelectCursor tints the plate of a selected row, and GetPushedButtonType tells
 * whether a pointer event hit the button, the rest of the row or neither.
 */
#include "menus/presentbox/LegacyUIPresentBoxItem.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/PresentBoxMsgNo.h"
#include "data/master/item/MasterItemData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/TextGenerator.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using PresentImage = LegacyUIRawImage::ImageType;
using engine::TextAnchor;

// Positions are offsets from the anchored corner: {-76, 20} at the lower right is 76 to the left
// of that corner and 20 above it.
constexpr auto presentUpperLeft = RectTransformAnchor::Top | RectTransformAnchor::Left,
               presentUpperRight = RectTransformAnchor::Top | RectTransformAnchor::Right,
               presentLowerRight = RectTransformAnchor::Bottom | RectTransformAnchor::Right;
// Used both for the label's layout and for fitting its text in SetData, so that the text is scaled
// to the box it is really drawn in.
constexpr engine::Vector2 presentExplanationSize{352, 66};

} // namespace

// The row keeps a reference to `message` for SetData, so the resource must outlive the row. The
// images and the button are created in the order of their declaration, and the labels follow in
// the body.
LegacyUIPresentBoxItem::LegacyUIPresentBoxItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                               const FieldMessageResource& message)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(), uiCreator),
      _lineImage(*rectTransform, LegacyUITallRow::GetLine(), uiCreator),
      _useButton(*rectTransform, uiCreator),
      _limitTimeBaseImage(*rectTransform,
                          {.type = PresentImage::NinePatchClipRect,
                           .slot = UIPreset::GetCommonTexture(),
                           .part = {800, 328, 24, 24},
                           .border = {8, 0, 8, 0},
                           .anchor = presentLowerRight,
                           .position = {-76, 20},
                           .size = {120, 24}},
                          uiCreator),
      _rarity(*rectTransform, uiCreator),
      _iconImage(*rectTransform,
                 {.type = PresentImage::ClipRect, .anchor = presentUpperLeft, .position = {72, -27}, .size = {48, 48}},
                 uiCreator),
      _elementalIconImage(*rectTransform,
                          {.type = PresentImage::ClipRect,
                           .slot = UIPreset::GetCommonTexture(),
                           .anchor = presentUpperLeft,
                           .position = {90, -39},
                           .size = {24, 24}},
                          uiCreator) {
    _rarity.SetAnchor(presentUpperLeft);
    _rarity.SetPosition(120, -16);
    // Creates a label as a child of this row. The label references are empty until this has run
    // for each of them, and SetData uses them without a check.
    const auto place = [&](LabelLayout layout) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout);
    };
    const engine::Color color = UIPreset::GetNormalTextColor();
    // The pivot puts the left edge at x = 108, so the name covers 108 to 372 of the row's 512. The
    // stack label below covers 374 to 484. Widening either one makes them overlap.
    _itemName = place({.anchor = presentUpperLeft,
                       .position = {108, -36},
                       .size = {264, 22},
                       .pivot = {0, 0.5f},
                       .alignment = TextAnchor::MiddleLeft,
                       .color = color});
    _itemStack = place({.anchor = presentUpperRight,
                        .position = {-28, -41},
                        .size = {110, 22},
                        .pivot = {1, 0.5f},
                        .alignment = TextAnchor::MiddleRight,
                        .color = color});
    // Hangs down from its upper left corner: 66 high from y = -55, it ends at -121, inside the
    // row's height of 136.
    _itemExplanation = place({.anchor = presentUpperLeft,
                              .position = {19, -55},
                              .size = presentExplanationSize,
                              .pivot = {0, 1},
                              .alignment = TextAnchor::UpperLeft,
                              .color = color});
    _rewardText = place({.anchor = presentUpperRight,
                         .position = {-128, -16},
                         .size = {272, 16},
                         .alignment = TextAnchor::MiddleRight,
                         .fontSize = 16,
                         .color = color});
    // Has the same anchor and position as _limitTimeBaseImage, so that the text lies on its plate.
    // Move both together.
    _limitTimeText = place({.anchor = presentLowerRight,
                            .position = {-76, 20},
                            .size = {154, 22},
                            .alignment = TextAnchor::MiddleCenter,
                            .fontSize = 16,
                            .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    // The caption is the same for each present, so it is set here and not in SetData.
    _useButton.Show(message.presentBoxMenuMessage.GetMessage(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_PRESENT_BUTTON_GET));
    SetSize(Width, Height);
}

void LegacyUIPresentBoxItem::SetData(const UIPresentBoxItemData& data) {
    // These labels hold a single line, so only their width needs fitting. The explanation has
    // several lines and is handled separately below.
    const std::pair<CustomText*, std::string> texts[] = {
        {_itemName.Get(), data.title},
        {_itemStack.Get(), TextUtil::Replace(_message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MENU_ITEM_STACK),
                                             std::to_string(data.displayStack))},
        {_rewardText.Get(), data.rewardTime},
        {_limitTimeText.Get(), data.limitTime}};
    // The text must be set before the scale is fitted, because the scale depends on the new text.
    // Fitting again for each present also replaces the scale that a longer text needed before.
    for (const auto& [label, text] : texts) {
        label->SetText(text);
        CustomTextExtension::FitScaleByTextWidth(*label);
    }
    _itemExplanation->SetText(data.message);
    CustomTextExtension::FitScaleByTextSize(*_itemExplanation, presentExplanationSize);
    // Money has no itemData. The default values then replace the badges of an item that this row
    // showed before.
    _rarity.SetAwaken(data.itemData ? data.itemData->awakenType : ItemAwakenType{});
    _rarity.SetRareRank(data.itemData ? data.itemData->rareRank : 0);
    SetIcon(data);
    // The check for itemData comes first because SetElementalIcon needs an item. Its result
    // decides whether the icon is visible.
    _elementalIconImage.SetActive(data.itemData &&
                                  LegacyUIUtil::SetElementalIcon(data.itemData->elementalType, _elementalIconImage));
    // Filling a row clears its cursor, so SetSelectCursor(true) must come after SetData.
    SetSelectCursor(false);
}

// Tries the item icon first, then the currency icon, and stops at the first one that could be
// shown. The question mark remains for contents that have neither, such as an item that the master
// data doesn't contain.
void LegacyUIPresentBoxItem::SetIcon(const UIPresentBoxItemData& data) {
    if (LegacyUIUtil::ShowItemIcon(data.itemData, data.itemIconType, _iconImage) ||
        LegacyUIUtil::ShowCurrencyIcon(data.currency, _iconImage))
        return;
    _iconImage.SetPart(UIPreset::GetLocalizeTexture(), 928, 0, 96, 96); // a question mark
    _iconImage.SetActive(true);
}

// White leaves the plate's own colors unchanged.
void LegacyUIPresentBoxItem::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

// The button is tested first because it is part of the row: with the tests swapped, pushing it
// would be reported as Base.
LegacyUIPresentBoxItem::PushedButtonType LegacyUIPresentBoxItem::GetPushedButtonType(
    const engine::PointerEvent& event) const {
    return _useButton.IsPushed(event) ? PushedButtonType::Use
           : Contains(event)          ? PushedButtonType::Base
                                      : PushedButtonType::None;
}

} // namespace game
