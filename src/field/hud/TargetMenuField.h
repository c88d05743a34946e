#pragma once

#include <memory>

namespace game {

class Character;
class FieldTutorialContext;

// The field scene's interface for the target menu.
class TargetMenuField {
public:
    virtual ~TargetMenuField() = default;
    virtual bool IsUIFieldControlEnabled() const = 0;       // false unless the player walks with all controls enabled
    virtual bool IsKeyControlEnabled() const = 0;           // false while keys enter text
    virtual void ApproachActor(const Character& actor) = 0; // called when the player has come near
    // Called when the player has chosen a character. `lesson` is the tutorial about the target menu, or null outside of
    // it.
    virtual void StartTalk(const std::shared_ptr<Character>& character, const FieldTutorialContext* lesson) = 0;
};

} // namespace game
