#pragma once

namespace game {

// Decides where a character goes, before its brain gets to think. A character has one at a time.
class MoveDecisionBase {
public:
    virtual ~MoveDecisionBase() = default;
    virtual void Initialization() = 0; // it begins to decide
    virtual void Finalization() = 0;   // it is replaced, has ended, or its character goes
    virtual bool Update() = 0;         // once a frame; false ends it
};

// What a character does by itself while nobody decides for it.
class ICharacterBrain {
public:
    virtual ~ICharacterBrain() = default;
    virtual void Update(float deltaTime) = 0;
};

} // namespace game
