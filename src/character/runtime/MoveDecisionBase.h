#pragma once

namespace game {

// Decides where a character moves, with priority over its brain. A character has at most one.
class MoveDecisionBase {
public:
    virtual ~MoveDecisionBase() = default;
    virtual void Initialization() = 0; // called when it becomes active
    virtual void Finalization() = 0;   // called when it ends or is replaced, or when its character is destroyed
    virtual bool Update() = 0;         // called once a frame; false ends it
};

// Controls a character while it has no MoveDecisionBase.
class ICharacterBrain {
public:
    virtual ~ICharacterBrain() = default;
    virtual void Update(float deltaTime) = 0;
};

} // namespace game
