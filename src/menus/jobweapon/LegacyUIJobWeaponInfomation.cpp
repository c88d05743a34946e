/*
 * Lays out the details window of one job weapon and fills its widgets from the weapon's master and
 * player data. SetJobWeaponData refreshes the whole content in one go, while SetLowerPart only
 * switches which of the already filled lists is visible. The flags from SetActiveItemInfo are read
 * during that refresh, so they have to be set before it. Update runs the lists and decides each
 * frame whether the model may be seen, and the open and close calls switch input together with the
 * window's animation.
 */
#include "menus/jobweapon/LegacyUIJobWeaponInfomation.h"

#include "core/const/msgno/JobWeaponMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/master/job/MasterJobWeaponItemData.h"
#include "data/player/SaveData.h"
#include "data/player/item/BuildupUtil.h"
#include "data/player/item/UniqueItemData.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

constexpr std::int32_t weaponMaterialCells = 4;
constexpr auto weaponPanelCorner = RectTransformAnchor::Top | RectTransformAnchor::Left;

} // namespace

// The window has to be constructed before the widgets that take its transform as their parent, so
// it must stay declared ahead of them in the class.
LegacyUIJobWeaponInfomation::LegacyUIJobWeaponInfomation(UICanvas& uiCanvas, const FieldContext& context)
    : _context(context),
      _window(uiCanvas, "JobWeaponInfo", 270, *context.uiCreator),
      _statusList(_window.GetTransform(), *context.messageResource, *context.uiCreator),
      _modelView(uiCanvas, *context.uiCreator, _window.GetTransform()),
      _rarity(_window.GetTransform(), *context.uiCreator),
      _equipSlot(_window.GetTransform(), *context.uiCreator),
      _limitBreak(_window.GetTransform(), *context.uiCreator),
      _abilityList(_window.GetTransform(), context),
      _materialList(_window.GetTransform(), *context.messageResource, weaponMaterialCells, *context.uiCreator),
      _uiMaterialListLine(_window.GetTransform(),
                          {.type = LegacyUIRawImage::ImageType::NinePatch,
                           .slot = UIPreset::GetCommonTexture(),
                           .part = {512, 496, 24, 8},
                           .border = {8, 0, 8, 0},
                           .position = {0, -42},
                           .size = {448, 8}},
                          *context.uiCreator),
      _textMaterialList(CustomTextExtension::Place(context.uiCreator->CreateText(), _window.GetTransform(),
                                                   {.position = {0, -22},
                                                    .size = {448, 22},
                                                    .alignment = engine::TextAnchor::MiddleCenter,
                                                    .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})),
      _button(*context.uiCreator) {
    // Registers this object's address as the window's loop animation target, so the panel must
    // stay at the same address while the window uses it.
    _window.SetLoopObject(this);
    _window.frame.SetBottom(270, 164);
    _statusList.SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Right);
    _statusList.SetPosition(-171, -163);
    _rarity.SetAnchor(weaponPanelCorner);
    _rarity.SetPosition(50, -70);
    _equipSlot.SetAnchor(weaponPanelCorner);
    _equipSlot.SetPosition(130, -70);
    _limitBreak.SetPosition(130, -256);
    _materialList.SetPosition(0, -107);
    _materialList.SetSize(LegacyUINpcShopMaterialItemList::ScrollAreaWidth, 108);
    _textMaterialList->SetText(
        context.messageResource->jobWeaponMessage.GetMessage(JobWeaponMsgNo::JOBWEAPON_INFO_MATERIAL_TITLE));
    // The button is the one widget created without a parent, so it is attached to the window here.
    _button.SetParent(_window.GetTransform());
    _button.baseImage.SetPart(UIPreset::GetCommonTexture(), 584, 400, 56, 48);
    _button.baseImage.SetNinePatchBorder(24, 0, 24, 0);
    _button.SetSizeAndColliderSize(360, 80);
    _button.SetPosition(0, -200);
    _button.SetFontSize(40);
    _button.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _button.SetTextOutlineEnabled(true);
    _button.SetTextOutlineColor(engine::Color32(180, 68, 1, 255));
    // Stays hidden until SetButton receives a text that is not empty.
    _button.SetActive(false);
}

// The window goes last, because the other widgets were created under its transform.
void LegacyUIJobWeaponInfomation::Destroy() {
    _modelView.Destroy();
    _statusList.Destroy();
    _abilityList.Destroy();
    _materialList.Destroy();
    _window.Destroy();
}

// Showing a weapon

