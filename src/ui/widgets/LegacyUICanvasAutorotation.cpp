#include "ui/widgets/LegacyUICanvasAutorotation.h"

#include "engine/app/Screen.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"

#include <algorithm>
#include <utility>

namespace game {

void LegacyUICanvasAutorotation::SetCanvas(engine::Canvas& canvas) { _canvas = &canvas; }
engine::Canvas* LegacyUICanvasAutorotation::GetCanvas() const { return _canvas.Get(); }

void LegacyUICanvasAutorotation::SetResolution(engine::Vector2 resolution) {
    _resolution = resolution;
    _prevScreenSize = {};
}

engine::Vector2 LegacyUICanvasAutorotation::GetCanvasSize() const {
    return _canvas->GetRectTransform().GetSizeDelta() + engine::Vector2{1, 1};
}

void LegacyUICanvasAutorotation::SetScaleFactor(float factor) {
    if (factor == _prevScaleFactor)
        return;
    _prevScaleFactor = factor;
    _canvas->SetScaleFactor(factor);
}

void LegacyUICanvasAutorotation::Update() {
    if (!_canvas || !_canvas->IsRoot())
        return;
    const engine::Vector2 screen{static_cast<float>(engine::Screen::GetWidth()),
                                 static_cast<float>(engine::Screen::GetHeight())};
    if (_canvas->mode == engine::CanvasMode::World) {
        UpdateWorldCanvas(screen);
        return;
    }
    const engine::Vector2 reference = IsLandscape(screen) ? _resolution : engine::Vector2{_resolution.y, _resolution.x};
    // The canvas size only changes in the frame after the scale, so notify listeners then. Also notify them if only the
    // scale has changed, because the screen was resized with the same aspect ratio: web pages, for example, are
    // positioned in screen pixels.
    const engine::Vector2 size = GetCanvasSize();
    const float factor = std::min(screen.x / reference.x, screen.y / reference.y);
    const bool wasScaled = std::exchange(_isScaled, factor != _prevScaleFactor);
    SetScaleFactor(factor);
    if (size == _prevScreenSize && !wasScaled)
        return;
    _prevScreenSize = size;
    didChangeNotification(*this);
}

void LegacyUICanvasAutorotation::UpdateWorldCanvas(engine::Vector2 screen) {
    if (screen == _prevScreenSize)
        return;
    _prevScreenSize = screen;
    const float width = IsLandscape(screen) ? _resolution.x : _resolution.y;
    SetScaleFactor(1);
    _canvas->GetRectTransform().SetSizeDelta({width, screen.y * width / screen.x});
    didChangeNotification(*this);
}

} // namespace game
