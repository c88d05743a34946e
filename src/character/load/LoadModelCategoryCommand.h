#pragma once

#include "character/load/LoadCommand.h"

namespace game {

class CharacterGimmickAvatarData;

// Loads the model of a gimmick, which is a single file.
class LoadModelCategoryCommand : public LoadCommand {
public:
    LoadModelCategoryCommand(std::shared_ptr<Character> chara, CharacterLoader& characterLoader);

    void Start() override;

private:
    void Apply() override;

    const std::shared_ptr<CharacterGimmickAvatarData> _avatarData;
};

} // namespace game
