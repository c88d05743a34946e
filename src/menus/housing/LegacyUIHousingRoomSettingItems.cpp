/*
 * Draws the two kinds of rows used to set up a room: a category with its current value, and a
 * selectable size with its unlock price. In both, SetData fills the labels and then resets the
 * cursor tint through SetSelectCursor, which can afterwards be called alone. The size row also
 * derives its locked state from the price text and keeps it for later cursor changes. Small
 * helpers give the plates and labels of both rows the same style.
 */
#include "menus/housing/LegacyUIHousingRoomSettingItems.h"

#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using SettingImage = LegacyUIRawImage::ImageType;
using engine::TextAnchor;

// x picks the sprite, 512 for the base plates and 736 for the selection frame. The border of 24
// leaves a middle strip of 8 in the 56 pixel part to stretch to the row's size.
ImageLayout GetSettingPlate(std::int32_t x, float height) {
    return {.type = SettingImage::NinePatchClipRect,
            .slot = UIPreset::GetCommonTexture(),
            .part = {x, 88, 56, 56},
            .border = {24, 24, 24, 24},
            .size = {512, height}};
}

// Takes the layout by value and overwrites its colour, so a colour given by the caller has no
// effect.
engine::Ref<CustomText> PlaceSettingText(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                         LabelLayout layout) {
    layout.color = UIPreset::GetNormalTextColor();
    return CustomTextExtension::Place(uiCreator.CreateClipRectText(), parent, layout);
}

// The text has to be set first, because the scale is fitted to its width. Rows are filled
// repeatedly, so the fit is repeated for each new text.
void SetFittingText(CustomText& label, const std::string& text) {
    label.SetText(text);
    CustomTextExtension::FitScaleByTextWidth(label);
}

} // namespace

// Title and value share the upper line at y 17, and the explanation lies at y -17 below the
// dividing line. In the 512 wide row the title spans x 20 to 220, and the value, anchored to the
// right edge, spans 242 to 492. They stay 22 apart even at full width.
LegacyUIHousingRoomSettingCategoryItem::LegacyUIHousingRoomSettingCategoryItem(engine::RectTransform& parent,
                                                                               const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _uiBase(*rectTransform, GetSettingPlate(512, Height), uiCreator),
      _uiLine(*rectTransform,
              {.type = SettingImage::NinePatchClipRect,
               .slot = UIPreset::GetCommonTexture(),
               .part = {536, 496, 24, 8},
               .border = {8, 0, 8, 0},
               .size = {492, 8}},
              uiCreator),
      _textTitle(PlaceSettingText(*rectTransform, uiCreator,
                                  {.anchor = RectTransformAnchor::Left,
                                   .position = {20, 17},
                                   .size = {200, 22},
                                   .pivot = {0, 0.5f},
                                   .alignment = TextAnchor::MiddleLeft})),
      _textExplanation(PlaceSettingText(
          *rectTransform, uiCreator, {.position = {0, -17}, .size = {472, 22}, .alignment = TextAnchor::MiddleCenter})),
      _textName(PlaceSettingText(*rectTransform, uiCreator,
                                 {.anchor = RectTransformAnchor::Right,
                                  .position = {-20, 17},
                                  .size = {250, 22},
                                  .pivot = {1, 0.5f},
                                  .alignment = TextAnchor::MiddleRight})) {
    SetSize(Width, Height);
}

// Ends by clearing the cursor, so the caller has to set it again after new data if this row is
// still under it.
void LegacyUIHousingRoomSettingCategoryItem::SetData(const UIHousingRoomSettingCategoryItemData& row) {
    SetFittingText(*_textTitle, row.title);
    SetFittingText(*_textExplanation, row.explanation);
    SetFittingText(*_textName, row.name);
    SetSelectCursor(false);
}

void LegacyUIHousingRoomSettingCategoryItem::SetSelectCursor(bool show) {
    _uiBase.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

// Both plates are 4 higher than the row, 68 against 64, so the plates of adjacent rows overlap
// slightly. The name starts at x 68, which leaves the left end of the row to the lock icon.
LegacyUIHousingRoomSettingItem::LegacyUIHousingRoomSettingItem(engine::RectTransform& parent,
                                                               const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _uiBase(*rectTransform, GetSettingPlate(512, Height + 4), uiCreator),
      _uiLockIcon(*rectTransform,
                  {.type = SettingImage::ClipRect,
                   .slot = UIPreset::GetCommonTexture(),
                   .part = {402, 983, 29, 38},
                   .position = {-212, 0},
                   .size = {29, 38}},
                  uiCreator),
      _uiCostIcon(*rectTransform,
                  {.type = SettingImage::ClipRect,
                   .slot = UIPreset::GetCommonTexture(),
                   .part = {994, 505, 28, 28},
                   .position = {86, 0},
                   .size = {30, 30}},
                  uiCreator),
      _uiSelectedFrame(*rectTransform, GetSettingPlate(736, Height + 4), uiCreator),
      _textName(PlaceSettingText(*rectTransform, uiCreator,
                                 {.anchor = RectTransformAnchor::Left,
                                  .position = {68, 0},
                                  .size = {250, 22},
                                  .pivot = {0, 0.5f},
                                  .alignment = TextAnchor::MiddleLeft})),
      _textNeedCost(PlaceSettingText(*rectTransform, uiCreator,
                                     {.position = {154, 0}, .size = {100, 22}, .alignment = TextAnchor::MiddleRight})) {
    SetSize(Width, Height);
}

void LegacyUIHousingRoomSettingItem::SetData(const UIHousingRoomSettingItemData& row) {
    // The price text doubles as the lock state: with an empty text the row is enabled and both
    // icons are hidden, while a price shows the lock and the cost icon and greys out the plate.
    _enabled = row.costText.empty();
    _uiLockIcon.SetActive(!_enabled);
    _uiCostIcon.SetActive(!_enabled);
    SetFittingText(*_textNeedCost, row.costText);
    SetFittingText(*_textName, row.name);
    // Has to follow the update of _enabled, from which it takes the base colour.
    SetSelectCursor(false);
}

void LegacyUIHousingRoomSettingItem::SetSelectCursor(bool show) {
    // The cursor colour is multiplied by the base colour, so a locked row stays darkened under the
    // cursor. White leaves the cursor colour unchanged for an unlocked row.
    const engine::Color base = _enabled ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR;
    _uiBase.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR * base : base);
}

} // namespace game
