/*
 * Lays out one sliding panel and fills it for a single piece of equipment. An owned item goes
 * through ShowItem, an awakening or derivation result through ShowResult, and both meet in
 * ShowHead, which puts the shared parts back to their plain state before the caller adds costs and
 * a button. The panel stores no item, so the preview setters take it again and compute their
 * differences from its current values. A Show method therefore has to run first, and the setters
 * after it need the same item. Per-frame work is split between Update and UpdateLoopAnimation.
 */
#include "menus/smithing/LegacyUIBlackSmithInfo.h"

#include "core/const/msgno/BlackSmithMsgNo.h"
#include "core/const/msgno/EquipSlotMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipAwakenData.h"
#include "data/master/equip/MasterEquipLevelupData.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/player/UserData.h"
#include "data/player/item/BuildupUtil.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/player/status/StatusNumbers.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/smithing/UIEquipAwakenItemData.h"
#include "platform/math/MathHelper.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using ConfirmState = LegacyUIBlackSmithInfo::ConfirmButtonState;
using InfoNo = BlackSmithMsgNo;

constexpr std::int32_t visibleCosts = 4;
constexpr float costWidth = 432, goldHeight = 72;
// The slot list stands 36 above the panel's bottom edge. The line and the title above it derive
// their positions from these two values, so all three move together.
constexpr float slotListHeight = LegacyUIBlackSmithEquipSlotItemList::ScrollAreaHeight, slotListBottom = 36;

// The default branch gives the derivation text to EquipDerivation, and also to Unknown or a newly
// added state without a case of its own.
std::int32_t GetConfirmText(ConfirmState state) {
    switch (state) {
        case ConfirmState::LackZell:
            return InfoNo::ALERT_LACK_ZELL;
        case ConfirmState::NoMaterial:
            return InfoNo::ALERT_NOMATERIAL;
        case ConfirmState::Limit:
            return InfoNo::ALERT_LIMIT;
        case ConfirmState::BuildUp:
            return InfoNo::TITLE_BUILD;
        case ConfirmState::LimitBreak:
            return InfoNo::TITLE_LIMIT2;
        case ConfirmState::EquipAwaken:
            return InfoNo::BLACKSMITH_MENU_MSG_INFO_TITLE_EQUIP_AWAKEN;
        default:
            return InfoNo::BLACKSMITH_MENU_MSG_INFO_TITLE_EQUIP_DERIVATION;
    }
}

// Progress within the current level: the item's Exp as a percentage of the nextExp in the row for
// that level. Without a row for the level the result is 0, so callers needn't check for it.
std::int32_t GetProgress(const ItemData& itemData, const UniqueItemData& item, const MasterDatas& masterDatas) {
    const auto levels = masterDatas.masterEquipLevelupData->GetListByGrowthId(itemData.equipLevelupId);
    const EquipLevelupData* const level = FindRow(levels, &EquipLevelupData::level, BuildupUtil::GetLevel(item));
    return level ? MathHelper::Percent(item.Exp, level->nextExp) : 0;
}

} // namespace

