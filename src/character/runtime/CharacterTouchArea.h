#pragma once

#include "engine/math/Vector.h"

#include <array>

namespace game {

class Character;

// Where one touches a character, such as the partner: a square over its head and one over its hips, which face the
// camera.
class CharacterTouchArea {
public:
    using Square = std::array<engine::Vector3, 4>;

    static constexpr Square characterTouchAreaOffset{
        {{-0.3f, 0.3f, 0}, {0.3f, 0.3f, 0}, {0.3f, -0.3f, 0}, {-0.3f, -0.3f, 0}}};

    explicit CharacterTouchArea(const Character& character) : _character(character) {}
    void Update();                                 // once a frame; without a model they stay where they are
    bool Contains(engine::Vector2 touchPos) const; // a point of the screen
    static bool IsTouched(engine::Vector3 center, engine::Vector2 touchPos); // tests the square around it

private:
    static Square GetSquare(engine::Vector3 center);
    static bool Contains(const Square& square, engine::Vector2 touchPos);

    const Character& _character;
    std::array<Square, 2> _squares;
};

} // namespace game
