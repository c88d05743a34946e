/*
 * Carries a skill level-up from the pressed row button, through the number prompt, confirmation
 * and trade window, to the server request and its answer. The steps run in separate callbacks, so
 * the chosen skill, its level and the open count travel between them in _levelUpSkillId,
 * _levelUpLevel and _requestSkillLevelUpCount. StartSkillLevelUp must set the first two before the
 * later steps read them, and ShowTradeWindow sets the count. Local skill levels change only after
 * the server reports success.
 */
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/SkillMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/quest/MissionAchievementManager.h"
#include "menus/skill/LegacyUIHaveSkillList.h"
#include "menus/skill/LegacyUISkillInformation.h"
#include "menus/skill/SkillMenuMain.h"
#include "menus/skill/SkillNumbers.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/panel/wrap/UIWrapEffect.h"

namespace game {
namespace {

using LevelUpNo = SkillMenuMsgNo;

} // namespace

void SkillMenuMain::StartSkillLevelUp(const UISkillListData& row) {
    const FieldContext& context = GetFieldContext();
    _uiHaveSkillList->SelectSkill(row.masterData->id);
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Id and level are copied out of the row, because the later steps run from callbacks after
    // this reference has gone out of scope.
    _levelUpSkillId = row.masterData->id;
    _levelUpLevel = row.uniqueData.level;
    const std::int32_t most = GetSkillLevelUpMaxCount(*row.masterData, row.uniqueData.level, *context.masterDatas,
                                                      context.userData->inventory);
    // With a maximum of 0 or 1 there is no number to choose, so the trade window opens directly
    // for one level.
    if (most < 2)
        return ShowTradeWindow(1);
    // With a maximum of 5, entering 3 leads to the confirmation for 3 levels, while entering 1
    // goes straight to the trade window.
    _overlay->BeginDialog().PromptNumber(
        GetText(LevelUpNo::SKILL_MENU_MSG_SKILL_LEVELUP_INPUT_NUMBER_TITLE),
        GetText(LevelUpNo::SKILL_MENU_MSG_SKILL_LEVELUP_INPUT_NUMBER_CONTENT), most,
        [this](std::int32_t count) { count == 1 ? ShowTradeWindow(1) : ConfirmSkillLevelUp(count); });
}

void SkillMenuMain::ConfirmSkillLevelUp(std::int32_t count) {
    const SkillData& skill = *GetFieldContext().masterDatas->masterSkillData->GetById(_levelUpSkillId);
    // Level 4 and a count of 3 give 7, so the text compares the damage rates at levels 4 and 7.
    const std::int32_t after = _levelUpLevel + count;
    const std::string text =
        GetText(LevelUpNo::SKILL_MENU_MSG_SKILL_LEVELUP_CONFIRM_CONTENT) + "\n" + skill.name + "\n" +
        TextUtil::Replace(GetText(LevelUpNo::SKILL_MENU_MSG_INFO_LEVELUP_NEXT_LEVEL), std::to_string(_levelUpLevel),
                          std::to_string(after)) +
        "\n" +
        TextUtil::Replace(GetText(LevelUpNo::SKILL_MENU_MSG_INFO_LEVELUP_EXPLANATION),
                          FormatTenths(skill.GetDamageRate(_levelUpLevel)), FormatTenths(skill.GetDamageRate(after)));
    _overlay->ShowPopupYesNo(GetText(LevelUpNo::SKILL_MENU_MSG_SKILL_LEVELUP_CONFIRM_TITLE), text,
                             [this, count] { ShowTradeWindow(count); });
}

void SkillMenuMain::ShowTradeWindow(std::int32_t count) {
    const MasterDatas& masterDatas = *GetFieldContext().masterDatas;
    const SkillData& skill = *masterDatas.masterSkillData->GetById(_levelUpSkillId);
    // Kept in a field because SkillLevelUpInventory reads it both here and when the response
    // handler repeats the request.
    _requestSkillLevelUpCount = count;
    _overlay->ShowTradeWindow(TradeType::SkillLevelUp, {},
                              CreateSkillLevelUpCost(skill, _levelUpLevel, count, masterDatas), [this] {
                                  SkillLevelUpInventory();
                                  // The response handler ignores answers unless the overlay is
                                  // connecting, so this state has to follow the request.
                                  _overlay->StartConnection();
                              });
}

void SkillMenuMain::SkillLevelUpInventory() {
    const FieldContext& context = GetFieldContext();
    context.sendBuffer->SendSkillLevelUpInventory(_characterId, _levelUpSkillId, _requestSkillLevelUpCount,
                                                  *context.gameConfigData);
}

void SkillMenuMain::OnRecvInventoryUpdateEventForSkillLevelUp(const InventoryUpdateEvent& event) {
    using Response = InventoryUpdateResponseCode;
    // The job list page waits on the same overlay, so the page is checked too; otherwise an
    // unrelated inventory event could raise levels.
    if (!_overlay->IsConnecting() || _menuType != MenuType::SkillLevelUp)
        return;
    const FieldContext& context = GetFieldContext();
    // Levels raised by earlier answers to the same request stay. The leftover count is harmless,
    // as ShowTradeWindow overwrites it.
    const auto refuse = [&](const std::string& text) {
        _overlay->EndConnection();
        RefreshSkillList();
        _overlay->ShowPopupOk("", text);
    };
    const Message& fieldTexts = context.messageResource->fieldMessage;
    switch (event.responseCode) {
        case Response::Success:
            break;
        case Response::NotEnoughMoney:
            return refuse(fieldTexts.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_NOT_ENOUGH_MONEY));
        case Response::NotEnoughMaterial:
            return refuse(fieldTexts.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_NOT_ENOUGH_MATERIAL));
        case Response::NotFoundSkillLevelUpId:
            return refuse(GetText(LevelUpNo::SKILL_MENU_MSG_SKILL_LEVELUP_MAX));
        case Response::FailSkillLevelUp:
            return refuse(GetText(LevelUpNo::SKILL_MENU_MSG_SKILL_LEVELUP_FAILED));
        default:
            _overlay->EndConnection();
            return RefreshSkillList();
    }
    // Older servers raise a skill by only one level per request.
    const bool isAllAtOnce = context.gameConfigData->IsNetworkVersionLater(
        NetworkVersionConstant::SendSkillLevelUpMultiplesItemEfficientVer);
    // For a request of 3, a newer server leaves 0 open after one answer. An older one leaves 2,
    // then 1, then 0, with a new request in between.
    const std::int32_t levels = isAllAtOnce ? _requestSkillLevelUpCount : 1;
    RaiseSkill(event.tradeSubId, event.tradeId, levels);
    // Without the comparison, a partner named in the event would gain the levels twice.
    if (const std::int32_t partner = context.saveData->GetPartner().id; partner != event.tradeSubId)
        RaiseSkill(partner, event.tradeId, levels); // the partner's skill gains the same levels
    context.missionManager->CountProgress(MissionAchievementMissionCategory::BuidUpSkill, levels);
    _requestSkillLevelUpCount -= levels;
    // Returns with the connection still open, so that the next answer passes the check at the top.
    if (_requestSkillLevelUpCount > 0)
        return SkillLevelUpInventory();
    _overlay->EndConnection();
    RefreshSkillList();
    CelebrateSkillLevelUp();
}

void SkillMenuMain::RaiseSkill(std::int32_t characterId, std::int32_t skillId, std::int32_t levels) const {
    // An id without a status is skipped.
    if (CharacterStatus* const status = GetFieldContext().saveData->GetCharacterStatus(characterId))
        status->statusSkill.SkillLevelUp(skillId, levels);
}

void SkillMenuMain::CelebrateSkillLevelUp() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SKILL_UP);
    _uiSkillInfo->StartLevelUpAnimation();
    if (!_uiSuccessEffect)
        return;
    // An effect still running from an earlier level-up is suspended first, so resume starts from
    // the same state each time.
    _uiSuccessEffect->setSuspendImmediately();
    _uiSuccessEffect->resume();
}

} // namespace game
