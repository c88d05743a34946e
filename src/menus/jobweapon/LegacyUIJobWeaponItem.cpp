/*
 * Fills a weapon row from a UIJobWeaponRow and finds out which part of the row was pressed.
 * SetData passes the shared content to the card base class and then handles the rarity, slots,
 * level and help icon that this row adds. Whether the player has the weapon decides what is shown,
 * while the enable flag decides the tint. The selection frame is left alone by SetData and changes
 * only through SetSelected.
 */
#include "menus/jobweapon/LegacyUIJobWeaponItem.h"

#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobWeaponItemData.h"
#include "data/player/item/UniqueItemData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

constexpr auto weaponLeft = RectTransformAnchor::Top | RectTransformAnchor::Left;
constexpr auto weaponRight = RectTransformAnchor::Top | RectTransformAnchor::Right;

} // namespace

// The selection frame has the same 512 by 140 size and the same borders as the card's base image,
// so it covers that image exactly.
LegacyUIJobWeaponItem::LegacyUIJobWeaponItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUIJobWeaponCard(parent, uiCreator),
      _rarity(*rectTransform, uiCreator),
      _helpImage(*rectTransform,
                 {.type = LegacyUIRawImage::ImageType::ClipRect,
                  .slot = UIPreset::GetLocalizeTexture(),
                  .part = {112, 304, 32, 32},
                  .anchor = weaponLeft,
                  .position = {24, -30},
                  .size = {32, 32}},
                 uiCreator),
      _equipSlot(*rectTransform, uiCreator),
      _levelImage(*rectTransform, true, weaponRight, {-52, -34}, uiCreator),
      _levelText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                            {.anchor = weaponRight,
                                             .position = {-91, -36},
                                             .size = {33, 22},
                                             .alignment = engine::TextAnchor::MiddleCenter,
                                             .color = UIGlobal::NORMAL_TEXT_COLOR_BLACK})),
      _selectedImage(*rectTransform,
                     {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {736, 88, 56, 56},
                      .border = {24, 24, 24, 24},
                      .size = {512, 140}},
                     uiCreator) {
    _rarity.SetAnchor(weaponLeft);
    _rarity.SetPosition(120, -16);
    _equipSlot.SetAnchor(weaponLeft);
    _equipSlot.SetPosition(190, -16);
}

// Reads item.weapon only if the player has the weapon, but masterData and uniqueData in either
// case, so those two must be set for missing weapons as well.
void LegacyUIJobWeaponItem::SetData(const UIJobWeaponRow& row) {
    const UIJobWeaponItemData& item = row.item;
    SetJobIcon(item.jobId);
    SetTexts(item.masterData->name, row.explanation);
    _button.Show(row.buttonText);
    _helpImage.SetActive(row.hasHelp);
    _rarity.SetRareRank(item.isHave ? item.weapon->level : 0, item.isHave ? UIJobWeaponDataList::MaxLevel : 0);
    _equipSlot.SetSlot(item.itemSlotDatas);
    _levelText->SetText(item.isHave ? row.levelText : "");
    _levelImage.SetActive(item.isHave);
    _levelImage.SetLevel(item.uniqueData->buildup, row.levelMax);

    // Independent of isHave: a weapon the player has is still grayed out if it is not enabled.
    const engine::Color color = item.enable ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR;
    SetColor(color);
    // SetColor of the base class reaches only the card's own widgets, so the ones added by this
    // row need the same tint here.
    _levelText->SetColor(UIPreset::GetNormalTextColor() * color);
    _rarity.SetColor(color);
    _equipSlot.SetColor(color);
    _levelImage.SetColor(color);
}

LegacyUIJobWeaponItem::PushedButtonType LegacyUIJobWeaponItem::GetPushedButtonType(
    const engine::PointerEvent& event) const {
    // The button is tested first and wins over the help icon. A press that hits neither counts as
    // Base.
    if (_button.IsPushed(event))
        return PushedButtonType::Use;
    // The rectangle test is pure geometry, so without the check for an active icon a hidden help
    // icon would still take presses.
    const bool isHelp =
        _helpImage.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                     _helpImage.GetRectTransform(), event.position, event.pressHit.camera.Get());
    return isHelp ? PushedButtonType::Help : PushedButtonType::Base;
}

} // namespace game
