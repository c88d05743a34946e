#pragma once

#include "engine/canvas/RawImage.h"
#include "ui/widgets/image/LegacyUIImage.h"

#include <cstdint>

namespace game {

enum class NumberRawImageAnchor { Left = 0, Center = 1, Right = 2 };
using LegacyUINumberAnchor = NumberRawImageAnchor;

// A number made of pictures of the digits, which lie side by side in a texture. NumberRawImage and LegacyUINumber draw
// it.
template <class Graphic>
class NumberImage : public Graphic {
public:
    // The cell of the digit 0, in pixels from the texture's upper left corner.
    engine::Vector2 GetBaseUV() const { return _baseUV; }
    void SetBaseUV(engine::Vector2 uv) { Change(_baseUV, uv); }
    engine::Vector2 GetBaseSize() const { return _baseSize; }
    void SetBaseSize(engine::Vector2 size) { Change(_baseSize, size); }
    std::int32_t GetValue() const { return _value; }
    void SetValue(std::int32_t value) { Change(_value, value); }
    std::int32_t GetDigit() const { return _digit; } // how many digits can be shown, beginning with the last
    void SetDigit(std::int32_t digit) { Change(_digit, digit); }
    bool IsZeroPadding() const { return _zeroPadding; } // shows all GetDigit digits, with zeros in front
    void SetZeroPadding(bool padding) { Change(_zeroPadding, padding); }
    NumberRawImageAnchor GetAnchor() const { return _anchor; }
    void SetAnchor(NumberRawImageAnchor anchor) { Change(_anchor, anchor); }
    std::int32_t CalcDigit() const; // how many digits are shown now

protected:
    // `step` is the distance from one digit to the next.
    void BuildDigits(engine::CanvasMesh& mesh, engine::Rect rect, float step, const engine::Texture& texture) const;

private:
    template <class Value>
    void Change(Value& value, Value by) {
        if (value == by)
            return;
        value = by;
        Graphic::MarkMeshChanged();
    }

    engine::Vector2 _baseUV, _baseSize;
    std::int32_t _value = 0;
    std::int32_t _digit = 1;
    bool _zeroPadding = false;
    NumberRawImageAnchor _anchor = NumberRawImageAnchor::Right;
};

class NumberRawImage : public NumberImage<engine::RawImage> {
public:
    void SetActive(bool active);

protected:
    void BuildMesh(engine::CanvasMesh& mesh) override;
};

class LegacyUINumber : public NumberImage<LegacyUIImage> {
protected:
    void BuildMesh(engine::CanvasMesh& mesh) override;
};

// Repeats a part of a texture, row by row from the upper left.
class TileRawImage : public engine::RawImage {
protected:
    void BuildMesh(engine::CanvasMesh& mesh) override;
};

} // namespace game
