#pragma once

#include "engine/canvas/Graphic.h"

namespace engine {

// Renders a texture or a part of it, stretched to the rectangle.
class RawImage : public Graphic {
public:
    void SetTexture(std::shared_ptr<const Texture> texture);
    const std::shared_ptr<const Texture>& GetTexture() const { return _texture; }
    std::shared_ptr<const Texture> GetMainTexture() const override { return _texture; }
    // Normalised texture coordinates, from the lower left.
    void SetUVRect(Rect rect);
    Rect GetUVRect() const { return _uvRect; }

protected:
    void BuildMesh(CanvasMesh& mesh) override;

private:
    std::shared_ptr<const Texture> _texture;
    Rect _uvRect{0, 0, 1, 1};
};

} // namespace engine
