/*
 * Carries out the effects of an action on the battle status and tells the player about them.
 * CalculateBattleData goes through the results in order, lets BattleStatusUtil work out each
 * effect, and passes it to LogEffect. That method picks the chat message, popup or display update
 * for the kind of effect. The player's log filter decides only about chat lines, and depends on
 * whether the target is an enemy, the player's own character or anyone else; popups appear
 * regardless of it.
 */
#include "battle/ActionData.h"
#include "battle/BattleActionController.h"
#include "battle/BattleBuffMessage.h"
#include "battle/BattleMain.h"
#include "battle/BattleStatus.h"
#include "battle/BattleStatusUtil.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleChain.h"
#include "battle/ui/UIBattleDamageTypes.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "core/const/BattleTypes.h"
#include "core/const/ChatTypes.h"
#include "core/const/ParameterEffectType.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/message/Message.h"
#include "data/master/MasterDatas.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/player/SaveData.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "ui/chat/UILogWindowController.h"

namespace game {
namespace {

using Effect = ParameterEffectType;

// Returns whether the player's log filter includes this kind of message about the character.
bool IsLogged(const ConfigData& config, const Character& target, BattleLogFilterType type) {
    return target.IsEnemy() ? config.IsBattleLogFilterForEnemy(type)
           : target.IsMy()  ? config.IsBattleLogFilterForSelf(type)
                            : config.IsBattleLogFilterForParty(type);
}

} // namespace

// Targets that are no longer in the battle are passed over with all their effects.
void BattleActionController::CalculateBattleData(const ActionData& action) {
    for (const ActionResultData& result : action.results) {
        const CharacterPtr target = FindCharacter(result.targetId);
        if (!target)
            continue;
        for (const ParameterEffectInfo& info : result.effectInfos) {
            // The calculation comes first, because LogEffect may show values from the character's
            // battle status, such as the chain.
            BattleStatusUtil::Calculate(action.actionId, info, *target, *_battle.fieldContext.masterDatas);
            LogEffect(action, info, target);
        }
    }
}

void BattleActionController::LogEffect(const ActionData& action, const ParameterEffectInfo& info,
                                       const CharacterPtr& target) {
    // The message gets the target's name as <x0>, the value as <x1> and the skill's name as <x2>.
    // Messages without a number or skill leave the defaults.
    const auto write = [&](std::int32_t number, std::int32_t value = 0, std::string_view skill = {}) {
        _log.AddSystemLogMessage(
            ChatCategory::Battle,
            TextUtil::Replace(message.GetMessage(number), target->GetDisplayName(), std::to_string(value), skill));
    };
    const auto isLogged = [&](BattleLogFilterType type) {
        return IsLogged(_battle.fieldContext.saveData->configData, *target, type);
    };
    switch (info.type) {
        case Effect::UsedHp:
        case Effect::ReactionHP:
            // The message names the skill, so nothing is written if the master data has none with
            // this ID.
            if (const SkillData* skill = _battle.fieldContext.masterDatas->masterSkillData->GetById(action.actionId);
                skill && isLogged(BattleLogFilterType::DamageTaken))
                write(info.type == Effect::UsedHp ? FieldMsgNo::FIELD_MSG_CHATLOG_ACTION_PARAM_USED_HP
                                                  : FieldMsgNo::FIELD_MSG_CHATLOG_ACTION_PARAM_REACTION_HP,
                      info.value1, skill->name);
            break;
        case Effect::Damage:
        case Effect::Critical:
        case Effect::DamageGuard:
        case Effect::CriticalGuard:
            if (!isLogged(BattleLogFilterType::DamageTaken))
                break;
            // The first value is the total and includes the additional damage in the third. With
            // 120 and 20, the log shows 100 and then 20; with 120 and 0, it shows a single line
            // with 120.
            write(FieldMsgNo::FIELD_MSG_CHATLOG_ACTION_PARAM_DAMAGE, info.value1 - info.value3);
            if (info.value3 >= 1)
                write(FieldMsgNo::FIELD_MSG_CHATLOG_ACTION_PARAM_ADDITION_DAMAGE, info.value3);
            break;
        case Effect::Death:
            // Deaths and revivals are written without asking the filter.
            write(FieldMsgNo::FIELD_MSG_CHATLOG_ACTION_PARAM_DEAD);
            break;
        case Effect::Revive:
            write(FieldMsgNo::FIELD_MSG_CHATLOG_ACTION_PARAM_REVIVE);
            break;
        case Effect::AddCureHitPoint:
            if (isLogged(BattleLogFilterType::HealTaken))
                write(FieldMsgNo::FIELD_MSG_CHATLOG_ACTION_PARAM_HEAL, info.value1);
            // The response as received is tested here, because the client may have changed the
            // other one since. The popup is outside the filter's condition, so it appears even if
            // the healing isn't logged.
            if (action.originalActionResponse == ActionResponse::Chain) // scripts don't display chains
                _battle.uiBattle->createNewPopupDamage(UIBattle_DAMAGE_DISPLAY_TYPE::Heal, target, target, info.value1,
                                                       0, target->IsEnemy(), info.critical, info.weak);
            break;
        case Effect::AddHate:
        case Effect::RateHate:
            // Changes of hate have no message; only the display is refreshed.
            _battle.uiBattle->updateHate();
            break;
        case Effect::ChainChange:
            // The chain display belongs to the player's own character, so the chains of others
            // don't touch it.
            if (target->IsMy() && target->battleContext)
                _battle.uiBattle->uiBattleChain->SetChainCountAndStart(
                    target->battleContext->battleStatus->chainStatus);
            break;
        default:
            // Any other type is looked up as a buff or debuff, and does nothing if there is no
            // entry for it. An entry whose log number is 0 has a popup but no chat line.
            if (const std::optional<BattleBuffMessage> buff = BattleBuffMessage::Find(info)) {
                if (buff->log != 0 &&
                    isLogged(buff->isBuff ? BattleLogFilterType::BuffTaken : BattleLogFilterType::DebuffTaken))
                    write(buff->log);
                _battle.uiBattle->createNewPopupBuff(FindCharacter(action.attackerId), target,
                                                     message.GetMessage(buff->popup), buff->isBuff);
            }
            break;
    }
}

} // namespace game
