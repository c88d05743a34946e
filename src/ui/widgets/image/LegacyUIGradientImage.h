#pragma once

#include "ui/widgets/image/LegacyUIImage.h"

namespace game {

// An image with a colour gradient. The colour of each corner is multiplied by the image's colour.
class LegacyUIGradientImage final : public LegacyUIImage {
public:
    void SetLeftTopColor(engine::Color color) { Replace(LeftTop, color); }
    void SetLeftBottomColor(engine::Color color) { Replace(LeftBottom, color); }
    void SetRightTopColor(engine::Color color) { Replace(RightTop, color); }
    void SetRightBottomColor(engine::Color color) { Replace(RightBottom, color); }
    engine::Color GetLeftTopColor() const { return _colors[LeftTop]; }
    engine::Color GetLeftBottomColor() const { return _colors[LeftBottom]; }
    engine::Color GetRightTopColor() const { return _colors[RightTop]; }
    engine::Color GetRightBottomColor() const { return _colors[RightBottom]; }

protected:
    void BuildMesh(engine::CanvasMesh& mesh) override;

private:
    enum Corner { LeftBottom, LeftTop, RightTop, RightBottom }; // in the order of a quad's vertices

    void Replace(Corner corner, engine::Color color) {
        if (_colors[corner] == color)
            return;
        _colors[corner] = color;
        MarkMeshChanged();
    }

    engine::Color _colors[4];
};

} // namespace game
