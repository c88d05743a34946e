#pragma once

#include "engine/math/Vector.h"

namespace game {

// The safe area of the screen, as insets in fractions of its width and height.
class ScreenSafeArea {
public:
    bool Update(); // call this once a frame; returns whether the area has changed
    engine::Rect UpdateSafeArea() const;
    void ApplySafeArea(engine::Rect area);

    float GetLeft() const { return _min.x; }
    float GetRight() const { return _max.x; }
    float GetTop() const { return _max.y; }
    float GetBottom() const { return _min.y; }

private:
    engine::Rect _lastSafeArea{0, 0, 0, 0};
    engine::Vector2 _min, _max;
};

} // namespace game
