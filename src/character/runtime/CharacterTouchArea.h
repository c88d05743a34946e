#pragma once

#include "engine/math/Vector.h"

#include <array>

namespace game {

class Character;

// The touch areas of a character, such as the partner: squares at its head and hips that face the camera.
class CharacterTouchArea {
public:
    using Square = std::array<engine::Vector3, 4>;

    static constexpr Square characterTouchAreaOffset{
        {{-0.3f, 0.3f, 0}, {0.3f, 0.3f, 0}, {0.3f, -0.3f, 0}, {-0.3f, -0.3f, 0}}};

    explicit CharacterTouchArea(const Character& character) : _character(character) {}
    void Update();                                 // call this once a frame; has no effect without a model
    bool Contains(engine::Vector2 touchPos) const; // in screen coordinates
    static bool IsTouched(engine::Vector3 center, engine::Vector2 touchPos); // tests the square around `center`

private:
    static Square GetSquare(engine::Vector3 center);
    static bool Contains(const Square& square, engine::Vector2 touchPos);

    const Character& _character;
    std::array<Square, 2> _squares;
};

} // namespace game
