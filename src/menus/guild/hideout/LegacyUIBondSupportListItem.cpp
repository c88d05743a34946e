/*
 * Builds and fills a list row for one support, with its name, explanation, level, remaining time
 * and button. The constructor creates the widgets once, and SetData then only changes their
 * contents and visibility, so the same row can be filled again with other data. Presses are
 * reported as a PushedButtonType and not acted on here.
 */
#include "menus/guild/hideout/LegacyUIBondSupportListItem.h"

#include "core/const/msgno/BondMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/guild/hideout/BondLimitTag.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

constexpr auto supportUpperLeft = RectTransformAnchor::Top | RectTransformAnchor::Left,
               supportUpperRight = RectTransformAnchor::Top | RectTransformAnchor::Right;
constexpr engine::Vector2 supportExplanationSize{352, 66};

} // namespace

LegacyUIBondSupportListItem::LegacyUIBondSupportListItem(engine::RectTransform& parent,
                                                         const LegacyUICreator& uiCreator,
                                                         const FieldMessageResource& message)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(), uiCreator),
      _line(*rectTransform, LegacyUITallRow::GetLine(0, 480), uiCreator),
      _limitTag(*rectTransform, uiCreator),
      _button(*rectTransform, uiCreator),
      _level(*rectTransform, true, supportUpperRight, {-64, -34}, uiCreator) {
    // Creates a text on the row and places it. The layouts measure from the row's upper corners,
    // with negative y going down.
    const auto place = [&](const LabelLayout& layout) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout);
    };
    _textName = place({.anchor = supportUpperLeft,
                       .position = {19, -35},
                       .size = {352, 22},
                       .pivot = {0, 0.5f},
                       .alignment = engine::TextAnchor::MiddleLeft,
                       .color = UIPreset::GetNormalTextColor()});
    // The pivot is the upper left corner, so the text area runs from y -60 down to -126, which
    // fits the row height of 136. The name above it is centred on -35 with a height of 22 and ends
    // at -46.
    _textExplanation = place({.anchor = supportUpperLeft,
                              .position = {19, -60},
                              .size = supportExplanationSize,
                              .pivot = {0, 1},
                              .alignment = engine::TextAnchor::UpperLeft,
                              .color = UIPreset::GetNormalTextColor()});
    _textLevel = place({.anchor = supportUpperRight,
                        .position = {-84, -36},
                        .size = {40, 22},
                        .pivot = {1, 0.5f},
                        .alignment = engine::TextAnchor::MiddleRight,
                        .color = UIPreset::GetNormalTextColor()});
    // The label is the same for all supports, so it is set once here; SetData only shows or hides
    // it.
    _textLevel->SetText(message.bondMenuMessage.GetMessage(BondMenuMsgNo::BOND_MENU_MSG_SUPPORT_BUFF_LEVEL));
    _button.CenterText();
    SetSize(Width, Height);
}

void LegacyUIBondSupportListItem::SetData(const UIBondSupportData& data) {
    using Button = UIBondSupportData::ButtonType;
    _textName->SetText(data.name);
    // Fitting comes after SetText because the scale depends on the new text. The name is fitted by
    // width only, the explanation by width and height, using the same size as its text area.
    CustomTextExtension::FitScaleByTextWidth(*_textName);
    _textExplanation->SetText(data.explanation);
    CustomTextExtension::FitScaleByTextSize(*_textExplanation, supportExplanationSize);
    // A maxLevel of 0 marks a support without levels, so both the label and the level image are
    // hidden.
    _textLevel->SetActive(data.maxLevel > 0);
    _level.SetActive(data.maxLevel > 0);
    _level.SetLevel(data.level, data.maxLevel);
    _limitTag.Show(data.remainedLimitTimeSeconds, _message.questMenuMessage);
    const bool isChange = data.buttonType == Button::Change;
    // None hides the button. Change shows the text for changing, and the remaining type, Add, the
    // text for activating.
    if (data.buttonType == Button::None)
        _button.Hide();
    else
        _button.Show(
            _message.bondMenuMessage.GetMessage(isChange ? BondMenuMsgNo::BOND_MENU_MSG_BUTTON_CHANGE_SUPPORT
                                                         : BondMenuMsgNo::BOND_MENU_MSG_BUTTON_ACTIVATE_SUPPORT),
            isChange);
    // Filling a row also removes its cursor colour, so a caller that wants the cursor here must
    // call SetSelectCursor(true) after SetData.
    SetSelectCursor(false);
}

void LegacyUIBondSupportListItem::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

LegacyUIBondSupportListItem::PushedButtonType LegacyUIBondSupportListItem::GetPushedButtonType(
    const engine::PointerEvent& event) const {
    // The button is tested first because it is part of the row: a press on it could also satisfy
    // Contains and would then be reported as Base.
    return _button.IsPushed(event) ? PushedButtonType::Use
           : Contains(event)       ? PushedButtonType::Base
                                   : PushedButtonType::None;
}

} // namespace game
