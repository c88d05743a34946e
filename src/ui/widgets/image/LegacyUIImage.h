#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/canvas/Sprite.h"

#include <array>
#include <cstdint>

namespace game {

// A sprite in its rectangle, less some insets.
class LegacyUIImage : public engine::Graphic {
public:
    const engine::Sprite& GetSprite() const { return _sprite; }
    void SetSprite(const engine::Sprite& sprite) { Replace(_sprite, sprite); }
    // Shown instead of the sprite while it is set. GetOverrideSprite returns what is shown, also without one.
    const engine::Sprite& GetOverrideSprite() const { return _overrideSprite ? _overrideSprite : _sprite; }
    void SetOverrideSprite(const engine::Sprite& sprite) { Replace(_overrideSprite, sprite); }
    // Padding (left, top, right, bottom) and aspect only take effect with the next change of the sprite.
    engine::Vector4 GetPadding() const { return _padding; }
    void SetPadding(engine::Vector4 padding) { _padding = padding; }
    bool IsPreserveAspect() const { return _preserveAspect; }
    void SetPreserveAspect(bool preserve) { _preserveAspect = preserve; }

    std::shared_ptr<const engine::Texture> GetMainTexture() const override { return GetOverrideSprite().texture; }

    // Makes a sprite of a part of the texture. Its upper left corner is given in pixels from the texture's. Null
    // textures give an empty sprite.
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

// A sprite with up to two bands each way that stretch, while the rest keeps its size.
class LegacyUINinePatch : public LegacyUIImage {
public:
    static constexpr std::size_t PatchNum = 2;

    // Bands are given in pixels from the sprite's left or upper edge, in rising order. They take effect with the next
    // change of the sprite.
    void ClearPatch() { _xPatchCount = _yPatchCount = 0; }
    void AddXPatch(float start, float length) { Add(_xPatches, _xPatchCount, {start, length}); }
    void AddYPatch(float start, float length) { Add(_yPatches, _yPatchCount, {start, length}); }

protected:
    void BuildMesh(engine::CanvasMesh& mesh) override;

private:
    using Patches = std::array<engine::Vector2, PatchNum>; // start and length
    static void Add(Patches& patches, std::size_t& count, engine::Vector2 patch) {
        if (count < PatchNum)
            patches[count++] = patch;
    }

    std::size_t _xPatchCount = 0, _yPatchCount = 0;
    Patches _xPatches, _yPatches;
};

} // namespace game
