#pragma once

#include "engine/canvas/RawImage.h"
#include "ui/widgets/image/LegacyUIImage.h"

#include <cstdint>

namespace game {

enum class NumberRawImageAnchor { Left = 0, Center = 1, Right = 2 };
using LegacyUINumberAnchor = NumberRawImageAnchor;

// Builds the mesh of a number from digit images, which are arranged in a row in a texture. Base class of NumberRawImage
// and LegacyUINumber.
template <class Graphic>
class NumberImage : public Graphic {
public:
    // Position and size of digit 0 in the texture, in pixels. The position is relative to the texture's upper left
    // corner.
    engine::Vector2 GetBaseUV() const { return _baseUV; }
    void SetBaseUV(engine::Vector2 uv) { Change(_baseUV, uv); }
    engine::Vector2 GetBaseSize() const { return _baseSize; }
    void SetBaseSize(engine::Vector2 size) { Change(_baseSize, size); }
    std::int32_t GetValue() const { return _value; }
    void SetValue(std::int32_t value) { Change(_value, value); }
    std::int32_t GetDigit() const { return _digit; } // maximum number of digits; higher digits are omitted
    void SetDigit(std::int32_t digit) { Change(_digit, digit); }
    bool IsZeroPadding() const { return _zeroPadding; } // adds leading zeros up to GetDigit digits
    void SetZeroPadding(bool padding) { Change(_zeroPadding, padding); }
    NumberRawImageAnchor GetAnchor() const { return _anchor; }
    void SetAnchor(NumberRawImageAnchor anchor) { Change(_anchor, anchor); }
    std::int32_t CalcDigit() const; // returns the number of displayed digits

protected:
    // `step` is the distance between digits.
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

// An image that repeats a region of its texture, row by row from the upper left.
class TileRawImage : public engine::RawImage {
protected:
    void BuildMesh(engine::CanvasMesh& mesh) override;
};

} // namespace game
