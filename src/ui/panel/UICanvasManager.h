#pragma once

#include <cstdint>

namespace game {

// One of the 32 layers that panels are drawn on.
class UICanvas {
public:
    explicit UICanvas(std::int32_t layer) : _layer(layer) {}
    std::int32_t getOrderInLayer() const { return _layer; }

private:
    std::int32_t _layer;
};

class UICanvasManager {
public:
    static UICanvasManager& getInstance();

    void update() {}
    UICanvas getCanvas(std::int32_t layer) { return UICanvas(layer); }
};

} // namespace game