// Members are built in the order of their declaration, so _animObject has to stay ahead of the
// widgets that take its transform as their parent.
LegacyUIBlackSmithInfo::LegacyUIBlackSmithInfo(UICanvas& uiCanvas, const FieldContext& fieldContext)
    : _fieldContext(fieldContext),
      _animObject(uiCanvas.getTransform(), "BlackSmithInfo"),
      _frame(_animObject.GetTransform(), 210, *fieldContext.uiCreator),
      _uiLimitbreak(_animObject.GetTransform(), *fieldContext.uiCreator),
      _uiStatus(_animObject.GetTransform(), *fieldContext.messageResource, *fieldContext.uiCreator),
      _uiExperienceBar(_animObject.GetTransform(), *fieldContext.uiCreator),
      _materialItemList(_animObject.GetTransform(), *fieldContext.messageResource, visibleCosts,
                        *fieldContext.uiCreator),
      _uiConfirmButton(*fieldContext.uiCreator),
      _rarity(_animObject.GetTransform(), *fieldContext.uiCreator),
      _equipSlot(_animObject.GetTransform(), *fieldContext.uiCreator),
      _equipSlotList(_animObject.GetTransform(), *fieldContext.messageResource, *fieldContext.uiCreator),
      _equipSlotListLineImage(_animObject.GetTransform(),
                              {.type = LegacyUIRawImage::ImageType::NinePatch,
                               .slot = UIPreset::GetCommonTexture(),
                               .part = {512, 496, 24, 8},
                               .border = {8, 0, 8, 0},
                               .anchor = RectTransformAnchor::Bottom,
                               .position = {0, slotListHeight + slotListBottom},
                               .size = {448, 8}},
                              *fieldContext.uiCreator),
      _equipSlotListNameText(CustomTextExtension::Place(fieldContext.uiCreator->CreateText(),
                                                        _animObject.GetTransform(),
                                                        {.anchor = RectTransformAnchor::Bottom,
                                                         .position = {0, slotListHeight + slotListBottom + 11},
                                                         .size = {448, 22},
                                                         .alignment = engine::TextAnchor::MiddleCenter})) {
    _frame.SetBottom(210, 128);
    _uiLimitbreak.SetPosition(130, -256);
    _uiStatus.SetPosition(109, 117);
    _uiExperienceBar.SetAnchor(RectTransformAnchor::Center);
    _uiExperienceBar.SetPosition(0, -40);
    // Unlike the other widgets, the button gets no parent in its constructor, so it is attached
    // here.
    _uiConfirmButton.SetParent(_animObject.GetTransform());
    _uiConfirmButton.baseImage.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    _uiConfirmButton.baseImage.SetNinePatchBorder(24, 0, 24, 0);
    _uiConfirmButton.SetSizeAndColliderSize(320, 80);
    _uiConfirmButton.SetPosition(0, -220);
    _uiConfirmButton.SetFontSize(40);
    _uiConfirmButton.SetTextOutlineEnabled(true);
    _rarity.SetPosition(-230, 210);
    _equipSlot.SetPosition(-150, 210);
    _equipSlotList.SetAnchor(RectTransformAnchor::Bottom);
    // The list is positioned by its center. Half the height plus the margin puts its lower edge at
    // slotListBottom, and its upper edge where the line is.
    _equipSlotList.SetPosition(0, slotListHeight / 2 + slotListBottom);
    _equipSlotListNameText->SetText(fieldContext.messageResource->equipSlotMenuMessage.GetMessage(
        EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_SET_CORE_EQUIP_SLOT_LIST_TITLE));

    _animObject.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    // Registers the panel for UpdateLoopAnimation. This ties the animation object to this address,
    // so the panel must not move in memory.
    _animObject.SetLoopObject(this);
    _animObject.SetSize(Width, Height);
    _animObject.SetActive(false);
}

// The lists go first, and _animObject, whose transform is their parent, goes last.
void LegacyUIBlackSmithInfo::Destroy() {
    _uiStatus.Destroy();
    _equipSlotList.Destroy();
    _materialItemList.Destroy();
    _animObject.Destroy();
}

// Input is enabled as soon as the panel starts to slide in, and StartCloseAnimation disables it as
// soon as the panel starts to slide out, so a closing panel takes no more presses.
void LegacyUIBlackSmithInfo::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
void LegacyUIBlackSmithInfo::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}

void LegacyUIBlackSmithInfo::SetEnableControl(bool enabled) {
    _uiConfirmButton.SetEnableControl(enabled);
    _materialItemList.SetEnableControl(enabled);
    _uiStatus.SetEnableControl(enabled);
    _equipSlotList.SetEnableControl(enabled);
}

void LegacyUIBlackSmithInfo::Update() {
    _materialItemList.Update();
    _uiStatus.Update();
    _equipSlotList.Update();
}

// The experience bar advances only here and not in Update, so waiting for IsExpAnimation to end
// depends on this callback.
void LegacyUIBlackSmithInfo::UpdateLoopAnimation(float t) {
    _uiExperienceBar.UpdateAnimation();
    _materialItemList.UpdateLoopAnimation(t);
    _uiStatus.UpdateLoopAnimation(t);
    _equipSlotList.UpdateLoopAnimation(t);
}

// Showing an item

void LegacyUIBlackSmithInfo::ShowBuildup(const UniqueItemData& item) {
    // ShowItem resets the shared parts, and SetConfirmButton brings back a button that
    // ShowEquipSlotExpand or ShowEquipDerivationChart may have hidden. The gold row holds a
    // placeholder until the page calls SetGold.
    ShowItem(item);
    SetConfirmButton(ConfirmButtonState::BuildUp);
    ShowCost(goldHeight, -132);
}

