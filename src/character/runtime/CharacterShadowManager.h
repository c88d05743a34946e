#pragma once

#include <memory>

namespace game {

class Character;

class CharacterShadowManager {
public:
    void AddTwoLegsCharacter(const std::shared_ptr<Character>&) {}
    void AddOneLegCharacter(const std::shared_ptr<Character>&) {}
};

} // namespace game
