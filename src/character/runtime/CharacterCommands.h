#pragma once

#include "core/command/DurationCommand.h"

#include <cstdint>

namespace game {

class Character;
struct FieldContext;

// Commands for Character::AddCommand. They affect the character that they are created for.

// Makes the character flash red five times.
class CharacterBlinkCommand : public DurationCommand {
public:
    CharacterBlinkCommand(float duration, Character& chara) : DurationCommand(duration), _chara(chara) {}
    void OnUpdate(float t) override;
    void Stop() override;

private:
    Character& _chara;
};

// Base of commands that rotate the character like the hand of a clock with the field's time, until removed.
class CharacterClockHandCommand : public ICommand {
public:
    void Start() override;
    void Update() override;

protected:
    CharacterClockHandCommand(Character& chara, const FieldContext& fieldContext)
        : _chara(chara), _fieldContext(fieldContext) {}
    virtual float GetTurns(float hours) const = 0; // angle of the hand, clockwise from the top, in turns

private:
    Character& _chara;
    const FieldContext& _fieldContext;
};

class CharacterClockHourHandCommand : public CharacterClockHandCommand {
public:
    CharacterClockHourHandCommand(Character& chara, const FieldContext& fieldContext)
        : CharacterClockHandCommand(chara, fieldContext) {}

private:
    float GetTurns(float hours) const override;
};

class CharacterClockMinuteHandCommand : public CharacterClockHandCommand {
public:
    CharacterClockMinuteHandCommand(Character& chara, const FieldContext& fieldContext)
        : CharacterClockHandCommand(chara, fieldContext) {}

private:
    float GetTurns(float hours) const override;
};

// Plays a motion. For objects, which have no idle motion, the command runs until the motion has ended.
class CharacterPlayAnimationCommand : public ICommand {
public:
    CharacterPlayAnimationCommand(Character& chara, std::int32_t groupId) : _chara(chara), _groupId(groupId) {}
    void Start() override;
    void Update() override;

private:
    Character& _chara;
    std::int32_t _groupId;
};

} // namespace game
