#pragma once

#include "ui/widgets/image/LegacyUIImage.h"

namespace game {

// A dot for each page, side by side. The left half of the sprite is the current page's, the right half all others'.
class LegacyUIPageDot final : public LegacyUIImage {
public:
    void SetPages(std::int32_t pages);
    std::int32_t GetPages() const { return _pages; }
    void SetCurrentPage(std::int32_t page); // less than 0 marks none
    std::int32_t GetCurrentPage() const { return _currentPage; }
    void SetVisibleSinglePage(bool visible) { _visibleSinglePage = visible; } // counts from the next change of pages on
    bool IsVisibleSinglePage() const { return _visibleSinglePage; }

protected:
    void BuildMesh(engine::CanvasMesh& mesh) override;

private:
    std::int32_t _pages = 0, _currentPage = 0;
    bool _visibleSinglePage = true;
};

} // namespace game
