#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/canvas/Sprite.h"

#include <array>
#include <cstdint>

namespace game {

// Draws a sprite in its rectangle, with optional padding.
class LegacyUIImage : public engine::Graphic {
public:
    const engine::Sprite& GetSprite() const { return _sprite; }
    void SetSprite(const engine::Sprite& sprite) { Replace(_sprite, sprite); }
    // Functions for a sprite that temporarily replaces the normal one. Without it, GetOverrideSprite returns the normal
    // sprite.
    const engine::Sprite& GetOverrideSprite() const { return _overrideSprite ? _overrideSprite : _sprite; }
    void SetOverrideSprite(const engine::Sprite& sprite) { Replace(_overrideSprite, sprite); }
    // Functions for the padding (left, top, right, bottom) and aspect ratio. Changes take effect when the sprite is set
    // again.
    engine::Vector4 GetPadding() const { return _padding; }
    void SetPadding(engine::Vector4 padding) { _padding = padding; }
    bool IsPreserveAspect() const { return _preserveAspect; }
    void SetPreserveAspect(bool preserve) { _preserveAspect = preserve; }

    std::shared_ptr<const engine::Texture> GetMainTexture() const override { return GetOverrideSprite().texture; }

    // Creates a sprite from a region of the texture. `left` and `top` are pixels from the texture's upper left corner.
    // A null texture gives an empty sprite.
    static engine::Sprite CreateSprite(std::shared_ptr<const engine::Texture> texture, float left, float top,
                                       float width, float height, engine::Vector4 border = {});

protected:
    void BuildMesh(engine::CanvasMesh& mesh) override;

private:
    void Replace(engine::Sprite& sprite, const engine::Sprite& by);

    engine::Sprite _sprite, _overrideSprite;
    engine::Vector4 _padding;
    bool _preserveAspect = false;
};

// A sprite with up to two stretchable bands in each direction. The rest keeps its size.
class LegacyUINinePatch : public LegacyUIImage {
public:
    static constexpr std::size_t PatchNum = 2;

    // Functions for the stretchable bands. Their positions are in pixels from the left or upper edge of the sprite, in
    // ascending order. Changes take effect when the sprite is set again.
    void ClearPatch() { _xPatchCount = _yPatchCount = 0; }
    void AddXPatch(float start, float length) { Add(_xPatches, _xPatchCount, {start, length}); }
    void AddYPatch(float start, float length) { Add(_yPatches, _yPatchCount, {start, length}); }

protected:
    void BuildMesh(engine::CanvasMesh& mesh) override;

private:
    using Patches = std::array<engine::Vector2, PatchNum>; // x: start, y: length of a stretchable band
    static void Add(Patches& patches, std::size_t& count, engine::Vector2 patch) {
        if (count < PatchNum)
            patches[count++] = patch;
    }

    std::size_t _xPatchCount = 0, _yPatchCount = 0;
    Patches _xPatches, _yPatches;
};

} // namespace game
