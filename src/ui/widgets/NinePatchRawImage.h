#pragma once

#include "engine/canvas/RawImage.h"

namespace game {

// A part of a texture as a frame: its borders keep their size in pixels, the rest stretches.
class NinePatchRawImage : public engine::RawImage {
public:
    void SetBorder(float left, float top, float right, float bottom);
    void SetFillCenter(bool fill);
    bool IsFillCenter() const { return _fillCenter; }

protected:
    void BuildMesh(engine::CanvasMesh& mesh) override;

private:
    engine::Vector4 _border; // left, top, right, bottom
    bool _fillCenter = true;
};

} // namespace game
