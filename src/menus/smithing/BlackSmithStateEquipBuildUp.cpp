/*
 * Spends the selected materials on levels for one piece of equipment, on top of the selection flow
 * in BlackSmithStateMaterials. The base class calls ChooseMaterial and ShowPreview while the
 * player selects, and Send once the trade is confirmed. From then on SendBuildUp and
 * OnRecvBuildUpEvent alternate: each request takes its materials out of _selectedItems, and each
 * successful reply sends the next one until nothing is left or the maximum level is reached.
 * _prevLevel and _sentCount carry the starting level and the size of the last request across these
 * rounds.
 */
#include "menus/smithing/BlackSmithStateEquipBuildUp.h"

#include "core/const/GameConstant.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/BlackSmithMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/item/UniqueItemData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/OwnCharacters.h"
#include "field/quest/MissionAchievementManager.h"
#include "menus/MenuDialog.h"
#include "menus/smithing/BlackSmithUI.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/BuildUpMessages.h"
#include "platform/math/MathHelper.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

constexpr std::size_t mostStacksAtOnce = 100, mostIdsAtOnce = 5;

} // namespace

BlackSmithStateEquipBuildUp::BlackSmithStateEquipBuildUp(const BlackSmithContext& context)
    : BlackSmithStateMaterials(context, {.equipList = ListType::BuildEquip,
                                         .materialList = ListType::BuildMaterial,
                                         .equipTarget = InputControlTarget::EquipBuildUpSelectEquipList,
                                         .materialTarget = InputControlTarget::EquipBuildUpSelectItemList,
                                         .confirm = ConfirmButtonState::BuildUp,
                                         .tradeType = TradeType::Buildup,
                                         .failed = BlackSmithMsgNo::FAILED_BUILD,
                                         .keepsFilter = true}) {}

// Passive skills of the player's characters may increase the experience, so recalculate their status.
void BlackSmithStateEquipBuildUp::ShowEquip(const UniqueItemData& equip) {
    RenewOwnCharacters(_fieldContext);
    _menuUI.uiBlackSmithInfo->ShowBuildup(equip);
}

std::int32_t BlackSmithStateEquipBuildUp::GetEquipBuildupExpBonus() const {
    const CharacterStatus* const status =
        _fieldContext.saveData->GetCharacterStatus(_fieldContext.saveData->GetPlayer().id);
    return status ? status->GetEquipBuildupExpBonus() : 0;
}

void BlackSmithStateEquipBuildUp::ChooseMaterial(const UIBlackSmithItemData& row) {
    if (!IsEnableUnselected())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The limit depends on the materials already selected and on the experience bonus, so it is
    // computed anew for each tap.
    const std::int32_t most = BuildupUtil::GetBuildupSelectMaxCount(
        GetEquip(), _selectedItems, *row.uniqueData, *_fieldContext.masterDatas, GetEquipBuildupExpBonus());
    // Below 2 there is no number to choose, so one item is added without a prompt.
    if (most < 2)
        return AddMaterial(row.uniqueData, 1);
    const Message& messages = _fieldContext.messageResource->blacksmithMessage;
    // Nothing is selected until the number is entered. The callback holds its own copy of the item
    // pointer, because row may be gone by then.
    PromptNumber(messages.GetMessage(BlackSmithMsgNo::BLACKSMITH_MENU_MSG_INPUT_NUMBER_TITLE),
                 messages.GetMessage(BlackSmithMsgNo::BLACKSMITH_MENU_MSG_INPUT_NUMBER_CONTENT), 1, most,
                 [this, item = row.uniqueData](std::int32_t count) { AddMaterial(item, count); });
}

bool BlackSmithStateEquipBuildUp::IsLevelMax() const {
    return BuildupUtil::GetLevel(GetEquip()) >= BuildupUtil::GetLevelMax(GetEquip(), *_fieldContext.masterDatas);
}

// Counts items rather than stacks: stacks of 30 and 20 count as 50. The sum has 64 bits, so adding
// 32-bit stacks can't overflow it. buildParam.isLevelMax comes from the last ShowPreview, which
// therefore has to run before this after each change of the selection.
bool BlackSmithStateEquipBuildUp::IsEnableUnselected() const {
    std::int64_t count = 0;
    for (const BlackSmithSelectItem& material : _selectedItems)
        count += material.stack;
    return !buildParam.isLevelMax && !IsLevelMax() && count < GameConstant::BlackSmithBuildUpCostItemMax;
}

