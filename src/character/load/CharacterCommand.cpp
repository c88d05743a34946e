/*
 * Lists each loading command in its loader for as long as the command exists, and measures its age
 * in unscaled time.
 */
#include "character/load/CharacterCommand.h"

#include "character/load/CharacterLoader.h"
#include "engine/app/Time.h"

#include <utility>

namespace game {

CharacterCommand::CharacterCommand(std::shared_ptr<Character> chara, CharacterLoader& characterLoader)
    : _chara(std::move(chara)), _characterLoader(characterLoader), _begin(engine::Time::GetUnscaled()) {
    _characterLoader.commands.push_back(this);
}

// The list holds raw pointers, so the entry has to go together with the object.
CharacterCommand::~CharacterCommand() { std::erase(_characterLoader.commands, this); }

bool CharacterCommand::IsSlow() const {
    constexpr float longestTurn = 10;
    // The age counts from construction, so time spent waiting in a queue is included.
    return engine::Time::GetUnscaled() - _begin > longestTurn;
}

} // namespace game
