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

// What a character has of its shadow.
class CharacterShadow {
public:
    CharacterShadow(Character& character, CharacterShadowManager& shadowManager)
        : _character(character), _shadowManager(shadowManager) {}
    void SetVisible(bool visible);
    void Destroy(); // gives it back

private:
    Character& _character;
    CharacterShadowManager& _shadowManager;
};

// Puts dark patches under the characters of a scene, while the player has chosen these instead of real shadows. There
// are twenty; who comes later gets one when somebody else goes.
class CharacterShadowManager {
public:
    static constexpr std::size_t maxStackCount = 20;

    CharacterShadowManager();
    ~CharacterShadowManager() { Destroy(); }
    CharacterShadowManager(const CharacterShadowManager&) = delete;

    // Once for each id. Under two legs it grows with the stride and leans with the ground.
    void AddTwoLegsCharacter(const std::shared_ptr<Character>& character) { Add(character, true); }
    void AddOneLegCharacter(const std::shared_ptr<Character>& character) { Add(character, false); }
    void RemoveCharacter(Character& character);
    void SetVisible(const Character& character, bool visible);
    void Update(); // once a frame, after the characters
    void Destroy();

private:
    struct Shadow {
        std::shared_ptr<Character> character;
        bool hasTwoLegs;
        bool isVisible = true;
        std::int32_t index = -1; // of its object; -1 while it waits for one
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
