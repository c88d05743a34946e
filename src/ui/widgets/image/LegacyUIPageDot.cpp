/*
 * Draws one quad per page, side by side across the rectangle, and picks the half of the sprite by
 * comparing with the current page.
 */
#include "ui/widgets/image/LegacyUIPageDot.h"

#include <algorithm>

namespace game {

void LegacyUIPageDot::SetPages(std::int32_t pages) {
    _pages = std::max(pages, 0);
    // Limits the current page again and marks the mesh: page 4 becomes 2 when 3 pages remain.
    SetCurrentPage(_currentPage);
}

void LegacyUIPageDot::SetCurrentPage(std::int32_t page) {
    _currentPage = std::min(page, _pages - 1);
    MarkMeshChanged();
}

void LegacyUIPageDot::BuildMesh(engine::CanvasMesh& mesh) {
    const engine::Sprite& sprite = GetOverrideSprite();
    if (!sprite || (_pages < 2 && !_visibleSinglePage))
        return;
    const engine::Rect rect = GetAdjustedRect(), uv = sprite.GetUV();
    // With 0 pages, the loop doesn't run, so the cell isn't used.
    const float cell = rect.width / static_cast<float>(_pages), half = uv.width / 2;
    for (std::int32_t page = 0; page < _pages; ++page) {
        const float x = rect.x + cell * static_cast<float>(page);
        const float u = page == _currentPage ? uv.x : uv.x + half;
        mesh.AddQuad({x, rect.y}, {x + cell, rect.Top()}, GetColor(), {u, uv.y}, {u + half, uv.Top()});
    }
}

} // namespace game
