#pragma once

#include "character/load/CharacterCommand.h"

#include <memory>
#include <utility>

namespace game {

// Simulates a character whose files never finish loading.
class EndlessLoad final : public CharacterCommand {
public:
    EndlessLoad(std::shared_ptr<Character> chara, CharacterLoader& loader)
        : CharacterCommand(std::move(chara), loader) {
        Start();
    }
};

} // namespace game
