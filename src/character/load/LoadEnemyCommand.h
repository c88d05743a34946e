#pragma once

#include "core/command/ICommand.h"

#include <memory>

namespace game {

class Character;
class CharacterLoader;

// Builds the model of an enemy, which differs a little from others of its kind: in its size and in its shape.
class LoadEnemyCommand : public ICommand {
public:
    LoadEnemyCommand(std::shared_ptr<Character> chara, CharacterLoader& characterLoader);

    void Start() override;
    void Stop() override;
    void Update() override;

private:
    void ApplyIndividuals();

    const std::shared_ptr<Character> _chara;
    CharacterLoader& _characterLoader;
    std::unique_ptr<ICommand> _loadCommand; // of the kind that its look asks for
};

} // namespace game
