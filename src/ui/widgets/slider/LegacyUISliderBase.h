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

// Base class of sliders. Pressing beside the thumb moves it by one step, and pressing the thumb drags it.
class LegacyUISliderBase : public LegacyUIControl, public engine::PointerUpHandler, public engine::DragHandler {
public:
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnDisable() override;

protected:
    virtual bool StepTowards(engine::Vector2 point) = 0;   // returns false if the point is on the thumb
    virtual void SetValueAt(engine::Vector2 fraction) = 0; // from 0 to 1, starting at the lower left of the slider
    virtual engine::Vector2 GetAreaOffset() { return {}; }
    virtual engine::Vector2 GetMinimumPlace() const { return {}; } // position of the minimum, as a fraction

    // Returns whether keys can move the slider in this frame. Call this in every frame.
    bool IsHeldByKey();
    static float GetHeldDirection(KeyActionType minus, KeyActionType plus); // returns -1, 0 or 1

    // Returns the relative position of a value in its range, from 0 to 1. Returns 0 for an empty range.
    static float GetFraction(float value, float min, float max);
    template <class T>
    static T Limit(T value, T min, T max) { // unlike std::clamp, allows min > max, which occurs while setting the range
        return value < min ? min : value > max ? max : value;
    }

private:
    void Release();
};

// Base class of sliders whose thumb is a sprite. While the thumb is held, a second sprite replaces the first one.
class LegacyUISpriteSliderBase : public LegacyUISliderBase {
public:
    void SetThumbImage(const engine::Sprite& sprite, LegacyUIControlState state); // Normal or Highlighted

    void ReadFields(engine::FieldReader& read); // reads the reference "thumb" to the thumb's image
    void OnCloned(const engine::CloneMap& map) override;

protected:
    engine::Vector2 GetThumbTravel() const; // distance from the slider's centre to the end positions of the thumb
    void ShowThumb(engine::Vector2 position);
    engine::Vector2 GetThumbPosition() const;
    engine::Vector2 GetThumbSize() const;

private:
    engine::Ref<engine::Image> _targetImage;
    engine::Sprite _highlightedSprite;
};

} // namespace game
