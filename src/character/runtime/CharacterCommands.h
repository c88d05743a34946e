#pragma once

#include "core/command/DurationCommand.h"

#include <cstdint>

namespace game {

class Character;
struct FieldContext;

// Commands for Character::AddCommand: they run on the character that they are made for.

// Lets the character flash red five times.
class CharacterBlinkCommand : public DurationCommand {
public:
    CharacterBlinkCommand(float duration, Character& chara) : DurationCommand(duration), _chara(chara) {}
    void OnUpdate(float t) override;
    void Stop() override;

private:
    Character& _chara;
};

// Turn it as the hands of a clock that shows the field's time, until they are removed.
class CharacterClockHandCommand : public ICommand {
public:
    void Start() override;
    void Update() override;

protected:
    CharacterClockHandCommand(Character& chara, const FieldContext& fieldContext)
        : _chara(chara), _fieldContext(fieldContext) {}
    virtual float GetTurns(float hours) const = 0; // clockwise from the top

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

// Plays a motion. For things, which don't move by themselves, it goes on until that has ended.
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
