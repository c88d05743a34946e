#pragma once

#include <cstdint>

namespace engine {

class Canvas;

// Updates all canvases before rendering. The engine calls Rebuild() once per frame, after all movement.
class CanvasSystem {
public:
    static void Initialize();
    static void Terminate();
    static void Rebuild();

    // Call this when graphics are added or removed, or if their order, materials or masks change.
    static void MarkOrderChanged() { ++_orderVersion; }
    static std::uint32_t GetOrderVersion() { return _orderVersion; }

private:
    friend class Canvas;
    static void Add(Canvas& canvas);
    static void Remove(Canvas& canvas);

    static std::uint32_t _orderVersion;
};

} // namespace engine
