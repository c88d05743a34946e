#pragma once

#include "engine/canvas/RawImage.h"

#include <cstdint>

namespace game {

enum class NumberRawImageAnchor : std::int32_t { Left = 0, Center = 1, Right = 2 };

// A number, 0 or more, drawn from the pictures of the ten digits, which lie side by side in its texture. The cells
// share the rectangle's width evenly, as many as the number may have digits.
class NumberRawImage final : public engine::RawImage {
public:
    void SetBaseUV(engine::Vector2 uv) { Replace(_baseUV, uv); }         // upper left of the 0, in the texture's pixels
    void SetBaseSize(engine::Vector2 size) { Replace(_baseSize, size); } // of one digit
    void SetValue(std::int32_t value) { Replace(_value, value); }
    void SetDigit(std::int32_t digit) { Replace(_digit, digit); } // how many at most; the lowest are shown
    void SetZeroPadding(bool zeroPadding) { Replace(_zeroPadding, zeroPadding); }
    void SetAnchor(NumberRawImageAnchor anchor) { Replace(_anchor, anchor); }
    engine::Vector2 GetBaseUV() const { return _baseUV; }
    engine::Vector2 GetBaseSize() const { return _baseSize; }
    std::int32_t GetValue() const { return _value; }
    std::int32_t GetDigit() const { return _digit; }
    bool IsZeroPadding() const { return _zeroPadding; }
    NumberRawImageAnchor GetAnchor() const { return _anchor; }
    std::int32_t CalcDigit() const; // how many are drawn
    void SetActive(bool active);

protected:
    void BuildMesh(engine::CanvasMesh& mesh) override;

private:
    template <class T>
    void Replace(T& field, T value) {
        if (field == value)
            return;
        field = value;
        MarkMeshChanged();
    }

    engine::Vector2 _baseUV, _baseSize;
    std::int32_t _value = 0;
    std::int32_t _digit = 1;
    bool _zeroPadding = false;
    NumberRawImageAnchor _anchor = NumberRawImageAnchor::Right;
};

} // namespace game
