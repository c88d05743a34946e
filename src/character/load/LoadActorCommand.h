#pragma once

#include "character/load/LoadModelCommand.h"

namespace game {

// Builds a finished model, such as a monster's or a mount's, as its coordinate says.
class LoadActorCommand : public LoadModelCommand {
public:
    LoadActorCommand(std::shared_ptr<Character> chara, CharacterLoader& characterLoader);

    void Start() override;

protected:
    void LoadAnimationResource() override;
    void Apply() override;

private:
    const CoordinateData& _coordinate;
    const AvatarEnemyEffectData* _avatarEffectData = nullptr;
    std::size_t _effectFiles = 0;
};

} // namespace game
