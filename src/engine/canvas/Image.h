#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/canvas/Sprite.h"

namespace engine {

// A sprite over the rectangle; its borders keep their size. Without a sprite it is the rectangle in its colour.
class Image final : public Graphic {
public:
    const Sprite& GetSprite() const { return _sprite; }
    void SetSprite(const Sprite& sprite) { Replace(_sprite, sprite); }
    // Shown instead of the sprite while there is one.
    const Sprite& GetOverrideSprite() const { return _override; }
    void SetOverrideSprite(const Sprite& sprite) { Replace(_override, sprite); }

    std::shared_ptr<const Texture> GetMainTexture() const override { return GetShown().texture; }

protected:
    void BuildMesh(CanvasMesh& mesh) override;

private:
    const Sprite& GetShown() const { return _override ? _override : _sprite; }
    void Replace(Sprite& sprite, const Sprite& by);

    Sprite _sprite, _override;
};

} // namespace engine
