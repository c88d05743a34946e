#pragma once

#include "engine/canvas/Graphic.h"

namespace engine {

// Adds a drop shadow to the object's graphics: a copy of the mesh behind them, with an offset and a single colour.
class Shadow final : public MeshEffect {
public:
    Color32 GetColor() const { return _color; }
    void SetColor(Color32 color);
    Vector2 GetOffset() const { return _offset; }
    void SetOffset(Vector2 offset);

    void ModifyMesh(CanvasMesh& mesh) override;

private:
    Color32 _color{0, 0, 0, 128};
    Vector2 _offset{1, -1};
};

} // namespace engine
