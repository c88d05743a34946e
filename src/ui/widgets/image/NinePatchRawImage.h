#pragma once

#include "engine/canvas/RawImage.h"

namespace game {

// A nine-patch image: the borders keep their size in texture pixels, and the rest is stretched.
class NinePatchRawImage final : public engine::RawImage {
public:
    void SetBorder(float left, float top, float right, float bottom);
    void SetFillCenter(bool fill);
    bool IsFillCenter() const { return _fillCenter; }

protected:
    void BuildMesh(engine::CanvasMesh& mesh) override;

private:
    engine::Vector4 _border{0, 0, 0, 0}; // left, top, right, bottom
    bool _fillCenter = true;
};

} // namespace game
