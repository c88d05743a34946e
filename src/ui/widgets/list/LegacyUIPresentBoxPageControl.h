#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <array>

namespace game {

// Arrows at the lower edge of a list that is shown page by page, and between them the number of the page. It turns
// nothing by itself: its owner asks once a frame which arrow was pushed, and tells it the page that the list then
// shows.
class LegacyUIPresentBoxPageControl {
public:
    struct Layout {
        float x = 0, y = 34;            // the middle of the arrows, from that of the list's lower edge
        float width = 400;              // between the outer arrows
        bool visibleSinglePage = false; // whether a single page has a number
    };

    LegacyUIPresentBoxPageControl(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
        : LegacyUIPresentBoxPageControl(parent, Layout(), uiCreator) {}
    LegacyUIPresentBoxPageControl(engine::RectTransform& parent, const Layout& layout,
                                  const LegacyUICreator& uiCreator);

    // Set the number of pages first, and then the page that is shown, from 1 on.
    void SetPages(std::int32_t pages);
    std::int32_t GetPages() const { return _pages; }
    void SetCurrentPage(std::int32_t page);
    std::int32_t GetCurrentPage() const { return _currentPage; }

    bool GetTopPagePushedFlag() const { return _buttons[Top].GetPushedFlag(); }
    bool GetPrevPagePushedFlag() const { return _buttons[Prev].GetPushedFlag(); }
    bool GetNextPagePushedFlag() const { return _buttons[Next].GetPushedFlag(); }
    bool GetLastPagePushedFlag() const { return _buttons[Last].GetPushedFlag(); }
    std::int32_t GetPushedPage() const; // the page that an arrow leads to; 0 when none was pushed
    // The same for controls whose outer arrows turn ten pages. The first page follows the last one.
    std::int32_t GetTurnedPage() const;
    std::int32_t GetPageAfter(std::int32_t step) const; // also goes around the ends; 0 if there is only one page
    void SetEnableControl(bool enabled);
    void TotalizedEnableStatedChanged(bool enabled) { SetEnableControl(enabled); }

private:
    enum Button { Top, Prev, Next, Last };

    std::int32_t _pages = 0;
    std::int32_t _currentPage = 0;
    bool _visibleSinglePage;
    std::array<LegacyUIRawImageButton, 4> _buttons;
    std::array<engine::Ref<CustomText>, 3> _texts; // the page, a slash, and how many there are
};

} // namespace game