void LegacyUIBlackSmithInfo::ShowLimitBreak(const UniqueItemData& item) {
    ShowItem(item);
    SetConfirmButton(ConfirmButtonState::LimitBreak);
    ShowCost(goldHeight, -132);
}

void LegacyUIBlackSmithInfo::ShowEquipSlotExpand(const UniqueItemData& item) {
    ShowItem(item);
    _uiConfirmButton.SetActive(false);
    // The height of 0 hides the cost list that an earlier ShowBuildup or ShowLimitBreak may have
    // left visible.
    ShowCost(0, 0);
}

void LegacyUIBlackSmithInfo::ShowEquipSlotList(const UniqueItemData& item) {
    ShowEquipSlotExpand(item);
    // Has to follow ShowEquipSlotExpand, because ShowHead switches the slot list off again.
    SetEquipSlotListActive(true);
    _equipSlotList.UpdateItemList(item, *_fieldContext.masterDatas, _fieldContext.userData->inventory);
}

// The slot list with its line and title, and the experience bar, are alternatives: exactly one of
// the two groups is active after each call.
void LegacyUIBlackSmithInfo::SetEquipSlotListActive(bool active) {
    _equipSlotList.SetActive(active);
    _equipSlotListLineImage.SetActive(active);
    _equipSlotListNameText->SetActive(active);
    _uiExperienceBar.SetActive(!active);
}

// The item needs a master data row, as the result of GetItemData is dereferenced right away.
void LegacyUIBlackSmithInfo::ShowItem(const UniqueItemData& item) {
    const ItemData& itemData = *item.GetItemData(*_fieldContext.masterDatas);
    ShowHead(itemData, item);
    _uiStatus.UpdateItemList(itemData, item, *_fieldContext.masterDatas);
}

// Name, rarity and limits come from itemData, but slots, limit breaks and experience from item.
// They are separate parameters because ShowResult combines the resulting equipment's data with the
// player's existing item.
void LegacyUIBlackSmithInfo::ShowHead(const ItemData& itemData, const UniqueItemData& item) {
    const MasterDatas& masterDatas = *_fieldContext.masterDatas;
    SetEquipSlotListActive(false);
    _frame.SetName(itemData.name);
    _rarity.SetAwaken(itemData.awakenType);
    _rarity.SetRareRank(itemData.rareRank);
    _equipSlot.SetSlot(UIEquipSlotItemData::Create(item.itemSlotDatas, masterDatas,
                                                   _fieldContext.userData->inventory.bag.ToDictionary()));
    // The maximum is the number of limit break rows for the equipment's growth id.
    _uiLimitbreak.SetLimitBreak(
        item.overLimit, masterDatas.masterEquipLimitBreakData->GetListCountByGrowthId(itemData.equipMaxstateId));
    _uiExperienceBar.ResetValue();
    _uiExperienceBar.SetNowValue(GetProgress(itemData, item, masterDatas));
    // The second value is the experience to be gained. It is 0 until SetExperienceBar previews a
    // selection.
    _uiExperienceBar.SetExpText(item.Exp, 0);
}

// Awakening and derivation results

void LegacyUIBlackSmithInfo::ShowEquipAwaken(const UIEquipAwakenItemData& result) {
    ShowResult(result);
    SetConfirmButton(ConfirmButtonState::EquipAwaken);
    // Has to come after SetConfirmButton, which gives the button its enabled look for EquipAwaken.
    // This call dims it again if materials are lacking.
    SetConfirmButtonLook(!result.IsLackMaterial());
    ShowCost(result, 97.2f, -120);
}

void LegacyUIBlackSmithInfo::ShowEquipDerivation(const UIEquipAwakenItemData& result) {
    ShowEquipAwaken(result);
    // Replaces just the text. Calling SetConfirmButton with EquipDerivation instead would enable
    // the look again, and lose the check for lacking materials.
    _uiConfirmButton.SetText(
        _fieldContext.messageResource->blacksmithMessage.GetMessage(GetConfirmText(ConfirmState::EquipDerivation)));
}

