#pragma once

#include "character/load/CharacterCommand.h"

#include <memory>
#include <utility>

namespace game {

// Somebody whose files don't come, for as long as it lives.
class EndlessLoad final : public CharacterCommand {
public:
    EndlessLoad(std::shared_ptr<Character> chara, CharacterLoader& loader)
        : CharacterCommand(std::move(chara), loader) {
        Start();
    }
};

} // namespace game
