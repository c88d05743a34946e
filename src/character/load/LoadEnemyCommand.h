#pragma once

#include "character/load/CharacterCommand.h"

namespace game {

// Loads the model of an enemy, and varies its size and shape.
class LoadEnemyCommand : public CharacterCommand {
public:
    LoadEnemyCommand(std::shared_ptr<Character> chara, CharacterLoader& characterLoader);

    void Start() override;
    void Stop() override;
    void Update() override;

private:
    void ApplyIndividuals();

    std::unique_ptr<ICommand> _loadCommand; // depends on the type of the model
};

} // namespace game
