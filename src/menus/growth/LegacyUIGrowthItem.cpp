/*
 * Builds and fills one row of a growth list. The constructor places the images and texts once,
 * with a few positions taken from the layout, and SetData then rewrites the contents for whichever
 * row is to be displayed. The selection frame is not part of SetData, so the caller has to set it
 * with SetSelected as well. For a press, GetPushedButtonType tells which part of the row was hit,
 * and the caller decides what follows.
 */
#include "menus/growth/LegacyUIGrowthItem.h"

#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/TextGenerator.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using RowImage = LegacyUIRawImage::ImageType;

constexpr auto rowLeft = RectTransformAnchor::Top | RectTransformAnchor::Left;
constexpr auto rowRight = RectTransformAnchor::Top | RectTransformAnchor::Right;
constexpr std::int32_t mostRanks = 9;
// Used both to place the explanation and to shrink it. With its top at -55, the text ends at -121,
// inside the row height of 136.
constexpr engine::Vector2 rowExplanationSize{352, 66};

} // namespace

LegacyUIGrowthItem::LegacyUIGrowthItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                       const std::string& levelText, const UIGrowthRowLayout& layout)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(), uiCreator),
      _lineImage(*rectTransform, LegacyUITallRow::GetLine(layout.lineX, layout.lineWidth), uiCreator),
      _rank(*rectTransform, uiCreator, mostRanks),
      _button(*rectTransform, uiCreator),
      _helpButton(*rectTransform,
                  {.type = RowImage::ClipRect,
                   .slot = UIPreset::GetLocalizeTexture(),
                   .part = {112, 304, 32, 32},
                   .anchor = rowLeft,
                   .position = {24, -30},
                   .size = {32, 32}},
                  uiCreator),
      _equippedImage(*rectTransform,
                     {.type = RowImage::ClipRect,
                      .slot = UIPreset::GetLocalizeTexture(),
                      .part = {352, 88, 56, 56},
                      .anchor = rowLeft,
                      .position = {28, -24},
                      .size = {56, 56}},
                     uiCreator),
      _selectedImage(*rectTransform, LegacyUITallRow::GetSelectedFrame(), uiCreator),
      _nameText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                           {.anchor = rowLeft,
                                            .position = {layout.nameX, -36},
                                            .size = {264, 22},
                                            .pivot = {0, 0.5f},
                                            .color = UIPreset::GetNormalTextColor()})),
      _explanationText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                                  {.anchor = rowLeft,
                                                   .position = {19, -55},
                                                   .size = rowExplanationSize,
                                                   .pivot = {0, 1},
                                                   .color = UIPreset::GetNormalTextColor()})),
      _levelText(CustomTextExtension::Place(
          uiCreator.CreateClipRectText(), *rectTransform,
          {.anchor = rowRight,
           .position = {layout.levelTextX, -36},
           .size = {22, 22},
           .alignment = layout.isLevelTextLeft ? engine::TextAnchor::MiddleLeft : engine::TextAnchor::MiddleRight,
           .color = UIPreset::GetNormalTextColor()})),
      _levelImage(*rectTransform, true, rowRight, {layout.levelX, -34}, uiCreator) {
    _rank.SetAnchor(rowLeft);
    _rank.SetPosition(76, -16);
    // The caption is the same for the whole life of the item. SetData merely shows or hides it.
    _levelText->SetText(levelText);
    // The layout changes the height of the plate, but not that of the row. The default plate of
    // 140 is 4 higher than the row.
    _baseImage.SetSize(Width, layout.plateHeight);
    SetSize(Width, Height);
}

void LegacyUIGrowthItem::SetData(const UIGrowthItemData& data) {
    _nameText->SetText(data.name);
    // Has to follow SetText, as the scale depends on the width of the new name.
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    _explanationText->SetText(data.explanation);
    CustomTextExtension::FitScaleByTextSize(*_explanationText, rowExplanationSize);
    _rank.SetRareRank(data.rank, data.maxRank);
    // Level 0 means that the row has no level, so the caption disappears together with the digits.
    _levelText->SetActive(data.level > 0);
    _levelImage.SetActive(data.level > 0);
    _levelImage.SetLevel(data.level, data.maxLevel);
    // Both conditions are needed: a row can have an action text for the panel's button or the
    // hints while hasButton is false, and then shows no button of its own.
    if (data.hasButton && !data.buttonText.empty())
        _button.Show(data.buttonText, data.isUndo);
    else
        _button.Hide();
    _helpButton.SetActive(data.hasHelp);
    _equippedImage.SetActive(data.equipped);
    // Must be stored before SetSelectCursor, which takes the base colour of the plate from it.
    _enabled = data.enabled;
    // Removes the cursor tint left by the previous data. If this row is under the cursor, the
    // caller has to turn it on again after SetData.
    SetSelectCursor(false);
}

void LegacyUIGrowthItem::SetSelectCursor(bool show) {
    // The cursor colour is multiplied by the base colour, so a disabled row still looks grey under
    // the cursor.
    const engine::Color base = _enabled ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR;
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR * base : base);
}

// The action button is tested first and wins if the areas overlap. Base is the fallback for
// everything else. It does not prove that the pointer is inside the row, which the caller has to
// know already.
LegacyUIGrowthItem::PushedButtonType LegacyUIGrowthItem::GetPushedButtonType(const engine::PointerEvent& event) const {
    if (_button.IsPushed(event))
        return PushedButtonType::Use;
    // A hidden help button keeps its rectangle, so without the IsActive test a press there would
    // still count as help.
    const bool isHelp =
        _helpButton.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                      _helpButton.GetRectTransform(), event.position, event.pressHit.camera.Get());
    return isHelp ? PushedButtonType::Help : PushedButtonType::Base;
}

} // namespace game
