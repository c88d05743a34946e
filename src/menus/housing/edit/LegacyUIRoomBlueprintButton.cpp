/*
 * Draws one row of the blueprint list: plate, line, icon, selection frame, name and explanation.
 * The constructor creates and places these parts once, and SetData then fills in the texts and
 * icon for a given blueprint. SetData leaves the selection frame and allIndex as they are, so the
 * owner has to set them separately.
 */
#include "menus/housing/edit/LegacyUIRoomBlueprintButton.h"

#include "data/master/item/MasterItemData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

constexpr RectTransformAnchor planCorner = RectTransformAnchor::Left | RectTransformAnchor::Top;
// Used both to create the explanation text and to scale it in SetData, so the two can't drift
// apart.
constexpr engine::Vector2 planExplanationSize{352, 66};

} // namespace

// Members are constructed in the order of their declaration in the class, not of this list, so a
// change of the drawing order has to be made there. The name is centred on y = -36 and 22 high, so
// it ends at -47; the explanation hangs from -55 and ends at -121, inside the row height of 136.
LegacyUIRoomBlueprintButton::LegacyUIRoomBlueprintButton(engine::RectTransform& parent,
                                                         const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(), uiCreator),
      _lineImage(*rectTransform, LegacyUITallRow::GetLine(), uiCreator),
      _iconImage(*rectTransform,
                 {.type = LegacyUIRawImage::ImageType::ClipRect,
                  .slot = UIPreset::GetLocalizeTexture(),
                  .anchor = planCorner,
                  .position = {72, -27},
                  .size = {48, 48}},
                 uiCreator),
      _selectedImage(*rectTransform, LegacyUITallRow::GetSelectedFrame(), uiCreator),
      _itemName(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                           {.anchor = planCorner,
                                            .position = {108, -36},
                                            .size = {352, 22},
                                            .pivot = {0, 0.5f},
                                            .alignment = engine::TextAnchor::MiddleLeft,
                                            .color = UIPreset::GetNormalTextColor()})),
      _itemExplanation(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                                  {.anchor = planCorner,
                                                   .position = {107, -55},
                                                   .size = planExplanationSize,
                                                   .pivot = {0, 1},
                                                   .alignment = engine::TextAnchor::UpperLeft,
                                                   .color = UIPreset::GetNormalTextColor()})) {
    SetSize(Width, Height);
}

// `row.itemData` must not be null here, although that is its default value.
void LegacyUIRoomBlueprintButton::SetData(const UIRoomBlueprintItemData& row) {
    _itemName->SetText(row.itemData->name);
    // The name is fitted by width alone, while the explanation has to fit both the width and the
    // height of its box.
    CustomTextExtension::FitScaleByTextWidth(*_itemName);
    _itemExplanation->SetText(row.itemData->explanation);
    CustomTextExtension::FitScaleByTextSize(*_itemExplanation, planExplanationSize);
    LegacyUIUtil::ShowItemIcon(row.itemData, row.itemIconType, _iconImage);
}

} // namespace game