void LegacyUIBlackSmithInfo::ShowEquipDerivationChart(const UIEquipAwakenItemData& result) {
    ShowResult(result);
    _uiConfirmButton.SetActive(false);
    // There is no button in the chart, so the cost list is taller than the one in ShowEquipAwaken.
    ShowCost(result, 172.8f, -160);
}

void LegacyUIBlackSmithInfo::ShowResult(const UIEquipAwakenItemData& result) {
    const MasterDatas& masterDatas = *_fieldContext.masterDatas;
    const UniqueItemData& item = *result.item;
    const RarityBaseData* const rarity = masterDatas.masterRarityBaseData->GetById(result.itemData->rareRank);
    // The status of the resulting equipment at the item's present buildup and limit breaks.
    const CharacterStatusEquipParameter status =
        CharacterStatusUtil::GetEquipLevelupState(*result.itemData, item.buildup, item.overLimit, masterDatas);
    ShowHead(*result.itemData, item);
    _uiStatus.UpdateItemList(result.itemData, item.overLimit, BuildupUtil::GetLevel(item),
                             rarity ? rarity->GetItemLevelMax(item.overLimit) : 0, status, masterDatas);
    // The level and its maximum are already the resulting ones, so their changes are 0. Only the
    // status values show a difference: 120 for the result against 100 for the item gives 20.
    _uiStatus.SetChangeStatus(0, 0, status - CharacterStatusUtil::GetEquipLevelupState(item, masterDatas));
}

// Costs

void LegacyUIBlackSmithInfo::ShowCost(float height, float y) {
    UINpcShopItemData cost;
    cost.costGold = 1; // creates a row for the gold; SetGold sets the actual amount
    _materialItemList.SetActive(height > 0);
    _materialItemList.SetSize(costWidth, height);
    _materialItemList.SetPosition(0, y);
    _materialItemList.UpdateItemList(cost, *_fieldContext.masterDatas);
}

// Required amounts come from the need data, and the owned ones from the result. The owned gold is
// included, so no SetGold call is needed afterwards.
void LegacyUIBlackSmithInfo::ShowCost(const UIEquipAwakenItemData& result, float height, float y) {
    const EquipAwakenNeedData& need = *result.equipAwakenNeedData;
    _materialItemList.SetActive(true);
    _materialItemList.SetSize(costWidth, height);
    _materialItemList.SetPosition(0, y);
    UINpcShopItemData cost;
    cost.costGold = need.costZell;
    cost.costExistGold = result.costExistGold;
    cost.costItemDatas = result.costItemDatas;
    cost.costItemNums = need.costItemNumbers;
    cost.costExistItemNums = result.costExistItemNums;
    cost.costItemLevels = need.costItemBuildups;
    _materialItemList.UpdateItemList(cost, *_fieldContext.masterDatas);
    _materialItemList.ShowEmptyText(
        _fieldContext.messageResource->blacksmithMessage.GetMessage(InfoNo::BLACKSMITH_MENU_MSG_MATERIAL_LIST_EMPTY),
        *_fieldContext.uiCreator);
}

// Reads the player's money at the time of the call, so it must be called again after the money
// changes.
void LegacyUIBlackSmithInfo::SetGold(std::int32_t costGold) {
    _materialItemList.SetGold(costGold, _fieldContext.userData->inventory.gold.money);
}

void LegacyUIBlackSmithInfo::SetConfirmButton(ConfirmButtonState state) {
    _uiConfirmButton.SetActive(true);
    _uiConfirmButton.SetText(_fieldContext.messageResource->blacksmithMessage.GetMessage(GetConfirmText(state)));
    // Relies on the numbering of the states: reasons are below BuildUp (101), actions start there.
    // NoMaterial (2) dims the button, LimitBreak (102) enables it. A new state must be numbered
    // accordingly.
    SetConfirmButtonLook(state >= ConfirmButtonState::BuildUp);
}

void LegacyUIBlackSmithInfo::SetConfirmButtonLook(bool enabled) {
    _uiConfirmButton.SetEnableControlReserve(enabled);
    _uiConfirmButton.SetEnableControlColor(enabled);
    // Both looks are regions of the same size in one texture, so the border set in the constructor
    // fits either.
    _uiConfirmButton.baseImage.SetUVPixel(enabled ? 584 : 752, 400, 56, 48);
    _uiConfirmButton.SetTextColor(enabled ? engine::Color::White() : UIGlobal::DISABLED_COLOR);
    _uiConfirmButton.SetTextOutlineColor(enabled ? engine::Color32(183, 78, 13, 255) : engine::Color32(0, 0, 0, 255));
}

