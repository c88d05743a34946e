#pragma once

#include "core/command/ICommand.h"

#include <memory>

namespace game {

class Character;
class CharacterLoader;

// Base class of commands that load the model of a character, or a part of it. Each command is listed in
// CharacterLoader::commands until it is destroyed.
class CharacterCommand : public ICommand {
public:
    ~CharacterCommand() override;
    CharacterCommand(const CharacterCommand&) = delete;

    const Character& GetCharacter() const { return *_chara; }
    virtual bool IsLoading() const { return IsRun(); }
    bool IsSlow() const; // true after 10 seconds: other commands shouldn't wait, because a file may never arrive

protected:
    CharacterCommand(std::shared_ptr<Character> chara, CharacterLoader& characterLoader);

    const std::shared_ptr<Character> _chara;
    CharacterLoader& _characterLoader;

private:
    const float _begin;
};

} // namespace game