void LegacyUIJobWeaponInfomation::SetJobWeaponData(const UIJobWeaponItemData& weapon, const JobWeaponCost& cost) {
    const MasterDatas& masters = *_context.masterDatas;
    const ItemData& item = *weapon.masterData;
    _window.frame.SetName(item.name);
    const RarityBaseData* const rarity = masters.masterRarityBaseData->GetById(item.rareRank);
    // Without rarity data for the item's rank, the level limit is passed as 0.
    _statusList.UpdateItemList(nullptr, weapon.uniqueData->overLimit, BuildupUtil::GetLevel(*weapon.uniqueData),
                               rarity ? rarity->GetItemLevelMax(weapon.uniqueData->overLimit) : 0,
                               CharacterStatusUtil::GetEquipLevelupState(*weapon.uniqueData, masters), masters);
    // Stores the new id and compares the old one, so the model is set only when the item changes.
    // Starting from 0, showing item 5 twice sets the model once: the first exchange returns 0, the
    // second returns 5.
    if (std::exchange(_modelItemId, item.id) != item.id)
        _modelView.SetItemData(item, masters, *_context.saveData);
    // Hidden parts keep their widgets active and receive neutral data instead: 0 for both rank and
    // maximum, and an empty span for the slots.
    _rarity.SetRareRank(_isHiddenRarity ? 0 : weapon.weapon->level,
                        _isHiddenRarity ? 0 : UIJobWeaponDataList::MaxLevel);
    _equipSlot.SetSlot(_isHiddenRarity ? std::span<const UIEquipSlotItemData>() : weapon.itemSlotDatas);
    _limitBreak.SetLimitBreak(
        _isHiddenLimitBreak ? 0 : weapon.uniqueData->overLimit,
        _isHiddenLimitBreak ? 0 : masters.masterEquipLimitBreakData->GetListCountByGrowthId(item.equipMaxstateId));
    _abilityList.UpdateList(weapon.GetAbilityData(masters));
    // Tests whether a level is present and not its value, so a level of 0 that is set still takes
    // the first branch.
    if (cost.level)
        _materialList.UpdateItemListForJobWeaponBuild(*cost.level, cost.things, masters);
    else
        _materialList.UpdateItemList(cost.things, masters);
    _materialList.ShowEmptyText(
        _context.messageResource->jobWeaponMessage.GetMessage(JobWeaponMsgNo::JOBWEAPON_MENU_LIST_EMPTY),
        *_context.uiCreator);
}

void LegacyUIJobWeaponInfomation::SetActiveItemInfo(bool rarityAndSlots, bool limitBreak) {
    _isHiddenRarity = !rarityAndSlots;
    _isHiddenLimitBreak = !limitBreak;
}

// None equals neither value, so both parts are hidden. Both lists are filled by SetJobWeaponData
// whichever part is active, so switching needs no new data.
void LegacyUIJobWeaponInfomation::SetLowerPart(LowerPart part) {
    _abilityList.SetActive(part == LowerPart::Abilities);
    SetActiveMaterialList(part == LowerPart::Materials);
}

// The list, its line and its title form one section and have to change visibility together.
void LegacyUIJobWeaponInfomation::SetActiveMaterialList(bool active) {
    _materialList.SetActive(active);
    _uiMaterialListLine.SetActive(active);
    _textMaterialList->SetActive(active);
}

void LegacyUIJobWeaponInfomation::SetButton(std::string_view text) {
    _button.SetActive(!text.empty());
    _button.SetText(text);
}

// Per-frame update and visibility

void LegacyUIJobWeaponInfomation::Update() {
    _statusList.Update();
    _abilityList.Update();
    _materialList.Update();
    // Evaluated every frame, so the model appears only once the opening animation is over, and a
    // value set elsewhere lasts only until the next call.
    _modelView.SetActive(IsOpen() && !IsAnimation());
}

void LegacyUIJobWeaponInfomation::LocateObject() {
    _window.LocateObject();
    _modelView.LocateObjects();
}

void LegacyUIJobWeaponInfomation::StartOpenAnimation() {
    _window.StartOpenAnimation();
    // Input is enabled as soon as the animation starts, not when it ends.
    SetEnableControl(true);
}
void LegacyUIJobWeaponInfomation::StartCloseAnimation() {
    _window.StartCloseAnimation();
    // Hides the model right away instead of leaving it visible until the next Update.
    _modelView.SetActive(false);
    SetEnableControl(false);
}

// Every widget that takes input has to be listed here, or it would still react while the panel
// closes.
void LegacyUIJobWeaponInfomation::SetEnableControl(bool enabled) {
    _statusList.SetEnableControl(enabled);
    _modelView.SetEnableControl(enabled);
    _abilityList.SetEnableControl(enabled);
    _materialList.SetEnableControl(enabled);
    _button.SetEnableControl(enabled);
}

// The three lists receive the same t, which keeps their loop animations in step.
void LegacyUIJobWeaponInfomation::UpdateLoopAnimation(float t) {
    _statusList.UpdateLoopAnimation(t);
    _abilityList.UpdateLoopAnimation(t);
    _materialList.UpdateLoopAnimation(t);
}

} // namespace game
