#pragma once

#include "engine/canvas/Sprite.h"
#include "ui/widgets/LegacyUIControl.h"

#include <cstdint>

namespace engine {
class FieldReader;
class Image;
} // namespace engine

namespace game {

enum class KeyActionType : std::int32_t;

enum class LegacyUISliderOrientation : std::int32_t { Horizontal = 0, Vertical = 1 };

// What fingers and keys do with any slider: a press beside the thumb steps towards it, one on the thumb takes it along.
class LegacyUISliderBase : public LegacyUIControl, public engine::PointerUpHandler, public engine::DragHandler {
public:
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnDisable() override;

protected:
    virtual bool StepTowards(engine::Vector2 point) = 0;   // returns false if the point is on the thumb
    virtual void SetValueAt(engine::Vector2 fraction) = 0; // from 0 to 1, beginning at the lower left of the slider
    virtual engine::Vector2 GetAreaOffset() { return {}; }
    virtual engine::Vector2 GetMinimumPlace() const { return {}; } // a fraction as in SetValueAt

    // Whether the keys may move the slider in this frame. To be called in each frame.
    bool IsHeldByKey();
    static float GetHeldDirection(KeyActionType minus, KeyActionType plus); // -1, 0 or 1

    // Returns from 0 to 1 where a value lies in its range, and 0 for an empty range.
    static float GetFraction(float value, float min, float max);
    template <class T>
    static T Limit(T value, T min, T max) { // unlike std::clamp, it allows min > max, as may be while the range is set
        return value < min ? min : value > max ? max : value;
    }

private:
    void Release();
};

// A slider whose thumb is a sprite, with another one for while it is held.
class LegacyUISpriteSliderBase : public LegacyUISliderBase {
public:
    void SetThumbImage(const engine::Sprite& sprite, LegacyUIControlState state); // Normal or Highlighted

    void ReadFields(engine::FieldReader& read); // "thumb": the object of the thumb's image
    void OnCloned(const engine::CloneMap& map) override;

protected:
    engine::Vector2 GetThumbTravel() const; // the way of its centre from the middle to either end
    void ShowThumb(engine::Vector2 position);
    engine::Vector2 GetThumbPosition() const;
    engine::Vector2 GetThumbSize() const;

private:
    engine::Ref<engine::Image> _targetImage;
    engine::Sprite _highlightedSprite;
};

} // namespace game
