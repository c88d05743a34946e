/*
 * Shows one cell of a texture grid at a time: OnWake scales the texture to one cell, and OnUpdate
 * moves the offset when the cell changes.
 */
#include "platform/effect/component/LegacyTextureSheetAnimation.h"

#include "engine/app/Time.h"
#include "engine/graphics/Material.h"
#include "platform/effect/component/RendererMaterial.h"

namespace game {

void LegacyTextureSheetAnimation::OnWake() {
    _material = FindRendererMaterial(GetObject(), _materialIndex);
    _size = {1.f / _columns, 1.f / _rows};
    if (_material)
        _material->SetMainTextureScale(_size);
}

void LegacyTextureSheetAnimation::OnUpdate() {
    // At 30 cells per second on a 2 by 2 grid, 0.25 seconds gives 7 % 4 = 3.
    const auto cell = static_cast<std::int32_t>(engine::Time::Get() * _frameRate) % (_columns * _rows);
    if (cell == _lastIndex || !_material)
        return;
    // Rows count down from the top while the offset grows upwards. Cell 3 of a 2 by 2 grid gets
    // (0.5, 0).
    _material->SetMainTextureOffset({_size.x * (cell % _columns), 1 - _size.y - _size.y * (cell / _columns)});
    _lastIndex = cell;
}

} // namespace game
