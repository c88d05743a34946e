#pragma once

#include "character/load/LoadModelCommand.h"

namespace game {

// Loads a ready-made model, such as that of a monster or a mount. Its CoordinateData lists the files.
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
