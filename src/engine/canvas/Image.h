#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/canvas/Sprite.h"

namespace engine {

// Renders a sprite with nine-slice scaling: its borders keep their size. Without a sprite, fills the rectangle with the
// colour.
class Image final : public Graphic {
public:
    const Sprite& GetSprite() const { return _sprite; }
    void SetSprite(const Sprite& sprite) { Replace(_sprite, sprite); }
    // The sprite that is rendered instead of the normal one, unless it is empty.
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
