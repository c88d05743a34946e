#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <array>

namespace game {

// Page controls below a list: arrows, with the page number between them. They don't change the page. The owner polls
// the pressed arrow once a frame, and sets the page that the list shows.
class LegacyUIPresentBoxPageControl {
public:
    struct Layout {
        float x = 0, y = 34;            // centre of the arrows, relative to the centre of the list's lower edge
        float width = 400;              // distance between the outer arrows
        bool visibleSinglePage = false; // whether to show the page number if there is only one page
    };

    LegacyUIPresentBoxPageControl(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
        : LegacyUIPresentBoxPageControl(parent, Layout(), uiCreator) {}
    LegacyUIPresentBoxPageControl(engine::RectTransform& parent, const Layout& layout,
                                  const LegacyUICreator& uiCreator);

    // Functions for the pages. Set the number of pages first, then the current page, starting at 1.
    void SetPages(std::int32_t pages);
    std::int32_t GetPages() const { return _pages; }
    void SetCurrentPage(std::int32_t page);
    std::int32_t GetCurrentPage() const { return _currentPage; }

    bool GetTopPagePushedFlag() const { return _buttons[Top].GetPushedFlag(); }
    bool GetPrevPagePushedFlag() const { return _buttons[Prev].GetPushedFlag(); }
    bool GetNextPagePushedFlag() const { return _buttons[Next].GetPushedFlag(); }
    bool GetLastPagePushedFlag() const { return _buttons[Last].GetPushedFlag(); }
    std::int32_t GetPushedPage() const; // page selected by an arrow (outer arrows: first and last page), or 0
    // Returns the page selected by an arrow, or 0. The outer arrows skip ten pages. The pages wrap around.
    std::int32_t GetTurnedPage() const;
    std::int32_t GetPageAfter(std::int32_t step) const; // the pages wrap around; 0 if there is only one page
    void SetEnableControl(bool enabled);
    void TotalizedEnableStatedChanged(bool enabled) { SetEnableControl(enabled); }

private:
    enum Button { Top, Prev, Next, Last };

    std::int32_t _pages = 0;
    std::int32_t _currentPage = 0;
    bool _visibleSinglePage;
    std::array<LegacyUIRawImageButton, 4> _buttons;
    std::array<engine::Ref<CustomText>, 3> _texts; // current page, slash, number of pages
};

} // namespace game
