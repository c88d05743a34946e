#pragma once

#include "ui/widgets/image/LegacyUIImage.h"

namespace game {

// Page indicator: a row of dots. The left half of the sprite is for the current page, the right half for all others.
class LegacyUIPageDot final : public LegacyUIImage {
public:
    void SetPages(std::int32_t pages);
    std::int32_t GetPages() const { return _pages; }
    void SetCurrentPage(std::int32_t page); // below 0: no current page
    std::int32_t GetCurrentPage() const { return _currentPage; }
    void SetVisibleSinglePage(bool visible) { _visibleSinglePage = visible; } // takes effect when the pages change
    bool IsVisibleSinglePage() const { return _visibleSinglePage; }

protected:
    void BuildMesh(engine::CanvasMesh& mesh) override;

private:
    std::int32_t _pages = 0, _currentPage = 0;
    bool _visibleSinglePage = true;
};

} // namespace game
