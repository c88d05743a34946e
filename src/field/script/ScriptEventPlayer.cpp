/*
 * Steps through the command lists of scripts, either over several frames or in one go. StartScript
 * stores a script in _script, and Update then runs it until a command pauses it, waits in the
 * matching state and resumes it. ExecuteScriptEvent passes a script of its own to the same Run
 * function and leaves the position of the started one alone. Both share _results, which each Run
 * clears.
 */
#include "field/script/ScriptEventPlayer.h"

#include "data/master/MasterDatas.h"
#include "data/master/event/MasterScriptEventData.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "field/director/FieldSceneList.h"
#include "field/scriptchoices/UIScriptChoices.h"

#include <limits>

namespace game {
namespace {

// Marks a finished script in Script::next. It is no valid index, so it can't be mistaken for a
// command still to run.
constexpr std::size_t ScriptEventIndexEnd = std::numeric_limits<std::size_t>::max();

} // namespace

ScriptEventPlayer::ScriptEventPlayer(FieldContext& fieldContext, QuestManager& questManager,
                                     const MasterDatas& masterDatas, SaveData& saveData)
    : _fieldContext(fieldContext), _questManager(questManager), _masterDatas(masterDatas), _saveData(saveData) {}
// Defined here because the header only declares UIScriptChoices, and deleting it through the
// unique_ptr needs the complete type.
ScriptEventPlayer::~ScriptEventPlayer() = default;
ScriptEventPlayer::ScriptEventPlayer(ScriptEventPlayer&&) noexcept = default;

void ScriptEventPlayer::StartScript(ScriptEventType scriptType, std::int32_t scriptId, ScriptEventTiming timing,
                                    std::int32_t arg1, std::int32_t arg2) {
    // Also resets the index, condition and label to their defaults. No command runs before the
    // next Update.
    _script = {scriptType, scriptId, timing, arg1, arg2};
    _choiceResult = _questRewardResult = _questSkipResult = 0;
    _state = StateId::Run;
    _isRunning = true;
}

void ScriptEventPlayer::Destroy() {
    _select.reset();
    _state = StateId::None;
    _isRunning = false;
}

void ScriptEventPlayer::Update() {
    switch (_state) {
        case StateId::None:
            break;
        case StateId::Run:
            // A script whose last command opened a menu already has the end mark while it waits.
            // It is destroyed here one Update after the menu closes, and IsRun stays true until
            // then.
            if (_script.next != ScriptEventIndexEnd)
                RunStarted();
            else
                Destroy();
            break;
        case StateId::Wait:
            _waitTime -= engine::Time::GetDelta();
            if (_waitTime <= 0)
                _state = StateId::Run;
            break;
        case StateId::WaitChoice:
            UpdateChoice();
            break;
        case StateId::WaitMenu:
            UpdateMenu();
            break;
    }
}

// A command may start another script, which then replaces this one.
void ScriptEventPlayer::RunStarted() {
    // Run works on a copy, since StartScript may overwrite _script in the meantime. The end mark
    // set below shows whether it did: a new script has index 0, so the copy is dropped.
    Script script = _script;
    _script.next = ScriptEventIndexEnd;
    Run(script);
    if (_script.next == ScriptEventIndexEnd)
        _script = script;
}

// A popup has no result after it has closed, while a list keeps its last result.
void ScriptEventPlayer::UpdateChoice() {
    _select->Update();
    const bool isOver = _select->getSuspendFlag();
    if (!isOver || _select->mode == UIScriptChoices::SelectMode::ListSelect)
        _choiceResult = _select->getResultNumber();
    // The window is kept until the scene list has also finished with the choices menu.
    if (!isOver || _fieldContext.sceneList->IsScriptChoicesMenuRun())
        return;
    _select.reset();
    _state = StateId::Run;
}

// The script is a copy that is dropped on return, so commands after a pause are not resumed.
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
        // The index moves on before the command runs, so a paused script resumes with the
        // following command.
        const Command& command = (*commands)[script.next++];
        // With nextLabel 3 and labels 0, 0, 3, two commands are skipped without touching the
        // condition, and the third one runs. If no label matches, the script ends.
        if (script.nextLabel > 0 && command.label != script.nextLabel)
            continue;
        script.nextLabel = 0;
        // Commands of type None get here too, so they can add conditions without doing anything.
        UpdateCondition(script, command);
        if (command.executeType == ScriptEventExecuteType::None || !script.condition)
            continue;
        result = ScriptEventExecute(script, command);
        if (result > 0)
            _results.push_back(result);
    }
    // With five commands, a stop at the fourth leaves the index at 4. A stop at the fifth leaves
    // nothing to resume, so the script is marked as finished.
    if (result != ScriptEventResultStop || script.next == count)
        script.next = ScriptEventIndexEnd;
}

bool ScriptEventPlayer::CheckExecuteScriptEvent(ScriptEventType scriptType, std::int32_t scriptId,
                                                ScriptEventTiming timing, std::int32_t arg1, std::int32_t arg2) const {
    Script script{scriptType, scriptId, timing, arg1, arg2};
    if (const std::vector<Command>* commands = GetCommands(script))
        for (const Command& command : *commands) {
            // No command is executed, so labels have no effect and the conditions are evaluated in
            // list order.
            UpdateCondition(script, command);
            if (command.executeType != ScriptEventExecuteType::None && script.condition)
                return true;
        }
    return false;
}

void ScriptEventPlayer::UpdateCondition(Script& script, const Command& command) const {
    // Operators apply from left to right: A, And B, Or C gives (A and B) or C. An And after false
    // is skipped, while an operator other than And or Or replaces the value.
    const bool isDecided = command.logicalOperator == ScriptEventLogicalOperator::And && !script.condition;
    if (command.conditionType == ScriptEventConditionType::None || isDecided)
        return;
    const bool isHeld = command.logicalOperator == ScriptEventLogicalOperator::Or && script.condition;
    script.condition = ScriptEventIsConditionAchieved(script, command) || isHeld;
}

const std::vector<ScriptEventTimingCommandData>* ScriptEventPlayer::GetCommands(const Script& script) const {
    // Indexed by ScriptEventType, so the order must match its numbers.
    const MasterScriptEventData* const tables[] = {_masterDatas.masterQuestScriptData, _masterDatas.masterMapScriptData,
                                                   _masterDatas.masterActorScriptData,
                                                   _masterDatas.masterHousingScriptData};
    const ScriptEventData* data = tables[static_cast<std::size_t>(script.type)]->GetById(script.id);
    const ScriptEventTimingData* timing = data ? data->GetByTiming(script.timing) : nullptr;
    return timing ? &timing->commands : nullptr;
}

} // namespace game
