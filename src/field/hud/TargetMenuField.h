#pragma once

#include <memory>

namespace game {

class Character;
class FieldTutorialContext;

// What the target menu asks of the field scene.
class TargetMenuField {
public:
    virtual ~TargetMenuField() = default;
    virtual bool IsUIFieldControlEnabled() const = 0;       // nothing else has the player's attention
    virtual bool IsOpenSideMenu() const = 0;                // which needs the button's room
    virtual bool IsKeyControlEnabled() const = 0;           // keys aren't text
    virtual void ApproachActor(const Character& actor) = 0; // the player has come near
    // The player has chosen somebody, perhaps in a lesson about the target menu, which is null otherwise.
    virtual void StartTalk(const std::shared_ptr<Character>& character, const FieldTutorialContext* lesson) = 0;
};

} // namespace game
