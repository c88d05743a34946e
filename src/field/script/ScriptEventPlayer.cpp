#include "field/script/ScriptEventPlayer.h"

#include "data/master/MasterDatas.h"
#include "data/master/event/MasterScriptEventData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "data/player/quest/OfferQuest.h"
#include "data/player/quest/QuestManager.h"
#include "engine/app/Time.h"

#include <limits>

namespace game {
namespace {

using ConditionType = ScriptEventConditionType;
using ExecuteType = ScriptEventExecuteType;

constexpr std::size_t ScriptEventIndexEnd = std::numeric_limits<std::size_t>::max();

// Of a command. Above 0, it is an answer to whoever asked.
constexpr std::int32_t ScriptEventResultContinue = 0;
constexpr std::int32_t ScriptEventResultEnd = -1;
constexpr std::int32_t ScriptEventResultStop = -2;

bool ScriptEventCompare(std::int32_t value, const ScriptEventTimingCommandData& command) {
    switch (command.compOperator) {
        case ScriptEventComparisonOperator::Equal:
            return value == command.compValue;
        case ScriptEventComparisonOperator::NotEqual:
            return value != command.compValue;
        case ScriptEventComparisonOperator::GEqual:
            return value >= command.compValue;
        case ScriptEventComparisonOperator::LEqual:
            return value <= command.compValue;
        case ScriptEventComparisonOperator::Greater:
            return value > command.compValue;
        case ScriptEventComparisonOperator::Less:
            return value < command.compValue;
        default:
            return false;
    }
}

} // namespace

void ScriptEventPlayer::StartScript(ScriptEventType scriptType, std::int32_t scriptId, ScriptEventTiming timing,
                                    std::int32_t arg1, std::int32_t arg2) {
    _script = {scriptType, scriptId, timing, arg1, arg2};
    _waitTime = 0;
    _isRunning = true;
}

void ScriptEventPlayer::Update() {
    if (!_isRunning)
        return;
    if (_waitTime > 0)
        _waitTime -= engine::Time::GetDelta();
    else if (_script.next == ScriptEventIndexEnd)
        _isRunning = false;
    else
        Run(_script);
}

const std::vector<std::int32_t>& ScriptEventPlayer::ExecuteScriptEvent(Script script) {
    Run(script);
    return _results;
}

void ScriptEventPlayer::Run(Script& script) {
    _results.clear();
    script.nextLabel = 0;
    const std::vector<Command>* commands = GetCommands(script);
    const std::size_t count = commands ? commands->size() : 0;
    std::int32_t result = ScriptEventResultContinue;
    while (script.next < count && result != ScriptEventResultStop && result != ScriptEventResultEnd) {
        const Command& command = (*commands)[script.next++];
        if (script.nextLabel > 0 && command.label != script.nextLabel)
            continue;
        script.nextLabel = 0;

        const bool isDecided = command.logicalOperator == ScriptEventLogicalOperator::And && !script.condition;
        if (command.conditionType != ConditionType::None && !isDecided) {
            const bool isHeld = command.logicalOperator == ScriptEventLogicalOperator::Or && script.condition;
            script.condition = ScriptEventIsConditionAchieved(script, command) || isHeld;
        }
        if (command.executeType == ExecuteType::None || !script.condition)
            continue;
        result = ScriptEventExecute(script, command);
        if (result > 0)
            _results.push_back(result);
    }
    if (result != ScriptEventResultStop || script.next == count)
        script.next = ScriptEventIndexEnd;
}

const std::vector<ScriptEventTimingCommandData>* ScriptEventPlayer::GetCommands(const Script& script) const {
    const MasterScriptEventData* const tables[] = {_masterDatas.masterQuestScriptData.get(),
                                                   _masterDatas.masterMapScriptData.get(),
                                                   _masterDatas.masterActorScriptData.get()};
    const ScriptEventData* data = tables[static_cast<std::size_t>(script.type)]->GetById(script.id);
    const ScriptEventTimingData* timing = data ? data->GetByTiming(script.timing) : nullptr;
    return timing ? &timing->commands : nullptr;
}

// False for a quest that the player hasn't taken, whatever is compared.
bool ScriptEventPlayer::ScriptEventIsConditionAchieved(const Script& script, const Command& command) const {
    const std::int32_t arg1 = command.conditionArg1;
    const auto compareQuest = [&](std::int32_t questId, auto getValue) {
        const OfferQuest* quest = _questManager.GetOfferQuest(questId);
        return quest && ScriptEventCompare(getValue(*quest), command);
    };
    switch (command.conditionType) {
        case ConditionType::AlwaysTrue:
            return true;
        case ConditionType::QuestIsOffer:
            return _saveData.IsQuestOffer(arg1);
        case ConditionType::QuestIsNotOffer:
            return !_saveData.IsQuestOffer(arg1);
        case ConditionType::QuestMainSequence:
            return compareQuest(arg1 > 0 ? arg1 : script.id, [](const OfferQuest& q) { return q.GetMainSequence(); });
        case ConditionType::QuestIsComplete:
        case ConditionType::QuestIsNotComplete: {
            const QuestData* quest = _masterDatas.masterQuestData->GetById(arg1);
            const bool isComplete = quest && _saveData.IsQuestComplete(quest->clearBitNum);
            return isComplete == (command.conditionType == ConditionType::QuestIsComplete);
        }
        case ConditionType::SubCount:
            return compareQuest(script.id, [&](const OfferQuest& quest) { return quest.GetSubCount(arg1); });
        case ConditionType::SubCountWithQuestId:
            return compareQuest(command.conditionArg2,
                                [&](const OfferQuest& quest) { return quest.GetSubCount(arg1); });
        case ConditionType::MapId:
        case ConditionType::GimmickId:
        case ConditionType::CharacterId:
        case ConditionType::EnemyPartyId:
        case ConditionType::PresentItemId:
        case ConditionType::HarvestId:
        case ConditionType::TreasureId:
        case ConditionType::FishingPointId:
        case ConditionType::MiningId:
            return ScriptEventCompare(script.arg1, command);
        case ConditionType::TriggerId:
        case ConditionType::BattleResultType:
        case ConditionType::PresentNum:
            return ScriptEventCompare(script.arg2, command);
        case ConditionType::GlobalFlagOn:
            return _saveData.IsGlobalFlag(arg1);
        case ConditionType::GlobalFlagOff:
            return !_saveData.IsGlobalFlag(arg1);
        case ConditionType::GlobalFlagS8:
            return ScriptEventCompare(_saveData.GetGlobalFlagS8(arg1), command);
        case ConditionType::GlobalFlagS16:
            return ScriptEventCompare(_saveData.GetGlobalFlagS16(arg1), command);
        case ConditionType::GlobalFlagS32:
        case ConditionType::GlobalFlagU32: // compared as if it had a sign
            return ScriptEventCompare(_saveData.GetGlobalFlagS32(arg1), command);
        case ConditionType::GlobalFlagU8:
            return ScriptEventCompare(_saveData.GetGlobalFlagU8(arg1), command);
        case ConditionType::GlobalFlagU16:
            return ScriptEventCompare(_saveData.GetGlobalFlagU16(arg1), command);
        default:
            return false;
    }
}

std::int32_t ScriptEventPlayer::ScriptEventExecute(Script& script, const Command& command) {
    const std::int32_t value1 = command.executeValue1, value2 = command.executeValue2;
    switch (command.executeType) {
        case ExecuteType::ScriptEnd:
            return ScriptEventResultEnd;
        case ExecuteType::MoveLabel:
            script.nextLabel = value1;
            break;
        case ExecuteType::Wait:
            _waitTime = static_cast<float>(value1) / 1000;
            return ScriptEventResultStop;
        case ExecuteType::SetTrigger:
        case ExecuteType::EnterMapCondition:
        case ExecuteType::NpcTalkCondition:
        case ExecuteType::BattleStartCondition:
        case ExecuteType::MapNpcCondition:
        case ExecuteType::MapGimmickCondition:
        case ExecuteType::BattleEndCondition:
            return value1;
        case ExecuteType::CreateMapInQuestEvent:
            _questManager.CreateMapInEvent();
            break;
        case ExecuteType::JoinPartner:
            _saveData.AddPartyMemberId(_saveData.GetPartner().id);
            break;
        case ExecuteType::LeavePartner:
            _saveData.RemovePartyMemberId(_saveData.GetPartner().id);
            break;
        case ExecuteType::QuestSetOffer:
            _questManager.SetOffer(value1);
            break;
        case ExecuteType::QuestSetComplete:
            _questManager.SetComplete(value1);
            break;
        case ExecuteType::QuestSetMainSequence:
            _questManager.SetMainSequence(script.id, value1);
            break;
        case ExecuteType::SetSubCount:
            _questManager.SetSubCount(script.id, value1, value2);
            break;
        case ExecuteType::AddSubCount:
            _questManager.SetSubCount(script.id, value1, _questManager.GetSubCount(script.id, value1) + value2);
            break;
        case ExecuteType::SetGlobalFlagOn:
            _saveData.SetGlobalFlag(value1, true);
            break;
        case ExecuteType::SetGlobalFlagOff:
            _saveData.SetGlobalFlag(value1, false);
            break;
        case ExecuteType::SetGlobalFlagS8:
            _saveData.SetGlobalFlagS8(value1, value2);
            break;
        case ExecuteType::SetGlobalFlagS16:
            _saveData.SetGlobalFlagS16(value1, value2);
            break;
        case ExecuteType::SetGlobalFlagS32:
            _saveData.SetGlobalFlagS32(value1, value2);
            break;
        default:
            break;
    }
    return ScriptEventResultContinue;
}

} // namespace game