// Preview of the result

void LegacyUIBlackSmithInfo::SetAfterStatus(const UniqueItemData& item, std::int32_t buildupLevel,
                                            std::int32_t overLimit) {
    const MasterDatas& masterDatas = *_fieldContext.masterDatas;
    const ItemData& itemData = *item.GetItemData(masterDatas);
    const RarityBaseData* const rarity = masterDatas.masterRarityBaseData->GetById(itemData.rareRank);
    // The changes are relative to the item itself, so repeated previews replace each other instead
    // of adding up. A buildupLevel of 0 counts as level 1: for an item at level 1 the change is 0,
    // not -1. If the maximum level rises from 40 to 50, the second value is 10. Without a rarity
    // row it is 0.
    _uiStatus.SetChangeStatus(
        std::max(buildupLevel, 1) - BuildupUtil::GetLevel(item),
        rarity ? rarity->GetItemLevelMax(overLimit) - rarity->GetItemLevelMax(item.overLimit) : 0,
        CharacterStatusUtil::GetEquipLevelupState(itemData, buildupLevel, overLimit, masterDatas) -
            CharacterStatusUtil::GetEquipLevelupState(item, masterDatas));
}

void LegacyUIBlackSmithInfo::ClearAfterStatus() { _uiStatus.SetChangeStatus(0, 0, {}); }

void LegacyUIBlackSmithInfo::SetExperienceBar(const UniqueItemData& item, const BuildupParams& buildParam) {
    _uiExperienceBar.SetSkipAnimation();
    // The bar counts 100 per level, starting from the item's current level. For an item at level
    // 3, a result of level 5 with 40 percent gives 2 * 100 + 40 = 240.
    _uiExperienceBar.SetTargetValue((buildParam.buildUpLevel - BuildupUtil::GetLevel(item)) * 100 +
                                    buildParam.buildPercentage);
    _uiExperienceBar.SetExpText(item.Exp, buildParam.successExp);
}

void LegacyUIBlackSmithInfo::SetLimitBreak(const UniqueItemData& item, bool levelUp) {
    const MasterDatas& masterDatas = *_fieldContext.masterDatas;
    // The count stays at the item's present overLimit, as levelUp alone carries the preview.
    // Callers pass the item without raising it first.
    _uiLimitbreak.SetLimitBreak(
        item.overLimit,
        masterDatas.masterEquipLimitBreakData->GetListCountByGrowthId(item.GetItemData(masterDatas)->equipMaxstateId),
        levelUp);
}

// Showing the enhanced equipment

void LegacyUIBlackSmithInfo::SetBaseStatus(const UniqueItemData& item) {
    _uiStatus.UpdateItemList(*item.GetItemData(*_fieldContext.masterDatas), item, *_fieldContext.masterDatas);
    // Has to follow UpdateItemList, so that the position applies to the refilled list.
    _uiStatus.SetPrevScrollPosition();
}

// Expects the item after the enhancement, and the level it had before.
void LegacyUIBlackSmithInfo::SetBuildupStatus(const UniqueItemData& item, std::int32_t prevLevel) {
    const std::int32_t progress =
        GetProgress(*item.GetItemData(*_fieldContext.masterDatas), item, *_fieldContext.masterDatas);
    // Same scale as in SetExperienceBar, counted from the start of prevLevel. From level 3 to
    // level 5 with 40 percent this is 240. If the level stays at 3, it is just the progress, 40.
    const std::int32_t growth = (BuildupUtil::GetLevel(item) - prevLevel) * 100 + progress;
    if (growth < 1)
        _uiExperienceBar.ResetValue(); // otherwise the bar would animate from the previously selected item
    _uiExperienceBar.SetTargetValue(growth);
    _uiExperienceBar.SetExpText(item.Exp, 0);
    // The target has to be set before the animation starts. SetExperienceBar sets a target too,
    // but doesn't start one.
    _uiExperienceBar.StartAnimation();
    SetBaseStatus(item);
}

} // namespace game