void BlackSmithStateEquipBuildUp::ShowPreview() {
    buildParam =
        BuildupUtil::CalcBuildup(GetEquip(), _selectedItems, *_fieldContext.masterDatas, GetEquipBuildupExpBonus());
    _menuUI.uiBlackSmithInfo->SetExperienceBar(GetEquip(), buildParam);
    _menuUI.uiBlackSmithInfo->SetAfterStatus(GetEquip(), buildParam.buildUpLevel, GetEquip().overLimit);
}

// Server communication

void BlackSmithStateEquipBuildUp::Send() {
    // Read here and not in SendBuildUp, so that follow-up requests keep the level from before the
    // first one.
    _prevLevel = BuildupUtil::GetLevel(GetEquip());
    // One Connect covers the whole series of requests; Disconnect follows the last reply.
    Connect();
    SendBuildUp();
}

void BlackSmithStateEquipBuildUp::SendBuildUp() {
    const bool hasStacks = _fieldContext.gameConfigData->IsNetworkVersionLater(
        NetworkVersionConstant::SendBuildUpMultiplesItemEfficientVer);
    _sentCount = hasStacks ? SendSome() : SendSomeIds();
}

std::int32_t BlackSmithStateEquipBuildUp::SendSome() {
    // The minimum keeps the end within the vector. 250 stacks are sent as 100, 100 and 50.
    const auto end =
        _selectedItems.begin() + static_cast<std::ptrdiff_t>(std::min(_selectedItems.size(), mostStacksAtOnce));
    std::vector<ItemUniqueIdWithStackParameter> materials;
    std::int32_t count = 0;
    for (auto material = _selectedItems.begin(); material != end; ++material) {
        ItemUniqueIdWithStackParameter& packet = materials.emplace_back();
        packet.ItemUniqueId = material->itemData->uniqueId;
        packet.Stack = material->stack;
        count = MathHelper::SafeAdd(count, material->stack);
    }
    // What remains in _selectedItems is exactly what the next request has to send. Erasing
    // invalidates the iterators, so it comes after the loop.
    _selectedItems.erase(_selectedItems.begin(), end);
    _fieldContext.sendBuffer->SendBuildUpWithStack(GetEquip().uniqueId, std::move(materials));
    return count;
}

// Takes single items off the front stack, so the same ID can occur repeatedly and a stack can span
// requests. A stack of 7 fills the first request with 5 equal IDs, and the remaining 2 go into the
// next.
std::int32_t BlackSmithStateEquipBuildUp::SendSomeIds() {
    std::vector<std::int64_t> materials;
    while (materials.size() < mostIdsAtOnce && !_selectedItems.empty()) {
        materials.push_back(_selectedItems.front().itemData->uniqueId);
        if (--_selectedItems.front().stack < 1)
            _selectedItems.erase(_selectedItems.begin());
    }
    // Read before the vector is moved into the request.
    const auto count = static_cast<std::int32_t>(materials.size());
    _fieldContext.sendBuffer->SendBuildUp(GetEquip().uniqueId, std::move(materials));
    return count;
}

void BlackSmithStateEquipBuildUp::OnRecvEvent(const EventPacketBase& event) {
    Receive<&BlackSmithStateEquipBuildUp::OnRecvBuildUpEvent>(event);
}

void BlackSmithStateEquipBuildUp::OnRecvBuildUpEvent(const BuildUpEvent& event) {
    if (!IsWaiting())
        return;
    const bool isSuccess = event.Result == BuildupResult::Success || event.Result == BuildupResult::GreatSuccess;
    // Progress is counted for each reply, before SendBuildUp overwrites _sentCount.
    if (isSuccess)
        _fieldContext.missionManager->CountProgress(MissionAchievementMissionCategory::BuildUpWeapon, _sentCount);
    // Checks the equipment's current level, not the preview, which covers the whole selection.
    // Materials left over at the maximum level are not sent.
    if (isSuccess && !_selectedItems.empty() && !IsLevelMax())
        return SendBuildUp();
    Disconnect();
    ShowResult(); // the server may have accepted earlier requests
    if (!isSuccess)
        return ShowFailureMessage();
    // Clears the selection and the panel's preview first, so that the new status is shown last.
    TransitionMaterialList();
    _menuUI.uiBlackSmithInfo->SetBuildupStatus(GetEquip(), _prevLevel);
    // The last reply alone decides the effect; a great success earlier in the series doesn't show.
    const bool isGreat = event.Result == BuildupResult::GreatSuccess;
    StartEffect(isGreat ? BuildEffectType::BuildupGreatSuccess : BuildEffectType::BuildupSuccess,
                InputControlTarget::EquipBuildUpEffect, isGreat);
}

} // namespace game
