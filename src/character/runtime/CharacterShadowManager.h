#pragma once

#include "engine/scene/Object.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <deque>
#include <memory>
#include <vector>

namespace engine {
class SceneObject;
}

namespace game {

class Character;
class CharacterShadowManager;

// A character's handle of its shadow.
class CharacterShadow {
public:
    CharacterShadow(Character& character, CharacterShadowManager& shadowManager)
        : _character(character), _shadowManager(shadowManager) {}
    void SetVisible(bool visible);
    void Destroy(); // releases the shadow

private:
    Character& _character;
    CharacterShadowManager& _shadowManager;
};

// Shows simple blob shadows below the characters of a scene, if the player has selected these instead of real shadows.
// At most 20 characters have one. Further characters get one when another is released.
class CharacterShadowManager {
public:
    static constexpr std::size_t maxStackCount = 20;

    CharacterShadowManager();
    ~CharacterShadowManager() { Destroy(); }
    CharacterShadowManager(const CharacterShadowManager&) = delete;

    // Functions that add a shadow, unless a character with the same network ID already has one. The shadow of a
    // two-legged character stretches with its stride and follows the slope of the ground.
    void AddTwoLegsCharacter(const std::shared_ptr<Character>& character) { Add(character, true); }
    void AddOneLegCharacter(const std::shared_ptr<Character>& character) { Add(character, false); }
    void RemoveCharacter(Character& character);
    void SetVisible(const Character& character, bool visible);
    void Update(); // call this once a frame, after updating the characters
    void Destroy();

private:
    struct Shadow {
        std::shared_ptr<Character> character;
        bool hasTwoLegs;
        bool isVisible = true;
        std::int32_t index = -1; // index of the shadow object; -1 while waiting for one
    };

    void Add(const std::shared_ptr<Character>& character, bool hasTwoLegs);
    std::vector<Shadow>::iterator Find(std::int32_t id);
    void TakeObject(Shadow& shadow);
    void Place(const Shadow& shadow);

    std::vector<Shadow> _shadowList;
    std::array<engine::Ref<engine::SceneObject>, maxStackCount> _shadowObjectList;
    std::deque<std::int32_t> _freeIndexList;
};

} // namespace game
