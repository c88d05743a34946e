#pragma once

#include "character/load/CharacterCommand.h"

namespace game {

// Builds the model of an enemy, which differs a little from others of its kind: in its size and in its shape.
class LoadEnemyCommand : public CharacterCommand {
public:
    LoadEnemyCommand(std::shared_ptr<Character> chara, CharacterLoader& characterLoader);

    void Start() override;
    void Stop() override;
    void Update() override;

private:
    void ApplyIndividuals();

    std::unique_ptr<ICommand> _loadCommand; // of the kind that its look asks for
};

} // namespace game
