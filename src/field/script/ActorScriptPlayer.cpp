/*
 * Plays the script of one activated actor. Start only records the actor and its script; the next
 * Update starts the script, and later ones advance it until it ends and Destroy returns the state
 * to Non.
 */
#include "field/script/ActorScriptPlayer.h"

#include "character/runtime/Character.h"
#include "data/master/event/ScriptEventTypes.h"

namespace game {

void ActorScriptPlayer::Start(const Character& character) {
    _actorId = character.NetworkId();
    _scriptId = character.scriptId;
    _state = ExecuteStateParameter::Load;
}

void ActorScriptPlayer::Update() {
    if (_state == ExecuteStateParameter::Load) {
        _scriptEventPlayer.StartScript(_type, _scriptId, ScriptEventTiming::ActorActivate, _actorId, 0);
        _state = ExecuteStateParameter::Run;
    } else if (_state == ExecuteStateParameter::Run) {
        _scriptEventPlayer.Update();
        if (!_scriptEventPlayer.IsRun())
            Destroy();
    }
}

void ActorScriptPlayer::Destroy() {
    // Resets the state first, so a repeated call, or one without a started script, does nothing.
    if (std::exchange(_state, ExecuteStateParameter::Non) != ExecuteStateParameter::Non)
        _scriptEventPlayer.Destroy();
}

// Doesn't touch _state, so Update neither advances nor ends an approach script.
void ActorScriptPlayer::ApproachEvent(std::int32_t actorId, std::int32_t scriptId) {
    if (scriptId != 0)
        _scriptEventPlayer.ExecuteActorEvent(scriptId, ScriptEventTiming::ActorApproach, actorId, 0);
}

bool ActorScriptPlayer::IsActivate(std::int32_t actorId, std::int32_t scriptId) const {
    return _scriptEventPlayer.CheckExecuteScriptEvent(_type, scriptId, ScriptEventTiming::ActorActivate, actorId, 0);
}

} // namespace game
