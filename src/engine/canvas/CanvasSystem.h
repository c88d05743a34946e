#pragma once

#include <cstdint>

namespace engine {

class Canvas;

// Keeps all canvases ready to be drawn. The engine rebuilds what has changed once a frame, after everything has moved.
class CanvasSystem {
public:
    static void Initialize();
    static void Terminate();
    static void Rebuild();

    // To be called when graphics have come or gone, or their order, materials or masks have changed.
    static void MarkOrderChanged() { ++_orderVersion; }
    static std::uint32_t GetOrderVersion() { return _orderVersion; }

private:
    friend class Canvas;
    static void Add(Canvas& canvas);
    static void Remove(Canvas& canvas);

    static std::uint32_t _orderVersion;
};

} // namespace engine
