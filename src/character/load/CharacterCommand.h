#pragma once

#include "core/command/ICommand.h"

#include <memory>

namespace game {

class Character;
class CharacterLoader;

// What the loader runs for one character. The loader knows each command until it has finished.
class CharacterCommand : public ICommand {
public:
    ~CharacterCommand() override;
    CharacterCommand(const CharacterCommand&) = delete;

    const Character& GetCharacter() const { return *_chara; }
    virtual bool IsLoading() const { return IsRun(); }
    bool IsSlow() const; // so that others needn't wait for it: a file may never come

protected:
    CharacterCommand(std::shared_ptr<Character> chara, CharacterLoader& characterLoader);

    const std::shared_ptr<Character> _chara;
    CharacterLoader& _characterLoader;

private:
    const float _begin;
};

} // namespace game
