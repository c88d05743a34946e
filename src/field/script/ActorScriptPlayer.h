#pragma once

#include "field/script/ScriptEventPlayer.h"

#include <cstdint>

namespace game {

// Runs the script of a character whom the player activates: on a map, or as housing scripts in a room.
class ActorScriptPlayer {
public:
    // The player outlives this.
    explicit ActorScriptPlayer(ScriptEventPlayer& scriptEventPlayer, ScriptEventType type = ScriptEventType::Actor)
        : _scriptEventPlayer(scriptEventPlayer), _type(type) {}

    void Start(const Character& character); // in the next Update
    void Update();                          // once a frame
    void Destroy();
    bool IsRun() const { return _state != ExecuteStateParameter::Non; }
    std::int32_t GetActorId() const { return _actorId; } // of the last one; -1 for none yet

    void ApproachEvent(std::int32_t actorId, std::int32_t scriptId);    // the player comes near; 0 for no script
    bool IsActivate(std::int32_t actorId, std::int32_t scriptId) const; // it would do something

private:
    enum class ExecuteStateParameter { Non = 0, Load = 1, Run = 2 };

    ScriptEventPlayer& _scriptEventPlayer;
    ScriptEventType _type;
    ExecuteStateParameter _state = ExecuteStateParameter::Non;
    std::int32_t _scriptId = -1, _actorId = -1;
};

} // namespace game
