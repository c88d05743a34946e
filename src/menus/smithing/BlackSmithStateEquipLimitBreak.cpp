/*
 * Consumes a single material to raise the overLimit of the selected equipment by one step, within
 * the selection flow of BlackSmithStateMaterials. ChooseMaterial keeps at most one entry in
 * _selectedItems, and Send relies on that by sending just the first. One request gets one reply,
 * after which the page returns to the materials if a further step exists, or else to the equipment
 * list.
 */
#include "menus/smithing/BlackSmithStateEquipLimitBreak.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/BlackSmithMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/player/item/UniqueItemData.h"
#include "field/FieldContext.h"
#include "field/quest/MissionAchievementManager.h"
#include "menus/smithing/BlackSmithUI.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/SmithingMessages.h"

namespace game {

BlackSmithStateEquipLimitBreak::BlackSmithStateEquipLimitBreak(const BlackSmithContext& context)
    : BlackSmithStateMaterials(context, {.equipList = ListType::LimitEquip,
                                         .materialList = ListType::LimitMaterial,
                                         .equipTarget = InputControlTarget::EquipLimitBreakSelectEquipList,
                                         .materialTarget = InputControlTarget::EquipLimitBreakSelectItemList,
                                         .confirm = ConfirmButtonState::LimitBreak,
                                         .tradeType = TradeType::LimitBreak,
                                         .failed = BlackSmithMsgNo::FAILED_LIMIT,
                                         .keepsFilter = false}) {}

void BlackSmithStateEquipLimitBreak::ShowEquip(const UniqueItemData& equip) {
    _menuUI.uiBlackSmithInfo->ShowLimitBreak(equip);
}

// Only one material can be selected, so this replaces the previous one.
void BlackSmithStateEquipLimitBreak::ChooseMaterial(const UIBlackSmithItemData& row) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The temporary shared_ptr keeps the item alive during the call: RemoveMaterial erases the
    // entry that holds it, and afterwards still uses the item to unmark its row.
    if (!_selectedItems.empty())
        RemoveMaterial(*std::shared_ptr(_selectedItems.front().itemData));
    AddMaterial(row.uniqueData, 1);
}

void BlackSmithStateEquipLimitBreak::ShowPreview() {
    const UniqueItemData& equip = GetEquip();
    const MasterDatas& masterDatas = *_fieldContext.masterDatas;
    // Also runs without a selection, for instance while one material replaces another. Equipment
    // with overLimit 2 is previewed as 3 with a material, and as 2 without.
    const bool isChosen = !_selectedItems.empty();
    // The calculation uses the equipment's overLimit and rarity; the chosen material has no
    // influence.
    buildParam = isChosen ? BuildupUtil::CalcBuildupLimitBreak(
                                equip.overLimit,
                                masterDatas.masterRarityBaseData->GetById(equip.GetItemData(masterDatas)->rareRank))
                          : BuildupParams();
    _menuUI.uiBlackSmithInfo->SetAfterStatus(equip, equip.buildup, equip.overLimit + (isChosen ? 1 : 0));
    _menuUI.uiBlackSmithInfo->SetLimitBreak(equip, isChosen);
}

// Server communication

void BlackSmithStateEquipLimitBreak::Send() {
    // front() needs a selected material, which Confirm checked before it opened the dialogs.
    _fieldContext.sendBuffer->SendEquipLevelLimitBreak(GetEquip().uniqueId, _selectedItems.front().itemData->uniqueId);
    Connect();
}

void BlackSmithStateEquipLimitBreak::OnRecvEvent(const EventPacketBase& event) {
    Receive<&BlackSmithStateEquipLimitBreak::OnRecvLimitBreakEvent>(event);
}

void BlackSmithStateEquipLimitBreak::OnRecvLimitBreakEvent(const EquipLevelLimitBreakEvent& event) {
    if (!IsWaiting())
        return;
    Disconnect();
    // There was only one request, so after a failure there is no earlier success to display.
    if (event.Result != EquipLevelLimitBreakResult::Succes)
        return ShowFailureMessage();
    const MasterDatas& masterDatas = *_fieldContext.masterDatas;
    // The number of steps listed for the equipment is also its highest overLimit. With 4 steps,
    // equipment that reaches 3 stays selected, and at 4 the page goes back to the equipment list.
    const std::int32_t most = masterDatas.masterEquipLimitBreakData->GetListCountByGrowthId(
        GetEquip().GetItemData(masterDatas)->equipMaxstateId);
    ShowResult();
    _fieldContext.missionManager->CountProgress(MissionAchievementMissionCategory::LimitBreak, 1);
    if (GetEquip().overLimit < most) {
        _menuUI.uiBlackSmithInfo->SetBaseStatus(GetEquip());
        _menuUI.uiBlackSmithInfo->SetLimitBreak(GetEquip(), false);
        TransitionMaterialList();
    } else {
        // Deselects the equipment, so GetEquip must not be called after this.
        TransitionEquipList();
    }
    // Comes last, because TransitionEquipList sets an input target of its own.
    StartEffect(BuildEffectType::LimitBreakSuccess, InputControlTarget::EquipLimitBreakEffect);
}

} // namespace game
