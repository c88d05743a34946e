/*
 * Builds and fills one row of a guild list: a plate with a name, an optional level, a comment, a
 * mark for the active guild and an optional button. The constructor creates the widgets once, and
 * SetData fills them, so the same row can be refilled with other data. SetData also stores two
 * flags for later calls: _enabled decides the plate's colour in SetSelectCursor, and _hasButton
 * decides whether GetPushedButtonType reports presses on the row itself.
 */
#include "menus/guild/members/LegacyUIBondButton.h"

#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/message/Message.h"
#include "core/text/CharCode.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"
#include "ui/widgets/text/WrittenText.h"

namespace game {
namespace {

constexpr auto bondUpperLeft = RectTransformAnchor::Top | RectTransformAnchor::Left,
               bondUpperRight = RectTransformAnchor::Top | RectTransformAnchor::Right;

} // namespace

LegacyUIBondButton::LegacyUIBondButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                       const Message& bondMenuMessage)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(Width), uiCreator),
      _lineImage(*rectTransform, LegacyUITallRow::GetLine(0, Width - 24), uiCreator),
      _useButton(*rectTransform, uiCreator),
      _bondLevelImage(*rectTransform, true, bondUpperRight, {-36, -34}, uiCreator),
      _selectedImage(*rectTransform, LegacyUITallRow::GetSelectedFrame(Width), uiCreator),
      _activeBondImage(*rectTransform,
                       {.type = LegacyUIRawImage::ImageType::ClipRect,
                        .slot = UIPreset::GetLocalizeTexture(),
                        .part = {808, 576, 56, 56},
                        .anchor = bondUpperLeft,
                        .position = {28, -28},
                        .size = {56, 56}},
                       uiCreator) {
    const auto place = [&](const LabelLayout& layout) -> CustomText& {
        CustomText& text = CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout);
        CustomTextExtension::SetPlain(text);
        return text;
    };
    _nameText = place({.anchor = bondUpperLeft,
                       .position = {108, -33},
                       .size = {132, 22},
                       .alignment = engine::TextAnchor::MiddleCenter,
                       .color = UIPreset::GetNormalTextColor()});
    _lvText = place({.anchor = bondUpperRight,
                     .position = {-75, -36},
                     .size = {22, 22},
                     .alignment = engine::TextAnchor::MiddleLeft,
                     .color = UIPreset::GetNormalTextColor()});
    _commentText = place({.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Left,
                          .position = {164, 44},
                          .size = {264, 88},
                          .alignment = engine::TextAnchor::MiddleLeft,
                          .color = UIPreset::GetNormalTextColor()});
    // The level label doesn't depend on the guild, so its text is set once here, and SetData only
    // shows or hides it.
    _lvText->SetText(bondMenuMessage.GetMessage(BondMenuMsgNo::BOND_MENU_MSG_BOND_LIST_BUTTON_LV));
    SetWrittenText(*_commentText);
    // At 22 per line, the box of height 88 has space for 88 / 22 = 4 lines.
    CustomTextExtension::SetLineHeight(*_commentText, 22);
    SetSelected(false);
    SetSize(Width, Height);
}

void LegacyUIBondButton::SetData(const UIBondListData& data) {
    constexpr std::int32_t commentLength = 70; // in half-width characters
    _nameText->SetText(data.name);
    // The scale depends on the current text, so this has to follow SetText each time the row is
    // refilled.
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    _lvText->SetActive(data.level > 0);
    _bondLevelImage.SetActive(data.level > 0);
    _bondLevelImage.SetLevel(data.level, data.level + 1); // level + 1 avoids the special colour of the maximum level
    const std::string comment = CharCode::GetLeftByteString(data.comment, commentLength);
    // A shorter result means that the text was cut, and only then is the ellipsis added, on top of
    // the 70 characters.
    _commentText->SetText(comment.size() < data.comment.size() ? comment + "…" : comment);
    _activeBondImage.SetActive(data.activeBond);
    if (data.buttonText.empty())
        _useButton.Hide();
    else
        _useButton.Show(data.buttonText, data.isCancel);
    _enabled = data.enabled;
    _hasButton = !data.buttonText.empty();
    // Has to come after _enabled is set, because the plate's colour depends on it. It also clears
    // a cursor left over from the row's previous data.
    SetSelectCursor(false);
}

void LegacyUIBondButton::SetSelectCursor(bool show) {
    // The two colours are multiplied, so a disabled row keeps its grey tint under the cursor,
    // while white leaves the cursor colour unchanged.
    const engine::Color base = _enabled ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR;
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR * base : base);
}

LegacyUIBondButton::PushedButtonType LegacyUIBondButton::GetPushedButtonType(const engine::PointerEvent& event) const {
    // The button is tested before the row, so a press that hits both counts as Use. _enabled plays
    // no part here: a grey row with a button text still reports Base.
    return _useButton.IsPushed(event)      ? PushedButtonType::Use
           : _hasButton && Contains(event) ? PushedButtonType::Base
                                           : PushedButtonType::None;
}

} // namespace game
