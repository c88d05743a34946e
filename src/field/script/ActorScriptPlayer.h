#pragma once

#include "field/script/ScriptEventPlayer.h"

#include <cstdint>

namespace game {

// Runs the script of an actor that the player activates: on a map, or in a room with housing scripts.
class ActorScriptPlayer {
public:
    // `scriptEventPlayer` must outlive this object.
    explicit ActorScriptPlayer(ScriptEventPlayer& scriptEventPlayer, ScriptEventType type = ScriptEventType::Actor)
        : _scriptEventPlayer(scriptEventPlayer), _type(type) {}

    void Start(const Character& character); // starts in the next Update
    void Update();                          // once a frame
    void Destroy();
    bool IsRun() const { return _state != ExecuteStateParameter::Non; }
    std::int32_t GetActorId() const { return _actorId; } // of the last script; -1 before the first

    void ApproachEvent(std::int32_t actorId, std::int32_t scriptId); // the player has come near; `scriptId`: 0 for none
    bool IsActivate(std::int32_t actorId, std::int32_t scriptId) const; // whether the script has a command to run

private:
    enum class ExecuteStateParameter { Non = 0, Load = 1, Run = 2 };

    ScriptEventPlayer& _scriptEventPlayer;
    ScriptEventType _type;
    ExecuteStateParameter _state = ExecuteStateParameter::Non;
    std::int32_t _scriptId = -1, _actorId = -1;
};

} // namespace game
