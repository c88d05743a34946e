#pragma once

#include "core/util/Notification.h"
#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

namespace engine {
class Canvas;
}

namespace game {

// Scales a canvas so that its reference size, given as the long and the short side, fits the screen in both
// orientations. On screens with another aspect ratio, the canvas is extended along the long side.
class LegacyUICanvasAutorotation {
public:
    Notification<LegacyUICanvasAutorotation&> didChangeNotification; // sent when the canvas size or scale has changed

    void SetCanvas(engine::Canvas& canvas);
    engine::Canvas* GetCanvas() const;
    void SetResolution(engine::Vector2 resolution);
    engine::Vector2 GetResolution() const { return _resolution; }
    engine::Vector2 GetCanvasSize() const; // one unit wider and higher than the canvas
    static bool IsLandscape(engine::Vector2 size) { return size.x >= size.y; }
    bool IsLandscape() const { return IsLandscape(_prevScreenSize); }
    void SetScaleFactor(float factor);
    void Update(); // call this once a frame

private:
    void UpdateWorldCanvas(engine::Vector2 screen);

    engine::Ref<engine::Canvas> _canvas;
    engine::Vector2 _resolution{800, 600};
    engine::Vector2 _prevScreenSize; // size at the last notification
    float _prevScaleFactor = 1;
    bool _isScaled = false; // whether the last update has changed the scale
};

} // namespace game
