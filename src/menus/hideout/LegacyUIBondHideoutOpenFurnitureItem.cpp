/*
 * Draws one row of the list of furniture to unlock: a plate with a name, the amount that can still
 * be had and a time limit. The constructor places the widgets and fills in the text that is the
 * same for each row, and SetData later fills in the name and the time. The message resource is
 * kept by reference for those later calls, so it must outlive the row.
 */
#include "menus/hideout/LegacyUIBondHideoutOpenFurnitureItem.h"

#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/npcshop/LegacyUINpcShopItem.h"
#include "net/message/item/TradeMessages.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

// Anchors for the widgets on the right. Offsets count from that corner, so x is negative to go
// inwards, while y is negative below the top edge and positive above the bottom edge.
constexpr auto furnitureUpperRight = RectTransformAnchor::Top | RectTransformAnchor::Right,
               furnitureLowerRight = RectTransformAnchor::Bottom | RectTransformAnchor::Right;

} // namespace

LegacyUIBondHideoutOpenFurnitureItem::LegacyUIBondHideoutOpenFurnitureItem(engine::RectTransform& parent,
                                                                           const LegacyUICreator& uiCreator,
                                                                           const FieldMessageResource& message)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(), uiCreator),
      _lineImage(*rectTransform, LegacyUITallRow::GetLine(), uiCreator),
      _limitTimeBaseImage(*rectTransform,
                          {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
                           .slot = UIPreset::GetCommonTexture(),
                           .part = {800, 328, 24, 24},
                           .border = {8, 0, 8, 0},
                           .anchor = furnitureLowerRight,
                           .position = {-76, 20},
                           .size = {120, 24}},
                          uiCreator),
      _selectedFrame(*rectTransform, LegacyUITallRow::GetSelectedFrame(), uiCreator) {
    const auto place = [&](const LabelLayout& layout) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout);
    };
    const engine::Color color = UIPreset::GetNormalTextColor();
    // The pivot is at the left centre, so the position gives the left end of the name. It starts
    // at x = 108 and may run to 108 + 352 = 460 of the row's 512.
    _nameText = place({.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                       .position = {108, -36},
                       .size = {352, 22},
                       .pivot = {0, 0.5f},
                       .alignment = engine::TextAnchor::MiddleLeft,
                       .color = color});
    _remainTitleText = place({.anchor = furnitureUpperRight,
                              .position = {-200, -16},
                              .size = {0, 16},
                              .alignment = engine::TextAnchor::MiddleLeft,
                              .fontSize = 16,
                              .color = color});
    _remainText = place({.anchor = furnitureUpperRight,
                         .position = {-28, -16},
                         .size = {0, 16},
                         .alignment = engine::TextAnchor::MiddleRight,
                         .fontSize = 16,
                         .color = color});
    // Has the same anchor and offset as _limitTimeBaseImage, so move both together.
    _limitTimeText = place({.anchor = furnitureLowerRight,
                            .position = {-76, 20},
                            .size = {154, 22},
                            .alignment = engine::TextAnchor::MiddleCenter,
                            .fontSize = 16,
                            .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    // The amount left doesn't depend on the furniture. The shop's text helper therefore gets a
    // temporary item with a maximum of 1, and the result is set once here rather than in SetData.
    UINpcShopItemData once;
    once.maxCharge = 1;
    once.chargeType = QuestRewardChargeType::NoCharge;
    const LegacyUINpcShopItem::ChangeRemain remain = LegacyUINpcShopItem::GetChangeRemainText(once, message);
    _remainTitleText->SetText(remain.title);
    _remainText->SetText(remain.value);
    SetSize(Width, Height);
}

// Clears the cursor tint, so a caller that wants the cursor on this row must call SetSelectCursor
// afterwards. The selected frame keeps its state.
void LegacyUIBondHideoutOpenFurnitureItem::SetData(const UIBondHideoutOpenFurnitureItemData& data) {
    _nameText->SetText(data.name);
    // The fit depends on the text, so it has to follow SetText.
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    _limitTimeText->SetText(LegacyUINpcShopItem::GetLimitTimeText(data.limitTime, _message));
    CustomTextExtension::FitScaleByTextWidth(*_limitTimeText);
    SetSelectCursor(false);
}

// The cursor is a tint on the plate and is independent of the selected frame.
void LegacyUIBondHideoutOpenFurnitureItem::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

} // namespace game
